/*
 * What a page has begun on the phone ends with the page, whatever leads the customer away: the back key, a link, or
 * the end of the session.
 */

type End = (opening: string) => void;

let endings: End[] = [];

/** Runs once another page opens, and gets its name. */
export function onLeaving(end: End): void {
  endings.push(end);
}

/** What shared modules know about the open page, such as the form that its controls are for. */
const ofPages: { value?: unknown }[] = [];

/** A variable that belongs to the open page: it is empty when another one opens. */
export function ofPage<Value>(): { value?: Value } {
  const variable: { value?: Value } = {};
  ofPages.push(variable);
  return variable;
}

/** Runs when another page opens, or the session ends. */
export function endPage(opening = ''): void {
  for (const variable of ofPages) variable.value = undefined;
  const due = endings;
  endings = [];
  for (const end of due) end(opening);
}
