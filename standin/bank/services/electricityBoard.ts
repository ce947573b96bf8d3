/*
 * Plays the electricity board: it works out a bill from the consumer number, takes the payment
 * from an account, and lists or tracks what was paid. The payments kept for a phone feed the list
 * and the tracking, and also decide the letter in later bills. A payment is recorded only after
 * the debit, so one that the balance doesn't cover leaves no trace.
 */
import {
  type BoardPayment,
  fetchBoardBill,
  listBoardPayments,
  payBoardBill,
  trackBoardPayment,
} from '../../../src/bank/electricityBoard.ts';
import { refusedByBoard } from '../../../src/bank/paid.ts';
import type { ReplyOf, RequestOf } from '../../../src/bank/service.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { debit, findAccount } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { nameOf } from './payees.ts';

/**
 * Keeps the receipt beside the board's own fields, so that tracking can repeat the one that pay
 * gave out.
 */
interface Paid extends BoardPayment {
  receipt: string;
}

/** What a customer has paid to the board. */
const payments = perPhone(() => [] as Paid[]);

/**
 * Shared by the phones and raised before use, so the first bill carries 4100201.
 */
let count = 4_100_200;

/** The board's letter for a consumer: numbers of another length are unknown, and some have nothing to pay. */
function letterOf(phone: Phone, consNo: string): string {
  // Accepts a 0, a digit from 1 to 9 and then 9 or 10 more, so 11 or 12 digits in all.
  if (!/^0[1-9]\d{9,10}$/.test(consNo)) return 'I';
  // Must come before the test of the last digit: a number ending in 0 gives N at first, but A once
  // a payment for it is recorded.
  if (payments(phone).some(({ CONSUMERNO }) => CONSUMERNO === consNo)) return 'A';
  return consNo.endsWith('0') ? 'N' : 'K';
}

function fetchBill({ BillFetch: { consNo, mblCode } }: RequestOf<typeof fetchBoardBill>, phone: Phone) {
  count += 1;
  // Depends on the last four digits alone, so a consumer gets the same amount each time, from 200
  // to 699 rupees. For 1234 the remainder is 234, which makes 20000 + 23400 = 43400 hundredths, or
  // 434 rupees.
  const amount = plainAmount(200_00 + (Number(consNo.slice(-4)) % 500) * 100);
  const day = writeDate(new Date(), 'dd-MM-yyyy');
  // The fields have no names, only places, so the two empty ones must stay to keep the letter in
  // tenth place.
  const record = [
    consNo,
    mblCode,
    nameOf(consNo),
    amount,
    day,
    count,
    `c${count}`,
    '',
    '',
    letterOf(phone, consNo),
  ];
  // As the board's own service wraps it.
  return { response: `\n<string xmlns="urn:board">${record.join('|')}</string>` };
}

function pay(
  { ConsumerNo, BillAmount, TrackId, FromAcc, FromAccType }: RequestOf<typeof payBoardBill>,
  phone: Phone,
): ReplyOf<typeof payBoardBill> {
  agree({ FromAccType }, { FromAccType: accountOf(phone, FromAcc).Flg });
  const exectime = new Date().toLocaleString('en-IN');
  const amount = hundredths(BillAmount);
  // An amount equal to the balance passes and empties the account.
  if (amount > findAccount(phone.ledger, FromAcc).balance) {
    const errorMsg = 'The balance of the account does not cover this payment.';
    return { status: 'failure', error: refusedByBoard, errorMsg, exectime };
  }
  debit(phone.ledger, FromAcc, amount, 'Electricity board, bill');
  const receipt = `R${TrackId}`;
  payments(phone).push({
    TRACKID: TrackId,
    CONSUMERNO: ConsumerNo,
    TRANSACTIONDATE: writeDate(new Date(), 'dd/MM/yyyy'),
    AMOUNT: BillAmount,
    receipt,
  });
  return {
    status: 'success',
    tnebUrnNo: `HBT${TrackId}`,
    tnebReceiptNo: receipt,
    tnebBillAmt: BillAmount,
    exectime,
  };
}

function findPayment({ BillFetch: { trackid, consNo } }: RequestOf<typeof trackBoardPayment>, phone: Phone) {
  const paid = payments(phone).find(
    ({ TRACKID, CONSUMERNO }) => TRACKID === trackid && CONSUMERNO === consNo,
  );
  // Both outcomes fill four places, so the joined status has six fields either way, with amount
  // and receipt empty on failure.
  const record = paid ? ['Success', paid.AMOUNT, trackid, paid.receipt] : ['Failed', '', trackid, ''];
  return { data: { status: [consNo, '', ...record].join('|') } };
}

export const searchable: Searchable[] = [
  { name: 'Tamil Nadu electricity', action: 'TNEB', words: 'eb bill, current bill, power' },
];

export const services: Services = {
  TNEBBillFetch: answers(fetchBoardBill, fetchBill),
  ThreeFactorAuth_TNEB: authorised(payBoardBill, pay),
  FetchTNEBTransaction: answers(listBoardPayments, (_request, phone) => ({
    TNEBTransaction: payments(phone),
  })),
  TNEBbrokentxn: answers(trackBoardPayment, findPayment),
};
