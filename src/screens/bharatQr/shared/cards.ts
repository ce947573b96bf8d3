import { maskCard } from '../../../shell/masks.ts';

/** A debit card, as the bank lists it for payments by code. */
export interface PayingCard {
  CARD_NO: string;
  /** The account that it debits. */
  CARD_ACCT_NO: string;
  /** Name of the product, which begins with that of the card's network. The bank may have none. */
  PRODUCT?: string | null;
}

/** Masked, in the capitals of the payment network. */
export const shownNumber = ({ CARD_NO }: PayingCard): string => maskCard(CARD_NO).toUpperCase();

const brands = { RUPAY: 'Rupay', MASTER: 'Master', VISA: 'VISA' };

/** The network as the payment service knows it; empty for any other. */
export function brandOf({ PRODUCT }: PayingCard): string {
  const product = (PRODUCT ?? '').toUpperCase();
  return Object.entries(brands).find(([start]) => product.startsWith(start))?.[1] ?? '';
}
