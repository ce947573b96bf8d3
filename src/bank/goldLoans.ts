/*
 * Describes the bank's services for loans against pledged gold: lookups of collateral, schemes and
 * loans, a check of a requested loan, and the orders that draw or close a loan or release the
 * gold. Each constant ties a service name to its request and answer types, and its `says` turns an
 * answer into a verdict with a reason or notice. The lookups wrap their answers differently, so
 * some read `appRes` while others share `saysLoans`. The three orders spread one common object and
 * add their own alias and names. Nothing here keeps state: a caller carries values such as
 * `collateralId` from a lookup into an order.
 */
import { allOf, given, meant, type Reason, reasonOf, remarkOf, statuses, verdictOf } from './answers.ts';
import type { UserId } from './ids.ts';
import type { OrderService, Said, Service } from './service.ts';

interface Answer<Content> extends Reason {
  status: string;
  statusCode?: string;
  Response: Content;
}

/**
 * Amounts, rates and weights arrive as text and must be parsed before they are compared or added:
 * as text, "9" is greater than "10".
 */
export interface PledgedGold {
  collateralId: string;
  applnId: string;
  collateralValue: string;
  availableAmount: string;
  utilizationAmount: string;
  perGramRate: string;
  netWeight: string;
  utilizedGold: string;
  startDate: string;
  /** Missing if the gold is pledged without an end date. */
  endDate?: string;
  activeLoans: string;
}

export const fetchPledgedGold: Service<
  { appReq: { custId: UserId } },
  { appRes: Answer<{ Collaterals?: PledgedGold[] }> }
> = {
  name: 'OGL_Collateral',
  // Two kinds of answer count as having no gold: the exact text 'No Data Available', whatever the
  // status, and a success whose list is missing or has no entries. A success with `Collaterals:
  // []` thus becomes 'empty' with a notice, not a success that callers would have to look into.
  // Any other wording keeps the verdict of the status.
  says({ appRes: answer }) {
    const verdict = meant(answer.status, statuses);
    const isEmpty =
      answer.ErrorMessage === 'No Data Available' ||
      (verdict === 'success' && !answer.Response?.Collaterals?.length);
    if (isEmpty) return { verdict: 'empty', notice: ['PLQ-INFO-001', 'No collaterals are available'] };
    // The code is compared as text, so only '5' takes its wording from `remarkOf`. A missing code
    // goes to `reasonOf` like the rest.
    return { verdict, ...(answer.statusCode === '5' ? remarkOf(answer) : reasonOf(answer)) };
  },
};

export interface Scheme {
  schemeCode: string;
  interestRate: string;
  tenure: string;
  perGramRate: string;
}

export const fetchSchemes: Service<
  { appReq: { loanCatCode: 'OJL'; userId: UserId; collateralId: string } },
  { appRes: Answer<{ Schemes?: Scheme[] }> }
> = {
  name: 'OGL_Schemes',
  // `Schemes` is optional and isn't tested by name here, so callers must handle a `Response`
  // without it.
  says: ({ appRes: answer }) => ({
    verdict: given(answer.Response, meant(answer.status, statuses)),
    ...reasonOf(answer),
  }),
};

export const checkGoldLoan: Service<
  {
    appReq: {
      collateralId: string;
      userId: UserId;
      accountNo: string;
      requestedLoanAmt: string;
      accountType: string;
      loanCatcode: 'RJL';
      schemeCode: string;
    };
  },
  { appRes: Reason & { status: string; statuscode?: string } }
> = {
  name: 'OGL_ValidateLoan',
  // This service spells its code `statuscode`. It is copied to `statusCode` after the spread, so
  // that `verdictOf` gets it under the same name as from the other services.
  says: ({ appRes: answer }) => ({
    verdict: verdictOf({ ...answer, statusCode: answer.statuscode }),
    ...reasonOf(answer),
  }),
};

/** What can still be lent against gold. */
export interface CollateralInfo {
  availableAmt: string;
  /** The number of loans, and the amount still owed. */
  noOfAccAvailable: string;
  totalOutstandingAmt: string;
}

/** Code of refusals whose texts are written for the desk. */
const unspoken = '1';

/**
 * Combines the bank's own verdict with a second one that depends on whether there is a `Response`.
 * An empty list is still truthy, so a customer without loans passes that second test. For the
 * unspoken code the spread adds nothing, and the desk's text stays out of the result.
 */
const saysLoans = (answer: Answer<unknown>): Said => ({
  verdict: allOf(verdictOf(answer), answer.Response ? 'success' : undefined),
  ...(answer.statusCode !== unspoken && remarkOf(answer)),
});

export const fetchCollateralInfo: Service<{ appReq: { collateralId: string } }, Answer<CollateralInfo>> = {
  name: 'OGL_FetchCollatInfo',
  says: saysLoans,
};

export interface GoldLoan {
  LoanAcctNo: string;
  ProductCode: string;
  LoanOSAmt: string;
  PerGramRate: string;
  TotalUsedWeight: string;
  OpenDate: string;
  EndDate: string;
  LoanStatus: string;
  SavingAccountNo: string;
  SavingAccountType: string;
  DisbAmt: string;
}

/** The loans against one collateral. */
export interface LoanDetails {
  collateralId: string;
  availableAmt: string;
  /** The list of loans as JSON text. */
  jewelDetails?: string;
}

export const fetchGoldLoans: Service<{ appReq: { custId: UserId } }, Answer<LoanDetails[]>> = {
  name: 'OGL_BalanceEnquiry',
  says: saysLoans,
};

/**
 * Each level below `Response` is optional, so an order can be answered without a reference.
 */
interface Ordered extends Reason {
  status: string;
  statusCode: string;
  /** The desk that releases gold has its own name for the reason. */
  errorMsg?: string;
  Response?: {
    message?: string;
    AvailmentResponse?: { loanDetail?: { accountId?: string; refNo?: string } };
  };
}

type OrderFromDesk<Request extends object> = OrderService<Request, { applnResponse: Ordered }>;

/**
 * Typed for a bare `object` request so that orders with different requests can spread it. That
 * works because `says` looks at the answer alone.
 */
const orders: Pick<OrderFromDesk<object>, 'name' | 'changes' | 'says'> = {
  name: 'OGLClosureServiceThreefactorAuth',
  changes: [],
  // `errorMsg` wins over `errorMessage`, and `||` also skips it when it is blank. The reference
  // has no influence on the verdict.
  says: ({ applnResponse: answer }) => ({
    verdict: verdictOf(answer),
    reference: answer.Response?.AvailmentResponse?.loanDetail?.refNo,
    ...reasonOf({ ...answer, errorMessage: answer.errorMsg || answer.errorMessage }),
  }),
};

/**
 * Takes the scheme as `schemeName` and `tenure`, whereas `checkGoldLoan` takes a `schemeCode`.
 * Nothing here runs that check, so a caller who wants it must make it first.
 */
export const drawGoldLoan: OrderFromDesk<{
  Request: {
    userId: UserId;
    collateralId: string;
    accountNo: string;
    tenure: string;
    schemeName: string;
    requestedLoanAmt: string;
    applnId: string;
    accountType: string;
    remarks: string;
    interfaceId: string;
  };
}> = {
  ...orders,
  alias: 'OGL_LOAN_AVAILMENT',
  names: ['LaunchAuthDiv', 'OGL_LoanAvail.validateLoanAvailCB'],
};

/**
 * The request has no field for an amount, so it can't express closing a part of the loan.
 */
export const closeGoldLoan: OrderFromDesk<{
  Request: {
    userId: UserId;
    collateralId: string;
    loanAccNo: string;
    applnId: string;
    interfaceId: string;
  };
}> = {
  ...orders,
  alias: 'OGL_CLOSURE',
  names: ['LaunchAuthDiv', 'OGL_LoanClosure.validateLoanClosureCB'],
};

/** Only this service expects its fields a level deeper. */
export const releaseGold: OrderFromDesk<{
  threeFactorAuthReq: {
    Request: {
      collateralId: string;
      custId: UserId;
      applnId: string;
      interfaceId: string;
      remarks: string;
    };
  };
}> = {
  ...orders,
  alias: 'OGL COLLATERALS',
  names: ['LaunchAuthDiv', 'OGL_Collateral.validateCollateralClosureCB'],
};
