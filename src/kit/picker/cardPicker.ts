import { fernlight, publish } from '../../runtime/namespace.ts';
import type { Carousel } from '../carousel/carousel.ts';
import { namesOn } from '../carousel/spoken.ts';
import type { ListChoice } from './growingList.ts';
import { pick } from './picker.ts';

/** Lists the cards of the carousel around a control, and selects the one that the customer picks. */
export async function pickCard(control: Element): Promise<void> {
  const section = control.closest('.carousel')!;
  const carousel = section.querySelector<HTMLElement & { swiper?: Carousel }>('.swiper')?.swiper;
  if (!carousel) return;
  const card = await pick({
    title: section.getAttribute('aria-label')!,
    from: carousel.slides as HTMLElement[],
    show: choiceOf,
    search: 'Search',
  });
  // The listed cards may have been replaced by then.
  if (!card || carousel.destroyed) return;
  const place = carousel.slides.indexOf(card as never);
  if (place !== carousel.activeIndex) carousel.slideTo(place, 0);
  // In a chooser that asks, the card in view isn't selected yet.
  else carousel.emit('slideChange');
}

/** Asks for another record if the one that the customer chose is no longer on offer. */
export const askForRecord = (chooserId: string): Promise<void> =>
  pickCard(document.querySelector(`#${chooserId} .chooser-question`)!);

function choiceOf(card: HTMLElement): ListChoice {
  const names = namesOn(card);
  const texts = document.createTreeWalker(card, NodeFilter.SHOW_TEXT);
  const rest: string[] = [];
  while (texts.nextNode()) {
    const { data, parentElement } = texts.currentNode as Text;
    if (!names.includes(parentElement!) && !parentElement!.closest('.dispnone, .button'))
      rest.push(data.trim());
  }
  const title = names.map(({ textContent }) => textContent).join(' ');
  return { title, detail: rest.filter(Boolean).join(' ') };
}

publish(fernlight.app, { pickCard });
