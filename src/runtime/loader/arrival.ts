import { guarded } from '../hooks.ts';

/** What waits for the next page. Undefined while the current one is in its place. */
let waiting: (() => void)[] | undefined;

/** From now on, the page that the customer sees is about to go. */
export function expectPage(): void {
  waiting ??= [];
}

/**
 * Runs `act` once no page moves. A screen asks the bank before its page moves in, and an answer can be quicker than the
 * page: it must not bring a message over the page that is being left, nor open another one halfway.
 */
export function whenPageIsThere(act: () => void): void {
  if (waiting) waiting.push(act);
  else act();
}

/** The page is in its place, and its screen has been told. */
export function pageIsThere(): void {
  const due = waiting ?? [];
  waiting = undefined;
  // The first of them may open another page.
  for (const act of due) guarded('what waited for a page', () => whenPageIsThere(act));
}
