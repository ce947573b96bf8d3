import { type Complaint, type ComplaintSetUp, fetchComplaintSetUp } from '../../../bank/complaints.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { momentText } from '../../../runtime/formats/days.ts';
import { billDeskHeader } from '../../../shell/billers/aggregator.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { complaintList, newComplaint } from './screens.ts';

/** Asks the bank what a screen needs to know. Returns undefined after telling the customer why there is no answer. */
export async function fetchSetUp(type: 'NEW' | 'VIEW', callId = ''): Promise<ComplaintSetUp | undefined> {
  const request = { BillDeskComplaintsInitReq: { type } };
  const reply = await callBank(fetchComplaintSetUp, request, { callId });
  return reply && (reply.BillDeskComplaintsInitRes.response ?? {});
}

export async function openComplaints(screen: ScreenId): Promise<void> {
  const isNew = screen === 'BillDesk_NewComplaints';
  const setUp = await fetchSetUp(isNew ? 'NEW' : 'VIEW', screen);
  if (!setUp) return;
  if (isNew) newComplaint.open({ setUp });
  else complaintList.open(setUp);
}

/** Where the customer can see whether the bank has a complaint whose answer was lost. */
export const seenInComplaints: SeenIn = ['your complaints', () => openComplaints('BillDesk_ViewComplaints')];

export const complaintRequest = <Body>(BillDeskReqBody: Body) => ({
  BillDeskReqHeader: billDeskHeader({ customerid: '' }),
  BillDeskReqBody,
});

/** The network expects a description without line breaks. */
export const inOneLine = (text: string): string => text.replace(/\s+/g, ' ');

export const complaintRows = (complaint: Partial<Complaint>): Row[] => [
  ['Complaint type', complaint.complaint_type],
  ['Complaint ID', complaint.complaintid],
  ['Status', complaint.complaint_status],
  ['Created', momentText(complaint.complaint_date)],
  ['R-Irazavo TXN ID', complaint.bbps_ref_no],
  ['Assigned to', complaint.assigned],
  ['Disposition', complaint.disposition],
];

export const describedComplaint = (complaint: Partial<Complaint>): Row[] => [
  ...complaintRows(complaint),
  ['Description', complaint.complaint_desc, { letter: true }],
];
