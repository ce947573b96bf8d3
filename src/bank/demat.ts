import type { AccountRecord } from './accounts.ts';
import {
  type Answer,
  allOf,
  codes,
  found,
  given,
  meant,
  type Reason,
  reasonOf,
  statuses,
  technical,
  verdictOf,
  vouchedReasonOf,
} from './answers.ts';
import type { Envelope } from './envelope.ts';
import type { CustomerId, UserId } from './ids.ts';
import type { OrderService, Said, Service } from './service.ts';

const answers = (answer: Answer): Said => ({ verdict: meant(answer.statusCode, codes), ...reasonOf(answer) });

/** The customer's IDs at the depository. If there are none, the first record says so. */
export const listDepositoryIds: Service<
  { getDPIDReq: { custId: UserId } },
  Answer & { response?: { DpIdList?: string[] } }
> = {
  name: 'DematDPIdAPI',
  says(answer) {
    const isUnknown = answer.response?.DpIdList?.[0] === 'Invalid Cust Id';
    return isUnknown
      ? { verdict: 'failure', notice: ['PLQ-INFORMATION', 'No DP IDs mapped to the customer id'] }
      : answers(answer);
  },
};

/** The depository's answer about the customer, before its page opens. */
export interface DepositoryReply {
  /** "1" for a customer who already has an account. */
  respCode?: string;
  respMessage?: string;
}

/** Whether the customer may open a demat account, and from which of their accounts. */
export const openDepository: Service<
  { DematAccntOpenReq: { newVersion: 'Y' } },
  { DematAccntOpenRes: Answer & DepositoryReply & { response?: { CASAAccList?: AccountRecord[] } } }
> = {
  name: 'OpenDematAccountInit',
  callId: '',
  says: ({ DematAccntOpenRes: answer }) => ({
    verdict: meant(answer.statusCode, codes),
    ...vouchedReasonOf(answer),
  }),
};

/** Orders an account from the depository, which continues on its own page. */
export const orderDematAccount: Service<
  { accountNo: string; accountType?: string },
  Answer &
    DepositoryReply & {
      response?: {
        reqRefNo: string;
        transactionNo: string;
        posturl: string;
        /** For the partner; it stays in memory. */
        enckey: string;
        url: string;
      };
    }
> = {
  name: 'NSDLDEMATOrderRequest',
  callId: '',
  says: answers,
  failure: { otherStatus: technical },
};

/** The outcome of that order. */
export const checkDematAccount: Service<
  { reqRefNo: string; transactionNo: string },
  { status: { dpId?: string } }
> = {
  name: 'CheckDematAccountStatusAPI',
  callId: '',
  failure: { any: technical, network: technical },
};

/** A request to the service for statements, which has a number and a remark for each kind. */
type AboutDemat = Envelope<{ REMARKSID: CustomerId; CUSTOMREMARK: string; fldNarration?: string }>;

interface Written<Content> {
  OMBRINERESP: { RESPONSEFROMESB?: Content };
}

/** A statement, formatted by the bank. It may be empty. */
export const fetchDematStatement: Service<AboutDemat, Written<string>> = {
  name: 'Demat',
  says: ({ OMBRINERESP: answer }) => ({ verdict: given(answer, 'success') }),
};

export interface DematBill {
  BillNo: string;
  Period: string;
  Amount: string;
}

export const listDematBills: Service<AboutDemat, Written<{ BillList?: DematBill[] }>> = {
  name: 'Demat',
  says({ OMBRINERESP: answer }) {
    const said = found(answer.RESPONSEFROMESB ?? '', ({ BillList: bills }) => bills);
    return said.verdict === 'empty' ? { verdict: 'success' } : said;
  },
};

/**
 * How an account with a broker is opened: on the broker's page, or with an account and a depository ID of the customer.
 */
export interface BrokerOpening {
  URL?: string;
  /** "2": the customer must prove who they are before the broker's page opens. */
  geogit?: string;
  religare?: string;
  CASAAccList?: AccountRecord[];
  /** "2": the same, before the accounts are shown. */
  statusCode?: string;
}

export const openBroker: Service<
  { Type: string; OnlineTradingAccntReq: object },
  Answer & { response?: BrokerOpening }
> = { name: 'OnlineTradingAccountInitValidator', callId: '', says: answers };

/** Proves to a broker who the customer is. Each screen has its own names for it. */
export const proveToBroker = (
  screen: string,
): OrderService<{ Request: object }, { applnResponse: Reason & { status: string } }> => ({
  name: 'OnlineTradingAccountThreeFactor',
  changes: [],
  alias: 'TRADINGACCNT_OPENING',
  names: [`${screen}.launchAuthDiv`, `${screen}.validateOTA3FactorCB`],
  says: ({ applnResponse: answer }) => ({ verdict: meant(answer.status, statuses), ...reasonOf(answer) }),
});

export const fetchBrokerPage: Service<
  { OnlineTradingAccntInqReq: { DpId: string } },
  Answer & { response?: { URL?: string } }
> = { name: 'OnlineTradingAccountInquiry', callId: '', says: answers };

/*
 * Loans, funds, bonds and rewards are partners' pages.
 */

interface Start<Page> extends Answer {
  status: string;
  response?: Page;
}

/**
 * What the bank says about a partner's page. Code "1" is about the customer's own case. After any other refusal the
 * partner has nothing for them, unless `refusal` says otherwise.
 */
function startOf(answer = {} as Start<object>, refusal: 'empty' | 'failure' = 'empty'): Said {
  const { status, statusCode, response } = answer;
  const { reason, errorCode } = reasonOf(answer);
  if (statusCode === '1') return { verdict: 'failure', reason, errorCode };
  if (status === 'failure' && reason) return { verdict: refusal, notice: ['PLQ-ERROR', reason] };
  if (verdictOf(answer) !== 'success') return { verdict: 'empty' };
  return response ? { verdict: 'success' } : { verdict: 'failure', reason: 'Invalid Response Received' };
}

export interface LoanPage {
  finalurl: string;
  referenceNum: string;
}

export const openLoans: Service<{ cust_id: CustomerId }, { PreApproveLoansRes: Start<LoanPage> }> = {
  name: 'preApprovedLoaninitcall',
  callId: '',
  says: ({ PreApproveLoansRes: answer }) => startOf(answer, 'failure'),
};

export interface FundsPage {
  posturl: string;
  /** Tells the partner who the customer is. Only ever in memory. */
  enckey: string;
  /** For a customer who is new to the partner. */
  webBrowserUrl: string;
  transactionNo: string;
}

export const openFundsPartner: Service<
  { mutualFundInitReq: object },
  Start<FundsPage> & {
    /** "true" for a customer whom the partner knows. */
    dionPanStatus?: string;
    /** "Y": the customer must prove who they are. */
    MUTUALFUNDENABLE2FACTOR?: string;
  }
> = { name: 'MutualFundInquiry', callId: '', says: (answer) => startOf(answer) };

export interface BondsPage {
  redirectionURL: string;
}

export const openBondsPartner: Service<
  { mutualFundInitReq: object },
  Start<BondsPage> & { SGBENABLE2FACTOR?: string }
> = { name: 'SovereignGoldBondService', callId: '', says: (answer) => startOf(answer) };

/** Proves to the partner for funds or bonds who the customer is. */
export const proveToPartner: OrderService<
  { Type: 'MUTUALFUND' | 'SGB' },
  { twoFactorAuthRes: { status: string; error?: string } }
> = {
  name: 'PartnerPageTwofactorAuth',
  changes: [],
  proof: 'mpin',
  says: ({ twoFactorAuthRes: answer }) => ({
    verdict: meant(answer.status, statuses),
    reason: answer.error,
  }),
};

/** What to do with a partner's page after its report. */
interface Verdict {
  Status: string;
  action?: string;
  ErrorMessage?: string;
}

export const reportFromLoans: Service<
  { PreApprovedLoansWebviewReq: { response: unknown; referenceNum: string; newApp: 'true' } },
  { PreApproveWebViewRes: Verdict }
> = { name: 'PreApprovedLoansWebviewCB' };

export const reportFromFunds: Service<
  { MutualFundWebviewReq: { response: unknown; referenceNum: string } },
  { MutualFundWebViewRes: Verdict }
> = { name: 'MutualFundWebviewCB' };

/** The bank spells both names like this. */
export const reportFromBonds: Service<
  { SBGWebviewReq: { response: unknown } },
  { SGBWebViewRes: Omit<Verdict, 'Status'> & { status: string } }
> = { name: 'SGBWebviewCB' };

interface Rewards<Data> {
  Status: string;
  ErrorMessage?: string;
  Response?: { Code: string; Message?: string; Data?: Data }[];
}

const rewards = {
  name: 'LoyltyRewardzWrapper',
  says({ Status, ErrorMessage, Response }: Rewards<object>): Said {
    const [answer] = Response ?? [];
    return {
      verdict: allOf(meant(Status, codes), meant(answer?.Code, { '200': 'success' }, 'failure')),
      reason: answer?.Message || ErrorMessage,
    };
  },
};

/** Gives the app access to the partner that runs the rewards. */
export const fetchRewardsToken: Service<
  { LoyltyRequest: { InterfaceId: 'LoyltyRewardz_RequestToken' } },
  Rewards<{ access_token?: string }>
> = rewards;

export const fetchRewardsPage: Service<
  {
    LoyltyRequest: {
      InterfaceId: 'LoyltyRewardz_ValidateCustomer';
      EMAIL_ID: string;
      MOB_NO: string;
      USER_ID: CustomerId;
      ACCESS_TOKEN: string;
    };
  },
  Rewards<{ sso_token?: string; sso_url?: string }>
> = rewards;
