import type { WalletTransaction } from '../../../bank/wallet.ts';
import { screenOnlyWith } from '../../../shell/navigation/given.ts';

export interface ToppedCard {
  cardName: string;
  cardType: string;
  cardId: string;
  cardMobno: string;
  cardBalance?: string;
}
export const cardTopUp = screenOnlyWith<ToppedCard>('PZWallet_Recharge');

/** What the customer asked for, with readable dates, and what the wallet has answered. */
interface Statement {
  walletNumber: string;
  fromDate: string;
  toDate: string;
  tranType: string;
  transactions: WalletTransaction[];
}
export const cardStatement = screenOnlyWith<Statement>('PzWallet_StatementView');
