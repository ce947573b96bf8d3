import { meant, technical } from './answers.ts';
import type { Service } from './service.ts';

/** A promotion, and the member that holds its picture's address. */
export type Promotion = { image?: string; imageUrl?: string; promoId?: string };

/** The promotion that fills the screen before login, and those on the login screen. */
export interface ShownPromotions {
  promo1Arry?: Promotion[];
  promo2Arry?: Promotion[];
}

export const fetchFirstPromotions: Service<object, ShownPromotions> = { name: 'FetchPromotionList' };

/** The promotions for a place in the app. */
export const listPromotions: Service<
  { displayPromoReq: { promoId: string; AppVersion: string } },
  { statusCode: string; displayPromoRes?: Promotion[] }
> = {
  name: 'PromoDisplayFetch_Req',
  callId: 'PromoDisplayFetch',
  says: ({ statusCode }) => ({ verdict: meant(statusCode, { '0': 'success', '1': 'empty' }) }),
  failure: { otherStatus: technical },
};

/** Where a tapped promotion leads. */
export const findDestination: Service<
  { promoImageRequest: { imageUrl: string; promoId: string; AppVersion: string } },
  { promoResp?: { moduleRedirect?: string; redirectUrl?: string; isPostLogin?: string } }
> = { name: 'PromoRedirectFetch_Req', callId: 'PromoRedirectFetch' };
