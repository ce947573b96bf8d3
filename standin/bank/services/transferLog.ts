/*
 * Keeps a history of transfers per phone, the latest first, and answers the requests that search
 * it. It starts with a few past transfers from the first account, dated back from today, and
 * logTransfer() puts new ones in front. The history, the NEFT and RTGS enquiry and the status
 * request all read the same records, so a status changed by one shows in the others. The enquiry
 * about IMPS transfers is answered from fixed texts instead.
 */
import {
  type DomesticTransfer,
  fetchDomesticTransfers,
  fetchImpsTransfers,
  fetchTransferStatus,
  fetchTransfers,
  type LoggedTransfer,
} from '../../../src/bank/transferLog.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { readDay } from '../../../src/runtime/formats/days.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { inDays } from '../days.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';
import { nameOf } from './payees.ts';

interface Kept extends LoggedTransfer {
  /**
   * The account that was debited, by which the requests pick their transfers.
   */
  from: string;
}

interface Transfer {
  FromAcc: string;
  ToAcc: string;
  /** Of a payee without a known account. */
  ToMobileNo?: string;
  TranAmt: string;
  transactionType: string;
  Remarks?: string;
  payeeName?: string;
}

/**
 * The credit is the payee's account number and name with "~" between them, the form that
 * logTransfer() writes as well.
 */
type Past = [daysAgo: number, kind: string, credit: string, rupees: string, status: string, remarks?: string];

/** Transfers from the first account before the demo, the latest first. */
const past: Past[] = [
  [6, 'WITHIN', '50100033445566~Ravi Menon', '6500', 'SUCCESS', 'Advance'],
  [9, 'NEFT', '002101557832~Meera Nair', '18000', 'SUCCESS', 'Rent'],
  [12, 'IMPS', '771900456210~Om Packaging Private Limited', '2450', 'TXN TIMEOUT'],
  [12, 'IMPS', '771900456210~Om Packaging Private Limited', '2450', 'TXN FAILED'],
  [48, 'OWN', '50100087654321~Savings Account', '300', 'SUCCESS'],
];

const log = perPhone(({ ledger: [first] }) =>
  past.map(([daysAgo, transType, credit, rupees, status, remarks], row): Kept => {
    const date = new Date();
    // setDate() carries over into the month before: on the 5th, 5 - 6 gives -1, the last day but
    // one of that month.
    date.setDate(date.getDate() - daysAgo);
    // IDs fall by 318 per row, so older transfers have lower ones: MAVQ00070214, then
    // MAVQ00069896. A failed transfer has no ID. The amount gets a minus sign because the money
    // has left the account.
    return {
      from: first.number,
      transId: status === 'TXN FAILED' ? '' : `MAVQ${String(70214 - row * 318).padStart(8, '0')}`,
      transDate: writeDate(date, 'dd-MMM-yyyy'),
      transType,
      status,
      transAmount: `-${plainAmount(hundredths(rupees))}`,
      credit,
      remarks,
    };
  }),
);

/** The log has names of its own for some kinds. */
const kinds: Record<string, string> = {
  IMPS_IFSC: 'IMPS',
  IMPS_MMID: 'IMPS',
  MMID: 'IMPS',
  QUICK_WITHIN: 'WITHIN',
  QUICK_MMID: 'IMPS',
  QUICK_IFSC: 'IMPS',
  QUICK_NEFT: 'NEFT',
  QUICK_RTGS: 'RTGS',
};

/** Keeps a transfer for the customer's history. */
export function logTransfer(phone: Phone, transfer: Transfer, status: string, transId = ''): void {
  const { FromAcc, TranAmt, transactionType, Remarks, payeeName } = transfer;
  // An empty account number also falls through to the mobile number, which ?? wouldn't allow.
  const ToAcc = transfer.ToAcc || transfer.ToMobileNo || '';
  const own = phone.ledger.find(({ number }) => number === ToAcc);
  // Goes to the front to keep the latest first. The name after the "~" is the product for an own
  // account, otherwise the payee's name from the request or, without one, what nameOf() finds.
  // This date has a time and those of the past transfers have none, so readers must cope with
  // both.
  log(phone).unshift({
    from: FromAcc,
    transId,
    transDate: writeDate(new Date(), 'dd-MMM-yyyy HH:mm:ss'),
    transType: kinds[transactionType] ?? transactionType,
    status,
    transAmount: `-${plainAmount(hundredths(TranAmt))}`,
    credit: `${ToAcc}~${own?.product ?? payeeName ?? nameOf(ToAcc)}`,
    remarks: Remarks,
  });
}

/** What the core banking system reports about the latest IMPS transfers, by MMID and by IFSC. */
const impsTransfers: Record<string, string> = {
  MMID: `${inDays(-2)}#750.00#9845067890#9123456#Success|${inDays(-5)}#1200.00#9845067890#9123456#Pending`,
  IFSC: `${inDays(-3)}#2450.00#771900456210#CA#NILA0000087#Success`,
};

export const searchable: Searchable[] = [
  { name: 'Transfer history', action: 'TransferHistory', words: 'past payments sent status' },
];

export const services: Services = {
  FetchTransAuditLog: answers(fetchTransfers, ({ debitAccountNo, fromDate, toDate }, phone) => {
    const from = readDay(fromDate)!;
    const to = readDay(toDate)!;
    // Both the first and the last day of the range count.
    const transDetails = log(phone).filter((transfer) => {
      const day = readDay(transfer.transDate)!;
      return transfer.from === debitAccountNo && day >= from && day <= to;
    });
    // An empty result is sent as a refusal with a code, not as an empty list.
    return transDetails.length > 0 ? { transDetails } : refuse('VYL_FM_EX_038', 'No records');
  }),
  IMPSStat: answers(fetchImpsTransfers, ({ getOMBRINMOBAPP_IMPSDetails: { OMBRINEREQUEST: request } }) => ({
    OMBRINMOBRES: { Response: { ResponseCode: '71', ResponseDesc: impsTransfers[request.RequestID] } },
  })),
  DomesticTransferEnquiry: answers(fetchDomesticTransfers, (asked, phone) => {
    const { selAcct } = asked.getOMBRINMOBAPPDetails.OMBRINEREQUEST;
    // Quick transfers by NEFT or RTGS are found here too, since logTransfer() stores them under
    // the plain kind. The slice below takes off the minus sign.
    const Transfers = log(phone)
      .filter(({ from, transType }) => from === selAcct && ['NEFT', 'RTGS'].includes(transType))
      .map(
        ({ transDate, credit, transType, transId, transAmount, status }): DomesticTransfer => ({
          date: transDate,
          payee: credit.split('~')[1],
          kind: transType,
          reference: transId,
          amount: transAmount.slice(1),
          status,
        }),
      );
    return { OMBRINMOBRES: { Response: { Transfers } } };
  }),
  /** By the time the customer asks, the other bank has received the money. */
  TransactionStatusImpl: answers(fetchTransferStatus, ({ retRefNumber, accountNo }, phone) => {
    // The "~" after the account number keeps a longer number with the same beginning from
    // matching.
    const transfer = log(phone).find(
      ({ transId, credit }) => transId === retRefNumber && credit.startsWith(`${accountNo}~`),
    );
    if (!transfer) return { statusCode: '1' };
    // Changes the kept record itself, so the history shows the new status from now on.
    transfer.status = 'SUCCESS';
    return { statusCode: '0', responseDesc: 'SUCCESS' };
  }),
};
