import { codes, found, meant, reasonOf } from './answers.ts';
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
  says({ appRes }) {
    const verdict = meant(appRes.Status, codes);
    if (verdict === 'success') return { verdict: appRes.Response?.Tickets?.length ? verdict : 'empty' };
    return verdict ? found(appRes, ({ Response }) => Response?.Tickets) : reasonOf(appRes);
  },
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
