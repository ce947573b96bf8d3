/*
 * What links, push notifications, promotions and the search may ask for. Names from outside only select a
 * row here; they never run. Areas put in the rows that they offer.
 */
const actions = new Map<string, () => void>();

export function offerActions(rows: Record<string, () => void>): void {
  for (const [name, open] of Object.entries(rows)) actions.set(name, open);
}

export function isOffered(name: string): boolean {
  return actions.has(name);
}

/** Opens what the name stands for. A name that nobody offers does nothing. */
export function performAction(name: string): void {
  actions.get(name)?.();
}
