import { typeOf, type WalletCard, type WalletTransaction } from '../../../bank/wallet.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ pelzoa: {} }) });
export interface ChosenCard {
  cardName: string;
  cardType: string;
  cardId: string;
  cardMobno: string;
  cardBalance?: string;
}

/** The statement that the customer asks for, with readable dates. */
interface StatementQuery {
  mobileNo: string;
  walletNumber: string;
  fromDate: string;
  toDate: string;
  tranType: string;
}

/** What the wallet's screens share, from its entry to the logout. */
interface Wallet {
  selectedCardObj?: ChosenCard;
  ViewStatementmenu?: StatementQuery;
  saleTransactionArr?: WalletTransaction[];
  rechargeTransactionArr?: WalletTransaction[];
}

export const wallet = (): Wallet => Qzr.pelzoa as Wallet;
export const chosenCard = (card: WalletCard): ChosenCard => ({
  cardName: card.cardName,
  cardType: typeOf(card),
  cardId: card.cardId,
  cardMobno: card.mobileNo,
});
