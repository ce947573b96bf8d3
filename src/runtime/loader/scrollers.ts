const controls = 'a[href], button, input, select, textarea, [tabindex="0"]';
const scrollers = [
  '.pt-page-current .page-body',
  '.pt-page-current .view-body',
  // Sheets and the message box lie above the page.
  'dialog[open] .sheet-body',
  'dialog[open] #popup_content',
].join();

/** Lets the keyboard into whatever scrolls in front and has no control to come in by. */
export function letKeysScroll(): void {
  for (const body of document.querySelectorAll<HTMLElement>(scrollers)) {
    const scrolls = body.scrollHeight > body.clientHeight;
    const isClosed = ![...body.querySelectorAll<HTMLElement>(controls)].some((one) => one.offsetParent);
    if (scrolls && isClosed) body.tabIndex = 0;
    else body.removeAttribute('tabindex');
  }
}
