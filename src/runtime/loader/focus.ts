import { fernlight } from '../namespace.ts';

/*
 * Keys and screen readers go on from the focus. When the control that has it disappears, the browser puts it nowhere,
 * and the customer starts again at the top of the page.
 */

/** What the customer reaches with the keys. */
export const controls = 'a[href], button, input, select, textarea, [tabindex="0"]';

/** Finds a control again, also after its list or page has been painted again. */
export interface Spot {
  selector: string;
  /** Its number among the elements of the page that the selector finds. */
  index: number;
}

interface Last {
  control: HTMLElement;
  page: HTMLElement;
  spot: Spot;
  /** Its parent: a text that replaces the control appears there. */
  around: HTMLElement | null;
  /** The view or the sheet that it belongs to. */
  frame: HTMLElement | null;
}

/** The control of the page that the customer used last. */
let last: Last | undefined;

const canFocus = (element: HTMLElement): boolean =>
  element.getClientRects().length > 0 && !element.matches(':disabled') && !element.closest('[inert]');

function note({ target }: Event): void {
  const control = (target as Element).closest<HTMLElement>(`${controls}, [tabindex]`);
  const page = control?.closest<HTMLElement>('.rolepage');
  if (!control || !page) return;
  const { run } = control.dataset;
  const selector = run ? `[data-run="${run}"]` : `[id="${control.id}"]`;
  const index = [...page.querySelectorAll(selector)].indexOf(control);
  const frame = control.closest<HTMLElement>('dialog, .view');
  last = { control, page, spot: { selector, index }, around: control.parentElement, frame };
}

/** An iPhone presses buttons without giving them the focus, and a message that closes would return it elsewhere. */
function focusPressed({ target, isTrusted }: Event): void {
  const pressed = (target as Element).closest<HTMLElement>('button, [type=checkbox], [type=radio]');
  if (isTrusted) pressed?.focus({ preventScroll: true });
}

const showFocus = (isShown: boolean): boolean => document.body.classList.toggle('by-keys', isShown);

/** Starts to watch the focus. The start page calls it once. */
export function watchFocus(): void {
  document.addEventListener('pointerdown', () => showFocus(false), true);
  // The keys of a phone's own keyboard only type.
  const moves = (key: string) => key === 'Tab' || key.startsWith('Arrow');
  document.addEventListener('keydown', ({ key }) => moves(key) && showFocus(true), true);
  document.addEventListener('focusin', note, true);
  document.addEventListener('click', focusPressed, true);
  document.addEventListener('focusout', ({ relatedTarget }) => {
    if (!relatedTarget) requestAnimationFrame(regainFocus);
  });
}

/** Moves on from a control that has disappeared with the focus, if nothing else has that by then. */
function regainFocus(): void {
  if (!last || canFocus(last.control) || document.activeElement !== document.body) return;
  const next = successorOf(last);
  if (!next) return;
  if (next.tabIndex < 0) next.tabIndex = -1;
  next.focus({ preventScroll: true });
}

/** The same control of the next row, the text that has replaced it, or the view. */
function successorOf({ page, spot, around, frame }: Last): HTMLElement | null | undefined {
  if (!page.isConnected) return undefined;
  const rows = alike(spot, page).slice(0, spot.index + 1);
  const beside = [...(around?.children ?? [])] as HTMLElement[];
  const isNews = (text: HTMLElement) => text.matches('output, [role=status], [role=alert]') && canFocus(text);
  const views = page.querySelectorAll<HTMLElement>('.view');
  return (
    rows.reverse().find(canFocus) ??
    beside.find(isNews) ??
    [frame, ...views].find((one) => one && canFocus(one)) ??
    page.querySelector('h1')
  );
}

const alike = ({ selector }: Spot, page: ParentNode) => [...page.querySelectorAll<HTMLElement>(selector)];

/** Where the customer leaves a page or a view. A field would bring up the keyboard when they come back. */
export const lastSpot = (): Spot | undefined =>
  last?.control.matches('input, textarea') ? undefined : last?.spot;

/** Puts the focus where the customer left the page or the view, once that is there. */
export function resumeFocus(spot: Spot | undefined): void {
  const page = document.getElementById(fernlight.data.scrdiv);
  const control = spot && page && alike(spot, page)[spot.index];
  if (control && canFocus(control)) control.focus({ preventScroll: true });
}
