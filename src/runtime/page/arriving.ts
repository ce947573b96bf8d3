import { fernlight } from '../namespace.ts';

/** Milliseconds in which the second tap of a double tap arrives. It was meant for what was there before. */
export const doubleTap = 400;

/**
 * What has just appeared (a view, a sheet, a message) takes no taps at first. Nor does the open page, if the phone is
 * about to show something else.
 */
export function ignoreDoubleTap(
  shown: Element | null = document.getElementById(fernlight.data.scrdiv),
): void {
  shown?.classList.add('arriving');
  shown?.addEventListener('mousedown', keepCursor);
  setTimeout(() => shown?.classList.remove('arriving'), doubleTap);
  if (shown instanceof HTMLDialogElement) shown.addEventListener('close', uncover, { once: true });
}

/** The second tap would also take the cursor out of the field that waits for it, and close the keyboard. */
function keepCursor(event: Event): void {
  if ((event.currentTarget as Element).matches('.arriving')) event.preventDefault();
}

/** The end of a message or a sheet brings back the page beneath it. */
const uncover = (): void => ignoreDoubleTap();
