/*
 * Checks, confirms and carries out transfers between accounts. validate() tests a transfer against
 * the limits and the balance and remembers it; the confirming request is then compared with it by
 * checkParties() before transfer() moves the money. That function debits the amount and the
 * charge, credits an account of the customer's own, adds to the day's sum that validate() reads,
 * and logs the outcome. Sums are reckoned in whole hundredths and become text only in the answers.
 */
import { type CheckedPayment, checkBalance, checkLimits } from '../../../src/bank/funds.ts';
import { rejected } from '../../../src/bank/paid.ts';
import {
  askNetwork,
  fetchCharge,
  type TransferOrder,
  transferServices,
  writeReceipt,
} from '../../../src/bank/transfers.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { credit, debit, findAccount } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, Refusal, type Searchable, type Services } from '../service.ts';
import { confirmedByTpin } from '../textOtp.ts';
import { accountRecords, limitsOf } from './accounts.ts';
import { nameOf, payeeOf } from './payees.ts';
import { logTransfer } from './transferLog.ts';

/** Other payments, such as in a shop, have fewer fields. */
type Transfer = Pick<TransferOrder, 'FromAcc' | 'ToAcc' | 'TranAmt' | 'transactionType'> &
  Partial<TransferOrder>;

/**
 * Shared by all phones, so no two transfers get the same reference number.
 */
let transfers = 0;

/** What a phone has sent today, in whole hundredths. */
const sent = perPhone(() => ({ today: 0 }));

/** The transfer that the bank has checked last: the customer can confirm no other. */
const checked = perPhone((): Partial<TransferOrder> => ({}));

/** Checks a transfer against the limits and the balance, before the customer confirms it. */
function validate({ FundsTransfer: request }: { FundsTransfer: CheckedPayment }, phone: Phone) {
  const { fromAcctNum: FromAcc, toAcctNum: ToAcc, tranAmount: TranAmt, transactionType } = request;
  const { ProductCode: fromprodcode } = accountOf(phone, FromAcc);
  const own = accountRecords(phone).find(({ Accountno }) => Accountno === ToAcc);
  // The product code of the receiving account is compared only when that account is the customer's
  // own; otherwise the spread adds nothing.
  agree(request, { custId: phone.customer.id, fromprodcode, ...(own && { toprodcode: own.ProductCode }) });
  Object.assign(checked(phone), { FromAcc, ToAcc, TranAmt, transactionType });
  const amount = hundredths(TranAmt);
  const limits = limitsOf(phone, transactionType);
  const { balance } = findAccount(phone.ledger, FromAcc);
  // The charge counts towards the balance but not towards the limits. With 1000.00 in the account,
  // 996 by IMPS_IFSC is refused: the charge of 5.90 makes it 1001.90.
  const spent = amount + chargeWithTax(transactionType, TranAmt);
  // The order matters, because only the first refusal that applies is reported. Amounts exactly at
  // a limit pass. A request with 'SI' isn't held against the balance. The third entry is the limit
  // that the answer names, which a lack of balance doesn't have.
  const refusals: [isRefused: boolean, errorcode: string, amount?: string][] = [
    [amount < hundredths(limits.MIN_LIMIT_PER_TXN), 'QZR-FTVAL-003', limits.MIN_LIMIT_PER_TXN],
    [amount > hundredths(limits.MAX_LIMIT_PER_TXN), 'QZR-FTVAL-004', limits.MAX_LIMIT_PER_TXN],
    [sent(phone).today + amount > hundredths(limits.PER_DAY_LIMIT), 'QZR-FTVAL-001', limits.PER_DAY_LIMIT],
    [spent > balance && request.selectedTransferValue !== 'SI', 'QZR-FTVAL-005'],
  ];
  const refusal = refusals.find(([isRefused]) => isRefused);
  if (refusal) return { response: 'failure', errorcode: refusal[1], amount: refusal[2] };
  return {
    response: 'success',
    remAvlBal: plainAmount(balance - spent),
    tranAvlBal: plainAmount(balance),
    // A success has the fields of a refusal, too.
    errorcode: '',
    amount: '',
    error: '',
  };
}

/** A transfer must say what the bank knows about its accounts. */
function checkParties(request: Transfer, phone: Phone): void {
  const { FromAcc, ToAcc, Toifsc } = request;
  const payer = accountOf(phone, FromAcc);
  // The type is split off so that the accounts and the amount are compared in each case, but the
  // type only when the request has one.
  const { transactionType, ...sum } = checked(phone);
  // The older transfers don't say their type.
  agree(request, { ...sum, ...(request.transactionType && { transactionType }) });
  agree(request, { FromAccType: payer.Flg, ...('Fromifsc' in request && { Fromifsc: payer.IFSC_CODE }) });
  // The customer has typed these payees.
  if (request.transactionType?.startsWith('QUICK')) return;
  // The customer's own account goes before a saved payee with the same number.
  const own = phone.ledger.find(({ number }) => number === ToAcc);
  const payee = payeeOf(phone, ToAcc, Toifsc);
  if (own || payee) agree(request, { ToAccType: own?.kind ?? payee?.benacctype });
  if (payee && 'payeeName' in request) agree(request, { payeeName: payee.payeename });
}

/** Money for another person's account is only debited. */
export function transfer(request: Transfer, phone: Phone, status = 'SUCCESS') {
  const { FromAcc, ToAcc, TranAmt, Remarks } = request;
  const exectime = new Date().toLocaleString('en-IN');
  const amount = hundredths(TranAmt);
  const charge = chargeWithTax(request.transactionType, TranAmt);
  const isOwn = phone.ledger.some(({ number }) => number === ToAcc);
  // An own account appears by its number, another by the payee's name from the request or else
  // from nameOf().
  const payee = isOwn ? ToAcc : (request.payeeName ?? nameOf(ToAcc));
  const remarks = Remarks ? `, ${Remarks}` : '';
  try {
    debit(phone.ledger, FromAcc, amount, `Transfer to ${payee}${remarks}`);
    if (charge > 0) debit(phone.ledger, FromAcc, charge, 'Charges for a transfer, with GST');
  } catch (error) {
    // Only a Refusal from the ledger becomes a failed transfer, logged without a reference number.
    // Other errors are passed on, so that a programming mistake doesn't look like a lack of money.
    if (!(error instanceof Refusal)) throw error;
    logTransfer(phone, request, 'TXN FAILED');
    return { status: 'failure', error: rejected, exectime };
  }
  // Comes after both debits, so a refused transfer credits nothing.
  if (isOwn) credit(phone.ledger, ToAcc, amount, `Transfer from ${FromAcc}${remarks}`);
  // Without the charge, just as validate() compares it with the limit per day. Failed transfers
  // have returned before this and don't count.
  sent(phone).today += amount;
  transfers += 1;
  // The first is MAVR00000001. The same number goes into the log, where a later status request
  // looks it up.
  const transUrnNo = `MAVR${String(transfers).padStart(8, '0')}`;
  logTransfer(phone, request, status, transUrnNo);
  return { status: 'success', transUrnNo, exectime };
}

function transferChecked(request: Transfer, phone: Phone) {
  checkParties(request, phone);
  return transfer(request, phone);
}

/** A bank that confirms what it gets only hours later. */
const slowBank = /^NILA/;

/**
 * A slow bank changes only what is reported: the money is debited at once, but the log says that
 * the transfer is in progress until the customer asks for its status.
 */
function transferByImps(request: Transfer, phone: Phone) {
  checkParties(request, phone);
  const isSlow = slowBank.test(request.Toifsc ?? '');
  const result = transfer(request, phone, isSlow ? 'TXN INIT IN PROGRESS' : 'SUCCESS');
  return { ...result, impsStatus: isSlow ? 'pending' : 'success' };
}

/** The most that the bank charges, in rupees: more for an amount above a lakh. */
const charges: Record<string, [usual: string, above: string]> = {
  IMPS_IFSC: ['5', '15'],
  RTGS: ['25', '50'],
  QUICK_IFSC: ['5', '15'],
  QUICK_RTGS: ['25', '50'],
};

function chargeOf(type: string, amount: string): string {
  const [usual, above] = charges[type] ?? ['0', '0'];
  // The underscores group the digits as lakhs of rupees and hundredths. Exactly 100000 still has
  // the usual charge: RTGS costs 25 there and 50 from 100000.01 on, or 29.50 and 59.00 with tax. A
  // type without an entry costs nothing.
  return hundredths(amount) > 1_00_000_00 ? above : usual;
}

/** In whole hundredths, with 18 % of GST. */
const chargeWithTax = (type: string, amount: string): number =>
  Math.round(hundredths(chargeOf(type, amount)) * 1.18);

/** The smallest picture there is. */
const picture = 'R0lGODlhAQABAAAAACw=';

/**
 * Builds the text from what the app sends back about the transfer, not from the log. The amount is
 * grouped the Indian way: 150000 becomes 1,50,000.00. Without a payee's name, the account number
 * stands in.
 */
const receipt = answers(writeReceipt, ({ Type, RequestTxnObj: transfer, Request3FResponse: result }) => ({
  statusCode: '0',
  Type,
  ShareText: `₹ ${Number(transfer.amount).toLocaleString('en-IN', { minimumFractionDigits: 2 })} to ${transfer.payeeName || transfer.ToAccNo} on ${writeDate(new Date(), 'd MMM yyyy')}. Reference number ${result.transUrnNo}`,
  DownloadResponse: { filename: `Receipt_${result.transUrnNo}`, base64FileStr: picture },
}));

/** The balance alone, for payments that aren't transfers. */
const coversAmount = answers(checkBalance, ({ AvlBal }, { customer, ledger }) => {
  agree(AvlBal, { custId: customer.id });
  const { balance } = findAccount(ledger, AvlBal.AcctNum);
  // An amount equal to the balance is still covered, and no charge is added.
  if (hundredths(AvlBal.tranAmount) <= balance) return { response: 'success' };
  return { response: 'failure', errorcode: 'QZR-FTVAL-005' };
});

export const searchable: Searchable[] = [
  {
    name: 'Send money',
    action: 'Fund Transfer',
    words:
      'fund transfer, transfer money, pay a friend, add payee, new payee, account, bank, neft, rtgs, imps, beneficiary',
  },
  { name: 'Quick transfer', action: 'QuickTransfer', words: 'send money once without adding new' },
  {
    name: 'Between your accounts',
    action: 'TransferOwnAcc',
    words: 'own account, self transfer, savings, current',
  },
];

/**
 * There are two ways to confirm, authorised() and confirmedByTpin(), and both lead to the same
 * functions, so the checks and the booking don't depend on the way.
 */
export const services: Services = {
  FundTransferVal: answers(checkLimits, validate),
  AvailBalVal: coversAmount,
  ThreeFactorAuth_ValidateTransaction: authorised(transferServices.withinBank, transferChecked),
  ThreeFactorAuth_ValidateTransferIMPS: authorised(transferServices.IMPS, transferByImps),
  TransferAuth: confirmedByTpin(transferChecked),
  TransferIMPSAuth: confirmedByTpin(transferByImps),
  ThreeFactorAuth_ValidateTransferNEFT_RTGS: authorised(transferServices.NEFT, (request, phone) => {
    // NEFT and RTGS share this request, so the interface must name the right one: QUICK_RTGS needs
    // RTGS, and a plain NEFT stays as it is.
    agree(request, { serviceTypeInterface: request.transactionType.replace('QUICK_', '') });
    return transferChecked(request, phone);
  }),
  NEFT_RTGS_BlockOut: answers(askNetwork, () => ({
    Status: 'success',
    Response: { blockOutParam: 'Y', blockOutMsg: '' },
  })),
  GetFTCharges: answers(fetchCharge, ({ transactionType, amount }) => ({
    charge: chargeOf(transactionType, amount),
  })),
  DownloadShareInit: receipt,
};
