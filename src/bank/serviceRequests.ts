import {
  type Answer,
  allOf,
  codes,
  found,
  given,
  meant,
  type Reason,
  reasonOf,
  remarkOf,
  statuses,
  technical,
} from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { OrderService, Said, Service } from './service.ts';

/** A step of the bank's workflow for its customers. `step` is its name there, and is sent unchanged. */
export interface WorkflowStep<Request extends object, Reply> extends Service<Request, Reply> {
  step: string;
}

const workflow = { name: 'PostLoginWorkflowWrapper' };

export interface WorkflowAnswer extends Reason {
  Status: string;
}

interface OtpRequest {
  Request: {
    OTP_Service: string;
    ServiceName?: string;
    /** Where it goes. */
    mobileNo?: string;
    emailId?: string;
    /** What the customer has typed. */
    GenerateOTP?: string;
  };
  newapp: 'Y';
  /** The bank's name for what it confirms. */
  TXN_Module_Alias?: string;
  AadharDisplay?: 'Y';
  /** Ties an OTP to the request that has sent it. */
  UniqueTXNID?: string;
}

export interface WorkflowOtpVerdict extends WorkflowAnswer {
  Response?: { desc?: string; Message?: string };
  errormessage?: string;
}

export interface OtpSteps {
  send: WorkflowStep<
    OtpRequest,
    WorkflowAnswer & { Response?: object; UniqueTXNID?: string; DispMessage?: string; errormessage?: string }
  >;
  /** A wrong OTP is an answer too: `judgeOtp` tells what it means. */
  check: WorkflowStep<OtpRequest, WorkflowOtpVerdict>;
}

export const otpSteps = (send: string, check: string): OtpSteps => ({
  send: {
    ...workflow,
    step: send,
    says: ({ Status, Response, errormessage, ...answer }) => ({
      verdict: given(Response, meant(Status, codes, 'failure')),
      notice: ['PLQ-ERROR', errormessage || reasonOf(answer).reason || 'OTP failed.'],
    }),
  },
  check: { ...workflow, step: check },
});

export function judgeWorkflowOtp({ Status, Response, errormessage, ...answer }: WorkflowOtpVerdict): Said {
  const isRight = Status === '0' && [Response?.desc, Response?.Message].includes('ACCESS_OK');
  return {
    verdict: isRight ? 'success' : 'failure',
    reason: reasonOf(answer).reason || errormessage,
  };
}

/** For a request to the bank. */
export const requestOtp = otpSteps('SXE_RXT_OXP_GXN', 'SXE_RXT_OXP_VXN');
/** For showing one of the customer's numbers in full. */
export const numberOtp = otpSteps('CXN_OXP_GXN', 'CXN_OXP_VXN');

/** Whether the bank accepts a kind of request now. A no is an answer too: it may lead to an earlier request. */
export const checkRequest: WorkflowStep<{ appReq: { ServiceName: string } }, { appRes: WorkflowAnswer }> = {
  ...workflow,
  step: 'SXE_RXT_AXN_SXS',
  says: ({ appRes }) => ({ verdict: appRes.Status ? 'success' : undefined }),
};

export interface DocumentType {
  DOCTYPE: string;
}

/** The documents that prove a change. */
export const fetchDocumentTypes: WorkflowStep<
  { fetchType: 'DOCTYPE'; serviceType: string },
  { status: string; docType: DocumentType[] }
> = {
  ...workflow,
  step: 'SXE_RXT_DXC_TXE',
  says: ({ status, docType }) => ({ verdict: docType?.length > 0 ? meant(status, statuses) : undefined }),
};

/** The documents that go with a request, as the bank knows them. */
export interface Documents {
  File_Gen_ID: string;
  File_Gen_Date: string;
  File_Gen_Name: string;
  File_Gen_ID2?: string;
  File_Gen_Name2?: string;
}

/** An address as the bank's clerks get it. */
export interface PostalAddress {
  Address1: string;
  Address2: string;
  Address3: string;
  /** The bank's codes, or the names of places abroad. */
  City: string;
  State: string;
  Country: string;
  CityName: string;
  StateName: string;
  CountryName: string;
  ZipCode: string;
}

/** What a request changes, and to what. */
export type NewValues =
  | PostalAddress
  | { FirstName: string; MiddleName: string; LastName: string }
  | { DOB: string }
  | { PAN: string }
  | { Aadhaar: string }
  | { AccNo: string; NewBranchCode: string; BranchName: string };

/** A request to the bank's clerks, confirmed with the MPIN. */
type ClerkRequest<Request> = OrderService<
  { ServiceName: string; srxfnxds: string } & Request,
  {
    twoFactorAuthRes: {
      status: string;
      statusCode?: string;
      error?: string;
      errorMsg?: string;
      errormessage?: string;
      /** The request's number. Each service has its own name for it. */
      response?: { TicketNumber?: string; Req_Ref_No?: string; ExternalReferenceNo?: string };
    };
  }
>;

const noted = {
  name: 'ServiceReqTwofactorAuth',
  changes: ['customer'],
  proof: 'mpin',
  says({ twoFactorAuthRes: { status, statusCode, response, errorMsg, error, errormessage } }) {
    const { TicketNumber, Req_Ref_No, ExternalReferenceNo } = response ?? {};
    return {
      verdict: allOf(meant(status, statuses, 'failure'), meant(statusCode, codes, 'failure')),
      reference: TicketNumber || Req_Ref_No || ExternalReferenceNo,
      reason: error || errorMsg || errormessage,
    };
  },
} satisfies ClerkRequest<unknown>;

export const requestChange: ClerkRequest<{
  BranchCode: string;
  Parameters: NewValues | (NewValues & Documents);
  CustomerID?: CustomerId;
}> = noted;
export const requestEmail: ClerkRequest<{ TransactionBranch: string; EmailId: string }> = noted;
export const requestMobile: ClerkRequest<{ BranchCode: string; CustMobile: string; CountryCode: string }> = {
  ...noted,
  callId: '',
};
/** A statement, by post or by mail. */
export const orderStatement: ClerkRequest<{ BranchCode: string }> = { ...noted, changes: [] };

const tells = (answer: Answer): Said => ({ verdict: meant(answer.statusCode, codes), ...remarkOf(answer) });

/** What a grievance can be about. */
export interface Tier {
  TIER1_CODE: string;
  TIER1_DESC: string;
}

export interface Grievance {
  GrievanceTicketId: string;
  TicketCreatedTime?: string;
  GrievanceTicketRefNum?: string;
  GrievanceTitle?: string;
}

/** What a grievance can be about ("INIT"), or those that the customer has raised ("FETCH"). */
export const fetchGrievances: Service<
  { RaiseGrievanceInitReq: { type: 'INIT' | 'FETCH' } },
  { RaiseGrievanceInitRes: Answer & { response?: { data?: Tier[]; GrievanceData?: Grievance[] } } }
> = {
  name: 'RaiseGrievanceInitValidator',
  says: ({ RaiseGrievanceInitRes }) => tells(RaiseGrievanceInitRes),
  failure: { otherStatus: technical },
};

type RaisedReply = Answer & { status?: string; response?: { TicketNumber?: string } };

export const raiseGrievance: OrderService<
  { NewGrievanceRaisedReq: { tier: string; tierDesc: string; remarks: string } },
  RaisedReply | { NewGrievanceRaisedRes: RaisedReply }
> = {
  name: 'RaiseNewGrievanceTicket',
  callId: '',
  changes: [],
  proof: 'none',
  says(reply) {
    const { status, response, ...answer } =
      'NewGrievanceRaisedRes' in reply ? reply.NewGrievanceRaisedRes : reply;
    return {
      verdict: allOf(
        status ? meant(status, statuses) : 'success',
        meant(answer.statusCode, codes, 'failure'),
      ),
      reference: response?.TicketNumber,
      ...remarkOf(answer),
    };
  },
};

interface GrievanceStatus {
  TICKETNO?: string;
  STATUS?: string;
  BANK_RESPONSE?: string;
  CREATION_DATETIME?: string;
  ISSUE_DESCRIPTION?: string;
}

export const fetchGrievance: Service<
  { GrievanceStatusReq: { ticketId: string; refNum: string } },
  { GrievanceStatusRes: Answer & { response: { data: GrievanceStatus[] } } }
> = {
  name: 'RaisedGrievanceStatus',
  callId: '',
  says({ GrievanceStatusRes: answer }) {
    const said = tells(answer);
    return said.verdict === 'success' && !answer.response?.data?.[0] ? {} : said;
  },
  failure: { otherStatus: technical },
};

/** A question or an answer about a grievance. */
export interface Query {
  TICKET_NO: string;
  RAISED_QUERY: string;
  ACTION_BY: string;
  RAISED_DATE_TIME: string;
}

export const listQueries: Service<
  { GrievanceStatusReq: { TicketNo: string } },
  { GrievanceStatusRes: Answer & { response?: { GetHistoryData?: Query[] } } }
> = {
  name: 'RaiseGrievanceGetQueryHistory',
  callId: '',
  says: ({ GrievanceStatusRes }) => tells(GrievanceStatusRes),
  failure: { otherStatus: technical },
};

export const sendQuery: OrderService<
  { GrievanceStatusReq: { TicketNo: string; RaisedQuery: string } },
  { GrievanceStatusRes: Answer & { status: string; ExternalMsg?: string } }
> = {
  name: 'RaiseGrievanceSendQuery',
  changes: [],
  proof: 'none',
  callId: '',
  says: ({ GrievanceStatusRes: { status, ...answer } }) => ({
    verdict: allOf(meant(status, statuses, 'failure'), meant(answer.statusCode, codes, 'failure')),
    ...remarkOf(answer),
  }),
};

/** Opens the bank's portal for payments that went wrong. */
export const openPortal: Service<
  { DigitalChannelReq: { custId: CustomerId } },
  Reason & { Status: string; url?: string; referenceNum?: string }
> = {
  name: 'DigitalChannelRequestInit',
  callId: '',
  says: ({ Status, ...answer }) => ({ verdict: meant(Status, statuses), ...reasonOf(answer) }),
};

export const reportFromPortal: Service<
  { DigitalChannelWebviewReq: { response: string; referenceNum: string } },
  { DigitalChannelWebViewRes: { Status: string; action: string } }
> = { name: 'DigitalChannelRequestWebviewCB' };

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
const accepted: ClerkService['says'] = ({ OMBRINMOBRES: answer }) => ({ verdict: given(answer, 'success') });

export const applyForProduct: ClerkService = {
  name: 'LockerRequestApplyOnline_Req',
  callId: 'LockerRequestApplyOnline',
  says: accepted,
};

export const claimMoney: ClerkService = { name: 'ClaimRequest_Req', callId: 'ClaimRequest', says: accepted };
