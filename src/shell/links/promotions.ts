import { findDestination } from '../../bank/promotions.ts';
import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { reportStep } from '../analytics.ts';
import { callBank } from '../requests/callBank.ts';
import { follow } from './following.ts';

/** The promotions of the screens that hand their taps to the shell, as the bank gave them. */
declare global {
  var OffersImageList: { imageUrl: string }[];
}
publishGlobals({ OffersImageList: [] });

const lists: Record<string, () => { imageUrl: string }[]> = {
  OFFERFORYOU: () => OffersImageList,
};

/** Asks the bank where a promotion leads, and goes there. `imageUrl` is the address as the bank gave it. */
export async function followPromotion(imageUrl: string, promoId: string): Promise<void> {
  const { plugin } = fernlight;
  const event = `${promoId}_${imageUrl.split('/').at(-1)}`;
  reportStep(event);
  const promoImageRequest = { imageUrl, promoId, AppVersion: plugin.getAppversion() };
  const reply = await callBank(findDestination, { promoImageRequest }, { silent: true });
  const { moduleRedirect: action, redirectUrl: address } = reply?.promoResp ?? {};
  if (action || address) await follow({ action, address });
}

/** A tap on a promotion among the offers. */
export function PromotionDetails(promoId: string, promotion: HTMLElement): void {
  const row = Number(promotion.closest('[rowno]')?.getAttribute('rowno'));
  const tapped = lists[promoId]?.()[row];
  if (tapped) void followPromotion(tapped.imageUrl, promoId);
}

publish(fernlight.app, { PromotionDetails });
