/*
 * Loads the uncleared cheques of the account that the screen was opened with. The account number
 * is painted first, then the bank is asked, and its reply gives the total and the list. With no
 * records the customer is told so and taken back; after a failure the list shows it and offers the
 * retry.
 */
import { fetchUncleared, type UnclearedCheque } from '../../bank/enquiries.ts';
import { fillList, listFailed } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { money } from '../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../shell/amounts/moneySums.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';
import { unclearedFunds } from './shared/screens.ts';

export type ChequeInClearing = UnclearedCheque & { money: string };

/**
 * Used both by the back button and after the message that there are no records.
 */
const back: WayOut = { screen: 'SavingAccDetails' };

export async function load_UnclearedFundBreakup(): Promise<void> {
  const { Accountno: account, CurrencyCode: currency } = unclearedFunds.given();
  // Painted before the request, so that the customer sees the account while waiting. The later
  // call paints the same summary again, now with the total.
  paintRows('unclearedAccount', [['Account number', account]]);
  const request = callEnvelope('0006', { Option: 'UnclrFunds' as const, selAcct: account });
  const none = 'No Uncleared details found for this Account';
  const reply = await callBank(fetchUncleared, request, {
    noRecords: () =>
      void tell('PLQ-INFORMATION', none, { title: 'Uncleared Funds' }).then(() => leaveTo(back)),
    afterFailure: () => listFailed('uncleared'),
  });
  const cheques = openEnvelope(reply)?.Unclrlist;
  // Without a list there is nothing to add up, and the callbacks above deal with the customer.
  if (!cheques) return;
  // Adding whole hundredths avoids the drift of decimal fractions: 10 + 20 gives 30, while 0.1 +
  // 0.2 gives 0.30000000000000004. An amount that can't be read counts as 0 instead of turning the
  // total into NaN.
  const total = cheques.reduce((sum, { amount }) => sum + (hundredths(amount) || 0), 0);
  paintRows('unclearedAccount', [
    ['Account number', account],
    ['Total', money(plainAmount(total), currency), { total: true }],
  ]);
  // The cheques carry no currency here, so each is written in that of the account.
  const shown: ChequeInClearing[] = cheques.map((cheque) => ({
    ...cheque,
    money: money(cheque.amount || 0, currency),
  }));
  fillList('uncleared', shown);
}

export const backPressed = wayBack(back);
