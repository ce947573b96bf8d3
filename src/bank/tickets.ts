import { codes, found, meant, reasonOf } from './answers.ts';
import type { Service } from './service.ts';
import type { Answer } from './serviceRequests.ts';

/** A request that the bank has noted. */
export interface Ticket {
  RequestType: string;
  TicketNumber: string;
  Time: string;
  Status: string;
}

/** The customer's requests: "1" open in the last year, "2" closed in it, "3" older. */
export const listTickets: Service<
  { appReq: { option: string } },
  { appRes: Answer & { Response?: { Tickets?: Ticket[] } } }
> = {
  name: 'CustViewTicketAPI',
  reply: 'SR_ListTicketsAPI',
  says({ appRes }) {
    const look = meant(appRes.Status, codes);
    if (look === 'success') return { look: appRes.Response?.Tickets?.length ? look : 'empty' };
    return look ? found(appRes, ({ Response }) => Response?.Tickets) : reasonOf(appRes);
  },
  failure: { any: ['PLQ-NETWORKERROR'] },
};

export interface TicketDetails {
  TicketDetails?: Partial<Ticket> & { Rejected_remarks?: string };
  Parameters?: { NomineeId?: string };
}

type DetailsReply = TicketDetails & { appRes?: Answer & { Response?: TicketDetails } };

/** They may also come in the envelope that the list has. */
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
    look: detailsIn(reply).TicketDetails && 'success',
    ...reasonOf(reply.appRes),
  }),
};
