/*
 * Shows how much cash can be remitted from one account today. The account is handed over by the
 * screen that opens this one; its balance is painted first, then the limit is fetched and painted
 * below it. If there is no limit or the call fails, the customer goes back to the account's
 * details.
 */
import { fetchRemittanceLimit } from '../../bank/enquiries.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { money } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';
import { paintBalance } from './shared/details.ts';
import { remittanceLimit } from './shared/screens.ts';

const back: WayOut = { screen: 'SavingAccDetails' };
const account = remittanceLimit.given();

export async function load_CashRemitLimit(): Promise<void> {
  const { Accountno: selAcct, CurrencyCode: currency } = account;
  paintBalance('remittanceAccount', account);
  // The as const keeps Option as the literal 'Cashrmt' and not any string.
  const request = callEnvelope('0004', { Option: 'Cashrmt' as const, selAcct });
  const leave = () => leaveTo(back);
  const reply = await callBank(fetchRemittanceLimit, request, {
    // The customer is sent back only after the message is closed.
    noRecords: () =>
      void tell('PLQ-INFORMATION', 'There is no cash remittance limit for this account.').then(leave),
    afterFailure: leave,
  });
  const limit = openEnvelope(reply);
  // Without a limit there is nothing to paint; the callbacks above deal with leaving.
  if (!limit) return;
  paintRows('remittanceLimit', [
    ['Daily limit', money(limit.DailyLimit, currency)],
    ['Used today', money(limit.UsedLimit, currency)],
    ['Remaining today', money(limit.AvailableLimit, currency), { total: true }],
  ]);
}

export const backPressed = wayBack(back);
