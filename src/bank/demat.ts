import type { AccountRecord } from './accounts.ts';
import {
  type Answer,
  codes,
  found,
  given,
  meant,
  type Reason,
  reasonOf,
  statuses,
  technical,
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
