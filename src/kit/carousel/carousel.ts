import type Carousel from 'swiper';
import { loadOnce } from '../../runtime/loader/scripts.ts';
import { whenGone } from '../page/gone.ts';
import { speakCards } from './spoken.ts';

export type { Carousel };

interface CarouselOptions {
  /** The card selected at first, counted from 0. */
  start?: number;
  /** Gets the carousel before it starts, to listen to its events. */
  made?: (carousel: Carousel) => void;
  /** The cards advance automatically until the customer touches them. */
  advances?: boolean;
}

/** Long enough to read a card. */
const rest = 5000;

/** The most dots that fit side by side, each as wide as a finger. */
const mostDots = 10;

/**
 * Turns a list into a carousel that shows one item at a time. `box` is the list's parent. Returns undefined if the
 * customer has left the page by then.
 */
export async function makeCarousel(
  box: HTMLElement & { swiper?: Carousel },
  { start = 0, made, advances = false }: CarouselOptions = {},
): Promise<Carousel | undefined> {
  await loadCarousel();
  const list = box.querySelector('ul');
  if (!list || !box.isConnected) return undefined;
  box.swiper?.destroy();
  list.classList.remove('alist', 'tlist');
  list.classList.add('swiper-wrapper');
  // The carousel would add the second class between two looks at the page, which would be laid out again.
  box.classList.add('swiper', 'swiper-horizontal');
  // Rows that the list doesn't need now stay in it, hidden.
  const cards = [...list.children].filter((item) => !item.classList.contains('dispnone'));
  for (const item of list.children) item.classList.toggle('swiper-slide', cards.includes(item));

  const carousel = new Swiper(box, {
    init: false,
    slidesPerView: 1,
    spaceBetween: 10,
    speed: 400,
    initialSlide: start,
    // One flick moves by one card, and cards never stop halfway: the one in view is the selected one.
    longSwipes: false,
    // Slow hands need more than the usual 300 ms.
    longSwipesMs: 1000,
    followFinger: false,
    touchMoveStopPropagation: true,
    // The cards stay the items of a list, which a screen reader counts automatically.
    a11y: { slideRole: 'listitem', slideLabelMessage: '', wrapperLiveRegion: false },
    pagination: { el: offerPlaces(box, cards.length), clickable: true },
  });
  made?.(carousel);
  carousel.init();
  moveByKeys(box, carousel);
  speakCards(carousel);
  if (advances && !matchMedia('(prefers-reduced-motion)').matches) advance(box, carousel);
  carousel.on(
    'destroy',
    whenGone(box, () => carousel.destroy()),
  );
  return carousel;
}

/** Shows one card after the other. The widget could do so too, but would ask for every frame of the screen. */
function advance(box: HTMLElement, carousel: Carousel): void {
  const timer = setInterval(() => (carousel.isEnd ? carousel.slideTo(0) : carousel.slideNext()), rest);
  const stop = () => clearInterval(timer);
  carousel.on('touchStart', stop);
  carousel.on('destroy', stop);
  // Nobody can open a card that moves away under the focus. The dots are beside the box.
  box.closest('.carousel')?.addEventListener('focusin', stop);
}

/** Returns the element for the dots. Many cards have a button instead, which lists them. */
function offerPlaces(box: HTMLElement, cards: number): HTMLElement | null {
  const section = box.closest('.carousel');
  const dots = section?.querySelector<HTMLElement>('.swiper-pagination') ?? null;
  const all = section?.querySelector('.carousel-all');
  if (!all) return dots;
  all.querySelector('span')!.textContent = `All ${cards}`;
  all.classList.toggle('dispnone', cards <= mostDots);
  dots?.classList.toggle('dispnone', cards > mostDots);
  return cards > mostDots ? null : dots;
}

/** The widget is large; screens without cards don't wait for it. */
export const loadCarousel = (): Promise<void> => loadOnce('../scripts/widgets/carousel.js');

function moveByKeys(box: HTMLElement, carousel: Carousel): void {
  // Without a card there is nothing to see where the focus would be.
  box.tabIndex = carousel.slides.length > 0 ? 0 : -1;
  box.onkeydown = ({ key }) => {
    if (key === 'ArrowRight') carousel.slideNext();
    if (key === 'ArrowLeft') carousel.slidePrev();
  };
}

declare global {
  var Swiper: typeof Carousel;
}
