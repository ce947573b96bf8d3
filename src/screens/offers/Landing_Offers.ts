import { fillList, listFailed } from '../../kit/list/list.ts';
import { fetchPromotions } from '../../kit/promotions/row.ts';
import { replaceFailedPictures } from '../../kit/promotions/slides.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { watchScreen } from '../../shell/page.ts';

export async function Landing_Offers_Shown(): Promise<void> {
  const hasLeft = watchScreen();
  const offers = await fetchPromotions('OFFERFORYOU');
  if (hasLeft()) return;
  if (!offers) {
    listFailed('offers');
    return;
  }
  globalThis.OffersImageList = offers.map(({ imageUrl = '' }) => ({ imageUrl }));
  fillList('offers', OffersImageList);
  replaceFailedPictures(document.getElementById('offers_list_div')!, 'promo_login.png');
}

export const backPressed = wayBack({});
