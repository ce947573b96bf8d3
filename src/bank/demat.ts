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
  verdictOf,
  vouchedReasonOf,
} from './answers.ts';
import type { Envelope } from './envelope.ts';
import type { OrderService, Said, Service } from './service.ts';

const answers = (answer: Answer): Said => ({ verdict: meant(answer.statusCode, codes), ...reasonOf(answer) });

/** The customer's ids at the depository. Where he has none the first one says so. */
export const listDepositoryIds: Service<
  { getDPIDReq: { custId: string } },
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

/** What the depository says of the customer who is about to go there. */
export interface DepositoryReply {
  /** "1" for one who has an account already. */
  respCode?: string;
  respMessage?: string;
}

/** Whether the customer may open a demat account, and from which of his accounts. */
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

/** Orders an account from the depository, which goes on with it on its page. */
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
  failure: { otherStatus: ['QZR-LOGIN-TECH'] },
};

/** What has become of that order. */
export const checkDematAccount: Service<
  { reqRefNo: string; transactionNo: string },
  { status: { dpId?: string } }
> = {
  name: 'CheckDematAccountStatusAPI',
  callId: '',
  failure: { any: ['QZR-LOGIN-TECH'], network: ['QZR-LOGIN-TECH'] },
};

/** What the service for statements is asked. It has a number and a remark for each. */
type AboutDemat = Envelope<{ REMARKSID: string; CUSTOMREMARK: string; fldNarration?: string }>;

interface Written<Content> {
  OMBRINERESP: { RESPONSEFROMESB?: Content };
}

/** A statement as the bank has formatted it. There may be nothing to state. */
export const fetchDematStatement: Service<AboutDemat, Written<string>> = {
  name: 'Demat',
  says: ({ OMBRINERESP: answer }) => ({ verdict: given(answer, 'success') }),
};

/** What the depository charges for a while. */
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

/** How an account with a broker begins: on his page, or with an account and a depository id of the customer's. */
export interface BrokerOpening {
  URL?: string;
  /** "2": he has to prove who he is before he goes there. */
  geogit?: string;
  religare?: string;
  CASAAccList?: AccountRecord[];
  /** "2": the same, before he sees the accounts. */
  statusCode?: string;
}

export const openBroker: Service<
  { Type: string; OnlineTradingAccntReq: object },
  Answer & { response?: BrokerOpening }
> = { name: 'OnlineTradingAccountInitValidator', callId: '', says: answers };

/** Proves to a broker who comes. Each screen has names of its own for it. */
export const proveToBroker = (
  screen: string,
): OrderService<{ Request: object }, { applnResponse: Reason & { status: string } }> => ({
  name: 'OnlineTradingAccountThreeFactor',
  changes: [],
  alias: 'TRADINGACCNT_OPENING',
  names: [`${screen}.launchAuthDiv`, `${screen}.validateOTA3FactorCB`],
  says: ({ applnResponse: answer }) => ({ verdict: meant(answer.status, statuses), ...reasonOf(answer) }),
});

/** The broker's page for a depository id. */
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
 * What the bank says of a partner's page. Where it has no word for the customer's own case the message is "PLQ-ERROR-001",
 * after which he goes home.
 */
function startOf(
  answer = {} as Start<object>,
  refusal: 'PLQ-ERROR-001' | 'PLQ-ERROR' = 'PLQ-ERROR-001',
): Said {
  const { status, statusCode, response } = answer;
  const { reason, errorCode } = reasonOf(answer);
  if (statusCode === '1') return { verdict: 'failure', reason, errorCode };
  if (status === 'failure' && reason) return { verdict: 'failure', notice: [refusal, reason] };
  if (verdictOf(answer) !== 'success') return { verdict: 'failure', notice: ['PLQ-ERROR-001'] };
  return response ? { verdict: 'success' } : { verdict: 'failure', reason: 'Invalid Response Received' };
}

export interface LoanPage {
  finalurl: string;
  referenceNum: string;
}

export const openLoans: Service<{ cust_id: string }, { PreApproveLoansRes: Start<LoanPage> }> = {
  name: 'preApprovedLoaninitcall',
  callId: '',
  says: ({ PreApproveLoansRes: answer }) => startOf(answer, 'PLQ-ERROR'),
};

export interface FundsPage {
  posturl: string;
  /** Tells the partner who comes. Only ever in memory. */
  enckey: string;
  /** For a customer whom the partner has to get to know first. */
  webBrowserUrl: string;
  transactionNo: string;
}

export const openFundsPartner: Service<
  { mutualFundInitReq: object },
  Start<FundsPage> & {
    /** "true" for a customer whom the partner knows. */
    dionPanStatus?: string;
    /** "Y": he has to prove who he is. */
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

/** Proves to the partner for funds or bonds who comes. */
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

/** What becomes of a partner's page after something that it has reported. */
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

/** The bank writes both names so. */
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

/** Lets the app ask the partner that runs the rewards. */
export const fetchRewardsToken: Service<
  { LoyltyRequest: { InterfaceId: 'LoyltyRewardz_RequestToken' } },
  Rewards<{ access_token?: string }>
> = rewards;

/** That partner's page for the customer. */
export const fetchRewardsPage: Service<
  {
    LoyltyRequest: {
      InterfaceId: 'LoyltyRewardz_ValidateCustomer';
      EMAIL_ID: string;
      MOB_NO: string;
      USER_ID: string;
      ACCESS_TOKEN: string;
    };
  },
  Rewards<{ sso_token?: string; sso_url?: string }>
> = rewards;
