import type { PictureMember } from '../../shell/links/promotionPictures.ts';
import { Carousel } from '../carousel/Carousel.tsx';
import { List } from '../list/List.tsx';
import { type Operation, useActions } from '../page/actions.tsx';
import { PromotionPicture } from './Picture.tsx';
import { openPromotion } from './row.ts';

interface Props {
  /** Node of the screen's data that holds the row. */
  node?: string;
  /** Member in which the screen's promotions have their pictures. */
  field?: PictureMember;
  /** Operation of a screen that tells customers something before it follows a promotion with `openPromotion`. */
  run?: Operation;
}

/** The bank's offers side by side. The page keeps no room for them until `showPromotions` has some. */
export function PromotionRow({ node = 'promo', field = 'image', run = openPromotion }: Props) {
  return (
    <Carousel id="promo_row" label="Offers from the bank" names={[]} hidden>
      <List id="promo_list" node={node} iface="Promotion">
        <button type="button" class="promotion" {...useActions({ run })}>
          <PromotionPicture field={field} />
        </button>
      </List>
    </Carousel>
  );
}
