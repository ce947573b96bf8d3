import type { ComponentChildren } from 'preact';
import { Button } from '../button/Button.tsx';
import type { FieldName } from '../form/binding.tsx';
import { pickCard } from '../picker/cardPicker.ts';

interface Props {
  /** Id of the row, for `startCarousel`. */
  id: string;
  hidden?: boolean;
  /** What the cards are, for a customer who can't see them. */
  label: string;
  /** Fields of a card's record that name it, such as the number of an account; none for pictures. */
  names: FieldName[];
  /** True if there are never so many cards that the customer needs a list to find one. */
  few?: boolean;
  /** A list. Each of its rows is a card. */
  children: ComponentChildren;
}

/** Cards side by side, one of them selected. The screen turns them into a carousel after painting them. */
export function Carousel({ id, hidden, label, names, few = names.length === 0, children }: Props) {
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
      {!few && (
        <p class="carousel-all dispnone">
          <Button look="quiet" icon="search" run={pickCard}>
            <span />
          </Button>
        </p>
      )}
      <output class="unseen" />
    </section>
  );
}
