import type { ComponentChildren, JSX } from 'preact';

interface Props {
  /** Id of the row: what `initSwiperSlider` is given. */
  id: string;
  hidden?: boolean;
  /** What the cards are, for a customer who can't see them. */
  label: string;
  /** Fields of a card's record that name it, such as the number of an account; none for pictures. */
  names: string[];
  /** A list. Each of its rows is a card. */
  children: ComponentChildren;
}

/** Cards side by side, one in front. The screen turns them into a carousel when it has painted them. */
export function Carousel({ id, hidden, label, names, children }: Props): JSX.Element {
  return (
    <section
      id={`${id}_main_div`}
      class={`carousel${hidden ? ' dispnone' : ''}`}
      aria-roledescription="carousel"
      aria-label={label}
      data-names={names.join(' ') || undefined}
    >
      {children}
      <div class="swiper-pagination" />
      <output class="unseen" />
    </section>
  );
}
