/*
 * Fetches the complaints of a chosen period, then the details of the one tapped, and hands that
 * one over for reopening. ViewComplaints fills the list, ComplaintDetails reads the tapped row
 * back and keeps the result in `complaint`, and ReopenComplaintDetails passes it on. A call that
 * brings no usable reply leaves the customer in the current view.
 */
import { type Complaint, fetchComplaint, listComplaints } from '../../bank/complaints.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { complaintRequest, describedComplaint } from './shared/complaints.ts';
import { chosenDays, offerLastMonths } from './shared/days.ts';
import { complaintList, reopening } from './shared/screens.ts';

export type ShownComplaint = ReturnType<typeof shownComplaint>;

/**
 * Keeps the raw `complaint_date` beside the written one, because ComplaintDetails takes it back
 * from the row.
 */
const shownComplaint = (one: Complaint) => ({ ...one, resDate: writtenDay(one.complaint_date) });

const views = defineViews({
  form: { back: { screen: 'Complaints' } },
  complaints: {},
  details: { title: 'Complaint details' },
});
export const backPressed = views.back;

/** The complaint whose details are open. */
let complaint: Complaint | undefined;

export function BillDesk_ViewComplaints_Shown(): void {
  // A missing, zero or non-numeric period gives 6: without a given list, Number(undefined) is NaN,
  // which is falsy, while "12" gives 12.
  offerLastMonths(Number(complaintList.given()?.MaxRetrievePeriod) || 6, reopening.screen);
}

const none = (text: string) => ({ noRecords: () => void tell('PLQ-ERROR-001', text) });

export async function ViewComplaints(): Promise<void> {
  const [from_date, to_date] = chosenDays();
  const reply = await callBank(
    listComplaints,
    complaintRequest({ from_date, to_date }),
    none('No complaints raised in selected range of date. '),
  );
  if (!reply) return;
  // A reply without this nesting counts as no complaints, so the view still opens, with an empty
  // list.
  const found = reply.BillDeskRaiseComplaintsRes?.response?.Response ?? [];
  fillList('complaintList', found.map(shownComplaint));
  views.show('complaints');
}

export async function ComplaintDetails(row: Element): Promise<void> {
  const { complaintid, complaint_date } = recordOf<ShownComplaint>(row);
  const reply = await callBank(
    fetchComplaint,
    complaintRequest({ ComplaintId: complaintid }),
    none('No Details Found '),
  );
  // Without a first record the function ends here, and `complaint` keeps its former value.
  const [found] = reply?.BillDeskRaiseComplaintsRes?.response?.Response ?? [];
  if (!found) return;
  // Only the list knows when it was raised.
  complaint = { ...found, complaint_date };
  paintRows('complaintRows', describedComplaint(complaint));
  showIf(complaint.isReopen === 'Y', 'reopen');
  views.show('details');
}

/**
 * Needs a complaint: the button stands in the details view, which opens only after
 * ComplaintDetails has set one.
 */
export const ReopenComplaintDetails = (): void => reopening.open(complaint!);
