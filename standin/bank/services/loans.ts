import {
  checkPayment,
  fetchArrears,
  fetchCertifiedLoans,
  fetchLoanStatement,
  fetchPaymentTerms,
  fetchSchedule,
  type Instalment,
  mailCertificate,
  openLoans,
  payLoan,
  reportFromLoans,
} from '../../../src/bank/loans.ts';
import type { RequestOf } from '../../../src/bank/service.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { credit, debit, findAccount, openAccount } from '../ledger.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

const instalment = 9350_00;
const monthlyRate = 0.085 / 12;

/** What is still to be paid, month by month, until nothing is owed. */
function scheduleOf(owed: number): Instalment[] {
  const schedule: Instalment[] = [];
  const due = new Date();
  due.setDate(5);
  for (let rest = owed; rest > 0; ) {
    due.setMonth(due.getMonth() + 1);
    const interest = Math.round(rest * monthlyRate);
    const principal = Math.min(rest, instalment - interest);
    rest -= principal;
    schedule.push({
      DUE_DATE: writeDate(due, 'dd-MM-yyyy'),
      PRINCIPAL: plainAmount(principal),
      INTEREST_AMOUNT: plainAmount(interest),
      INSTALLMENT_AMOUNT: plainAmount(principal + interest),
    });
  }
  return schedule;
}

const ok = { statusCode: '0' };
const numberOf = (kind: string) => `${kind}${String(Date.now()).slice(-8)}`;

/** The payment that the bank has allowed. */
const checked = perPhone(() => ({ payment: {} as Partial<RequestOf<typeof payLoan>['Request']> }));

export const searchable: Searchable[] = [
  { name: 'Pay a loan instalment', action: 'Loan Payment', words: 'emi loan repay' },
  { name: 'Pre-approved loans', action: 'Pre-Approved Loans', words: 'personal loan, instant loan, borrow' },
  {
    name: 'Loan interest certificate',
    action: 'HousingLoanDetails',
    words: 'home loan, housing loan, tax, emi paid',
  },
];

export const services: Services = {
  'LoanPaymentService INIT': answers(fetchPaymentTerms, (_request, phone) => {
    const accounts = accountRecords(phone);
    const response = {
      CASAAccList: accounts.filter(({ Flg }) => ['SB', 'CA'].includes(Flg)),
      LoanAccList: accounts.filter(({ Flg }) => Flg === 'LN'),
      LoanPaymentMode: [
        { type: 'Repayment – Normal', value: '2' },
        { type: 'Advance payment', value: '3' },
        { type: 'Partial payment', value: '4' },
      ],
      loanMinAmt: '100',
      loanMaxAmt: '500000',
    };
    return { loanPymServiceRes: { ...ok, response } };
  }),
  'LoanPaymentService VALIDATE': answers(checkPayment, ({ loanPymServiceReq: asked }, phone) => {
    const { BRN_CODE } = accountOf(phone, asked.CASAAccNo);
    agree(asked, { txnBranch: BRN_CODE });
    checked(phone).payment = {
      TransactionBranch: BRN_CODE,
      AccountId: asked.LoanAccNo,
      Amount: asked.LoanAmt,
      LoanPaymentMode: asked.LoanPaymentMode,
      CASAAccountNumber: asked.CASAAccNo,
    };
    return { loanPymServiceRes: ok };
  }),
  LoanPaymentInquiry: answers(fetchArrears, ({ LoanPaymentInquiryRequest: asked }, { ledger }) => {
    const owed = findAccount(ledger, asked.LoanAccountNumber).balance;
    return { ...ok, response: { TotalArrears: plainAmount(Math.round(owed / 1000)).replace('.00', '') } };
  }),
  LoanPaymentThreefactorAuth: authorised(payLoan, ({ Request }, phone) => {
    const { ledger } = phone;
    agree(Request, checked(phone).payment);
    const amount = hundredths(Request.Amount);
    debit(ledger, Request.CASAAccountNumber, amount, `Payment into loan ${Request.AccountId}`);
    // A loan's balance is what is owed.
    credit(ledger, Request.AccountId, -amount, 'Repayment');
    const ExternalReferenceNo = numberOf('LP');
    return { applnResponse: { status: 'success', ...ok, response: { ExternalReferenceNo } } };
  }),
  LoanInterestCertificate: answers(fetchCertifiedLoans, (_request, { ledger }) => {
    const numbers = ledger.filter(({ kind }) => kind === 'LN').map(({ number }) => number);
    const LoanCategory = [{ Category: 'Housing Loan', 'Housing Loan': numbers.join(',') }];
    return { Response: { LoanCategory } };
  }),
  GetLoanInterestCertificateDetails: answers(mailCertificate, (asked, { customer, ledger }) => {
    agree(asked, { custId: customer.id });
    const { kind } = findAccount(ledger, asked.accountNumber);
    return kind === 'LN' ? { response: 'Mail Sent' } : { response: '', ErrorMessage: 'This is no loan.' };
  }),
  LoanSchedule: answers(
    fetchSchedule,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, { ledger }) => {
      const REPAMENT = scheduleOf(findAccount(ledger, request.NARRATION).balance);
      return { OMBRINERESP: { RESPONSEFROMESB: { REPAMENT_SCHEDULE: { REPAMENT } } } };
    },
  ),
  LoanStatement: answers(
    fetchLoanStatement,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, { ledger }) => {
      const Loanstmt = findAccount(ledger, request.selAcct).entries.map(({ date, amount }) => ({
        trandate: writeDate(date, 'yyyy-MM-dd HH:mm:ss.0'),
        debit: plainAmount(Math.max(0, -amount)),
        credit: plainAmount(Math.max(0, amount)),
      }));
      return { OMBRINMOBRES: { Response: { Loanstmt } } };
    },
  ),
  preApprovedLoaninitcall: answers(openLoans, () => ({
    PreApproveLoansRes: {
      status: 'success',
      ...ok,
      response: { finalurl: '/partners/investments.html?partner=Loans', referenceNum: numberOf('PL') },
    },
  })),
  PreApprovedLoansWebviewCB: answers(
    reportFromLoans,
    ({ PreApprovedLoansWebviewReq: { response } }, { ledger }) => {
      const action = String(response);
      if (action === 'DISBSUCCESS') {
        ledger.push(openAccount('LN', numberOf('505000'), 'Personal Loan', 50000_00));
        credit(ledger, ledger[0].number, 50000_00, 'Personal loan');
      }
      return { PreApproveWebViewRes: { Status: '0', action } };
    },
  ),
};
