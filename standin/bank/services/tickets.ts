import { writeDate } from '../../../src/runtime/formats/dates';
import type { Ticket } from '../../../src/shell/documents/serviceRequests';
import { checkPin } from '../checkPin';
import { perPhone } from '../phone';
import type { Services } from '../service';

type Noted = Ticket & { list: '1' | '2' | '3'; NomineeId?: string; Rejected_remarks?: string };

function note(daysAgo: number, ticket: Omit<Noted, 'Time'>): Noted {
  const date = new Date();
  date.setDate(date.getDate() - daysAgo);
  return { ...ticket, Time: writeDate(date, 'yyyy-MM-dd HH:mm:ss') };
}

const tickets = perPhone(() => [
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
]);

const names: Record<string, string> = { Physical_Statement: 'Physical Statement' };

/** What customers order with their MPIN, and how it stands. */
export const services: Services = {
  ServiceReqTwofactorAuth: ({ twoFactorAuthReq: { PinNo, Request } }, phone) => {
    const loginResponse = checkPin(phone.mpin, PinNo);
    if (loginResponse.status !== 'true') {
      return { twoFactorAuthRes: { status: 'failure', error: 'pin failed', loginResponse } };
    }
    const TicketNumber = `SR${104510 + tickets(phone).length}`;
    const RequestType = names[Request.ServiceName];
    if (RequestType) {
      tickets(phone).push(note(0, { list: '1', RequestType, TicketNumber, Status: 'Open' }));
    }
    return { twoFactorAuthRes: { status: 'success', statusCode: '0', response: { TicketNumber } } };
  },
  CustViewTicketAPI: ({ appReq: { option } }, phone) => {
    const Tickets = tickets(phone).filter(({ list }) => list === option);
    return { appRes: Tickets.length > 0 ? { Status: '0', Response: { Tickets } } : { Status: '1' } };
  },
  SR_GetTicketDetailsAPI: ({ appReq: { Req_Ref_No } }, phone) => {
    const ticket = tickets(phone).find(({ TicketNumber }) => TicketNumber === Req_Ref_No);
    const Parameters = { NomineeId: ticket?.NomineeId };
    return { appRes: { Status: '0', Response: { TicketDetails: ticket, Parameters } } };
  },
};
