import type Carousel from 'swiper';

/** Tells a customer who can't see the cards which one is in front, and where the dots lead. */
export function speakCards(carousel: Carousel): void {
  const section = carousel.el.closest<HTMLElement>('.carousel');
  const fields = section?.dataset.names?.split(' ') ?? [];
  const nameOf = (card: Element | undefined) =>
    fields.map((field) => card?.querySelector(`[id*="__${field}_"]`)?.textContent).join(' ');

  const nameDots = () => {
    if (fields.length === 0) return;
    carousel.pagination.bullets.forEach((dot, index) => {
      const name = nameOf(carousel.slides[index]);
      dot.setAttribute('aria-label', name);
      dot.dataset.initial = Array.from(name)[0];
    });
  };
  const turn = () => {
    const front = carousel.slides[carousel.activeIndex];
    const left = document.activeElement?.closest('.swiper-slide');
    if (left && left !== front && carousel.el.contains(left)) carousel.el.focus({ preventScroll: true });
    for (const card of carousel.slides) card.inert = card !== front;
    if (fields.length === 0) return;
    carousel.el.setAttribute('role', 'group');
    carousel.el.setAttribute('aria-label', nameOf(front));
  };
  turn();
  nameDots();
  carousel.on('paginationUpdate', nameDots);
  carousel.on('slideChange', () => {
    turn();
    const news = section?.querySelector(':scope > output');
    if (news) news.textContent = nameOf(carousel.slides[carousel.activeIndex]);
  });
}
