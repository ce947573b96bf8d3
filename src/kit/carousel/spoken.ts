import type Carousel from 'swiper';

/** The elements of a card that tell it from the others. */
export function namesOn(card?: Element): Element[] {
  const fields = card?.closest<HTMLElement>('.carousel')?.dataset.names?.split(' ') ?? [];
  return fields.flatMap((field) => card?.querySelector(`[id*="__${field}_"]`) ?? []);
}

const nameOf = (card?: Element): string =>
  namesOn(card)
    .map(({ textContent }) => textContent)
    .join(' ');

/** Has a screen reader say something about the carousel around an element. */
export function announce(element: Element, text: string): void {
  const news = element.closest('.carousel')?.querySelector(':scope > output');
  if (news) news.textContent = text;
}

/** Tells a customer who can't see the cards which one is selected, and where the dots lead. */
export function speakCards(carousel: Carousel): void {
  const section = carousel.el.closest<HTMLElement>('.carousel');
  const hasNames = Boolean(section?.dataset.names);

  const nameDots = () => {
    if (!hasNames) return;
    carousel.pagination.bullets.forEach((dot, index) => {
      const name = nameOf(carousel.slides[index]);
      dot.setAttribute('aria-label', name);
      dot.dataset.initial = Array.from(name)[0];
    });
  };
  const turn = () => {
    const front = carousel.slides[carousel.activeIndex];
    for (const card of carousel.slides) card.inert = card !== front;
    if (!hasNames) return;
    carousel.el.setAttribute('role', 'group');
    carousel.el.setAttribute('aria-label', nameOf(front));
  };
  // By the time a card has gone, its controls may have moved to the next one, without the focus.
  carousel.on('beforeSlideChangeStart', () => {
    if (carousel.wrapperEl.contains(document.activeElement)) carousel.el.focus({ preventScroll: true });
  });
  turn();
  nameDots();
  carousel.on('paginationUpdate', nameDots);
  carousel.on('slideChange', () => {
    turn();
    announce(carousel.el, nameOf(carousel.slides[carousel.activeIndex]));
  });
}
