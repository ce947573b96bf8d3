import { fetchFirstPromotions } from '../../../bank/promotions.ts';
import { showPromotionsAtStart } from '../../../kit/promotions/slides.ts';
import { pageReactions } from '../../../shell/navigation/reactions.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { withinPatience } from './serverChecks.ts';

/** Shows the offers that the bank wants customers to see first. Ends when the customer may go on. */
export async function showFirstOffers(): Promise<void> {
  if (Qzr.promotions.Isloaded) return;
  const reply = await withinPatience(fetchOffers());
  Qzr.promotions.Isloaded = true;
  if (reply?.promo1Arry?.length) Qzr.promotions.promo1Arry = reply.promo1Arry;
  await showPromotionsAtStart();
}

/** On a slow line the offers arrive too late for this page, but the login screen still shows its own. */
async function fetchOffers() {
  const options = { background: true, anywhere: true };
  const reply = await callBank(fetchFirstPromotions, {}, options);
  if (!reply?.promo1Arry) return reply;
  // The app-version check may have brought the login screen's offers already.
  Qzr.promotions.PromoResult = { ...Qzr.promotions.PromoResult, ...reply };
  pageReactions().promotionsOver?.();
  return reply;
}
