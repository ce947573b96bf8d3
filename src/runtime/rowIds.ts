import { fernlight, publish } from './namespace.ts';

/** The number of an element's list row; -1 outside lists. */
export function getObjRowNumber(element: Element): number {
  return Number(element.closest('[rowno]')?.getAttribute('rowno') ?? -1);
}

/** An element's id as its definition has it: in a list row the page's id ends in the row's number. */
function getObjIdWORowNumber(element: Element): string {
  const ending = `_${getObjRowNumber(element)}`;
  return element.id.endsWith(ending) ? element.id.slice(0, -ending.length) : element.id;
}

const util = { getObjRowNumber, getObjIdWORowNumber };
publish(fernlight.util, util);
declare module './namespace.ts' {
  interface Util extends Published<typeof util> {}
}
