/*
 * Keeps a list of service requests for each phone and answers the calls that extend it, list it
 * and show one entry of it. The list starts with sample entries dated back from today. A confirmed
 * request is appended through noteRequest, which is exported so that other services can add
 * theirs. Listing and details read the same array, so a request shows up in both as soon as it is
 * noted.
 */
import { requestChange } from '../../../src/bank/serviceRequests.ts';
import { fetchTicketDetails, listTickets, type RequestTicket } from '../../../src/bank/tickets.ts';
import { agree } from '../agree.ts';
import { confirmed } from '../authorised.ts';
import { inDays } from '../days.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';
import { demographicsOf } from './kyc.ts';

/**
 * The listing picks entries by `list`, which must equal the option that the client asks for.
 * Entries are sent whole, so the extra fields reach the client too.
 */
type Noted = RequestTicket & { list: '1' | '2' | '3'; NomineeId?: string; Rejected_remarks?: string };

/**
 * Counts back from now: 4 stamps the ticket four days ago, and 0 stamps it as made today.
 */
function note(daysAgo: number, ticket: Omit<Noted, 'Time'>): Noted {
  return { ...ticket, Time: inDays(-daysAgo, 'yyyy-MM-dd HH:mm:ss') };
}

const tickets = perPhone(() => [
  note(4, {
    list: '1',
    RequestType: 'Interest Certificate',
    TicketNumber: 'SR104476',
    Status: 'In progress',
  }),
  note(40, {
    list: '2',
    RequestType: 'Nominee Updation',
    TicketNumber: 'SR104388',
    Status: 'Closed',
    NomineeId: 'N1',
  }),
  note(75, {
    list: '2',
    RequestType: 'Name Update',
    TicketNumber: 'SR104201',
    Status: 'Rejected',
    Rejected_remarks: 'The document could not be read',
  }),
  note(520, { list: '3', RequestType: 'Email Update', TicketNumber: 'SR101877', Status: 'Closed' }),
]);

/** Adds a request to the customer's list. Returns its number. */
export function noteRequest(phone: Phone, RequestType: string, more: Partial<Noted> = {}): string {
  // The number follows from the length of the list, so it must be worked out before the push. With
  // the four sample entries the first new request gets SR104512 and the next SR104513. Removing
  // entries would make numbers repeat.
  const TicketNumber = `SR${104508 + tickets(phone).length}`;
  // The extra fields are spread last, so a caller can override the list or the status.
  tickets(phone).push(note(0, { list: '1', RequestType, TicketNumber, Status: 'Open', ...more }));
  return TicketNumber;
}

/** The names of the services on that list. */
const names: Record<string, string> = {
  Physical_Statement: 'Physical Statement',
  Physical_Statement_Email: 'Email Statement',
  BRANCH_PORTING: 'Account Porting',
  NAME_UPDATE: 'Name Update',
  DOB_UPDATE: 'DOB Update',
  COMM_ADDR_UPDATE: 'Communication Address Update',
  PERM_ADDR_UPDATE: 'Permanent Address Update',
  PAN_UPDATE: 'PAN Update',
  AADHAAR_UPDATE: 'Aadhaar Update',
  EMAILID_UPDATE: 'Email Update',
  MOBILENO_UPDATE: 'Mobile Number Update',
};

export const searchable: Searchable[] = [
  { name: 'Your requests', action: 'ViewTickets', words: 'request status, ticket, how far is my request' },
];

/** Requests that customers confirm with their MPIN, and their status. */
export const services: Services = {
  ServiceReqTwofactorAuth: confirmed(requestChange, ({ ServiceName, Parameters = {} }, phone) => {
    // A document also renews the KYC, once a clerk has seen it.
    if ('File_Gen_ID' in Parameters && phone.customer.owesKyc) phone.customer.owesKyc = 'DUE';
    // A service that has no entry in `names` is listed under its own key.
    const TicketNumber = noteRequest(phone, names[ServiceName] ?? ServiceName);
    // Each service has a name of its own for it.
    const response = { TicketNumber, Req_Ref_No: TicketNumber, ExternalReferenceNo: TicketNumber };
    return { status: 'success', statusCode: '0', response };
  }),
  CustViewTicketAPI: answers(listTickets, ({ appReq: { option } }, phone) => {
    const Tickets = tickets(phone).filter(({ list }) => list === option);
    // An empty result is answered with status 1 and no response at all, not with an empty list.
    return { appRes: Tickets.length > 0 ? { Status: '0', Response: { Tickets } } : { Status: '1' } };
  }),
  SR_GetTicketDetailsAPI: answers(fetchTicketDetails, ({ appReq }, phone) => {
    const ticket = tickets(phone).find(({ TicketNumber }) => TicketNumber === appReq.Req_Ref_No);
    if (ticket?.RequestType === names.Physical_Statement) refuse('VYL-SR-001', 'No details found.');
    // The branch code is the last four characters of the IFSC code, and stays undefined if the
    // customer has none.
    const BranchCode = demographicsOf(phone.customer).IFSC_CODE?.slice(-4);
    // An unknown number skips the comparison and is answered with undefined details.
    if (ticket) agree(appReq, { ServiceName: ticket.RequestType, BranchCode });
    return { TicketDetails: ticket, Parameters: { NomineeId: ticket?.NomineeId } };
  }),
};
