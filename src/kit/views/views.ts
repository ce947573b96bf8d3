import { lastSpot, resumeFocus, type Spot } from '../../runtime/loader/focus.ts';
import { letKeysScroll } from '../../runtime/loader/scrollers.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { ignoreDoubleTap } from '../../runtime/page/arriving.ts';
import { setText } from '../../runtime/page/text.ts';
import { sayBeginning } from '../page/beginning.ts';
import type { BackKey } from './wayBack.ts';
import { leaveTo, type WayOut } from './wayOut.ts';

/** The build looks for it in the page, as it does for an `ElementId`. */
export type ViewName = string & {};

/** A step of a screen: how the page's frame looks while it is in front, and what the back key does there. */
export interface ViewOptions<Name extends string = string> {
  /** The header's title; the page's own unless given. A function if it depends on what the customer has chosen. */
  title?: string | (() => string);
  /** False if the view has the whole page to itself. */
  header?: boolean;
  /**
   * Another view, a way out of the screen, something of the screen's own, or null if only buttons lead on. Unless
   * given, the previous view.
   */
  back?: Name | WayOut | (() => void) | null;
}

export interface Views<Name extends string> {
  /** Brings a view to the front, from its top. */
  show(name: Name): void;
  front(): Name;
  /** What the phone's back key does: a screen exports it as `backPressed`. */
  back(): void;
}

/** The steps of a screen. One of them is in front, at first the first. */
export function defineViews<Name extends string>(
  table: Record<Name, ViewOptions<NoInfer<Name>>>,
  { always }: BackKey = {},
): Views<Name> {
  const hasLeft = watchScreen();
  let [front] = Object.keys(table) as Name[];
  /** The views that have led to the current one, which is the last. */
  let way = [front];
  /** The control from which each view was left. */
  const left = new Map<Name, Spot | undefined>();
  let ownTitle: string | undefined;

  function bring(name: Name): HTMLElement | undefined {
    // The bank may answer after the customer has moved to another page, which has its own frame.
    if (hasLeft()) return undefined;
    const { title, header = true } = table[name];
    ownTitle ??= document.getElementById('header_title')?.textContent ?? '';
    left.set(front, lastSpot());
    front = name;
    way = [...way.slice(0, way.includes(name) ? way.indexOf(name) : undefined), name];
    setText('header_title', (typeof title === 'function' ? title() : title) ?? ownTitle);
    document.getElementById('header')?.classList.toggle('dispnone', !header);
    const parts = document.querySelectorAll<HTMLElement>(`#${fernlight.data.scrdiv} [data-view]`);
    for (const part of parts) part.classList.toggle('dispnone', !isIn(part, name));
    const shown = [...parts].find((part) => part.matches('.view:not(.dispnone)'));
    if (!shown) return undefined;
    // The header's controls lead elsewhere now.
    ignoreDoubleTap(shown.closest('.rolepage'));
    // Many views have the title of their page.
    sayBeginning(shown, name, 'p, dl, h2, .field, .list-row');
    // The keyboard and a screen reader go on from here.
    shown.focus({ preventScroll: true });
    letKeysScroll();
    return shown;
  }

  /** Returns to a view. The keyboard and a screen reader go on where the customer left it. */
  function resume(name: Name): void {
    const spot = left.get(name);
    if (bring(name)) resumeFocus(spot);
  }

  return {
    show(name) {
      bring(name)?.querySelector('.view-body')?.scrollTo(0, 0);
    },
    front: () => front,
    back() {
      if (!fernlight.app.isAllowBackPressed(always)) return;
      const { back = way.at(-2) ?? {} } = table[front];
      if (typeof back === 'string') resume(back);
      else if (typeof back === 'function') back();
      else if (back) leaveTo(back);
    },
  };
}

function isIn(part: HTMLElement, name: string): boolean {
  return part.dataset.view!.split(' ').includes(name);
}
