/*
 * Handles what happens to deposits after they are opened: closing them early, paying more into
 * recurring ones, and borrowing against fixed ones. Most actions take two steps. A check stores
 * the terms per phone under the field names of the later order, and the order is then passed to
 * agree with those stored terms before money moves. Deposits and paying accounts live in the
 * phone's ledger, while loans have a list of their own that borrows the ledger's functions. A loan
 * against a deposit lowers what can still be drawn, and makes the check for closing that deposit
 * fail.
 */
import type { AccountKind } from '../../../src/bank/accounts.ts';
import {
  checkLoan,
  checkLoanClosure,
  checkRepayment,
  closeLoan,
  fetchDrawingPower,
  fetchLoanAccounts,
  fetchOutstandingLoan,
  type LoanAccounts,
  openLoan,
  repayLoan,
} from '../../../src/bank/depositLoans.ts';
import {
  checkDepositTopUp,
  checkRecurringClosure,
  checkTermClosure,
  closeRecurringDeposit,
  closeTermDeposit,
  fetchRecurringClosures,
  fetchTermClosures,
  fetchTopUps,
  payDepositAhead,
  topUpDeposit,
} from '../../../src/bank/depositServices.ts';
import type { RequestOf } from '../../../src/bank/service.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { type Account, credit, debit, findAccount, openAccount } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

/**
 * Picks the customer's records by kind, in the order of the account list.
 */
const recordsOf = (phone: Phone, ...kinds: AccountKind[]) =>
  accountRecords(phone).filter(({ Flg }) => kinds.includes(Flg));

/**
 * Code 12 is the one that asks for remarks, and close relies on that.
 */
const reasons = [
  { FeedBackCode: '01', FeedBackDesc: 'I need the money' },
  { FeedBackCode: '02', FeedBackDesc: 'Another bank pays more' },
  { FeedBackCode: '12', FeedBackDesc: 'Others' },
];

/**
 * Fixed and recurring closures start with the same lists and differ only in the kind of deposit
 * offered.
 */
const closures = (phone: Phone, kind: 'TD' | 'RD') => ({
  status: '0',
  response: {
    DepositAccList: recordsOf(phone, kind),
    DebitAccList: recordsOf(phone, 'SB', 'CA'),
    FeedbackDetails: reasons,
  },
});

/** A deposit that ends early has earned nothing, and costs 1 %. */
const payout = (ledger: Account[], deposit: string): number =>
  Math.round(findAccount(ledger, deposit).balance * 0.99);

/** What the bank has checked last, under the names that the orders have for it. */
const checked = perPhone(() => ({
  closure: {},
  FLEXITOPUP: {},
  ADVANCETOPUP: {},
  loan: {},
  repayment: {},
  lastPayment: {},
}));

/**
 * Both kinds of closure use the request type of the fixed one, so one check and one order handler
 * serve them.
 */
type Closing = RequestOf<typeof closeTermDeposit>['Request'];

/** Returns the deposit that the customer wants to close. */
function checkClosure(phone: Phone, asked: Partial<Closing> = {}): Account {
  const deposit = findAccount(phone.ledger, asked.DepositAccNo ?? '');
  // A fixed deposit's number has two parts around a slash: 50401234/2 has the deposit number 2. A
  // recurring deposit sends an empty one.
  const DepositNo = deposit.kind === 'TD' ? deposit.number.split('/')[1] : '';
  agree(asked, { DepositNo, txnBranch: accountOf(phone, deposit.number).BRN_CODE });
  const { DepositAccNo, CreditAccNo, depositType } = asked;
  // Kept for close, which compares the order with these fields. A later check replaces them, so
  // the last deposit checked is the one that counts.
  checked(phone).closure = { DepositNo, DepositAccNo, CreditAccNo, depositType };
  return deposit;
}

function close({ Request }: RequestOf<typeof closeTermDeposit>, phone: Phone) {
  const { ledger } = phone;
  const { DepositAccNo: deposit, CreditAccNo: to, feedback, remarks } = Request;
  // Branch and amount are read from the account at the time of the order, not from the earlier
  // check. The amount is the balance available, not the reduced payout.
  const { BRN_CODE: txnBranch, BalAvailable: Amount } = accountOf(phone, deposit);
  agree(Request, { ...checked(phone).closure, txnBranch, Amount });
  // Remarks belong to the reason Others alone. Code 12 with empty remarks is refused, and so is
  // code 01 with remarks.
  const isExplained = feedback === '12' ? remarks !== '' : remarks === '';
  if (!isExplained || !reasons.some(({ FeedBackCode }) => FeedBackCode === feedback)) {
    throw new Error(`"${remarks}" doesn't explain the reason ${feedback}`);
  }
  // The payout is worked out from the deposit's balance, so this has to come before the deposit
  // leaves the ledger. A balance of 10,000 rupees pays 9,900.
  credit(ledger, to, payout(ledger, deposit), `Closure of ${deposit}`);
  // Removes the deposit from the ledger in place, since the phone holds this same array.
  ledger.splice(ledger.indexOf(findAccount(ledger, deposit)), 1);
  return {
    applnResponse: {
      status: 'success',
      response: { DepositEnqRes: { externalReferenceNo: reference('CL') } },
    },
  };
}

/**
 * The last eight digits of the clock in milliseconds follow the letters. close, further up, can
 * use this constant because it runs on a request, after the module has loaded.
 */
const reference = (letters: string) => `${letters}${String(Date.now()).slice(-8)}`;

/**
 * One handler serves both kinds of payment, because the request itself names its kind.
 */
const checkTopUp = answers(checkDepositTopUp, ({ RDServiceValReq }, phone) => {
  const { DepositType, DepositAccNo, CASANo, Amount } = RDServiceValReq;
  // Each kind has its own slot, so a checked flexible payment doesn't stand in for an advance one.
  // The fields are renamed here to those of the order.
  checked(phone)[DepositType] = {
    RDAccountNumber: DepositAccNo,
    CasaAccountNumber: CASANo,
    InstalAmount: Amount,
    TransactionBranch: accountOf(phone, DepositAccNo).BRN_CODE,
  };
  return { RDServiceValRes: { Status: '0' } };
});

/**
 * Makes the order handler for one kind. The type has to be the one that the matching check stored
 * under, or the order is compared with the wrong terms.
 */
const topUp =
  (type: 'FLEXITOPUP' | 'ADVANCETOPUP') =>
  ({ Request }: RequestOf<typeof topUpDeposit>, phone: Phone) => {
    agree(Request, checked(phone)[type]);
    const amount = hundredths(Request.InstalAmount);
    // The paying account comes first, so a debit that throws leaves the deposit without the money.
    debit(phone.ledger, Request.CasaAccountNumber, amount, `Payment into ${Request.RDAccountNumber}`);
    credit(phone.ledger, Request.RDAccountNumber, amount, 'Payment beside the instalments');
    return { applnResponse: { status: 'success', response: { ExternalReferenceNo: reference('TU') } } };
  };

/**
 * Has the shape of an account so that the ledger's functions work on it. Its balance is the amount
 * owed, kept as a positive number of hundredths.
 */
interface Loan extends Account {
  /** Number of the deposit that stays with the bank until the loan is repaid. */
  deposit?: string;
}

/** Loans against deposits. They aren't among the accounts of the customer's list. */
const loans = perPhone((): Loan[] => [openAccount('TD', '50600011223344/1', 'Loan against deposit', 150_00)]);

/** A loan's number and codes, as the app has them. */
const loanOf = (phone: Phone, number: string) => accountOf({ ...phone, ledger: loans(phone) }, number);

/**
 * Gives 0 for a deposit without loans. The loan that each phone starts with names no deposit, so
 * it counts against none.
 */
const lentAgainst = (phone: Phone, deposit: string): number =>
  loans(phone)
    .filter((loan) => loan.deposit === deposit)
    .reduce((sum, { balance }) => sum + balance, 0);

function loanAccounts(phone: Phone, type: string): LoanAccounts {
  const DebitAccList = recordsOf(phone, 'SB', 'CA');
  // Borrowing needs fixed deposits to choose from, while the other types work on loans that exist
  // already.
  if (type === 'EDLCREATION') return { DepositAccList: recordsOf(phone, 'TD'), DebitAccList };
  // Nothing more can be drawn from them.
  const DepositLoanAccList = accountRecords({ ...phone, ledger: loans(phone) }).map((loan) => ({
    ...loan,
    // What is owed comes as a negative balance.
    BalAvailable: `-${loan.BalAvailable}`,
    NetWithdrawablebalance: '0.00',
  }));
  // The list of deposits stays in the answer, empty, when loans are asked for.
  return { DepositAccList: [], DepositLoanAccList, DebitAccList };
}

/**
 * Sent in base64 with the loan check, as a piece of HTML.
 */
const terms = `<h3>Loan against a deposit</h3><p>The deposit stays with the bank until the loan is repaid.</p>
<ul><li>Interest is charged every month – 1 % above the deposit's rate.</li></ul>
<h5>Fees</h5><table><tr><th>Loan up to</th><th>Fee</th></tr><tr><td>1,00,000</td><td>500</td></tr>
<tr><td>2,00,000</td><td>900</td></tr></table>`;

/** The most that is lent against a deposit. */
const share = 0.9;

const ok = { statusCode: '0' };

/**
 * Serves both part repayment and closure. The amount is in hundredths and must be positive, as it
 * is subtracted from the account and from the debt alike.
 */
function repay(phone: Phone, loan: string, from: string, amount: number): void {
  debit(phone.ledger, from, amount, `Repayment of ${loan}`);
  const owed = findAccount(loans(phone), loan);
  owed.balance -= amount;
  // A loan that is paid off leaves the list, which frees its deposit. From 15000 owed, paying 5000
  // leaves 10000, and paying 15000 removes the loan.
  if (owed.balance <= 0) loans(phone).splice(loans(phone).indexOf(owed), 1);
}

export const services: Services = {
  'TDRedemptionValidator INIT': answers(fetchTermClosures, (_request, phone) => ({
    TDRedemptionValRes: closures(phone, 'TD'),
  })),
  'RDRedemptionValidator INIT': answers(fetchRecurringClosures, (_request, phone) => ({
    RDRedemptionValRes: closures(phone, 'RD'),
  })),
  'TDRedemptionValidator VALIDATE': answers(checkTermClosure, ({ TDRedemptionValReq }, phone) => {
    const { number } = checkClosure(phone, TDRedemptionValReq);
    // The deposit secures its loans, so the check refuses to close it while something is owed. The
    // refusal still carries an empty result object.
    if (lentAgainst(phone, number) > 0) {
      const errorMessage = 'There is a loan against this deposit. Please repay it first.';
      return { TDRedemptionValRes: { status: '1', errorMessage, response: { DepositEnqRes: {} } } };
    }
    const netRedemptioNAmouNt = plainAmount(payout(phone.ledger, number));
    return { TDRedemptionValRes: { status: '0', response: { DepositEnqRes: { netRedemptioNAmouNt } } } };
  }),
  'RDRedemptionValidator VALIDATE': answers(checkRecurringClosure, ({ RDRedemptionValReq }, phone) => {
    // The customer sees both the full balance and what is paid out after the deduction of 1 %.
    const { number, balance } = checkClosure(phone, RDRedemptionValReq);
    const closingBalance = plainAmount(payout(phone.ledger, number));
    const availableBalance = plainAmount(balance);
    const DepositEnqRes = { availableBalance, closingBalance, creditInterestAmount: '' };
    return { RDRedemptionValRes: { status: '0', response: { DepositEnqRes } } };
  }),
  FDClosureThreefactorAuth: authorised(closeTermDeposit, close),
  RDClosureThreefactorAuth: authorised(closeRecurringDeposit, close),
  RDFlexiAdvanceTopUpValidator: answers(fetchTopUps, (_request, phone) => ({
    RDTopUpValRes: {
      status: '0',
      response: { DepositAccList: recordsOf(phone, 'RD'), DebitAccList: recordsOf(phone, 'SB', 'CA') },
    },
  })),
  'RDDepositServiceValidator FLEXITOPUP': checkTopUp,
  'RDDepositServiceValidator ADVANCETOPUP': checkTopUp,
  RDFlexiTopUpThreefactorAuth: authorised(topUpDeposit, topUp('FLEXITOPUP')),
  RDAdvancePaymentThreefactorAuth: authorised(payDepositAhead, topUp('ADVANCETOPUP')),
  eDLInitValidator: answers(fetchLoanAccounts, ({ DepositLoanInitReq: { Type } }, phone) => ({
    DepositLoanInitResp: { ...ok, response: loanAccounts(phone, Type) },
  })),
  eDLCreationCalculate: answers(fetchDrawingPower, ({ eDLDrawPowCalcReq: request }, phone) => {
    const { DepositAccountNumber, DepositNumber } = request;
    // The request has the two halves of the deposit's number in separate fields, and the ledger
    // knows it with a slash between them.
    const { number, balance } = findAccount(phone.ledger, `${DepositAccountNumber}/${DepositNumber}`);
    const { BRN_CODE: BranchCode, ProductCode: prodCode } = accountOf(phone, number);
    agree(request, { BranchCode, prodCode });
    // Earlier loans use up part of the 90 %. A deposit of 10,000 rupees with 2,000 already lent
    // against it leaves 9,000 − 2,000 = 7,000.
    const AvailableDrawingPower = plainAmount(Math.round(balance * share) - lentAgainst(phone, number));
    return {
      eDLDrawPowCalcResp: {
        ...ok,
        response: { AvailableDrawingPower, InterestRate: '8.5000' },
        LendableMargin: String(share * 100),
        Varience: '1',
      },
    };
  }),
  eDLCreationInquiryValidator: answers(checkLoan, ({ DepositLoanInqReq: request }, phone) => {
    // The margin and the variance are those that the calculation answered with. The margin comes
    // from the same constant, 0.9, and is written as 90, so the two places stay in step.
    agree(request, { LendableMargin: String(share * 100), Varience: '1', DepoPercent: '8.5' });
    const { DepositAccntNumber, DepositNumber, LoanAmount, DebitAccntNumber } = request;
    // Stored under the names of the loan order. The amount becomes text here, as the order is
    // compared with it in that form.
    checked(phone).loan = {
      DepositAccountNumber: DepositAccntNumber,
      DepositNumber,
      LimitAmount: String(LoanAmount),
      CASAAccountNumber: DebitAccntNumber,
      BranchCode: accountOf(phone, `${DepositAccntNumber}/${DepositNumber}`).BRN_CODE,
    };
    return {
      DepositLoanInqResp: {
        ...ok,
        TermsAndConditionsAvail: 'Y',
        TermsAndConditionsBase64: Buffer.from(terms).toString('base64'),
      },
    };
  }),
  eDLRepaymentInquiry: answers(checkRepayment, ({ DepositRepayInqReq: request }, phone) => {
    const { DepositLoanAccntNumber, LoanAmount, CASAAccntNumber } = request;
    // The order for repayment has other names for the same three values, so they are renamed
    // before being kept.
    checked(phone).repayment = {
      LoanAccountNumber: DepositLoanAccntNumber,
      OutstandingLoanAmt: LoanAmount,
      CASAAccountNumber: CASAAccntNumber,
    };
    return { DepositRepayInqResp: ok };
  }),
  eDLOSInquiryAPIcall: answers(fetchOutstandingLoan, ({ eDLOSInquiryReq: request }, phone) => {
    const { BRN_CODE, ProductCode, BalAvailable } = loanOf(phone, request.DepositLoanAccountNumber);
    agree(request, { BranchCode: BRN_CODE, eDLproductcode: ProductCode });
    // The debt goes out as a negative amount: 150 rupees owed are sent with a minus sign in front.
    return { eDLOSInquiryResp: { ...ok, response: { OutstandingLoanAmt: `-${BalAvailable}` } } };
  }),
  eDLClosureInquiry: answers(checkLoanClosure, ({ DepositClosureInqReq: request }, phone) => {
    // Closing keeps only the paying account, in a slot apart from that of a part repayment.
    checked(phone).lastPayment = { CASAAccountNumber: request.CASAAccntNumber };
    return { DepositClosureInqResp: ok };
  }),
  'DepoAccLoanCreationThreeFactorAuth eDLCreation': authorised(
    openLoan,
    ({ eDLCreationReq: loan }, phone) => {
      // Comes before the loan is created and paid out, so terms that make agree throw change
      // nothing.
      agree(loan, checked(phone).loan);
      const LoanAccountNumber = `5060${String(Date.now()).slice(-10)}/1`;
      const amount = hundredths(loan.LimitAmount);
      // The deposit's number is joined in the form that the ledger uses. lentAgainst compares it
      // literally, so another form would leave the deposit free to be lent on again.
      loans(phone).push({
        ...openAccount('TD', LoanAccountNumber, 'Loan against deposit', amount),
        deposit: `${loan.DepositAccountNumber}/${loan.DepositNumber}`,
      });
      // The loan itself is in the list of loans, and the customer's ledger sees only the money
      // that arrives.
      credit(phone.ledger, loan.CASAAccountNumber, amount, `Loan ${LoanAccountNumber}`);
      return { ...ok, response: { LoanAccountNumber }, Trans_Ref_No: reference('LO') };
    },
  ),
  'DepoAccLoanCreationThreeFactorAuth eDLRepayment': authorised(
    repayLoan,
    ({ eDLRepaymentReq: request }, phone) => {
      const { LoanAccountNumber, CASAAccountNumber, OutstandingLoanAmt } = request;
      const { BRN_CODE, ProductCode } = loanOf(phone, LoanAccountNumber);
      // Despite their names, these are the two halves of the loan's own number: 50600011223344/1
      // gives 50600011223344 and 1.
      const [DepositAccountNumber, DepositNumber] = LoanAccountNumber.split('/');
      agree(request, {
        ...checked(phone).repayment,
        DepositAccountNumber,
        DepositNumber,
        BranchCode: BRN_CODE,
        eDLproductcode: ProductCode,
      });
      // The amount is the part being repaid, so the loan stays in the list if something is still
      // owed afterwards.
      repay(phone, LoanAccountNumber, CASAAccountNumber, hundredths(OutstandingLoanAmt));
      return {
        ...ok,
        response: { CBSReferenceNo: reference('LR'), DepositLoanAccountNo: LoanAccountNumber },
      };
    },
  ),
  'DepoAccLoanCreationThreeFactorAuth eDLClosure': authorised(
    closeLoan,
    ({ eDLClosureReq: request }, phone) => {
      const { LoanAccountNumber, CASAAccountNumber, OutstandingLoanAmount } = request;
      const { BRN_CODE, ProductCode } = loanOf(phone, LoanAccountNumber);
      agree(request, {
        ...checked(phone).lastPayment,
        BranchCode: BRN_CODE,
        eDLproductcode: ProductCode,
      });
      // The outstanding amount was sent out with a minus sign and may come back with it. repay
      // needs it positive, or it would raise the debt and the balance.
      repay(phone, LoanAccountNumber, CASAAccountNumber, Math.abs(hundredths(OutstandingLoanAmount)));
      return { ...ok, response: { BankRefNumber: reference('LC') } };
    },
  ),
};
