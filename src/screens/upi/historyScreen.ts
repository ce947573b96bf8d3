/*
 * Shows the customer's UPI payments and the requests for money sent to them, each in its own tab,
 * with a filter for the payments. The shared `history` object holds the payments together with the
 * period, statuses and types that narrow them, and the filter writes its choices there before the
 * list is painted. The requests on show stay in `requests`, so a declined one can leave the list
 * without another fetch. Declining also empties `history.payments`, which makes `showPayments` ask
 * the bank again.
 */
import { declineRequest } from '../../bank/upi.ts';
import { blockAddress, type PendingRequest } from '../../bank/upiHistory.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { clearFields, isTicked } from '../../kit/field/values.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { readPeriod, setLastDays, setPeriod } from '../../kit/period/period.ts';
import { showFault } from '../../kit/rules/rules.ts';
import { defineViews } from '../../kit/views/views.ts';
import { momentText, readDay, wholeDay } from '../../runtime/formats/days.ts';
import { whileHere } from '../../runtime/loader/watch.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { textsOf } from '../../runtime/values.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { ask, tell } from '../../shell/question.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { chooseAction } from './actions.ts';
import { otherDays, paymentStatuses, paymentTypes, periodNames } from './historyWords.ts';
import { linkedAccounts } from './shared/accounts.ts';
import { changeUpi } from './shared/call.ts';
import {
  fetchHistory,
  type HistoryPeriod,
  hasPaid,
  history,
  moneyRequests,
  periodBetween,
  periodOf,
  type ShownUpiPayment,
  shownPayments,
} from './shared/history.ts';
import { leaveAfterTimeOut, openUpiHome } from './shared/navigation.ts';
import { canBeAsked, collectAgain, hasQuery, payAgain } from './shared/repeat.ts';
import { approval, newQuery, pastPayment } from './shared/screens.ts';

const views = defineViews({
  history: { back: { screen: 'UPI_Menu' } },
  filter: { title: 'Filter', back: 'history' },
});
export const backPressed = views.back;

const showsPayments = () => document.querySelector('#paymentsTab[aria-selected=true]') !== null;

export async function showTabInFront(): Promise<void> {
  showIf(showsPayments(), 'filterButton');
  await (showsPayments() ? showPayments() : callUPICollectDetails());
}

/** Shows the payments that are known, or fetches them. */
async function showPayments(): Promise<void> {
  // The accounts show whether the customer was the payer or the payee.
  if (!(await linkedAccounts())) {
    listFailed('payments');
    return;
  }
  // An empty list counts as unknown, so it is fetched again. The fetch keeps the period in
  // `history` if there is one and otherwise starts with the first preset, 'Last Week'.
  const isKnown =
    history.payments.length > 0 || (await fetchHistory(history.period ?? periodOf(periodNames[0])));
  if (isKnown) paintPayments();
  else listFailed('payments');
}

function paintPayments(): void {
  // `history.period` must be set before this runs. A range has ' - ' between its dates and comes
  // out as two moments joined by 'to'; a text without that separator stays one part.
  const period = history.period!.UICustDate.split(' - ').map(momentText).join(' to ');
  setText('shownPeriod', [period, ...history.statuses, ...history.types].join(' · '));
  fillList('payments', shownPayments());
}

const openDetails = (control: Element): void => pastPayment.open(recordOf<ShownUpiPayment>(control).payment);

async function openActions(control: Element): Promise<void> {
  const { name, payment } = recordOf<ShownUpiPayment>(control);
  await chooseAction(name, payment, [
    { title: hasPaid(payment) ? 'Pay again' : 'Send money', icon: 'send', run: payAgain },
    canBeAsked(payment) && { title: 'Request again', icon: 'receive', run: collectAgain },
    !hasQuery(payment) && { title: 'Raise a query', icon: 'question', run: newQuery.open },
  ]);
}

/** A second tap closes the filter without changes. */
function openFilter(): void {
  if (views.front() === 'filter') {
    views.show('history');
    return;
  }
  const { UICustDate: period = periodNames[0], FromDate = '', ToDate = '' } = history.period ?? {};
  const [from, to] = [FromDate, ToDate].map(readDay);
  // The dates go in before `choosePeriod`, which runs `turnPeriod`: that puts in the last 7 days
  // if the start is still empty. A period text that is not a preset name selects 'Other dates'.
  if (from && to) setPeriod({ from, to });
  choosePeriod(periodNames.includes(period) ? period : otherDays);
  tick('status', history.statuses);
  tick('type', history.types);
  views.show('filter');
}

const words = { status: paymentStatuses, type: paymentTypes };

/**
 * Sets each box of the group, so an empty `chosen` clears them all. The page must have a box for
 * each word, with an id such as `status_Success`.
 */
function tick(group: keyof typeof words, chosen: string[]): void {
  for (const word of words[group]) {
    (document.getElementById(`${group}_${word}`) as HTMLInputElement).checked = chosen.includes(word);
  }
}

function choosePeriod(name: string): void {
  document.querySelector<HTMLInputElement>(`[name=period][value="${name}"]`)!.checked = true;
  // Setting `checked` from code fires no change event, so the dependent fields are updated here.
  turnPeriod();
}

function turnPeriod(): void {
  const isOther = typedIn('period') === otherDays;
  showIf(isOther, 'otherDays');
  // Dates already entered survive a switch to a preset and back, since only an empty start is
  // filled.
  if (isOther && !readPeriod().from) setLastDays(7);
}

/** The period selected in the filter, or undefined if its dates are wrong. */
function chosenPeriod(): HistoryPeriod | undefined {
  const name = typedIn('period');
  if (name !== otherDays) return periodOf(name);
  const { from, to } = readPeriod();
  // Equal dates pass and give a period of one day. A missing date or a start after the end gives
  // undefined.
  const period = from && to && from <= to ? periodBetween(from, to) : undefined;
  showFault('ToDate', !period && 'Please choose a start date and a later end date.');
  return period;
}

async function OnSubmitTxnFilter(): Promise<void> {
  const period = chosenPeriod();
  if (!period) return;
  const { payments, period: { FromDate, ToDate } = {} } = history;
  // Compares dates, not names, so a change of status or type alone repaints the known payments
  // without a call. After a decline `payments` is empty, so the same period is fetched again.
  const isKnown = payments.length > 0 && period.FromDate === FromDate && period.ToDate === ToDate;
  // If the payments don't come, the filter stays open with the customer's choice.
  if (!isKnown && !(await fetchHistory(period))) return;
  const chosen = (group: keyof typeof words) => words[group].filter((word) => isTicked(`${group}_${word}`));
  history.period = period;
  history.statuses = chosen('status');
  history.types = chosen('type');
  paintPayments();
  views.show('history');
}

/**
 * Changes only the form; the list keeps its filter until `OnSubmitTxnFilter` runs.
 */
function OnResetFilter(): void {
  choosePeriod(periodNames[0]);
  clearFields('FromDate', 'ToDate');
  tick('status', []);
  tick('type', []);
}

/** Shows the requests for money that others sent to the customer, as the bank has them now. */
async function callUPICollectDetails({ background = false } = {}): Promise<void> {
  showAgain('upiRequests', () => callUPICollectDetails({ background: true }));
  // An empty array is truthy, so having no requests shows an empty list, not a failure.
  const found = await moneyRequests.renew({ background });
  if (found) showRequests(found.map(textsOf));
  else listFailed('requests');
}

export type ShownRequest = ReturnType<typeof shownRequest>;

/**
 * Keeps the untouched record in `request`, because `PAYEENAME` in the row falls back to the
 * address. For `until`, the pattern picks a day, month and year at the end of the text, such as '5
 * Jan 2030', and `wholeDay` rewrites that part; without an expiry the field stays empty.
 */
const shownRequest = (request: PendingRequest) => ({
  ...request,
  request,
  PAYEENAME: request.PAYEENAME || request.PAYEEADDR,
  face: request.PAYEENAME || request.PAYEEADDR,
  amount: rupees(request.MINAMOUNT),
  until:
    request.EXIPRYDATETIME && `Until ${momentText(request.EXIPRYDATETIME).replace(/\d+ \w+ \d+$/, wholeDay)}`,
});

let requests: PendingRequest[] = [];

function showRequests(shown: PendingRequest[]): void {
  requests = shown;
  fillList('requests', shown.map(shownRequest));
}

const requestOf = (control: Element) => recordOf<ShownRequest>(control).request;

async function OnAuthorise(control: Element): Promise<void> {
  const request = requestOf(control);
  const accounts = await linkedAccounts();
  if (!accounts) return;
  // Stays undefined if no linked account has the request's address; `approval` is opened all the
  // same.
  const account = accounts.find(({ PAYERADDR }) => PAYERADDR === request.PAYERADDR);
  approval.open({ request, account });
}

async function OnClickDecline(control: Element): Promise<void> {
  await decline(requestOf(control), 'UPIDeclineReq', 'Transaction declined successfully! ');
}

async function decline(
  { TRANSACTIONID, PAYERADDR }: PendingRequest,
  kind: string,
  done: string,
): Promise<void> {
  const { CryptoInfo } = Qzr.UPIDetails;
  const fields = { OrgTransId: TRANSACTIONID, Payeraddr: PAYERADDR, CryptoInfo, Type: '1' } as const;
  // The payments then include the declined request, so they must be fetched again.
  history.payments = [];
  const leave = whileHere(openUpiHome);
  let isRefused = false;
  const declined = await changeUpi(declineRequest, fields, {
    callId: `${kind}_${TRANSACTIONID}`,
    seenIn: ['the requests for you', 'UPI_Menu'],
    // Notes a refusal, since `declined` alone does not tell it from other unsuccessful ends. Only
    // a refusal runs `leave`.
    answered: (outcome) => {
      isRefused = outcome?.verdict === 'failure';
    },
    afterFailure: leaveAfterTimeOut,
  });
  if (isRefused) leave();
  if (!declined) return;
  // The message covers the list while its rows move.
  showRequests(requests.filter((request) => request.TRANSACTIONID !== TRANSACTIONID));
  await tell('PLQ-INFORMATION', done);
}

const seenIn: SeenIn = ['your blocked UPI IDs', 'UPIBlockedListVPA'];

/** Blocks the sender of a spam request and declines it. */
async function OnAddToSpam(control: Element): Promise<void> {
  const request = requestOf(control);
  const { PAYERADDR: PayerAddr, PAYEEADDR: PayeeAddr, TRANSACTIONID } = request;
  if (!(await ask('Are you sure to block the VPA?', { title: PayeeAddr }))) return;
  const fields = { PayerAddr, PayeeAddr, MobileNo: Qzr.custDetails.mobNo };
  // With the transaction in the id, two requests from the same sender get different ids.
  const callId = ['UPIBlkVPA', PayerAddr, PayeeAddr, TRANSACTIONID].join('_');
  // The request is declined only after the block succeeded; otherwise it stays in the list.
  if (await changeUpi(blockAddress, fields, { callId, seenIn }))
    await decline(request, 'UPIBlkVPA', 'VPA blocked Successfully!');
}

export const upitxnhis = {
  showTabInFront,
  showPayments,
  openDetails,
  openActions,
  openFilter,
  turnPeriod,
  OnSubmitTxnFilter,
  OnResetFilter,
  callUPICollectDetails,
  OnAuthorise,
  OnClickDecline,
  OnAddToSpam,
};
