/*
 * Describes the services for loans against deposits: finding the accounts, asking for terms and
 * amounts, checking a request, and then opening, repaying or closing a loan. The enquiries mostly
 * share one reader, checks, while the three orders share orders, which holds their service name
 * and their reading of the answer. Nothing here enforces a sequence or keeps results, so the
 * caller must carry values such as margins and account numbers from an enquiry into the order.
 */
import type { AccountRecord } from './accounts.ts';
import { type Answer, allOf, codes, meant, reasonOf, remarkOf, vouchedReasonOf } from './answers.ts';
import type { AccountPairs } from './depositServices.ts';
import type { OrderService, Said, Service } from './service.ts';

export interface LoanAccounts extends AccountPairs {
  DepositLoanAccList?: AccountRecord[];
}

/** "INIT" asks whether the customer may use any of these services, the others ask for the accounts of one. */
export const fetchLoanAccounts: Service<
  { DepositLoanInitReq: { Type: 'INIT' | 'EDLCREATION' | 'EDLREPAYMENT' | 'EDLCLOSURE' } },
  { DepositLoanInitResp: Answer & { response?: LoanAccounts } }
> = {
  name: 'eDLInitValidator',
  callId: '',
  // The status code alone decides, not the accounts. A success may come without a response or with
  // its lists missing, and callers must expect that.
  says: ({ DepositLoanInitResp: answer }) => ({
    verdict: meant(answer.statusCode, codes, 'failure'),
    ...vouchedReasonOf(answer),
  }),
};

/** `content` is what a success must contain. */
const checks = (answer: Answer, content: unknown = answer): Said => ({
  verdict: content ? meant(answer.statusCode, codes, 'failure') : undefined,
  ...remarkOf(answer),
});

/** What the bank lends against a deposit. */
export const fetchDrawingPower: Service<
  {
    eDLDrawPowCalcReq: {
      BranchCode: string;
      DepositAccountNumber: string;
      DepositNumber: string;
      prodCode: string;
    };
  },
  {
    eDLDrawPowCalcResp: Answer & {
      response: { AvailableDrawingPower: string; InterestRate: string };
      /**
       * These two sit beside the response, not in it. The request of checkLoan has fields of the
       * same names, spelling included.
       */
      LendableMargin: string;
      Varience: string;
    };
  }
> = {
  name: 'eDLCreationCalculate',
  callId: '',
  says: ({ eDLDrawPowCalcResp: answer }) => checks(answer, answer.response?.AvailableDrawingPower),
};

/** The bank's own check of a loan, which brings its terms as markup in Base64. */
export const checkLoan: Service<
  {
    DepositLoanInqReq: {
      /**
       * A number here, while openLoan takes its LimitAmount as a string, so a caller has to
       * convert between the check and the order.
       */
      LoanAmount: number;
      DepositAccntNumber: string;
      DepositNumber: string;
      DepoPercent: string;
      DebitAccntNumber: string;
      LendableMargin: string;
      Varience: string;
    };
  },
  { DepositLoanInqResp: Answer & { TermsAndConditionsAvail?: string; TermsAndConditionsBase64?: string } }
> = {
  name: 'eDLCreationInquiryValidator',
  callId: '',
  // With a single argument the answer itself is the content, so its code decides. The terms aren't
  // required for a success, and a caller must handle their absence.
  says: ({ DepositLoanInqResp }) => checks(DepositLoanInqResp),
};

export const checkRepayment: Service<
  { DepositRepayInqReq: { LoanAmount: string; DepositLoanAccntNumber: string; CASAAccntNumber: string } },
  { DepositRepayInqResp: Answer }
> = {
  name: 'eDLRepaymentInquiry',
  callId: '',
  says: ({ DepositRepayInqResp }) => checks(DepositRepayInqResp),
};

/** The amount owed. It may have a sign. */
export const fetchOutstandingLoan: Service<
  {
    eDLOSInquiryReq: {
      BranchCode: string;
      DepositLoanAccountNumber: string;
      CASAAccountNumber: string;
      eDLproductcode: string;
    };
  },
  { eDLOSInquiryResp: Answer & { response: { OutstandingLoanAmt: string } } }
> = {
  name: 'eDLOSInquiryAPIcall',
  callId: '',
  // The amount is text, so an owed "0" is truthy and counts as content like any other amount.
  says: ({ eDLOSInquiryResp: answer }) => checks(answer, answer.response?.OutstandingLoanAmt),
};

export const checkLoanClosure: Service<
  { DepositClosureInqReq: { CASAAccntNumber: string; ClosureAmount: number } },
  { DepositClosureInqResp: Answer }
> = {
  name: 'eDLClosureInquiry',
  callId: '',
  says: ({ DepositClosureInqResp }) => checks(DepositClosureInqResp),
};

/**
 * The answer to all three orders. A reference can stand in any of three places, two within the
 * response and one beside it.
 */
interface Ordered extends Answer {
  response?: {
    /** Of the new loan. */
    LoanAccountNumber?: string;
    CBSReferenceNo?: string;
    BankRefNumber?: string;
  };
  Trans_Ref_No?: string;
}

/**
 * One service for all three. A "0" without the loan's number leaves the outcome open: the customer must not order it
 * again.
 */
const orders: Pick<OrderService<object, Ordered>, 'name' | 'changes' | 'says'> = {
  name: 'DepoAccLoanCreationThreeFactorAuth',
  changes: [],
  // The second part of allOf is "success" for any response object, even an empty one, and
  // undefined without a response. The reference is the first that isn't empty: CBSReferenceNo ""
  // with BankRefNumber "B7" gives "B7", and Trans_Ref_No serves even when there is no response.
  says: (answer) => ({
    verdict: allOf(meant(answer.statusCode, codes, 'failure'), answer.response && 'success'),
    reference: answer.response?.CBSReferenceNo || answer.response?.BankRefNumber || answer.Trans_Ref_No,
    ...reasonOf(answer),
  }),
};

export const openLoan: OrderService<
  {
    /**
     * All three orders go to the same service name, so Type and the key of the request differ
     * together: "eDLCreation" goes with eDLCreationReq. Change one only with the other.
     */
    Type: 'eDLCreation';
    eDLCreationReq: {
      BranchCode: string;
      CASAAccountNumber: string;
      DepositAccountNumber: string;
      DepositNumber: string;
      LimitAmount: string;
    };
  },
  Ordered
> = {
  ...orders,
  alias: 'EDLACCOPEN',
  names: ['OpenDepositLoan.launchAuthDiv', 'OpenDepositLoan.validateAuthCB'],
};

export const repayLoan: OrderService<
  {
    Type: 'eDLRepayment';
    eDLRepaymentReq: {
      BranchCode: string;
      eDLproductcode: string;
      /**
       * The only amount in this request; there is no separate field for a partial sum.
       */
      OutstandingLoanAmt: string;
      DepositNumber: string;
      DepositAccountNumber: string;
      LoanAccountNumber: string;
      CASAAccountNumber: string;
    };
  },
  Ordered
> = {
  ...orders,
  alias: 'EDLACCREPAYMENT',
  names: ['RepaymentDepositLoan.launchAuthDiv', 'RepaymentDepositLoan.validateAuthCB'],
};

export const closeLoan: OrderService<
  {
    Type: 'eDLClosure';
    eDLClosureReq: {
      BranchCode: string;
      CASAAccountNumber: string;
      LoanAccountNumber: string;
      /**
       * Written out in full here, while repayLoan has OutstandingLoanAmt, so the two request
       * bodies can't be swapped. It is text, whereas checkLoanClosure takes its ClosureAmount as a
       * number.
       */
      OutstandingLoanAmount: string;
      eDLproductcode: string;
    };
  },
  Ordered
> = {
  ...orders,
  alias: 'EDLPRE_CLOSURE',
  names: ['PreClosureDepositLoan.launchAuthDiv', 'PreClosureDepositLoan.validateAuthCB'],
};
