/*
 * What a page has begun on the phone ends with the page, whatever leads the customer away: his own back key, a link, the
 * end of the session.
 */

let endings: (() => void)[] = [];

/** Runs once another page opens. */
export function onLeaving(end: () => void): void {
  endings.push(end);
}

export function endPage(): void {
  const due = endings;
  endings = [];
  for (const end of due) end();
}
