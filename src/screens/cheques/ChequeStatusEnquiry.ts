/*
 * Looks up the status of a single cheque and shows it below the form. A shown status must match
 * the account and number above it, so it is hidden when either changes and before each new
 * enquiry. It appears again only after a reply for the account that is still chosen.
 */
import { fetchChequeStatus } from '../../bank/cheques.ts';
import { offerDebitAccounts } from '../../kit/accounts/chooser.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { chequeNumber } from './chequeNumber.ts';

const back: WayOut = { screen: 'ChequeBookServices' };
export const backPressed = wayBack(back);

export async function ChequeStatusEnquiry_Shown(): Promise<void> {
  // If the accounts are refused, the form is of no use and the customer goes back to the menu.
  await offerDebitAccounts('account', { changed: hideChequeStatus, refused: () => leaveTo(back) });
}

/** The status on the page belongs to the previous account or number. */
export function hideChequeStatus(): void {
  hide('chequeStatus');
}

export async function showChequeStatus(): Promise<void> {
  hideChequeStatus();
  const account = chosenAccount('account');
  // Read even when no account is chosen, so a fault in the number is still reported.
  const typed = readFields({ chequeNumber });
  if (!account || !typed) return;
  // `typed` has the key `chequeNumber`, which is also the request's name for it.
  const reply = await callBank(fetchChequeStatus, { accountNumber: account.AccountNo, ...typed });
  // The account may have changed during the call, and the reply would then stand under the wrong
  // one.
  if (!reply || chosenAccount('account') !== account) return;
  const { response: cheque } = reply;
  // The date and the amount are optional in the reply. If one is undefined, its entry is false
  // instead of a row.
  paintRows('chequeStatus', [
    ['Cheque number', cheque.chequeNumber],
    ['Status', cheque.chequeStatus],
    cheque.statusDate !== undefined && ['Since', momentText(cheque.statusDate)],
    cheque.amount !== undefined && ['Amount', rupees(cheque.amount), { total: true }],
  ]);
  // Follows the painting, so old rows never come into view.
  show('chequeStatus');
}
