import { fillList, listFailed } from '../../kit/list/list.ts';
import { fetchPromotions } from '../../kit/promotions/row.ts';
import { replaceFailedPictures } from '../../kit/promotions/slides.ts';

export async function load_Landing_Offers(): Promise<void> {
  const offers = await fetchPromotions('OFFERFORYOU');
  if (!offers) {
    listFailed('offers');
    return;
  }
  globalThis.OffersImageList = offers.map(({ imageUrl = '' }) => ({ imageUrl }));
  fillList('offers', OffersImageList);
  replaceFailedPictures(document.getElementById('offers_list_div')!, 'promo_login.png');
}
