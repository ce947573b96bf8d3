import { loadSlider } from '../../../kit/promotions/slides.ts';
import { callBank } from '../../../shell/callBank.ts';
import { withinPatience } from './serverChecks.ts';

/** Shows what the bank wants to be seen before anything else. Ends when the customer may go on. */
export async function promotionCall(): Promise<void> {
  if (Qzr.promotions.Isloaded) return;
  const service = 'FetchPromotionList';
  const reply = await withinPatience(
    callBank(service, {}, { paint: true, background: true, anywhere: true }),
  );
  Qzr.promotions.Isloaded = true;
  // The app-version check may have brought those of the login screen already.
  if (reply?.promo1Arry) Qzr.promotions.PromoResult = { ...Qzr.promotions.PromoResult, ...reply };
  if (reply?.promo1Arry?.length) Qzr.promotions.promo1Arry = reply.promo1Arry;
  await loadSlider();
}
