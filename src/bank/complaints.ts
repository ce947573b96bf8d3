import { type Answer, codes, given, meant, type Reason, remarkOf, statuses, technical } from './answers.ts';
import type { BillDeskHeader } from './billDesk.ts';
import type { OrderService, Service } from './service.ts';

/** A complaint about a payment through the national network. */
export interface Complaint {
  complaintid: string;
  /** With the time. */
  complaint_date?: string;
  complaint_type: string;
  complaint_status: string;
  /** The payment's reference in the network. */
  bbps_ref_no: string;
  /** Who handles it. */
  assigned: string;
  disposition: string;
  complaint_desc: string;
  /** "Y": the customer may say that it isn't settled. */
  isReopen: string;
  paymentid: string;
  source_ref_no?: string;
}

/** What the bank says before a complaint is raised, or the earlier ones are listed. */
export interface ComplaintSetUp {
  DispositionComplaints?: { type: string }[];
  /** Months for which complaints are kept. */
  MaxRetrievePeriod?: string;
}

export const fetchComplaintSetUp: Service<
  { BillDeskComplaintsInitReq: { type: 'NEW' | 'VIEW' } },
  { BillDeskComplaintsInitRes: Answer & { response?: ComplaintSetUp } }
> = {
  name: 'BillDeskComplaintsInit',
  says: ({ BillDeskComplaintsInitRes: answer }) => ({
    verdict: meant(answer.statusCode, codes),
    ...remarkOf(answer),
  }),
};

interface NetworkAnswer<Response> {
  Status?: string;
  StatusCode?: string;
  Response?: Response;
  ErrorResponse?: { message?: string };
}

/** What the network answers, wrapped by the bank. */
interface Wrapped<Response> extends Reason {
  statusCode?: string;
  response?: NetworkAnswer<Response>;
}

const isDone = ({ Status, StatusCode }: NetworkAnswer<unknown> = {}): boolean =>
  meant(Status, statuses) === 'success' && StatusCode === '200';

interface ListReply {
  BillDeskRaiseComplaintsRes?: Wrapped<Complaint[]>;
  errorMessage?: string;
}

const listing = <Body>(
  name: string,
  /** What it means that a good answer has no list. */
  withoutList: 'success' | 'empty',
): Service<{ BillDeskReqHeader: BillDeskHeader; BillDeskReqBody: Body }, ListReply> => ({
  name,
  says({ errorMessage: before, BillDeskRaiseComplaintsRes: answer }) {
    const { statusCode, response, errorMessage = before } = answer ?? {};
    const isAccepted = statusCode === '0';
    if (isAccepted && isDone(response)) {
      return { verdict: response?.Response?.[0] ? 'success' : withoutList };
    }
    // A text beside a good code, such as "Success", is no reason.
    const text = response?.ErrorResponse?.message || (!isAccepted && errorMessage);
    if (text) return { verdict: 'failure', notice: ['PLQ-ERROR-001', text] };
    // A refusal without a reason means that there are no complaints.
    return { verdict: given(isAccepted ? response : answer, 'empty') };
  },
  failure: {
    reason: ({ errorMessage }: ListReply) => (errorMessage ? ['PLQ-ERROR-001', errorMessage] : undefined),
    any: technical,
    network: ['PLQ-ERROR-001', 'Service unavailable.'],
  },
});
export const listComplaints = listing<{ from_date: string; to_date: string }>(
  'DIZRetrieveComplaints',
  'success',
);
/** One complaint, with all its details. It comes as a list. */
export const fetchComplaint = listing<{ ComplaintId: string }>('DIZRetrieveComplaintsByComplaintID', 'empty');

/** The network's answer to a new complaint. */
export interface Raised {
  disposition?: string;
  bbps_ref_no?: string;
  /** The complaint's ID. */
  objectid?: string;
  complaint_desc?: string;
  paymentid?: string;
  /** The source's reference, whatever its name says. */
  complaintid?: string;
  assigned?: string;
}

export const raiseComplaint: OrderService<
  {
    BillDeskReqHeader: BillDeskHeader;
    BillDeskReqBody: { bbps_ref: string; disposition: string; compDesc: string };
  },
  { BillDeskRaiseComplaintsRes?: Wrapped<Raised>; errormessage?: string }
> = {
  name: 'DIZRaiseCompliants',
  changes: [],
  proof: 'none',
  callId: '',
  says({ BillDeskRaiseComplaintsRes: answer, errormessage }) {
    const { response, errorCode, errorMessage } = answer ?? {};
    if (!response) return { verdict: 'failure', reason: errorMessage || errormessage };
    if (response.StatusCode === '200' && meant(response.Status, statuses) !== 'failure') {
      return { verdict: 'success' };
    }
    const ownReason = errorCode === 'VYL-ACTIONS-ERR' && response.ErrorResponse?.message;
    return { verdict: 'failure', reason: ownReason || errorMessage || '-' };
  },
};

export const reopenComplaint: OrderService<
  { BillDeskReqHeader: BillDeskHeader; BillDeskReqBody: { ComplainDesc: string; ComplaintID: string } },
  {
    BillDeskReOpenComplaintsRes?: Wrapped<Partial<Complaint> & { objectid?: string }>;
    errormessage?: string;
  }
> = {
  name: 'DIZReopenComplaints',
  changes: [],
  proof: 'none',
  callId: '',
  says({ BillDeskReOpenComplaintsRes: answer, errormessage }) {
    const { response, errorMessage } = answer ?? {};
    if (!response) return { verdict: 'failure', reason: errorMessage || errormessage };
    return isDone(response)
      ? { verdict: 'success' }
      : { verdict: 'failure', reason: response.ErrorResponse?.message || errorMessage || '-' };
  },
};
