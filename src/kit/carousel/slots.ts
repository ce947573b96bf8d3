import { guarded, runHook } from '../../runtime/hooks.ts';
import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { type Carousel, loadCarousel, makeCarousel } from './carousel.ts';

/*
 * The carousels of a page by the place that they take. Screens reach one through its place, to start or stop
 * its advance, and hear of its movements through hooks that carry the screen's name.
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
 * Makes a carousel of a painted row of the current screen: of the first row when it is named, else of the
 * second. A start other than the first card counts as a movement, of which the screen hears.
 */
function initSwiperSlider(firstRow: string, secondRow = '', start: number | string = 0): void {
  const { scrid, scrdiv } = fernlight.data;
  const slot = slotOf(scrid, firstRow, secondRow);
  empty(slot);
  void loadCarousel();
  // What the screen still does to the cards after this call is to count.
  setTimeout(() => {
    const list = document.querySelector(`#${scrdiv} #${firstRow || secondRow}_main_div ul`);
    if (!list) return;
    void makeCarousel(list.parentElement!, {
      start: Number(start),
      advances: !firstRow && secondRow === 'promo_row',
      made: (carousel) => {
        // A page that was left at once may have made one meanwhile.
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

/** The screen that is current when something happens hears of it. */
function callHooks(carousel: Carousel): void {
  for (const [event, hook] of Object.entries(hooks)) {
    carousel.on(event as keyof typeof hooks, () => {
      runHook(fernlight.app, `${fernlight.data.scrid}_${hook}`, carousel);
    });
  }
}

const common = { initSwiperSlider };
publish(fernlight.app.common, common);
publishGlobals({ myQZRSwiper1: '', myQZRSwiper2: '', myQZRSwiper3: '', myQZRSwiperDC: '' });
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
declare global {
  /** The empty text until there has been one. */
  var myQZRSwiper1: Carousel | '';
  var myQZRSwiper2: Carousel | '';
  var myQZRSwiper3: Carousel | '';
  var myQZRSwiperDC: Carousel | '';
}
