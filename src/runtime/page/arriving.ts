/** Milliseconds in which the second tap of a double tap arrives. It was meant for what was there before. */
export const doubleTap = 400;

/** What has just appeared (a view, a sheet, a message) takes no taps at first. */
export function ignoreDoubleTap(shown: HTMLElement): void {
  shown.classList.add('arriving');
  setTimeout(() => shown.classList.remove('arriving'), doubleTap);
}
