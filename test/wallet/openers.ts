/*
 * Maps two wallet screens to functions that build the data each one opens with.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  PzWallet_StatementView: () => ({ walletNumber: '6070930014478215', transactions: [] }),
  PZWallet_Recharge: () => ({
    cardName: 'Kiran Rao',
    cardType: 'beneficiary',
    cardId: '6070930014478215',
    cardMobno: '9845098450',
  }),
};
