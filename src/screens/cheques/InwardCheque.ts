/*
 * Lists the cheques presented on an account and has the bank mail the picture of one. List and
 * empty state are hidden whenever the account changes or a new enquiry starts, so neither outlives
 * the account it describes. That also lets the request for a picture take its account from the
 * chooser instead of from the tapped row.
 */
import type { AccountRecord } from '../../bank/accounts.ts';
import { fetchInwardCheques, type InwardCheque, mailChequeImage } from '../../bank/cheques.ts';
import { offerDebitAccounts } from '../../kit/accounts/chooser.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { sentAmount } from '../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';

/**
 * A cheque together with the currency of its account, which the list needs to show the amount.
 */
export type ShownCheque = InwardCheque & Pick<AccountRecord, 'CurrencyCode'>;

const title = { title: 'Inward Cheque' };
const back: WayOut = { screen: 'ChequeBookServices' };

export async function InwardCheque_Shown(): Promise<void> {
  // A refusal leads back to the menu, as nothing here works without an account.
  await offerDebitAccounts('selectAccount', { changed: hideCheques, refused: () => leaveTo(back) });
}

/** The listed cheques belong to the previous account. */
function hideCheques(): void {
  hide('chequeDetails', 'noCheque');
}

/**
 * Clears the old answer first, then shows either the list or the empty state.
 */
export async function getviewInwardCheque(): Promise<void> {
  reportStep('view_inward_cheque_submit');
  hideCheques();
  const account = chosenAccount('selectAccount');
  if (!account) return;
  const fields = { Option: 'chedet' as const, selAcct: account.AccountNo };
  // The bank reports an account without cheques through `noRecords`, which shows the empty state
  // beside the message.
  const reply = await callBank(fetchInwardCheques, callEnvelope('0025', fields), {
    noRecords() {
      show('noCheque');
      // `void` marks that the message isn't waited for, so `noRecords` returns at once.
      void tell('PLQ-ERROR', 'No Cheque information found for this account.', title);
    },
  });
  // Drops a reply for an account that is no longer chosen, which would otherwise undo the hiding
  // done by the change.
  if (!reply || chosenAccount('selectAccount') !== account) return;
  // An envelope without content or without `ChqDet` gives an empty list.
  const { ChqDet: cheques = [] } = openEnvelope(reply) ?? {};
  show('chequeDetails');
  const { CurrencyCode } = account;
  // Copies each cheque instead of changing the reply.
  const shown: ShownCheque[] = cheques.map((cheque) => ({ ...cheque, CurrencyCode }));
  fillList('cheques', shown);
}

/** Texts for the bank's replies about a picture. */
const outcomes: Record<string, string> = {
  'Mail Sent': 'Request processed and the cheque image has been sent to your registered mail id.',
  'mail sending failed': 'Unable to process your request. Please try again later.',
};

/**
 * Asks the bank to mail the picture of the tapped cheque, which is identified by its number, date,
 * amount and account.
 */
export async function getInwardChequeImage(row: Element): Promise<void> {
  const { cheque_no, cheque_date, amount } = recordOf<ShownCheque>(row);
  // The rows are hidden as soon as the account changes, so the chosen account is the one the
  // tapped cheque belongs to.
  const request = callEnvelope('0057', {
    SERVICE_TYPE: 'GETCHEQUEIMG',
    SERVICE_DESCRIPTION: 'GET INWARD CHEQUE IMAGE',
    KEYWORD: 'QZRCTSIMG',
    TRANDATE: cheque_date,
    CHQNO: cheque_no,
    NARRATION: chosenAccount('selectAccount')?.AccountNo,
    // As in the list.
    AMOUNT: sentAmount(amount),
    DATETIMESTAMP: null,
  });
  // Stays undefined if the call brings no reply, and then no further message is shown.
  const said = (await callBank(mailChequeImage, request))?.OMBRINERESP.RESPONSEFROMESB;
  // "Mail Sent" becomes the longer sentence from `outcomes`. A reply without an entry there is
  // shown in the bank's own words.
  if (said) await tell('PLQ-INFORMATION', outcomes[said] ?? said, title);
}

export const backPressed = wayBack(back);
