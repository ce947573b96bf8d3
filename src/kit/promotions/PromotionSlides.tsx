import { Button } from '../button/Button.tsx';
import { Carousel } from '../carousel/Carousel.tsx';
import { List } from '../list/List.tsx';
import { PromotionPicture } from './Picture.tsx';
import { nextPromo, skipPromotions } from './slides.ts';

/** What the bank wants customers to see before anything else: it covers the page until they go on. */
export function PromotionSlides() {
  return (
    <div id="promotion_slides" class="promotion-slides dispnone">
      <Carousel id="promotion_row" label="Offers from the bank" names={[]}>
        <List id="promotion" node="PromoLogin" iface="PromoLogin">
          <PromotionPicture field="image" />
        </List>
      </Carousel>
      <div class="promotion-steps">
        <Button look="quiet" run={skipPromotions}>
          Skip
        </Button>
        <Button run={nextPromo}>Next</Button>
      </div>
    </div>
  );
}
