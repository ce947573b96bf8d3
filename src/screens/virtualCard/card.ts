import type { VirtualCard } from '../../bank/virtualCard.ts';
import { fernlight } from '../../runtime/namespace.ts';
import type { ShownDebitCard } from '../cards/shared/face.ts';

/** The selected card. Every request is about it. */
let current: VirtualCard | undefined;

export const cardInView = (): VirtualCard | undefined => current;

export function setCardInView(card: VirtualCard): void {
  current = card;
}

const brands: Record<string, string> = {
  'VISA CARD': 'VISA',
  'RUPAY CARD': 'RuPay',
  'MASTER CARD': 'Mastercard',
};

export const lastFour = ({ maskedCardNumber = '' }: VirtualCard): string => maskedCardNumber.slice(-4);

export function virtualCardFace(card: VirtualCard): ShownDebitCard {
  return {
    kind: 'DIGITAL CARD',
    brand: brands[card.cardVariant] ?? '',
    digits: lastFour(card),
    holder: card.NameOnCard,
    expiry: card.expiryDate,
    cvv: '',
  };
}

/** Shows the selected card on its own: by name beside an order, or as a whole on its result. */
export function paintFace(node: 'cardInHand' | 'resultCard'): void {
  const { data } = fernlight;
  data.scrdata[node] = current ? virtualCardFace(current) : {};
  data.loadData(node);
}
