import { isObjectEmpty } from '../runtime/values.ts';
import { codes, meant, type Reason, remarkOf, technical } from './answers.ts';
import type { CustomerId, UserId } from './ids.ts';
import type { FailureRules, OrderService, Said, Service } from './service.ts';

/** A company's first shares, or further ones for its shareholders. */
export type IssueKind = 'IPO' | 'RIGHTS';

/** What the requests call the kind. */
export const codeOf = (kind: IssueKind): string => (kind === 'IPO' ? '1' : '5');

/** A demat account that the customer bids with. */
export interface BidAccount {
  depositoryName: 'NSDL' | 'CDSL';
  /** "IN" and six digits; empty at CDSL. */
  dpId: string;
  clientId: string;
  /** "Single" or "JOINT". */
  dpModeOperationcode: string;
  firstAcctHolderName: string;
  firstAcctHolderPanNumber: string;
  secondAcctHolderName?: string;
  secondAcctHolderPanNumber?: string;
  thirdAcctHolderName?: string;
  thirdAcctHolderPanNumber?: string;
  emailId: string;
}

/** An investor's relation to the company, such as being one of its employees. */
export interface InvestorCategory {
  investerCategoryCodeStr: string;
  investerCategoryDescStr: string;
}

/** Shares that can be bid for. */
export interface Issue {
  issueSymbol: string;
  issueName: string;
  noOfBidsPerApp: string;
  invrCatList: InvestorCategory[];
  /** The first and the last moment for bids: "05/01/2027 10:00:00". */
  issueStartDate: string;
  issueEndDate: string;
}

/** The limits for an investor's bid, and the discount on the price. Amounts and numbers come as texts. */
export interface BidLimits {
  minBidRate: string;
  maxBidRate: string;
  minNumOfShares: string;
  maxNumOfShares: string;
  sharesInMultiple: string;
  minBidAmnt: string;
  maxBidAmnt: string;
  /** "1" if the investor may accept whatever price results. */
  cutOffAplFlg?: string;
  /** 1 if there is a discount. */
  discountFlag?: string;
  /** 1 for a percentage; anything else for an amount on each share. */
  disType?: string;
  disTypeAmt?: string;
}

/** An application has at most this many bids, each at its own price. */
export const places = [1, 2, 3];

export interface Bid {
  /** For one share. */
  bidPrice: string;
  bidQuantity: string;
  bidAmount: string;
  /** After the discount. */
  discountBidAmt: string;
}

/** An application in the customer's list. */
export interface Application {
  appRefNum: string;
  issueName: string;
  appStatus: string;
  investorCategoryCode: string;
  issueSymbol: string;
  /** As `codeOf` writes it. */
  issueType?: string;
}

/** An application in full. */
export interface PlacedApplication
  extends BidLimits,
    Pick<BidAccount, 'depositoryName' | 'clientId' | 'dpId' | 'dpModeOperationcode'> {
  issueName: string;
  acctNum: string;
  /** Missing once the bids are withdrawn. */
  bidDetails?: { appBidList: Bid[] };
}

/** The content of an order about a bid, except the MPIN. Only a new bid names the investor and the account. */
export interface BidRequest {
  customerId: CustomerId;
  issueSymbol: string;
  issueType: string;
  /** Code of the investor's category, if the issue has any. */
  investerCatagory?: string;
  /** The application that is changed or withdrawn. */
  appRefNum?: string;
  /** Of the form that the company has sent to those who own shares. */
  applicationNumber?: string;
  registration?: BidAccount;
  acctNum?: string;
  amountBlocked?: string;
  appBidList?: Bid[];
}

interface Answer {
  /** "1" when it was done. */
  txnStatusFlg?: string;
  successMsg?: string;
  errMsg?: string;
}

/** Under this code, the services send their own reasons, even that the customer has nothing with them yet. */
const ownReasons: FailureRules = {
  codes: { '0': 'own text' },
  noRecords: (text) =>
    [
      'Customer ID does not exist in DB',
      'Customer details does not exist in DB',
      'Please create a client ID in ASBA Registration menu before placing a bid.',
    ].includes(text),
};

/** A system behind the bank has failed, and nobody knows how far it got. Its text means nothing to a customer. */
const hasFailedBehind = (flag = ''): boolean => ['MW9999', 'MW9998'].includes(flag);

function saysOf({ txnStatusFlg: flag, successMsg, errMsg }: Answer): Said {
  if (hasFailedBehind(flag)) return { verdict: 'failure' };
  const verdict = meant(flag, { '1': 'success' }, 'failure');
  return { verdict, reason: verdict === 'success' ? successMsg : errMsg };
}

interface Asked<Request> {
  asbaWebService: { request: Request };
}

interface Answered<Response = unknown> {
  asbaWebService: { response: Answer & Response };
}

const usual: Pick<OrderService<object, Answered>, 'says' | 'failure'> = {
  says: ({ asbaWebService: { response } }) => saysOf(response),
  failure: ownReasons,
};

/** The same for lookups. The bank may send the records without a status. */
const lookingUp: Pick<Service<object, Answered>, 'says' | 'failure'> = {
  ...usual,
  says({ asbaWebService: { response } }) {
    const { txnStatusFlg, errMsg, ...found } = response;
    const isSilent = !txnStatusFlg && !errMsg;
    return isSilent && !isObjectEmpty(found) ? { verdict: 'success' } : saysOf(response);
  },
};

/** Whether the bank accepts bids of a kind now. */
export const openBidding: Service<
  { EASBABlockOutReq: { issueType: IssueKind } },
  { EASBABlockOutResp: Reason & { statusCode: string } }
> = {
  name: 'EASBABlockoutParam',
  says: ({ EASBABlockOutResp: answer }) => ({
    verdict: meant(answer.statusCode, codes),
    ...remarkOf(answer),
  }),
  failure: { otherStatus: technical },
};

interface BidderRecord {
  CUST_IT_NUM?: string;
  CUST_SHRT: string;
  CUST_PERMANENTADDRESS?: string;
  CUST_TEMPORARYADDRESS?: string;
}

/** The bank's record of the customer, or the reason why it has none. */
export const fetchBidder: Service<
  { InputValues: { CusId: UserId; PARAM1?: '1'; KycMode: '1' } },
  {
    Envelope: { Body: { OutputValues: BidderRecord } };
    FastTagRes?: { Response?: { STATUSCODE: string; STATUS: string }[] };
  }
> = {
  name: 'FASTag_CustomerDemographics',
  says({ Envelope, FastTagRes }) {
    if (Envelope?.Body.OutputValues) return { verdict: 'success' };
    const [refusal] = FastTagRes?.Response ?? [];
    const reason = refusal?.STATUSCODE === '1' && refusal.STATUS;
    return { verdict: 'failure', notice: reason ? ['PLQ-INFORMATION', reason] : undefined };
  },
  failure: {
    codes: { 'VYL-FM-EX-038': ['QZR-REX-0'] },
    otherStatus: technical,
  },
};

export const listBidAccounts: Service<
  Asked<{ customerId: CustomerId }>,
  Answered<{ registrationDetails?: BidAccount[] }>
> = { name: 'eASBACustRegView', ...usual };

interface RegistrationRequest {
  customerId: CustomerId;
  mobileNumber: string;
  emailId: string;
  depositoryName: BidAccount['depositoryName'];
  dpId: string;
  clientId: string;
  dpModeOperationcode: string;
  firstAcctHolderName: string;
  firstAcctHolderPanNumber: string;
  secondAcctHolderName?: string;
  secondAcctHolderPanNumber?: string;
  thirdAcctHolderName?: string;
  thirdAcctHolderPanNumber?: string;
}

export const register: OrderService<Asked<RegistrationRequest>, Answered> = {
  name: 'eASBACustRegCreate',
  changes: [],
  proof: 'none',
  ...usual,
};

export const removeRegistration: typeof register = {
  name: 'eASBACustRegDelete',
  changes: [],
  proof: 'none',
  ...usual,
  failure: { otherCode: 'own text' },
};

/** The issues that are open for bids. The service has no status for a success. */
export const listIssues: Service<
  { asbaWebService: { issueType: string } },
  Answered<{ issueList?: { issueDtls?: Issue[] } }>
> = {
  name: 'eASBAGetIssueList',
  says: ({ asbaWebService: { response } }) =>
    response.issueList === undefined ? { reason: response.errMsg } : { verdict: 'success' },
  // Any text means that there is nothing to bid for.
  failure: { noRecords: Boolean },
};

export const fetchTerms: Service<
  Asked<{ issueType: string; issueSymbol: string; investerCatagory: string | undefined; customerId: UserId }>,
  Answered<BidLimits>
> = { name: 'eASBAGetInvestor', ...lookingUp };

export const listApplications: Service<
  Asked<{ customerId: CustomerId }>,
  Answered<{ ipoDetail?: Application[] }>
> = {
  name: 'eASBAIssueList',
  ...lookingUp,
};

export const fetchApplication: Service<
  Asked<{ appRefNum: string; issueType: string; schemeCode: string }>,
  Answered<PlacedApplication>
> = { name: 'eASBAIssueView', ...usual };

/** The MPIN is sent encrypted, so an order builds the whole body for it. */
export type BidService = OrderService<
  (mpin: string) => { twoFactorAuthReq: { PinNo: string; asbaWebService: { request: BidRequest } } },
  {
    twoFactorAuthRes: {
      /** "pin failed" */
      error?: string;
      loginResponse?: object;
      asbaWebService?: { response?: Answer & { amountBlocked?: string; appRefNum?: string } };
    };
  }
>;

/**
 * The exchange may refuse what the bank has accepted, so a right MPIN alone is no new bid: a bid has a number. An
 * answer without a verdict is as good as none, and so is the failure of a system behind the bank: the exchange may have
 * the bid already, and a second one would block the money twice.
 */
export const placeBid: BidService = {
  name: 'eASBABidTwoFactorAuth',
  changes: [],
  proof: 'mpin',
  says({ twoFactorAuthRes: { error, asbaWebService } }) {
    const { txnStatusFlg, errMsg, appRefNum: reference } = asbaWebService?.response ?? {};
    if (hasFailedBehind(txnStatusFlg)) return {};
    if (txnStatusFlg) return { ...saysOf({ txnStatusFlg, errMsg }), reference };
    if (reference) return { verdict: 'success', reference };
    const reason = error || errMsg;
    return reason ? { verdict: 'failure', reason } : {};
  },
  failure: { any: 'own text' },
};

/** For a change or a withdrawal, the bank may say no more than that the MPIN was right. */
const changesBid = {
  proof: 'mpin',
  says(reply) {
    const said = placeBid.says!(reply);
    const answer = reply.twoFactorAuthRes;
    const isSilent = answer && !said.verdict && !answer.asbaWebService?.response?.txnStatusFlg;
    return isSilent ? { verdict: 'success' } : said;
  },
  failure: ownReasons,
} satisfies Partial<BidService>;

export const changeBid: BidService = { name: 'eASBABidUpdateTwoFactorAuth', changes: [], ...changesBid };

export const withdrawBid: BidService = { name: 'eASBABidDeleteTwoFactorAuth', changes: [], ...changesBid };
