import type { PayingCard } from '../../../bank/bharatQr.ts';
import { maskCard } from '../../../shell/masks.ts';

/** Masked, in the capitals of the payment network. */
export const shownNumber = ({ CARD_NO }: PayingCard): string => maskCard(CARD_NO).toUpperCase();

const brands = { RUPAY: 'Rupay', MASTER: 'Master', VISA: 'VISA' };

/** The network as the payment service knows it; empty for any other. */
export function brandOf({ PRODUCT }: PayingCard): string {
  const product = (PRODUCT ?? '').toUpperCase();
  return Object.entries(brands).find(([start]) => product.startsWith(start))?.[1] ?? '';
}
