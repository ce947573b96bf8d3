import { codes, meant, reasonOf } from './answers.ts';
import type { Service } from './service.ts';
import type { WorkflowAnswer } from './serviceRequests.ts';

export interface RequestTicket {
  RequestType: string;
  TicketNumber: string;
  Time: string;
  Status: string;
}

/** The customer's requests: "1" open in the last year, "2" closed in it, "3" older. */
export const listTickets: Service<
  { appReq: { option: string } },
  { appRes: WorkflowAnswer & { Response?: { Tickets?: RequestTicket[] } } }
> = {
  name: 'CustViewTicketAPI',
  reply: 'SR_ListTicketsAPI',
  // With "1", the bank has none, or says why it shows none. The page shows that instead of the list.
  says: ({ appRes }) => ({ verdict: meant(appRes.Status, codes) && 'success', ...reasonOf(appRes) }),
};

export interface TicketDetails {
  TicketDetails?: Partial<RequestTicket> & { Rejected_remarks?: string };
  Parameters?: { NomineeId?: string };
}

type DetailsReply = TicketDetails & { appRes?: WorkflowAnswer & { Response?: TicketDetails } };

/** They may also come in the same envelope as the list. */
export const detailsIn = ({ appRes, ...details }: DetailsReply): TicketDetails => ({
  ...appRes?.Response,
  ...details,
});

export const fetchTicketDetails: Service<
  { appReq: { ServiceName: string; BranchCode: string; Req_Ref_No: string } },
  DetailsReply
> = {
  name: 'SR_GetTicketDetailsAPI',
  says: (reply) => ({
    verdict: detailsIn(reply).TicketDetails && 'success',
    ...reasonOf(reply.appRes),
  }),
};
