import { clearList, fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { chosenAccount } from '../../shell/accounts/chosen.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/envelope.ts';
import { maskCard } from '../../shell/masks.ts';
import { tell } from '../../shell/question.ts';

const views = defineViews({
  cards: { back: { screen: 'DebitCardServices' } },
  details: { back: 'cards' },
});
export const backPressed = views.back;

export interface CardDetails {
  CARD_DISP_NAME: string;
  /** Written as "2024-03-09 00:00:00.0". */
  CARD_ISSUE_DATE: string;
  CARD_EXPIRY_DATE: string;
  RENEWALDATE: string;
  /** What the card is for. */
  CARD_POSITION: string;
}

export async function DebitCardDetails_Shown(): Promise<void> {
  fernlight.app.loadfromAccountLists(callDebitCardList);
  await callDebitCardList();
}

async function ask(service: string, Option: string, selAcct: string) {
  const body = callEnvelope('0041', { Option, selAcct });
  const reply = await callBank(`${service}_Req`, body, { callId: service });
  return reply && (openEnvelope(reply) ?? {});
}

/** Shows the cards of the account in front. */
export async function callDebitCardList(): Promise<void> {
  const account = chosenAccount('FromAccRow');
  clearList('debit_list');
  if (!account) return;
  const answer = await ask('DebitCardList', 'debitdet', account.AccountNo);
  if (chosenAccount('FromAccRow') !== account) return;
  if (answer) paint(asList(answer.DebitAcctDet));
  else listFailed('debit_list');
}

function paint(cards: { CardNo: string }[]): void {
  fillList(
    'debit_list',
    cards
      .filter((card) => card?.CardNo)
      .map(({ CardNo }) => CardNo.replaceAll('"', ''))
      .map((CardNo) => ({ CardNo, shownNumber: maskCard(CardNo) })),
  );
}

export async function debitCardDetails(row: Element): Promise<void> {
  const number = String(recordOf(row)?.CardNo);
  const answer = await ask('DebitCardDetails', 'debitview', number);
  if (!answer) return;
  const details: CardDetails | undefined = answer.DebitDet;
  if (!details) {
    await tell('PLQ-INFORMATION', 'No information found for this debitcard.');
    return;
  }
  const day = (text = '') => text.split(' ')[0];
  paintRows('DebitcardDtl', [
    ['Card number', maskCard(number)],
    ['Name on the card', details.CARD_DISP_NAME],
    ['Issued on', momentText(day(details.CARD_ISSUE_DATE))],
    ['Valid till', momentText(day(details.CARD_EXPIRY_DATE))],
    ['Renewal date', momentText(day(details.RENEWALDATE))],
    ['Purpose', details.CARD_POSITION],
  ]);
  views.show('details');
}
