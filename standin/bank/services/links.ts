import type { Services } from '../service';

/** Where promotions lead, and what the bank hears of its notifications. */
export const services: Services = {
  FetchPromotionList: () => ({ promo1Arry: [] }),
  PromoRedirectFetch: () => ({ promoResp: {} }),
  PushNotificationStatusChangeImpl: () => ({}),
};
