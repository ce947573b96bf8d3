import type { PayingCard } from '../../../bank/bharatQr.ts';
import { maskCard } from '../../../shell/formats/masks.ts';

/** Masked and in capitals, as the payment network writes it. */
export const shownNumber = ({ CARD_NO }: PayingCard): string => maskCard(CARD_NO).toUpperCase();

const brands = { RUPAY: 'Rupay', MASTER: 'Master', VISA: 'VISA' };

/** The card network's name for the payment service. Empty for any other network. */
export function brandOf({ PRODUCT }: PayingCard): string {
  const product = (PRODUCT ?? '').toUpperCase();
  return Object.entries(brands).find(([start]) => product.startsWith(start))?.[1] ?? '';
}
