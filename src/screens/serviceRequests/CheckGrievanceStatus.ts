import {
  fetchGrievance,
  type Grievance,
  listQueries,
  type Query,
  sendQuery,
} from '../../bank/serviceRequests.ts';
import { sendOrder, tellRefusal } from '../../kit/authorise/sendOnce.ts';
import { fillField } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orDash, paintRows } from '../../kit/rows/rows.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { defineViews } from '../../kit/views/views.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { dayText, momentText } from '../../runtime/formats/days.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { tellDone } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { openGrievances, seenInGrievances } from './shared/grievances.ts';
import { knownGrievances } from './shared/screens.ts';

const views = defineViews({
  list: { back: { screen: 'ServiceRequests' } },
  status: {},
  update: { title: 'Update Ticket' },
  history: { title: 'View Ticket History' },
});
export const backPressed = views.back;

export type ShownGrievance = ReturnType<typeof shownGrievance>;

const shownGrievance = (grievance: Grievance) => ({
  grievance,
  Title: orDash(grievance.GrievanceTitle),
  TicketID: grievance.GrievanceTicketId,
  day: dayText(orDash(grievance.TicketCreatedTime)),
});

export type ShownQuestion = ReturnType<typeof shownQuestion>;

const shownQuestion = ({ RAISED_QUERY, ACTION_BY, RAISED_DATE_TIME }: Query) => ({
  RAISED_QUERY: orDash(RAISED_QUERY),
  ACTION_BY: orDash(ACTION_BY),
  day: dayText(orDash(RAISED_DATE_TIME)),
});

let current: Grievance;

export async function CheckGrievanceStatus_Shown(): Promise<void> {
  const grievances = knownGrievances.given()?.GrievanceData;
  if (!grievances) {
    const hasLeft = watchScreen();
    await openGrievances();
    if (!hasLeft()) leaveTo();
    return;
  }
  fillList('grievances', grievances.map(shownGrievance));
}

export async function getTicketDetails(row: Element): Promise<void> {
  current = recordOf<ShownGrievance>(row).grievance;
  const { GrievanceTicketId: ticketId, GrievanceTicketRefNum: refNum } = current;
  const GrievanceStatusReq = { ticketId, refNum: orDash(refNum) };
  const found = await callBank(fetchGrievance, { GrievanceStatusReq });
  if (!found) return;
  const [status] = found.GrievanceStatusRes.response.data;
  paintRows('grievanceRows', [
    ['Grievance', current.GrievanceTitle],
    ['Ticket number', status.TICKETNO],
    ['Reference number', current.GrievanceTicketRefNum],
    ['Status', status.STATUS],
    ['Raised', momentText(status.CREATION_DATETIME)],
    ['What happened', status.ISSUE_DESCRIPTION, { letter: true }],
    ['Our answer', status.BANK_RESPONSE, { letter: true }],
  ]);
  views.show('status');
}

export function UpdateTicket(): void {
  fillField('updateTicketNo', current.GrievanceTicketId);
  fillField('updateQuery');
  views.show('update');
}

export async function UpdateTicketValidation(): Promise<void> {
  const typed = readFields({
    RaisedQuery: [
      'updateQuery',
      [Boolean, 'Please Enter Update Query.'],
      [QzrPattern.alphaNumeric, 'Please Enter valid Update Query.'],
    ],
  });
  if (!typed) return;
  const request = { GrievanceStatusReq: { TicketNo: current.GrievanceTicketId, ...typed } };
  const sent = await sendOrder(sendQuery, request, { kind: 'change', seenIn: seenInGrievances });
  if (!sent) return;
  if (sent.verdict === 'failure') {
    await tellRefusal(sent);
    return;
  }
  await tellDone(sent.reply.GrievanceStatusRes.ExternalMsg, 'Your query has been sent.');
  leaveTo({ screen: 'ServiceRequests' });
}

export async function ViewTicketHistory(): Promise<void> {
  const request = { GrievanceStatusReq: { TicketNo: current.GrievanceTicketId } };
  const found = await callBank(listQueries, request);
  if (!found) return;
  fillList('queries', (found.GrievanceStatusRes.response?.GetHistoryData ?? []).map(shownQuestion));
  views.show('history');
}
