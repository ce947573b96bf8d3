/*
 * Describes the services for loans: paying them, reading arrears, schedules and statements,
 * mailing interest certificates, and opening the page for loan offers. A payment runs from the
 * terms through a check to the order, but callers must keep that sequence, as the objects don't
 * refer to each other. Most answers carry a code that gives the verdict; the certificate services
 * also judge by what the answer contains. The offers page hands out a reference number that the
 * later report has to send back.
 */
import type { AccountRecord } from './accounts.ts';
import {
  type Answer,
  codes,
  found,
  lookedUp,
  meant,
  type Reason,
  reasonOf,
  remarkOf,
  statuses,
  technical,
  verdictOf,
  vouchedReasonOf,
} from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId, UserId } from './ids.ts';
import { type ReportAnswer, type Start, startOf } from './partnerPages.ts';
import type { OrderService, Service } from './service.ts';

/** A way in which a loan can be paid back, such as an instalment or a part of it ahead of time. */
export interface PaymentMode {
  type: string;
  value: string;
}

/**
 * The limits are text and must be parsed before an amount is checked against them.
 */
export interface LoanPaymentTerms {
  CASAAccList: AccountRecord[];
  /** The paying account that is offered first. */
  ActiveAccNo?: string;
  LoanAccList: AccountRecord[];
  LoanPaymentMode: PaymentMode[];
  loanMinAmt: string;
  loanMaxAmt: string;
}

export const fetchPaymentTerms: Service<
  { loanPymServiceReq: { Type: 'INIT' } },
  { loanPymServiceRes: Answer & { response?: LoanPaymentTerms } }
> = {
  name: 'LoanPaymentService',
  // The verdict doesn't depend on `response`, which is optional, so callers must check for the
  // terms even after a success.
  says: ({ loanPymServiceRes: answer }) => ({
    verdict: meant(answer.statusCode, codes, 'failure'),
    ...vouchedReasonOf(answer),
  }),
  failure: { any: technical },
};

/**
 * Uses the same service name as `fetchPaymentTerms`. `Type` tells the two requests apart: 'INIT'
 * asks for terms, 'VALIDATE' checks a payment.
 */
export const checkPayment: Service<
  {
    loanPymServiceReq: {
      Type: 'VALIDATE';
      txnBranch: string;
      CASAAccNo: string;
      LoanAmt: string;
      LoanAccNo: string;
      LoanPaymentMode: string;
    };
  },
  { loanPymServiceRes: Answer }
> = {
  name: 'LoanPaymentService',
  says: ({ loanPymServiceRes: answer }) => ({
    verdict: meant(answer.statusCode, codes, 'failure'),
    ...reasonOf(answer),
  }),
};

interface Paid extends Answer {
  status: string;
  response?: { ExternalReferenceNo?: string };
}

export const payLoan: OrderService<
  {
    /**
     * These fields are named differently from those of `checkPayment`, such as `Amount` for
     * `LoanAmt` and `CASAAccountNumber` for `CASAAccNo`. A checked request can't be passed on
     * unchanged.
     */
    Request: {
      TransactionBranch: string;
      AccountId: string;
      Amount: string;
      LoanPaymentMode: string;
      CASAAccountNumber: string;
    };
  },
  { applnResponse: Paid }
> = {
  name: 'LoanPaymentThreefactorAuth',
  changes: [],
  alias: 'LOAN_PAYMENT',
  names: ['Loan_Payment.launchLPAuthDiv', 'Loan_Payment.validateLPAuthCB'],
  // A success may lack a reference, as both `response` and the number in it are optional.
  says: ({ applnResponse: answer }) => ({
    verdict: verdictOf(answer),
    reference: answer.response?.ExternalReferenceNo,
    ...reasonOf(answer),
  }),
};

export const fetchArrears: Service<
  { LoanPaymentInquiryRequest: { LoanAccountNumber: string } },
  Answer & { response: { TotalArrears: string } }
> = {
  name: 'LoanPaymentInquiry',
  callId: '',
  // Without a `response` the verdict is undefined and the code isn't consulted, so a good code
  // alone never counts as a known amount of arrears.
  says: (answer) => ({
    verdict: answer.response && meant(answer.statusCode, codes, 'failure'),
    ...remarkOf(answer),
  }),
};

/**
 * The kinds of loans that have a certificate, separated by commas. The member named after a kind has the numbers of the
 * customer's loans of that kind.
 */
export type LoanCategory = { Category?: string } & Record<string, string | undefined>;

export const fetchCertifiedLoans: Service<
  { AppId: string; AppVersion: string; OsType: string },
  { status?: string; ErrorMessage?: string; Response: { LoanCategory: LoanCategory[] } }
> = {
  name: 'LoanInterestCertificate_Req',
  callId: 'LoanInterestCertificate',
  // At least one category is needed. One category with no status is a success, one with a failed
  // status is a failure, and an empty list is a failure whatever the status. The notice is filled
  // in even for a success, so the verdict must be read first.
  says: ({ status, ErrorMessage, Response }) => ({
    // The status may be missing, unless the service has failed.
    verdict: Response?.LoanCategory?.[0] && meant(status, statuses) !== 'failure' ? 'success' : 'failure',
    notice: [
      'PLQ-ERROR-001',
      reasonOf({ ErrorMessage }).reason || 'Please check the service.',
      { title: 'Loans' },
    ],
  }),
};

/** Sends a loan's certificate by mail. The bank's text says whether it has. */
export const mailCertificate: Service<
  { appId: string; custId: UserId; appVersion: string; financialYear: string; accountNumber: string },
  Reason & { response?: string | { Response?: string; ErrorMessage?: string } }
> = {
  name: 'GetLoanInterestCertificateDetails',
  callId: '',
  // Only a reason without any `response` is a failure. With both, the verdict is a success and the
  // reason is still passed on; with neither, it is also a success.
  says({ response, ...answer }) {
    const said = reasonOf(answer);
    return { verdict: said.reason && !response ? 'failure' : 'success', ...said };
  },
};

/** Days are written as "05-09-2026". */
export interface Instalment {
  /**
   * Don't sort by this text: "05-09-2026" comes before "06-09-2025" although it is a year later.
   */
  DUE_DATE: string;
  PRINCIPAL: string;
  INTEREST_AMOUNT: string;
  INSTALLMENT_AMOUNT: string;
}

export const fetchSchedule: Service<
  Envelope<{ KEYWORD: 'QZRLNRPYSCH'; NARRATION: string }>,
  { OMBRINERESP: { RESPONSEFROMESB: { REPAMENT_SCHEDULE?: { REPAMENT?: Instalment[] } } } }
> = {
  name: 'LoanSchedule_Req',
  callId: 'LoanSchedule',
  // The envelope differs from the one that `lookedUp` takes for statements, so the inner part is
  // unpacked here and given to `found`. A missing schedule yields undefined, not an exception.
  says: ({ OMBRINERESP: { RESPONSEFROMESB } }) =>
    found(RESPONSEFROMESB, ({ REPAMENT_SCHEDULE: schedule }) => schedule?.REPAMENT),
};

/** One of the two amounts is "0.00", or missing. */
export interface LoanEntry {
  trandate: string;
  debit: string;
  credit: string;
}

export const fetchLoanStatement: Service<
  Envelope<{ Option: 'loanstmt'; selAcct: string }>,
  Enveloped<{ Loanstmt?: LoanEntry[] }>
> = {
  name: 'LoanStatement_Req',
  callId: 'LoanStatement',
  // The whole reply is passed on, envelope included; the callback only picks the list, which may
  // be missing.
  says: (reply) => lookedUp(reply, ({ Loanstmt: entries }) => entries),
};

export interface LoanPage {
  finalurl: string;
  /**
   * Keep this while the page is open, because `reportFromLoans` requires a `referenceNum`.
   */
  referenceNum: string;
}

export const openLoans: Service<{ cust_id: CustomerId }, { PreApproveLoansRes: Start<LoanPage> }> = {
  name: 'preApprovedLoaninitcall',
  callId: '',
  // Passes 'failure' as a second argument, unlike the calls for the funds and bonds partners.
  says: ({ PreApproveLoansRes: answer }) => startOf(answer, 'failure'),
};

/**
 * Has no `says`, so nothing here interprets the answer to the report. `newApp` is the text 'true',
 * not a boolean.
 */
export const reportFromLoans: Service<
  { PreApprovedLoansWebviewReq: { response: unknown; referenceNum: string; newApp: 'true' } },
  { PreApproveWebViewRes: ReportAnswer }
> = { name: 'PreApprovedLoansWebviewCB' };
