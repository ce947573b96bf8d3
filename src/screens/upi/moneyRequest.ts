import { requestMoney } from '../../bank/upi.ts';
import type { LinkedAccount } from '../../bank/upiAccounts.ts';
import { fillField } from '../../kit/field/values.ts';
import { type Carrier, type OrderFlow, type OrderStep, orderFlow } from '../../kit/order/order.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { showFault } from '../../kit/rules/rules.ts';
import { bankTime } from '../../runtime/formats/bankNow.ts';
import { parseDate, writeDate } from '../../runtime/formats/dates.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { getUniqueUPITxnID } from '../../shell/requests/identifiers.ts';
import { whileOrdering } from '../../shell/requests/orders.ts';
import { orderUpi } from './shared/call.ts';
import { deviceData, locate, position } from './shared/device.ts';
import { leaveAfterTimeOut } from './shared/navigation.ts';
import { shownAddress } from './shared/payees.ts';
import { readUpiPayment } from './shared/paymentFields.ts';
import type { RequestDraft } from './shared/screens.ts';

export interface MoneyWanted {
  receiver: LinkedAccount;
  payer: { address: string; name?: string };
  amount: string;
  remarks: string;
  until: Date;
}

const minute = 60_000;
/** Minutes for which the shortest request is valid. */
const shortest = 30;
const longestDays = 45;

const timePattern = 'HH:mm';

/**
 * Fills the fields for the end of a request: half an hour from now, unless a draft says otherwise. They follow the
 * phone's own clock.
 */
export function offerEnd({ untilDay, untilTime }: RequestDraft = {}): void {
  const now = new Date(Date.now());
  const latest = new Date(now.getFullYear(), now.getMonth(), now.getDate() + longestDays);
  guiutils.timeformat = timePattern;
  guiutils.initCalendar('untilDay', 'untilDay', { minDate: now, maxDate: latest });
  const end = new Date(now.getTime() + shortest * minute);
  fillField('untilDay', untilDay || end);
  fillField('untilTime', untilTime || writeDate(end, timePattern));
}

/** Reads `RequestFields`. Returns undefined if the customer must correct something. */
export function readWanted(): Pick<MoneyWanted, 'amount' | 'remarks' | 'until'> | undefined {
  const until = parseDate(`${typedIn('untilDay')} ${typedIn('untilTime')}`, `dd-MMM-yyyy ${timePattern}`);
  const isAhead = until && until.getTime() > Date.now();
  showFault('untilDay', !isAhead && 'Please choose a time in the future.');
  const typed = readUpiPayment();
  // The network keeps every request open for at least that long.
  const earliest = new Date(Date.now() + shortest * minute);
  return isAhead && typed ? { ...typed, until: until < earliest ? earliest : until } : undefined;
}

const wantedRows = ({ receiver, payer, amount }: MoneyWanted): Row[] => [
  ['Request from', payer.name],
  ['UPI ID', payer.address],
  ['Receive in', receiver.PAYERADDR],
  ['Amount', rupees(amount), { total: true }],
];

/** The flow of a request for money. `steps` are those between form and confirmation. */
export const requestFlow = (
  steps: OrderFlow<MoneyWanted>['steps'],
  views?: OrderFlow<MoneyWanted>['views'],
) =>
  orderFlow<MoneyWanted>({
    steps: ['form', ...steps, 'confirm', askForMoney, 'result'],
    rows: (wanted) => [
      ...wantedRows(wanted),
      ['Remarks', wanted.remarks],
      ['Valid until', momentText(writeDate(bankTime(wanted.until), 'dd-MM-yyyy HH:mm'))],
    ],
    views,
    exit: { screen: 'UPI_Menu', isHome: true },
  });

/** Sends the request, and returns it as it was sent. */
const sendRequest: Carrier = (request, order) =>
  whileOrdering(async () => {
    const device = await deviceData();
    if (!(await locate())) return undefined;
    const { receiver, payer, amount, remarks, until } = request as MoneyWanted;
    // The customer may have taken some minutes to confirm, and the network has a minimum.
    const end = new Date(Math.max(until.getTime(), Date.now() + shortest * minute));
    const left = Math.round((end.getTime() - Date.now()) / minute);
    const fields = {
      TxnID: getUniqueUPITxnID(),
      Payeraddr: payer.address,
      PayerAmount: amount,
      Payeeaddr: receiver.PAYERADDR,
      Payeename: receiver.PAYERNAME || Qzr.custDetails.custName,
      Cred_Data: '',
      TransactionType: 'COLLECT' as const,
      Remarks: remarks || 'UPI',
      Expiry: left > shortest ? left : String(shortest),
      ExpiryDateTime: writeDate(bankTime(end), 'dd-MM-yyyy HH:mm:ss'),
      CryptoInfo: Qzr.UPIDetails.CryptoInfo,
      ...device,
      ...position(),
    };
    const answered = await orderUpi(requestMoney, fields, order);
    return answered && { ...answered, reply: { ...request, until: end } };
  });

const askForMoney: OrderStep<MoneyWanted> = {
  service: sendRequest,
  request: (wanted) => wanted,
  keep: (sent: MoneyWanted) => sent,
  kind: 'change',
  seenIn: ['your UPI history', 'UPI_Menu'],
  titles: { success: 'Request Successful', pending: 'Transaction Pending', failure: 'Request Failed' },
  afterFailure: leaveAfterTimeOut,
  refused: ({ reason }) =>
    reason === 'INVALID UPIPIN' ? () => tell('PLQ-ERROR-001', 'Please enter valid UPI PIN') : 'result',
  result: ({ verdict, reason }, wanted) => ({
    reason: verdict === 'failure' ? reason : 'Your UPI history will show whether it has been paid.',
    rows: wantedRows({
      ...wanted,
      payer: { ...wanted.payer, address: shownAddress(wanted.payer.address) },
    }),
  }),
};

/** Amount, remarks and end as they are in the form. Returns undefined if the customer must correct something. */
export function readDraft(): RequestDraft | undefined {
  const wanted = readWanted();
  if (!wanted) return undefined;
  const { amount, remarks } = wanted;
  return { amount, remarks, untilDay: typedIn('untilDay'), untilTime: typedIn('untilTime') };
}
