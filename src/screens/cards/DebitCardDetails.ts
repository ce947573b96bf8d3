/*
 * Lists the debit cards of a chosen account and shows the details of one. Choosing an account
 * leads to listCards, which clears the list, asks the bank and paints the answer if that account
 * is still selected. A tapped row gives back its record, whose full number is used to request the
 * details.
 */
import { fetchCardDetails, fetchCardsOfAccount } from '../../bank/cards.ts';
import { offerEverydayAccounts } from '../../kit/accounts/chooser.ts';
import { clearList, fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { asText } from '../../runtime/values.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { maskCard } from '../../shell/formats/masks.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';

export type LinkedCard = ReturnType<typeof linkedCard>;

/**
 * The row's record keeps the full number for the details request, next to the masked text that is
 * shown.
 */
const linkedCard = (CardNo: string) => ({ CardNo, shownNumber: maskCard(CardNo) });

const views = defineViews({
  cards: { back: { screen: 'DebitCardServices' } },
  details: { back: 'cards' },
});
export const backPressed = views.back;

export async function load_DebitCardDetails(): Promise<void> {
  if (await offerEverydayAccounts(listCards)) await listCards();
}

/** Shows the cards of the selected account. */
async function listCards(): Promise<void> {
  const account = chosenAccount('FromAccRow');
  // Clearing comes before the account check, so with no account the list is empty instead of
  // showing earlier cards.
  clearList('debit_list');
  if (!account) return;
  const request = callEnvelope('0041', { Option: 'debitdet' as const, selAcct: account.AccountNo });
  // The customer may choose another account while the request runs. If account B is selected when
  // the answer for A arrives, neither A's cards nor its failure may appear. Accounts are compared
  // by identity, not by number.
  const isInFront = () => chosenAccount('FromAccRow') === account;
  const reply = await callBank(fetchCardsOfAccount, request, {
    noRecords: () => isInFront() && paint([]),
    afterFailure: () => isInFront() && listFailed('debit_list'),
  });
  if (reply && isInFront()) paint(openEnvelope(reply)?.DebitAcctDet ?? []);
}

export { listCards as callDebitCardList };

function paint(cards: { CardNo: string }[]): void {
  // Entries without a number are dropped, and double quotes inside a number are removed before it
  // is masked or sent.
  const numbers = cards.filter((card) => card.CardNo).map(({ CardNo }) => CardNo.replaceAll('"', ''));
  fillList('debit_list', numbers.map(linkedCard));
}

export async function debitCardDetails(row: Element): Promise<void> {
  const { CardNo: number } = recordOf<LinkedCard>(row);
  // Here selAcct carries the card number, not an account number.
  const request = callEnvelope('0041', { Option: 'debitview' as const, selAcct: number });
  const reply = await callBank(fetchCardDetails, request, {
    noRecords: () => tell('PLQ-INFORMATION', 'No information found for this debitcard.'),
  });
  const details = openEnvelope(reply)?.DebitDet;
  if (!details) return;
  // Keeps the text before the first space, so '31-12-2030 00:00:00' is formatted from '31-12-2030'
  // alone.
  const day = (text: unknown) => momentText(asText(text).split(' ')[0]);
  paintRows('DebitcardDtl', [
    ['Card number', maskCard(number)],
    ['Name on the card', details.CARD_DISP_NAME],
    ['Issued on', day(details.CARD_ISSUE_DATE)],
    ['Valid till', day(details.CARD_EXPIRY_DATE)],
    ['Renewal date', day(details.RENEWALDATE)],
    ['Purpose', details.CARD_POSITION],
  ]);
  // The view changes only after the rows are painted. Without details the customer stays on the
  // list.
  views.show('details');
}
