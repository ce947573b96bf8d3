import { guarded, runHook } from '../../runtime/hooks.ts';
import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { type Carousel, loadCarousel, makeCarousel } from './carousel.ts';

/*
 * The carousels of a page by their position. Screens use the position to start or stop a carousel, and learn of its
 * movements through hooks named after the screen.
 */
type Slot = 'myQZRSwiper1' | 'myQZRSwiper2' | 'myQZRSwiper3' | 'myQZRSwiperDC';

const promotionSlots: Record<string, Slot> = {
  LandingPage: 'myQZRSwiper3',
  DebitCardMenu: 'myQZRSwiperDC',
  DBC_ControlConfiguration: 'myQZRSwiperDC',
};

const hooks = {
  init: 'SwiperInit',
  tap: 'SwiperTap',
  doubleTap: 'SwiperDoubleTap',
  slideChange: 'SwiperSlideChange',
  transitionStart: 'SwiperTransitionStart',
  transitionEnd: 'SwiperTransitionEnd',
  touchEnd: 'hidePromo',
} as const;

/**
 * Makes a carousel of a painted row of the current screen: the first row if it is given, otherwise the second.
 * Starting at another card than the first counts as a movement, so the screen's hook runs.
 */
export function startCarousel(firstRow: string, secondRow = '', start: number | string = 0): void {
  const { scrid, scrdiv } = fernlight.data;
  const slot = slotOf(scrid, firstRow, secondRow);
  empty(slot);
  void loadCarousel();
  // The screen may still change the cards after this call.
  setTimeout(() => {
    const list = document.querySelector(`#${scrdiv} #${firstRow || secondRow}_main_div ul`);
    if (!list) return;
    void makeCarousel(list.parentElement!, {
      start: Number(start),
      advances: !firstRow && secondRow === 'promo_row',
      made: (carousel) => {
        // A page that was left at once may have made one by then.
        empty(slot);
        globalThis[slot] = carousel;
        callHooks(carousel);
      },
    });
  }, 50);
}

function empty(slot: Slot): void {
  const before = globalThis[slot];
  if (before) guarded('the carousel before', () => before.destroy());
}

function slotOf(screenId: string, firstRow: string, secondRow: string): Slot {
  if (firstRow) return 'myQZRSwiper1';
  return (secondRow === 'promo_row' ? promotionSlots[screenId] : undefined) ?? 'myQZRSwiper2';
}

/** Runs the hooks of the screen that is open when something happens. */
function callHooks(carousel: Carousel): void {
  for (const [event, hook] of Object.entries(hooks)) {
    carousel.on(event as keyof typeof hooks, () => {
      runHook(fernlight.app, `${fernlight.data.scrid}_${hook}`, carousel);
    });
  }
}

publish(fernlight.app.common, { initSwiperSlider: startCarousel });
publishGlobals({ myQZRSwiper1: '', myQZRSwiper2: '', myQZRSwiper3: '', myQZRSwiperDC: '' });
declare global {
  /** An empty text before the first carousel. */
  var myQZRSwiper1: Carousel | '';
  var myQZRSwiper2: Carousel | '';
  var myQZRSwiper3: Carousel | '';
  var myQZRSwiperDC: Carousel | '';
}
