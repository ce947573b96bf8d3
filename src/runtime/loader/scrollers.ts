import { controls } from './focus.ts';

const scrollers = [
  '.pt-page-current .page-body',
  '.pt-page-current .view-body',
  // Sheets and the message box lie above the page.
  'dialog[open] .sheet-body',
  'dialog[open] #popup_content',
].join();

/** Lets the keyboard scroll visible areas that have no control to focus. */
export function letKeysScroll(): void {
  for (const body of document.querySelectorAll<HTMLElement>(scrollers)) {
    const scrolls = body.scrollHeight > body.clientHeight;
    const isClosed = ![...body.querySelectorAll<HTMLElement>(controls)].some((one) => one.offsetParent);
    if (scrolls && isClosed) {
      body.tabIndex = 0;
      // Without a name of its own, a screen reader reads out the whole text.
      const title = body.parentElement?.closest('[aria-labelledby]')?.getAttribute('aria-labelledby');
      body.setAttribute('aria-labelledby', title ?? 'header_title');
      if (!body.matches('.page-body')) body.setAttribute('role', 'group');
    } else for (const name of ['tabindex', 'aria-labelledby', 'role']) body.removeAttribute(name);
  }
}
