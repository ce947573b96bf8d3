import { fillList, recordOf } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { store } from '../../runtime/store.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import { asList, callBank, type Notice } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { type Complaint, type ComplaintSetUp, complaintRows } from './shared/complaints.ts';
import { chosenDays, offerLastMonths } from './shared/days.ts';

const views = defineViews({
  form: { back: { screen: 'Complaints' } },
  complaints: {},
  details: { title: 'Complaint details' },
});
export const backPressed = views.back;

/** The complaint whose details are open. */
let complaint: Complaint | undefined;

export function BillDesk_ViewComplaints_Shown(): void {
  const { MaxRetrievePeriod }: ComplaintSetUp = Qzr.BillDeskViewComplaints;
  offerLastMonths(Number(MaxRetrievePeriod) || 6);
}

interface Answer {
  BillDeskRaiseComplaintsRes?: {
    statusCode?: string;
    errorMessage?: string;
    response?: {
      Status?: string;
      StatusCode?: string;
      Response?: Complaint[];
      ErrorResponse?: { message?: string };
    };
  };
  errorMessage?: string;
}

const technical: Notice = ['QZR-LOGIN-TECH'];
const unavailable: Notice = ['PLQ-ERROR-001', 'Service unavailable.'];

/** Asks for complaints. Answers nothing once the customer knows why there are none; `none` is said without a reason. */
async function fetchComplaints(
  service: string,
  request: object,
  none: string,
): Promise<Complaint[] | undefined> {
  const reply = await callBank<Answer>(
    service,
    { BillDeskReqHeader: billDeskHeader({ customerid: '' }), BillDeskReqBody: request },
    {
      failure: {
        reason: ({ errorMessage }: Answer) => (errorMessage ? ['PLQ-ERROR-001', errorMessage] : undefined),
        any: technical,
        network: unavailable,
      },
    },
  );
  if (!reply) return undefined;
  const { errorMessage: reason, BillDeskRaiseComplaintsRes: answer } = reply;
  const { statusCode, response, errorMessage = reason } = answer ?? {};
  const isAccepted = statusCode === '0';
  if (isAccepted && response?.Status === 'success' && response.StatusCode === '200') {
    return asList(response.Response);
  }
  const text = response?.ErrorResponse?.message || errorMessage;
  const saysNothing = !answer || (isAccepted && !response);
  await tell(...(text || !saysNothing ? (['PLQ-ERROR-001', text || none] satisfies Notice) : technical));
  return undefined;
}

export async function ViewComplaints(): Promise<void> {
  const [from_date, to_date] = chosenDays();
  const complaints = await fetchComplaints(
    'DIZRetrieveComplaints',
    { from_date, to_date },
    'No complaints raised in selected range of date. ',
  );
  if (!complaints) return;
  const shown = complaints.map((one) => ({ ...one, resDate: one.complaint_date?.slice(0, 10) }));
  fillList('complaintList', shown);
  views.show('complaints');
}

export async function ComplaintDetails(row: Element): Promise<void> {
  const { complaintid, complaint_date } = recordOf<Complaint>(row);
  const request = { ComplaintId: complaintid };
  const none = 'No Details Found ';
  const found = await fetchComplaints('DIZRetrieveComplaintsByComplaintID', request, none);
  if (found?.length === 0) await tell('PLQ-ERROR-001', none);
  if (!found?.[0]) return;
  // The list alone knows when it was raised.
  complaint = { ...found[0], complaint_date };
  paintRows('complaintRows', [
    ...complaintRows(complaint),
    ['Description', complaint.complaint_desc, { letter: true }],
  ]);
  showIf(complaint.isReopen === 'Y', 'reopen');
  views.show('details');
}

export function ReopenComplaintDetails(): void {
  Qzr.BillDeskViewComplaints = {};
  Qzr.BillDeskReopenComplaints = { ComplainDetails: complaint };
  store('SCRBACK', fernlight.data.scrid);
  fernlight.util.launchScreen('BillDesk_ReopenComplaints', 9);
}
