/*
 * Turns a card record into display texts, and paints the selected card with a warning if it can't
 * be used. `paintCardInHand` stores the texts before it has them loaded, then paints the notice,
 * which can also be repainted alone. Both rely on the card chosen in the shared state.
 */
import type { CardControl, DebitCard } from '../../../bank/cards.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setText } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { cardState, currentCard, currentControl, hasOnlyPin, isVirtual, lastFour } from './cards.ts';

const brands: Record<string, string> = { V: 'VISA', R: 'RuPay', M: 'Mastercard' };

export type ShownDebitCard = ReturnType<typeof cardFace>;

export const cardFace = (card: DebitCard) => ({
  kind: isVirtual(card) ? 'DIGITAL CARD' : 'Debit card',
  brand: brands[card.bt ?? ''] ?? '',
  digits: lastFour(card),
  holder: card.cnm ?? '',
  expiry: card.exp ?? '',
  // A plastic card has it on its back.
  cvv: isVirtual(card) ? '***' : '',
});

/** Paints the selected card into a page that shows only that one. */
export function paintCardInHand(): void {
  const card = currentCard();
  if (!card) return;
  fernlight.data.scrdata.cardInHand = cardFace(card);
  fernlight.data.loadData('cardInHand');
  paintCardNotice();
}

/** Warns of a selected card that can't be used now, or not abroad. */
export function paintCardNotice(control = currentControl(), isAbroad = false): void {
  const text = whyUnusable(control, isAbroad);
  setText('cardNoticeText', text);
  showIf(text !== '', 'cardNotice');
}

/**
 * The first reason that applies wins: with `stat` "0" and `bs` "1", the customer reads that the
 * card is switched off.
 */
function whyUnusable(control: CardControl | undefined, isAbroad: boolean): string {
  if (hasOnlyPin()) return 'Only the PIN of this card can be set.';
  if (control?.stat === '0')
    return 'This card is switched off. Turn on "Use this card" in its settings to pay with it.';
  if (control?.bs === '1') return 'This card is blocked for now. Unblock it to pay with it.';
  if (isAbroad && control?.ibs === '1')
    return 'This card is blocked outside India. Turn off "Block international use" in its settings to pay with it there.';
  // `fetchCardControl` removes the card's entry, then stores the result, even if undefined. So an
  // entry without a record means a fetch that brought nothing, while no entry means none has
  // finished, which gives no warning.
  const isUnknown = !control && cardState().controls?.has(currentCard());
  return isUnknown ? "We couldn't check whether this card is blocked." : '';
}

publish(fernlight.app.common, { populateCurrentDBCardDetails: paintCardInHand });
