/*
 * Fetches the Positive Pay cheques of the chosen account and shows the details of the one the
 * customer taps. The accounts on offer come from the response handed over when the screen was
 * opened. Every change of the list goes through `showCheques`, which also decides whether the
 * button for fetching is visible. A tapped row gives back its record, and a second call to the
 * bank adds the status before the detail view opens.
 */
import { type AnnouncedCheque, fetchAnnouncedCheques, fetchAnnouncedStatus } from '../../bank/cheques.ts';
import { offerAccounts } from '../../kit/accounts/chooser.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orDash, paintRows } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { chequeAccounts } from './shared/positivePay.ts';
import { knownCheques } from './shared/screens.ts';

/**
 * The keys are the names of the `View` elements on the page. Going back from the list leads to the
 * cheque menu.
 */
const views = defineViews({
  cheques: { back: { screen: 'ChequeBookServices' } },
  details: { title: 'Positive Pay cheque' },
});
export const backPressed = views.back;
/**
 * Only switches views, so the list is still there as it was fetched.
 */
export const closeCheque = (): void => views.show('cheques');

/**
 * Choosing another account empties the list, which also brings back the button that fetches.
 */
export function CPPSViewStatus_Shown(): void {
  // The listed cheques belong to the previous account.
  offerAccounts('account', chequeAccounts(knownCheques.given()), { changed: () => showCheques([]) });
}

/**
 * Derived from `shownCheque`, so a field added there is at once known to the page's row template.
 */
export type ConfirmedCheque = ReturnType<typeof shownCheque>;

/**
 * The fields beside `cheque` are texts for the list. The bank's own record travels along
 * untouched, because the detail view formats it differently and must see whether the number is
 * really missing.
 */
const shownCheque = (cheque: AnnouncedCheque) => ({
  cheque,
  BRNSLNO: orDash(cheque.BRNSLNO),
  CHEQUE_NO: orDash(cheque.CHEQUE_NO),
  PAYEE_NAME: orDash(cheque.PAYEE_NAME),
  ISSUE_DATE: orDash(cheque.ISSUE_DATE),
  ENTRY_DATE: orDash(cheque.MAKER_DTSTAMP),
  AMOUNT: orDash(rupees(cheque.AMOUNT)),
  STATUS: orDash(cheque.STATUS),
});

function showCheques(cheques: AnnouncedCheque[]): void {
  fillList('cheques', cheques.map(shownCheque));
  // Three listed cheques hide the button. An empty reply leaves it visible, so the customer can
  // ask again.
  showIf(cheques.length === 0, 'viewCheques');
}

/**
 * Without a chosen account nothing is asked, and without a reply the list stays as it is.
 */
export async function getChequeDetails(): Promise<void> {
  reportStep('Cheque_Positive_Pay_View_Submit', 'cheque_positive_pay_view_submit');
  const account = chosenAccount('account');
  if (!account) return;
  const CPPSServiceReq = { accNo: account.AccountNo };
  const reply = await callBank(fetchAnnouncedCheques, { CPPSServiceReq });
  // The customer can choose another account while the call runs. Its screen must not then list the
  // cheques of the account that was asked about.
  if (!reply || chosenAccount('account') !== account) return;
  // A reply without a response or without details counts as an empty list.
  showCheques(reply.CPPSServiceRes.response?.ChequeDetails ?? []);
}

/**
 * Shows one cheque in full. The list holds all the rows but the status, which is asked for again
 * so that the view has the current answer.
 */
export async function onViewChequeDetail(row: Element): Promise<void> {
  const { cheque } = recordOf<ConfirmedCheque>(row);
  const account = chosenAccount('account');
  // Checks the bank's own number. The listed `CHEQUE_NO` has been through `orDash` and can't tell
  // whether there was one.
  if (!account || !cheque.CHEQUE_NO) {
    await tell('PLQ-ERROR', 'Cheque Number not found');
    return;
  }
  const CPPSServiceReq = { accNo: account.AccountNo, chequeNo: cheque.CHEQUE_NO };
  const reply = await callBank(fetchAnnouncedStatus, { CPPSServiceReq });
  if (!reply) return;
  // Only the status comes from the new reply; the other rows come from the listed record.
  paintRows('cheque', [
    ['Serial number', cheque.BRNSLNO],
    ['Cheque number', cheque.CHEQUE_NO],
    ['Amount', rupees(cheque.AMOUNT)],
    ['Payee', cheque.PAYEE_NAME],
    ['Status', reply.CPPSServiceRes.response?.chqStatus],
    ['Drawee bank', cheque.DRAWEE_BANK_NAME],
    ['Routing number', cheque.DRAWEE_ROUT_NO],
    ['Date on the cheque', momentText(cheque.ISSUE_DATE)],
  ]);
  // Comes last, so a failed call leaves the list in front and the view never opens with the rows
  // of an earlier cheque.
  views.show('details');
}
