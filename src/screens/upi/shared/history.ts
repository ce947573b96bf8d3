import { listRequests, listUpiPayments, type PastPayment } from '../../../bank/upiHistory.ts';
import { bankNow } from '../../../runtime/formats/bankNow.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { dayText } from '../../../runtime/formats/days.ts';
import { update } from '../../../runtime/update.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { convertFirstLetterToCapital } from '../../../shell/formats/texts.ts';
import { bankRecord } from '../../../shell/requests/records.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { knownAccounts } from './accounts.ts';
import { upiList } from './call.ts';
import { shownAddress } from './payees.ts';

/** Days of the periods that the customer can choose by name. */
const periods: Record<string, number> = {
  'Last Week': 7,
  'Last 30 Days': 30,
  'Last 3 months': 90,
  'Last 6 months': 180,
};

export interface HistoryPeriod {
  /** As the customer selected it. */
  UICustDate: string;
  /** "24/12/2026" */
  FromDate: string;
  ToDate: string;
}

const noHistory = () => ({
  period: undefined as HistoryPeriod | undefined,
  /** All payments of that period. */
  payments: [] as PastPayment[],
  /** What the customer has selected in the filter. If there is nothing, all payments match. */
  types: [] as string[],
  statuses: [] as string[],
});

/** The history as the customer has it before them. */
export const history = noHistory();

/** On the next visit, the bank is asked again. */
export function forgetHistory(): void {
  update(history, noHistory());
}
belongsTo('customer', { forget: forgetHistory });

const inRequest = (date: Date) => writeDate(date, 'dd/MM/yyyy');

export function periodOf(name: string, now = bankNow()): HistoryPeriod {
  const first = new Date(now.getFullYear(), now.getMonth(), now.getDate() - periods[name]);
  return { UICustDate: name, FromDate: inRequest(first), ToDate: inRequest(now) };
}

export function periodBetween(from: Date, to: Date): HistoryPeriod {
  return {
    UICustDate: [from, to].map((day) => writeDate(day, 'dd-MMM-yyyy')).join(' - '),
    FromDate: inRequest(from),
    ToDate: inRequest(to),
  };
}

/** Fetches the payments of a period. Returns whether they came. Until then, the known ones stay. */
export async function fetchHistory(period: HistoryPeriod): Promise<boolean> {
  const { FromDate, ToDate } = period;
  const fields = { FromDate, ToDate, MobileNo: Qzr.custDetails.mobNo };
  const payments = await upiList(listUpiPayments, fields);
  if (!payments) return false;
  history.period = period;
  history.payments = payments;
  return true;
}

/** Remarks that the app sends if the customer typed none. */
const fillers = ['UPI', 'PAYTOCONTACTS'];
export const writtenRemarks = ({ REMARKS }: PastPayment): string =>
  fillers.includes(REMARKS) ? '' : REMARKS;

/** Turns "SUCCESS" into "Success". */
const inWords = (text = '') => convertFirstLetterToCapital(text) || text;

/** The status in the filter's words. The bank has several for a failed payment. */
const stateOf = (text?: string) => (/^fail/i.test(text ?? '') ? 'Failed' : inWords(text));

const isOwn = (address: string): boolean => knownAccounts().some(({ PAYERADDR }) => PAYERADDR === address);

/** Whether the customer was the payer. If they have removed the account since, only the names can tell. */
export function hasPaid({ PAYERADDR, PAYEEADDR, PAYEENAME }: PastPayment): boolean {
  if (isOwn(PAYERADDR) || isOwn(PAYEEADDR)) return isOwn(PAYERADDR);
  return PAYEENAME?.toLowerCase() !== Qzr.custDetails.custName.toLowerCase();
}

export type ShownUpiPayment = ReturnType<typeof shownPayment>;

export function shownPayment(payment: PastPayment) {
  const { PAYERNAME, PAYEENAME, PAYERAMOUNT, TRANSACTIONDATE, TRANSACTIONTIME = '' } = payment;
  const date = (TRANSACTIONDATE ?? '').replaceAll('.', '/');
  const PAYERADDR = shownAddress(payment.PAYERADDR);
  const PAYEEADDR = shownAddress(payment.PAYEEADDR);
  const isOut = hasPaid(payment);
  const TRANSACTIONTYPE = inWords(payment.TRANSACTIONTYPE);
  const STATUSDESC = stateOf(payment.STATUSDESC);
  const isGainOrLoss = STATUSDESC === 'Success' && !(isOwn(payment.PAYERADDR) && isOwn(payment.PAYEEADDR));
  const name = isOut ? PAYEENAME || PAYEEADDR : PAYERNAME || PAYERADDR;
  return {
    ...payment,
    // A transfer between the customer's own accounts is listed twice, under one number.
    payment,
    PAYERADDR,
    PAYEEADDR,
    TRANSACTIONTYPE,
    STATUSDESC,
    name,
    face: name,
    TRANSHEADDESC: `${STATUSDESC} (${TRANSACTIONTYPE})`,
    day: dayText(date),
    moment: `${date} ${TRANSACTIONTIME}`.trim(),
    REMARKS: writtenRemarks(payment),
    // Only money that the customer has gained or lost has a sign. Requested or refused amounts have none.
    amount: `${isGainOrLoss ? (isOut ? '\u2212 ' : '+ ') : ''}${rupees(PAYERAMOUNT)}`,
  };
}

/** The payments that match the filter. */
export function shownPayments(): ShownUpiPayment[] {
  const { payments, types, statuses } = history;
  const isIn = (chosen: string[], word: string) => chosen.length === 0 || chosen.includes(word);
  return payments
    .map(shownPayment)
    .filter((row) => isIn(types, row.TRANSACTIONTYPE) && isIn(statuses, row.STATUSDESC));
}

/** What others ask the customer to pay. */
export const moneyRequests = bankRecord('upiRequests', (options) => {
  const { CryptoInfo } = Qzr.UPIDetails;
  const fields = { CryptoInfo, MobileNo: Qzr.custDetails.mobNo };
  return upiList(listRequests, fields, options);
});
