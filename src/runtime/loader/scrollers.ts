const controls = 'a[href], button, input, select, textarea, [tabindex="0"]';

/** Lets the keyboard into a part of the page that scrolls and has no control to come in by. */
export function letKeysScroll(): void {
  const page = document.querySelector('.pt-page-current');
  const bodies = page?.querySelectorAll<HTMLElement>('.page-body, .view-body') ?? [];
  for (const body of bodies) {
    const scrolls = body.scrollHeight > body.clientHeight;
    const isClosed = ![...body.querySelectorAll<HTMLElement>(controls)].some((one) => one.offsetParent);
    if (scrolls && isClosed) body.tabIndex = 0;
    else body.removeAttribute('tabindex');
  }
}
