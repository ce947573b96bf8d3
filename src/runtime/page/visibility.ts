import { fernlight, publish } from '../namespace.ts';

/** The element with this ID. A field comes and goes with its label. */
function partOf(id: ElementId): Element | null {
  const element = document.getElementById(id);
  const field = element?.matches('.check input') ? element : document.getElementById(`${id}_lbl`);
  return field?.closest('.field, .check') ?? element;
}

/** Shows those of the elements that the page has. */
export function show(...ids: ElementId[]): void {
  for (const id of ids) {
    const part = partOf(id);
    part?.classList.remove('dispnone', 'viewhidden');
    part?.removeAttribute('hidden');
  }
}

export function hide(...ids: ElementId[]): void {
  for (const id of ids) partOf(id)?.classList.add('dispnone');
}

export function showIf(isShown: boolean, ...ids: ElementId[]): void {
  if (isShown) show(...ids);
  else hide(...ids);
}

/** Whether a view of the page is in front. The customer may have moved on by the time the bank answers. */
export const isInFront = (view: string): boolean =>
  document.querySelector(`#${fernlight.data.scrdiv} .view[data-view~="${view}"]:not(.dispnone)`) !== null;

const slideControls = 'input, select, textarea, span, a';

/** Only the controls of the current slide may take taps; the others keep their place. */
function handleCarousels(slides: HTMLElement[], shown: number): void {
  for (const slide of slides) setControls(slide, slide === slides[shown]);
}

/** Shows the controls of the next slide, or of the previous one if `forward` is false. */
function moveCarousels(slides: HTMLElement[], current: number, forward: boolean): void {
  const next = slides.at((current + (forward ? 1 : -1)) % slides.length);
  if (next) setControls(next, true);
}

function setControls(slide: HTMLElement, visible: boolean): void {
  for (const control of slide.querySelectorAll<HTMLElement>(slideControls)) {
    control.style.visibility = visible ? 'visible' : 'hidden';
  }
}

const util = { show, hide, handleCarousels, moveCarousels };
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
}
