import { loader } from '../namespace.ts';

/*
 * The start page holds two page areas. One shows the current screen, the other receives the next one. A division of a
 * screen that receives sub-screens with a movement holds two inner divisions in the same way. Both sides carry the same
 * ids ("header", "page-body" ...), so while both pages exist, the ids of the outgoing one have a suffix.
 */
const outgoingSuffix = '_Dummy';
const innerDivisions = ['_vyl_1', '_vyl_2'];

/** The element that receives a page, and the one that makes room for it. */
export interface PageAreas {
  receiver: HTMLElement;
  outgoing: HTMLElement | null;
}

export function pageAreas(): PageAreas {
  return {
    receiver: document.getElementById(loader.loaddiv)!,
    outgoing: document.getElementById(loader.currdiv),
  };
}

/** The part of a division that receives a sub-screen: the division itself, or its hidden inner one. */
export function divisionAreas(id: string, moves: boolean): PageAreas {
  const division = document.getElementById(id)!;
  if (!moves) return { receiver: division, outgoing: null };
  const [first, second] = innerDivisions.map((end) => document.getElementById(id + end));
  if (first && second) {
    const hidden = first.classList.contains('dispnone') ? first : second;
    return { receiver: hidden, outgoing: hidden === first ? second : first };
  }
  return splitDivision(division);
}

function splitDivision(division: HTMLElement): PageAreas {
  const [outgoing, receiver] = innerDivisions.map((end) => {
    const inner = document.createElement('div');
    inner.id = division.id + end;
    return inner;
  });
  outgoing.append(...division.childNodes);
  receiver.classList.add('dispnone');
  division.append(outgoing, receiver);
  return { receiver, outgoing };
}

export function setOutgoingIds(outgoing: HTMLElement | null): void {
  for (const element of outgoing?.querySelectorAll('[id]') ?? []) element.id += outgoingSuffix;
}

/** Gives the current page its ids back if the load that would replace it ends early. */
export function restoreOutgoingIds(): void {
  for (const element of document.querySelectorAll(`[id$="${outgoingSuffix}"]`)) {
    element.id = element.id.slice(0, -outgoingSuffix.length);
  }
}

/** The shown area becomes the current one; the other waits for the next page. */
export function flipDivs(): void {
  [loader.currdiv, loader.loaddiv] = [loader.loaddiv, loader.currdiv];
}

/** Inside another page, a loaded one loses what only the outermost page may have. */
export function nestPage(screenId: string): void {
  const page = document.getElementById(`scr_${screenId}_main`);
  if (!page) return;
  for (const body of page.querySelectorAll('.page-body')) {
    body.id = `page-body_${screenId}`;
    body.classList.remove('page-body');
  }
  for (const name of ['header', 'footer']) {
    for (const element of page.querySelectorAll(`.${name}`)) element.classList.remove(name);
  }
  page.classList.remove('rolepage');
}
