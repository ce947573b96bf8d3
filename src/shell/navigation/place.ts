import { findFunction } from '../../runtime/hooks.ts';
import { lastSpot, resumeFocus, type Spot } from '../../runtime/loader/focus.ts';
import { fernlight, loader } from '../../runtime/namespace.ts';

/** The state of a page when the customer leaves it. */
export interface PageState {
  /** The current view, and how far it has scrolled. The page itself if it has no views. */
  view?: string;
  scrolled: number;
  /** The control that led on. */
  control?: Spot;
  /** What the customer was searching for, by the ids of the fields. */
  searches: Record<string, string>;
  /**
   * Tabs that only divide the page, or that the screen begins with. Other tabs fetch something when selected, and
   * aren't restored.
   */
  tabs: string[];
}

const viewOf = (body: Element) => body.closest<HTMLElement>('[data-view]')?.dataset.view;
/** What scrolls, the views first. */
const bodies = (page: Element | null) =>
  [...(page?.querySelectorAll('.view-body, .page-body') ?? [])].reverse();
/** Their lists narrow automatically once they are filled. */
const searchFields = (page: Element | null) =>
  page?.querySelectorAll<HTMLInputElement>('input[type=search][id$=_search]') ?? [];
const chosenTabs = [':not([data-on-change])', '[data-resumes]']
  .map((kind) => `[role=tab][aria-selected=true]${kind}`)
  .join();

export function readPlace(): PageState {
  const page = document.getElementById(loader.currdiv);
  const body = bodies(page).find(({ clientHeight }) => clientHeight > 0);
  return {
    view: body && viewOf(body),
    scrolled: body?.scrollTop ?? 0,
    control: lastSpot(),
    searches: Object.fromEntries([...searchFields(page)].map(({ id, value }) => [id, value])),
    tabs: [...(page?.querySelectorAll(chosenTabs) ?? [])].map(({ id }) => id),
  };
}

/** Restores the state of a page. The page may grow for a while, until all its content has come. */
export function resumePlace({ view, scrolled, control, searches, tabs }: PageState): void {
  const page = document.getElementById(fernlight.data.scrdiv);
  for (const field of searchFields(page)) field.value = searches[field.id] ?? '';
  // Not by a tap, which may fetch what the screen is about to fetch.
  for (const tab of tabs) findFunction('showTab')?.(tab);
  const body = bodies(page).find((one) => viewOf(one) === view);
  if (!body) return;
  // The loader puts the focus at the beginning of the page. It moves on as soon as the control is there.
  const goOn = () => {
    if (document.activeElement?.matches('h1, [autofocus]')) resumeFocus(control);
  };
  page?.addEventListener('focusin', goOn, { once: true });
  const growth = new ResizeObserver(() => {
    body.scrollTop = scrolled;
    goOn();
  });
  for (const part of [body, ...body.children]) growth.observe(part);
  // From now on, it is the customer who scrolls.
  for (const touch of ['pointerdown', 'wheel', 'keydown']) {
    body.addEventListener(touch, () => growth.disconnect(), { capture: true, once: true });
  }
}
