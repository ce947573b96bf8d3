import type { JSX } from 'preact';
import { Button } from '../button/Button';
import { Carousel } from '../carousel/Carousel';
import { useBinding } from '../form/binding';
import { List } from '../list/List';

function Picture(): JSX.Element {
  return <img alt="An offer of the bank" {...useBinding({ field: 'image' }, { dtyp: 'STRING' })} />;
}

/** What the bank wants customers to see before anything else: it covers the page until they go on. */
export function PromotionSlides(): JSX.Element {
  return (
    <div id="promotion_slides" class="promotion-slides dispnone">
      <Carousel id="promotion_row" label="Offers of the bank">
        <List id="promotion" node="promo" iface="Promotion">
          <Picture />
        </List>
      </Carousel>
      <div class="promotion-steps">
        <Button look="quiet" run="skipPromotions">
          Skip
        </Button>
        <Button run="nextPromo">Next</Button>
      </div>
    </div>
  );
}
