/*
 * Fetches promotions, fills the row with them and follows the one that is tapped. `showPromotions`
 * puts the link and the `promoId` into each record of the screen's data, and `openPromotion` reads
 * them back from the tapped element.
 */
import { listPromotions, type Promotion } from '../../bank/promotions.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { keepPictures, type PictureMember, withKeptPictures } from '../../shell/links/promotionPictures.ts';
import { followPromotion } from '../../shell/links/promotions.ts';
import type { CallOptions } from '../../shell/requests/callBank.ts';
import { fetchRecords } from '../../shell/requests/fetchRecords.ts';
import { startCarousel } from '../carousel/slots.ts';
import { recordOf } from '../list/list.ts';
import { replaceFailedPictures } from './slides.ts';

const row = 'promo_row';

/**
 * Fetches the bank's promotions for a place in the app. Returns undefined once the customer knows why there are none.
 */
export async function fetchPromotions(
  promoId: string,
  options?: CallOptions,
): Promise<Promotion[] | undefined> {
  const request = { displayPromoReq: { promoId, AppVersion: fernlight.plugin.getAppversion() } };
  const reply = await fetchRecords(listPromotions, request, options);
  // A failed call stays undefined, while a reply without promotions becomes an empty array.
  return reply && (reply.displayPromoRes ?? []);
}

/** Fills the page's `PromotionRow`. `promoId` tells the bank later where a promotion was tapped. */
export async function showPromotions(promotions: Promotion[] | undefined, promoId: string): Promise<void> {
  const { data } = fernlight;
  const box = document.getElementById(`${row}_main_div`);
  box?.classList.toggle('dispnone', !promotions?.length);
  if (!box || !promotions?.length) return;
  const { nodes, elms } = data.scrmetadata.containersmap.promo_list;
  // The list's first element is the picture, so its name tells which member `PromotionRow` was
  // given as `field`.
  const field = elms[0].name as PictureMember;
  const hasLeft = watchScreen();
  const asTheyCame = { shown: promotions, missing: [] };
  // If the kept pictures can't be had, the promotions are shown as they came and nothing is left
  // to keep.
  const { shown, missing } = await withKeptPictures(promotions, field).catch(() => asTheyCame);
  // The customer may have moved on during the wait, and the data below would then land on another
  // screen.
  if (hasLeft()) return;
  // The link comes from the original promotion at the same index, so `shown` has to keep the order
  // of `promotions`.
  data.scrdata[nodes[0]] = shown.map((one, index) => ({
    ...one,
    address: promotions[index][field],
    promoId,
  }));
  data.loadData('Promotion');
  replaceFailedPictures(box, 'promo_login.png');
  startCarousel('', row);
  await keepPictures(missing, field);
}

export function openPromotion(promotion: Element): void {
  const tapped = recordOf<{ address: string; promoId: string } | null>(promotion);
  if (tapped?.address) void followPromotion(tapped.address, tapped.promoId);
}

publish(fernlight.app, { openPromotion });
