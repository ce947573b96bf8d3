/*
 * Configures the shared closure flow for recurring deposits with the bank services for check and
 * closing, the account kinds and the rows of amounts. closureScreen returns the handlers that the
 * screen exports.
 */
import { checkRecurringClosure, closeRecurringDeposit } from '../../bank/depositServices.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { closureScreen } from './shared/closure.ts';

/** Empty if the bank names no amount. */
const paid = (amount?: string): string => (hundredths(amount) ? rupees(amount) : '');

export const {
  proceed,
  leave,
  backPressed,
  chooseReason,
  shown: RD_Redemption_Shown,
} = closureScreen({
  depositType: 'RD',
  check: checkRecurringClosure,
  close: closeRecurringDeposit,
  kinds: ['SB', 'CA', 'OD', 'RD'],
  titles: { success: 'RD Closed Successfully', failure: 'RD Closure Failed' },
  refused: 'result',
  // The amounts go through paid so that a figure the bank leaves out becomes empty text.
  rows: ({ availableBalance, closingBalance, creditInterestAmount }) => [
    ['Balance before closing', paid(availableBalance)],
    ['Interest', paid(creditInterestAmount)],
    ['You will receive after any penalty', paid(closingBalance), { total: true }],
  ],
});
