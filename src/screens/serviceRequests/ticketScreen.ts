/*
 * Lists the customer's requests of one kind, opens a tapped one in full, and from there shows its
 * nominee. `ticketScreen` takes the option and title and returns the operations that a page calls.
 * Rows are filled from `ShownTicket` records, and a tap reads the same record back from its row,
 * so the list fields needn't be fetched again. Each call of `ticketScreen` has its own views and
 * its own `nomineeId`, which `showTicket` sets before the nominee can be opened.
 */
import {
  detailsIn,
  fetchTicketDetails,
  listTickets,
  type RequestTicket,
  type TicketDetails,
} from '../../bank/tickets.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { showNominee } from '../../kit/nominee/details.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { dayText, momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { timesorting } from '../../shell/documents/serviceRequests.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { fetchRecords } from '../../shell/requests/fetchRecords.ts';
import { customer, homeBranchCode } from '../../shell/users/demographics.ts';
import type { TicketList } from './shared/screens.ts';

export type ShownTicket = ReturnType<typeof shownTicket>;

/**
 * Adds `day` beside the bank's own fields, so the raw `Time` is still there for `momentText` when
 * the row is opened.
 */
const shownTicket = (ticket: RequestTicket) => ({ ...ticket, day: dayText(ticket.Time ?? '') });

/** The operations of a screen whose page is a `TicketPage`. */
export function ticketScreen({ option, title }: TicketList) {
  const views = defineViews({
    tickets: { title },
    ticket: { title: 'Request' },
    nominee: { title: 'View Nominee Details' },
  });
  // Belongs to the ticket last shown; '' means that it names no nominee. It is set anew for each
  // ticket, so that one ticket's nominee can't appear under the next.
  let nomineeId = '';

  async function showTicket(row: RequestTicket): Promise<void> {
    const details = await detailsOf(row);
    if (!details) return;
    // Both parts may be missing, as in the {} for a paper statement. The status then comes from
    // the list's row, and the nominee stays hidden.
    const { TicketDetails: ticket = {}, Parameters: parameters } = details;
    nomineeId = parameters?.NomineeId ?? '';
    paintRows('ticketRows', [
      ['Request', row.RequestType],
      ['Ticket number', row.TicketNumber],
      ['Date', momentText(row.Time)],
      ['Status', ticket.Status || row.Status],
      ['Remarks', ticket.Rejected_remarks],
    ]);
    showIf(nomineeId !== '', 'ticketNominee');
    views.show('ticket');
  }

  return {
    load(): void {
      setText('header_title', title);
      offerLogout();
      void showTickets(option);
    },
    loadTickets: () => showTickets(option),
    async onViewTicket(control: Element): Promise<void> {
      const row = recordOf<ShownTicket>(control);
      if (row.RequestType && row.TicketNumber) await showTicket(row);
      else await tell('PLQ-ERROR', 'Request Type /Ticket Number not found');
    },
    async getNomineedetails(): Promise<void> {
      if (await showNominee(nomineeId)) views.show('nominee');
    },
    backPressed: views.back,
  };
}

async function showTickets(option: string): Promise<void> {
  const reply = await fetchRecords(listTickets, { appReq: { option } });
  if (!reply) {
    listFailed('LIST_TICKETS');
    return;
  }
  const { Status, ErrorMessage, Response } = reply.appRes ?? {};
  const tickets = timesorting(Response?.Tickets ?? []);
  // The bank's message counts only with Status '1'; otherwise, or if it is empty, the fixed text
  // is set.
  setText('noTickets', (Status === '1' && ErrorMessage) || 'No requests here');
  fillList('LIST_TICKETS', tickets.map(shownTicket));
  showIf(tickets.length === 0, 'NoData_DIV');
}

/** For a paper statement, the bank has no more details than the list. */
async function detailsOf({ RequestType, TicketNumber }: RequestTicket): Promise<TicketDetails | undefined> {
  // Matches the whole name in any case, with a space or an underscore: "Physical Statement" and
  // "physical_statement" are answered here, while a longer name goes to the bank.
  if (/^physical[ _]statement$/i.test(RequestType)) return {};
  // The record names the branch that handles the request.
  if (!(await customer.latest())) return undefined;
  const appReq = {
    ServiceName: RequestType,
    BranchCode: homeBranchCode(),
    Req_Ref_No: TicketNumber,
  };
  const reply = await callBank(fetchTicketDetails, { appReq }, { callId: RequestType });
  return reply && detailsIn(reply);
}
