import type { AccountRecord } from './accounts.ts';
import {
  type Answer,
  carriedOut,
  codes,
  found,
  given,
  lookedUp,
  meant,
  reasonOf,
  type ServiceResult,
  technical,
  verdictOf,
} from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { ChangeService, OrderService, Said, Service } from './service.ts';

export type StatementChannel = 'BOTH' | 'SMS' | 'EMAIL' | 'None';

/** The alerts for one account, as requests and replies write them. */
export interface AlertSettings {
  /** How alerts about debits are sent. */
  Debit: StatementChannel;
  Credit: StatementChannel;
  /** How the balance is sent. */
  bal: StatementChannel;
  frq: string;
  /** The smallest amounts that cause an alert. */
  CRED: string;
  DEB: string;
}

export const fetchAlerts: Service<
  Envelope<{ Option: 'alertregenq'; selAcct: string; Custid: CustomerId }>,
  Enveloped<AlertSettings>
> = { name: 'AlertRegistrationEnquiry', says: (reply) => lookedUp(reply) };

export const saveAlerts: ChangeService<
  Envelope<{ Option: 'alertreq'; selAcct: string; Custid: CustomerId } & AlertSettings>,
  Enveloped<string>
> = { name: 'AlertRegistrationEnquiry', changes: [], says: carriedOut };

/** A customer's points in the rewards programme. */
export interface PointsSummary {
  Earned: string;
  Redeemed: string;
  Balance: string;
}

export interface PointsEntry {
  TransDate: string;
  TransDesc: string;
  /** Negative if points were redeemed. */
  Points: string;
}

export type PointsService<Entry> = Service<
  Envelope<{ CustID: CustomerId; Option: number; FromDate?: string; ToDate?: string }>,
  Enveloped<Entry[]>
>;

/** The summary is a list of one. */
export const fetchPoints: PointsService<PointsSummary> = {
  name: 'ZerinRewards',
  says: (reply) => lookedUp(reply),
};
/** The latest ones, or those of a period. */
export const fetchPointsEntries: PointsService<PointsEntry> = {
  name: 'ZerinRewards',
  says: (reply) => lookedUp(reply),
};

export interface LockerBranch {
  BRANCH_CODE: string;
  BRANCH_NAME: string;
}

export const fetchLockerBranches: Service<
  Envelope<object>,
  { OMBRINERESP: { RESPONSEFROMESB: { BRANCH_INFO?: { BRANCH?: LockerBranch[] } } } }
> = {
  name: 'LockerRequestGetBranch_Req',
  callId: 'LockerRequestGetBranch',
  says: ({ OMBRINERESP: { RESPONSEFROMESB } }) =>
    found(RESPONSEFROMESB, ({ BRANCH_INFO }) => BRANCH_INFO?.BRANCH),
};

/** A request that a clerk handles. The bank answers with a text. */
export type ClerkService = Service<Envelope<{ Option: string }>, Enveloped<string>>;

/** Without an envelope, the bank hasn't accepted the request. */
const says: ClerkService['says'] = ({ OMBRINMOBRES: answer }) => ({ verdict: given(answer, 'success') });

export const applyForProduct: ClerkService = {
  name: 'LockerRequestApplyOnline_Req',
  callId: 'LockerRequestApplyOnline',
  says,
};
export const claimMoney: ClerkService = { name: 'ClaimRequest_Req', callId: 'ClaimRequest', says };

/** Orders the regular statements of an account by mail. */
export const registerForMail: ChangeService<Envelope<{ selAcct: string; frq: string }>, Enveloped<string>> = {
  name: 'EmailRegistration',
  changes: [],
  says: carriedOut,
};

export interface ManualRecord {
  MAIN_MENU_HEADING: string;
  /** Empty if the main heading is itself a document. */
  SUB_MENU_HEADING: string;
  LOCATION: string;
  PDF_NAME: string;
  MAIN_MENU_NUMBER: string;
  SUB_MENU_NUMBER: string;
}

interface ManualAnswer extends Answer {
  error?: string;
}

const manual = {
  name: 'userManualpdfDownload',
  says: ({ statusCode, error, ...answer }: ManualAnswer): Said => ({
    verdict: meant(statusCode, codes),
    ...reasonOf(answer),
    notice: error ? ['PLQ-INFO-001', error] : undefined,
  }),
  failure: { otherStatus: technical },
} satisfies Service<object, ManualAnswer>;

export const fetchManual: Service<{ type: 'init' }, ManualAnswer & { UserManualDetails?: ManualRecord[] }> =
  manual;
export const fetchManualPage: Service<
  { LOCATION: string; PDF_NAME: string },
  ManualAnswer & { PDFBase64?: string }
> = manual;

const told = (answer: ServiceResult): Said => ({ verdict: verdictOf(answer), ...reasonOf(answer) });

/** The bank's answer to a customer who wants no more statements by post. */
export interface PaperStatements {
  CASAAccList?: AccountRecord[];
  physicalDergisterFrequency?: { value: string; type: string }[];
  ZERINDATA?: { isZerinDataAvail: string; ZerinData?: string };
  EMAILDATA?: {
    isEMAILAvail: string;
    EMAILID?: string;
    /** Why the address can't be used. */
    isEmailValid?: string;
  };
  /** Offers statements by e-mail instead of paper. */
  EstatementMsg?: string;
  /** What to do without an e-mail address. */
  EmailUpdate?: string;
}

export const fetchPaperStatements: Service<
  { DeRegistertionInitReq: object; srxfnxds: 'PXL_SXT_DXE_RXN'; appVersion: string },
  ServiceResult & { response: PaperStatements }
> = {
  name: 'PostLoginWorkflowWrapper',
  callId: '',
  says: ({ statusCode, ...answer }) => ({ verdict: meant(statusCode, codes), ...reasonOf(answer) }),
};

export const endPaperStatements: OrderService<
  { Request: { AccntNum: string }; srxopxgnx?: string; srxnhxmd?: string },
  ServiceResult & { response?: { statusMessage?: string } }
> = {
  name: 'PSDeregistrationThreefactorAuth',
  changes: [],
  alias: 'SERVICE_REQUEST_PHYSICAL_STMT_DEREGISTER',
  names: ['PhysicalStatmentDeregister.callOpenauth', 'PhysicalStatmentDeregister.validateDeregAuthCB'],
  says({ response, ...answer }) {
    const said = told(answer);
    return { ...said, reason: response?.statusMessage || said.reason };
  },
};

/** Instead of paper statements. This service names its text differently. */
export const registerInstead: OrderService<
  {
    pxdxexrxg: 'PXD_DXG_EXL_RXG';
    emailRegister: { AccntNum: string; Custid: CustomerId; frequency: string; regdate: string };
  },
  ServiceResult & { response?: { StatusMessage?: string } }
> = {
  name: 'EstatementRegistration',
  changes: [],
  proof: 'none',
  says({ response, ...answer }) {
    const said = told(answer);
    const isTold = answer.statusCode === '1' || said.reason;
    return { ...said, reason: isTold ? response?.StatusMessage || said.reason : undefined };
  },
};

/** A file as the bank sends it: its name without extension, its content as Base64 text. */
export interface BankFile {
  filename?: string;
  base64FileStr?: string;
}
