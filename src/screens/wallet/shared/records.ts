import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ pelzoa: { cardList: [] } }) });
/** A prepaid card, bound to a mobile number: the customer's own, or somebody's whom he tops up. */
export interface WalletCard {
  cardName: string;
  /** "self" or "beneficiary", in any case. */
  type: string;
  cardId: string;
  mobileNo: string;
}

/** The card that the customer has chosen. */
export interface ChosenCard {
  cardName: string;
  cardType: string;
  cardId: string;
  cardMobno: string;
  cardBalance?: string;
}

/** What a wallet has done, by the bank's names. */
export const transactionKinds = { payments: 'Sale', topUps: 'Recharge' } as const;

/** What the customer wants to see of a card; the days as he reads them. */
export interface StatementQuery {
  mobileNo: string;
  walletNumber: string;
  fromDate: string;
  toDate: string;
  tranType: string;
}

export interface WalletTransaction {
  transactionDate: string;
  description: string;
  amount: string;
}

/** What the wallet's screens share, from its entry to the logout. */
interface Wallet {
  cardList: WalletCard[];
  selectedCardObj?: ChosenCard;
  ViewStatementmenu?: StatementQuery;
  saleTransactionArr?: WalletTransaction[];
  rechargeTransactionArr?: WalletTransaction[];
}

export const wallet = (): Wallet => Qzr.pelzoa as Wallet;

export const typeOf = ({ type }: Pick<WalletCard, 'type'>): string => String(type ?? '').toLowerCase();

export const isOwn = (card: Pick<WalletCard, 'type'>): boolean => typeOf(card) === 'self';

export const chosenCard = (card: WalletCard): ChosenCard => ({
  cardName: card.cardName,
  cardType: typeOf(card),
  cardId: card.cardId,
  cardMobno: card.mobileNo,
});
