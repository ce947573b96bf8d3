import type { DebitCard } from '../../../bank/cards.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { currentCard, isVirtual, lastFour } from './cards.ts';

export interface Face {
  kind: string;
  brand: string;
  digits: string;
  holder: string;
  expiry: string;
  /** Masked. A plastic card has it on its back. */
  cvv: string;
}

const brands: Record<string, string> = { V: 'VISA', R: 'RuPay', M: 'Mastercard' };

export function cardFace(card: DebitCard): Face {
  return {
    kind: isVirtual(card) ? 'DIGITAL CARD' : 'Debit card',
    brand: brands[card.bt ?? ''] ?? '',
    digits: lastFour(card),
    holder: card.cnm ?? '',
    expiry: card.exp ?? '',
    cvv: isVirtual(card) ? '***' : '',
  };
}

/** Paints the selected card into a page that shows only that one. */
export function paintCardInHand(): void {
  const card = currentCard();
  if (!card) return;
  fernlight.data.scrdata.cardInHand = cardFace(card);
  fernlight.data.loadData('cardInHand');
}

publish(fernlight.app.common, { populateCurrentDBCardDetails: paintCardInHand });
