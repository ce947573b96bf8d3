/*
 * What a page has begun on the phone ends with the page, whatever leads the customer away: his own back key, a link, the
 * end of the session.
 */

type End = (opening: string) => void;

let endings: End[] = [];

/** Runs once another page opens, and hears which. */
export function onLeaving(end: End): void {
  endings.push(end);
}

/** Another page opens, or the session ends. */
export function endPage(opening = ''): void {
  const due = endings;
  endings = [];
  for (const end of due) end(opening);
}
