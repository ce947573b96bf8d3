/*
 * Fetches the transfers of one account and period, keeps those of the requested kind and paints
 * them. Each logged transfer becomes a ShownTransfer, and paint remembers the list before filling
 * it in. Tapping a row puts its record in inSheet, which TransStatus then reads, updates in place
 * and paints again, so a row has to be opened before its status can be asked for.
 */
import { fetchTransferStatus, fetchTransfers, type LoggedTransfer } from '../../bank/transferLog.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { paintRows, payVerb } from '../../kit/rows/rows.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { dayText, momentText, writtenDay } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { transferLog } from './shared/screens.ts';

export interface ShownTransfer extends LoggedTransfer {
  payee: string;
  account: string;
  day: string;
  /** Without its sign. */
  amount: string;
  kind: string;
  state: State;
  /**
   * Set by paint from the state and the sign of transAmount, for example "plain out".
   */
  look?: string;
  /** The bank has given the final outcome, and needn't be asked again. */
  isSettled?: boolean;
}

/**
 * "good" comes only from the answer to a status request. Statuses from the log give "bad",
 * "waiting" or, if the table doesn't list them, "plain".
 */
type State = 'plain' | 'good' | 'waiting' | 'bad';

/** What customers read for the bank's codes. */
const kinds: Record<string, string> = {
  OWN: 'OWN',
  WITHIN: 'WITHIN',
  IMPS: 'IMPS',
  NEFT: 'NEFT',
  RTGS: 'RTGS',
  PAYMENT: 'PAYMENT',
  TNEB: 'PAYMENT',
  BQRPAYMENT: 'PAYMENT',
  RECHARGE: 'RECHARGE',
  MOBILE_RCHG: 'RECHARGE',
  QUICK_MMID: 'QUICK IMPS',
  QUICK_IFSC: 'QUICK IMPS',
  QUICK_WITHIN: 'QUICK WITHIN',
  QUICK_NEFT: 'QUICK NEFT',
  QUICK_RTGS: 'QUICK RTGS',
  PELZOA: 'PELZOA',
};

/** The bank's words for transfers that aren't simply done. */
const states: Record<string, State> = {
  FAILURE: 'bad',
  'TXN FAILED': 'bad',
  'TXN SUSPECT': 'bad',
  'TXN TIMEOUT': 'bad',
  'TXN INIT': 'waiting',
  'TXN INIT IN PROGRESS': 'waiting',
};

/** The bank's answers to a question about one transfer. */
const answers: Record<string, State> = { SUCCESS: 'good', FAILED: 'bad' };

/**
 * The list as last painted, after filtering, kept so that TransStatus can paint it again.
 */
let transfers: ShownTransfer[] = [];

export async function load_TransferStatement(): Promise<void> {
  const query = transferLog.given();
  if (!query) return;
  const { accNo, fromDate, toDate, custom } = query;
  paintRows('statementQuery', [
    ['Account', accNo],
    ['Period', periodText(fromDate, toDate)],
    custom !== '' && ['Type of transfer', custom],
  ]);
  // No records paints an empty list, while a failure returns to the choice of account and period.
  // Neither needs anything more after the call.
  const reply = await callBank(
    fetchTransfers,
    { debitAccountNo: accNo, fromDate, toDate },
    { noRecords: () => paint([]), afterFailure: back },
  );
  if (!reply) return;
  // The filter looks at the kind and the code together. QUICK_MMID is found by "IMPS" through its
  // kind, "QUICK IMPS"; a code that kinds doesn't list has the kind "Fund Transfer" and can only
  // be found by "NEFT" if the code itself contains it.
  const found = (reply.transDetails ?? []).map(shownTransfer);
  // Some kinds name their network only in the code.
  paint(found.filter(({ kind, transType }) => `${kind} ${transType}`.includes(custom)));
}

/** "23 Oct – 22 Dec 2026". */
function periodText(from: string, to: string): string {
  // Relies on each text ending in a space and a four-digit year: slice(-4) takes the year, and
  // slice(0, -5) drops it with the space. From 28 Dec 2025 to 3 Jan 2026 the years differ, so both
  // stay.
  const [first, last] = [from, to].map(writtenDay);
  const isOneYear = first.slice(-4) === last.slice(-4);
  return `${isOneYear ? first.slice(0, -5) : first} – ${last}`;
}

/**
 * Lets split, replace and toUpperCase work on a record that lacks these fields. Only absent keys
 * are filled in; a key that is present but undefined would still replace the blank.
 */
const blank: LoggedTransfer = {
  transId: '',
  transDate: '',
  transType: '',
  status: '',
  transAmount: '',
  credit: '',
};

function shownTransfer(logged: Partial<LoggedTransfer>): ShownTransfer {
  const transfer = { ...blank, ...logged };
  // "123~HOLDER" gives the account 123 and the payee HOLDER. For "123" or "123~" there is no name,
  // so the account stands in as the payee, and the sheet leaves out its "Account number" row.
  const [account, holder] = transfer.credit.split('~');
  // The app's usual forms have turned "SUCCESS" into small letters.
  const status = transfer.status.toUpperCase();
  // An amount of "-500.00" is shown as "500.00". The sign survives in transAmount, where paint
  // looks for it.
  return {
    ...transfer,
    account,
    payee: holder || account,
    day: dayText(transfer.transDate),
    amount: transfer.transAmount.replace('-', ''),
    kind: kinds[transfer.transType] ?? 'Fund Transfer',
    status,
    state: states[status] ?? 'plain',
  };
}

/**
 * Works out every look afresh, because a state may have changed since the last time. "-500.00" in
 * the state "waiting" gives "waiting out"; in the state "bad" it gives just "bad", and so does an
 * amount without the sign.
 */
function paint(shown: ShownTransfer[]): void {
  transfers = shown;
  for (const transfer of shown) {
    const { state, transAmount } = transfer;
    transfer.look = transAmount.startsWith('-') && state !== 'bad' ? `${state} out` : state;
  }
  fillList('transferLog', shown);
}

/**
 * TransStatus changes this record in place and then paints transfers again, so the list shows the
 * change only if this is the same object that the list was filled with.
 */
let inSheet: ShownTransfer | undefined;

export function showTransfer(control: Element): void {
  inSheet = recordOf<ShownTransfer>(control);
  paintSheet(inSheet);
  openSheet('transferSheet');
}

function paintSheet(transfer: ShownTransfer): void {
  const { payee, account, kind, transDate, transId, remarks, status, amount, isSettled, state } = transfer;
  // The verb follows the status, so both labels can change when TransStatus paints the sheet
  // again.
  const verb = payVerb(status);
  paintRows('transferDetails', [
    ['Status', status],
    [`${verb} to`, payee],
    payee !== account && ['Account number', account],
    [`${verb} from`, transferLog.given()?.accNo],
    ['Payment', kind],
    ['Date and time', momentText(transDate)],
    transId !== '' && ['Reference number', transId],
    ['Remarks', remarks],
    ['Amount', rupees(amount), { total: true }],
  ]);
  // The request identifies the transfer by transId, so without one there is nothing to ask with. A
  // settled transfer loses the button too.
  showIf(transId !== '' && !isSettled, 'transferStatus');
  showIf(state === 'good', 'transferNews');
  showIf(state === 'bad', 'transferFailed');
}

/** Asks the bank for the current status of the transfer in the sheet. */
export async function TransStatus(): Promise<void> {
  // Set by showTransfer before it opens the sheet that holds the button, so there is a record
  // here.
  const transfer = inSheet!;
  const request = { accountNo: transfer.account, retRefNumber: transfer.transId };
  const reply = await callBank(fetchTransferStatus, request);
  if (!reply) return;
  const { responseDesc = '' } = reply;
  const status = responseDesc.toUpperCase();
  const state = answers[status];
  // After conversion to capitals only SUCCESS and FAILED count as final. Any other answer is shown
  // as a message and leaves the record as it was, so the customer can ask again.
  if (!state) {
    await tell('PLQ-INFORMATION', responseDesc || 'There is no update on this transfer yet.');
    return;
  }
  // The new state has to be in the record before paint runs, since paint derives the look from it:
  // "waiting out" becomes "good out" or "bad".
  Object.assign(transfer, { status, state, isSettled: true });
  paint(transfers);
  paintSheet(transfer);
}

/** Returns to the choice of account and period. */
export function back(): void {
  closeSheet('transferSheet');
  returnTo('TransferHistory');
}

export const backPressed = wayBack(back);
