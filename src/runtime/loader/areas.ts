import { loader } from '../namespace';

/*
 * The start page holds two page areas. One shows the current screen, the other receives the next one.
 * Both carry the same ids ("header", "page-body" ...), so while two pages stand side by side the ids of
 * the outgoing one wear a suffix.
 */
const outgoingSuffix = '_Dummy';

export function area(id: string): HTMLElement {
  return document.getElementById(id)!;
}

export function setOutgoingIds(): void {
  for (const element of area(loader.currdiv).querySelectorAll('[id]')) element.id += outgoingSuffix;
}

/** Gives the current page its ids back: the load that was to replace it has ended early. */
export function restoreOutgoingIds(): void {
  for (const element of area(loader.currdiv).querySelectorAll(`[id$="${outgoingSuffix}"]`)) {
    element.id = element.id.slice(0, -outgoingSuffix.length);
  }
}

/** The shown area becomes the current one; the other waits for the next page. */
export function flipDivs(): void {
  [loader.currdiv, loader.loaddiv] = [loader.loaddiv, loader.currdiv];
}
