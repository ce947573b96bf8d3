/*
 * Lets the customer pick a wallet card and a period, fetches the matching transactions and hands
 * them to the statement screen. Loading sets up the period first and then paints the cards, whose
 * balances are asked for as the customer turns to them. Launching the view reads period and card
 * again from the page, checks them, and opens the statement only once the bank has responded.
 */
import { fetchWalletStatement, isOwn } from '../../bank/wallet.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { keepFormFor } from '../../kit/field/keptForm.ts';
import { fillField } from '../../kit/field/values.ts';
import { limitPeriod, readPeriod, setLastDays } from '../../kit/period/period.ts';
import { isInOrder } from '../../kit/rules/periods.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { askCardBalance, type ShownCard, shownCard, showOnCard, walletCards } from './shared/cards.ts';
import { cardStatement } from './shared/screens.ts';

const write = (day: Date): string => writeDate(day, 'dd-MMM-yyyy');

export async function load_PZWallet_ViewStatementMenu(): Promise<void> {
  limitPeriod(undefined);
  // A bank limit below 30 days also shortens the default period: with a limit of 10, it covers 10
  // days instead of 30.
  setLastDays(Math.min(30, statementDays()));
  keepFormFor('PzWallet_StatementView');
  await paintDashboardCardList();
}

/** The longest period that the bank shows at once. */
const statementDays = (): number => Number(Qzr.statementLimits.days) || 30;

export async function paintDashboardCardList(): Promise<void> {
  // An undefined list means that the cards couldn't be loaded, while an empty one means that none
  // passed the filter. The three lines below show a different part of the page for each case.
  const cards = (await walletCards.latest())?.filter(isOwn).map(shownCard);
  showIf(!cards, 'cardsFailed');
  showIf(cards?.length === 0, 'noCard');
  showIf(Boolean(cards?.length), 'walletCard');
  if (!cards?.length) return;
  const asked = new Set<ShownCard>();
  const turnTo = async (card: ShownCard) => {
    if (asked.has(card)) return;
    // Marked before the wait, so turning away and back while the request runs doesn't send a
    // second one. A missing balance removes the mark again, and the next turn to the card retries.
    asked.add(card);
    // The row counts within the filtered list that is offered below, so it also finds the card's
    // element on the page.
    const row = cards.indexOf(card);
    const balance = await askCardBalance(card.mobileNo, row);
    if (balance === undefined) asked.delete(card);
    else showOnCard('walletCard', row, rupees(balance));
  };
  offerRecords('walletCard', cards, { changed: turnTo });
  await turnTo(chosenRecord<ShownCard>('walletCard')!);
}

/** The period starts on the selected day, and is as long as the bank allows. */
export function settodate(): void {
  const { from } = readPeriod();
  if (!from) return;
  // The Date constructor carries surplus days into the next month: 20 January plus 30 is day 50 of
  // January, which becomes 19 February.
  const end = new Date(from.getFullYear(), from.getMonth(), from.getDate() + statementDays());
  // An end in the future is cut back to the bank's present time.
  fillField('ToDate', writeDate(end > bankNow() ? bankNow() : end, fernlight.user.dateformat));
}

export async function launchView(): Promise<void> {
  const { from, to } = readPeriod();
  for (const day of [from, to]) if (!day) await tell('PLQ-ERROR', 'Please select a valid from date');
  const card = chosenRecord<ShownCard>('walletCard');
  if (!from || !to) return;
  if (!card) {
    await tell('PLQ-INFORMATION', 'Cannot view statement');
    return;
  }
  // Checked only after both days and the card are known to exist.
  if (!isInOrder({ from, to })) {
    await tell('PLQ-ERROR', 'To Date cannot be less than From Date.');
    return;
  }
  const fromDate = write(from);
  const toDate = write(to);
  const tranType = typedIn('selectedTranType');
  const { mobileNo, cardId: walletNumber } = card;
  const request = { mobileNo, walletNumber, tranType, startDate: fromDate, endDate: toDate };
  const reply = await callBank(fetchWalletStatement, request, { callId: tranType });
  // Without a response the customer stays on this form. A response without a transaction list
  // still opens the statement, with an empty one.
  if (!reply?.response) return;
  const transactions = reply.response.currentTransactions ?? [];
  cardStatement.open({ walletNumber, fromDate, toDate, tranType, transactions });
}

export const backPressed = wayBack({ screen: 'PZWallet_Dashboard' });
