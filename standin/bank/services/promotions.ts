import { fetchFirstPromotions, findDestination, listPromotions } from '../../../src/bank/promotions.ts';
import { answers, type Services } from '../service.ts';

interface Offer {
  /** Places in the app where the bank shows it. */
  places: string[];
  /** What it opens, and whether that needs a login. */
  action: string;
  isPostLogin: 'Y' | 'N';
}

/** By the name of the picture in `standin/bank/offers/`. */
const offers: Record<string, Offer> = {
  deposit: { places: ['PROMO2', 'LOGINPROMO', 'OFFERFORYOU'], action: 'Open RD', isPostLogin: 'Y' },
  fastag: { places: ['PROMO2', 'OFFERFORYOU'], action: 'openTollTags', isPostLogin: 'N' },
  card: { places: ['DEBITCARD', 'LOGINPROMO'], action: 'Virtual Debit Card', isPostLogin: 'Y' },
};

const addressOf = (name: string) => `/offers/${name}.svg`;

/** The pictures for a place. Some screens read their addresses in `image`, others in `imageUrl`. */
export function offersFor<Field extends 'image' | 'imageUrl'>(
  place: string,
  field: Field,
): Record<Field, string>[] {
  const shown = Object.keys(offers).filter((name) => offers[name].places.includes(place));
  return shown.map((name) => ({ [field]: addressOf(name) }) as Record<Field, string>);
}

const base64 = (text: string) => Buffer.from(text).toString('base64');

export const services: Services = {
  FetchPromotionList: answers(fetchFirstPromotions, () => ({
    promo1Arry: [],
    promo2Arry: offersFor('PROMO2', 'image'),
  })),
  PromoDisplayFetch: answers(listPromotions, ({ displayPromoReq: { promoId } }) => {
    const displayPromoRes = offersFor(promoId, 'imageUrl');
    return displayPromoRes.length > 0 ? { statusCode: '0', displayPromoRes } : { statusCode: '1' };
  }),
  PromoRedirectFetch: answers(findDestination, ({ promoImageRequest: { imageUrl } }) => {
    const offer = Object.entries(offers).find(([name]) => addressOf(name) === imageUrl)?.[1];
    if (!offer) return { promoResp: {} };
    const { action, isPostLogin } = offer;
    return { promoResp: { moduleRedirect: base64(action), isPostLogin } };
  }),
};
