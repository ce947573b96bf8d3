import { type Complaint, type ComplaintSetUp, fetchComplaintSetUp } from '../../../bank/complaints.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { momentText } from '../../../runtime/formats/days.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { billDeskHeader } from '../../../shell/billers/aggregator.ts';
import { callBank } from '../../../shell/callBank.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

const nothing = () => ({
  BillDeskNewComplaints: {} as ComplaintSetUp,
  BillDeskViewComplaints: {} as ComplaintSetUp,
  BillDeskReopenComplaints: {} as { ComplainDetails?: Complaint },
});
belongsTo('customer', { members: nothing, keys: ['RaiseComplaint', 'BBPSTransRefNo', 'SCRBACK'] });

export function forgetComplaints(): void {
  Object.assign(Qzr, nothing());
}

const setUps = {
  BillDesk_NewComplaints: ['NEW', 'BillDeskNewComplaints'],
  BillDesk_ViewComplaints: ['VIEW', 'BillDeskViewComplaints'],
} as const;
type ComplaintScreen = keyof typeof setUps;

/** Asks the bank what a screen needs to know. Returns false after telling the customer why there is no answer. */
export async function prepareComplaints(screen: ComplaintScreen, callId = ''): Promise<boolean> {
  const [type, member] = setUps[screen];
  const reply = await callBank(
    fetchComplaintSetUp,
    { BillDeskComplaintsInitReq: { type } },
    { callId, paint: true },
  );
  if (!reply) return false;
  forgetComplaints();
  Qzr[member] = reply.BillDeskComplaintsInitRes.response ?? {};
  return true;
}

export async function openComplaints(screen: ComplaintScreen): Promise<void> {
  // The customer may have left a complaint about a payment without returning to that payment.
  forgetPayment();
  if (await prepareComplaints(screen, screen)) openScreen(screen);
}

/** Where the customer can see whether the bank has a complaint whose answer was lost. */
export const seenInComplaints: SeenIn = ['your complaints', () => openComplaints('BillDesk_ViewComplaints')];

/** Opens the form for a complaint about a payment. The customer then returns to their payments. */
export function complainAbout(reference: string): void {
  store('RaiseComplaint', 'PaymentHistory');
  store('BBPSTransRefNo', reference);
  openScreen('BillDesk_NewComplaints');
}

export function forgetPayment(): void {
  for (const key of ['RaiseComplaint', 'BBPSTransRefNo']) store(key, '');
}

/** The payment that a complaint is about; undefined if the customer names it. */
export const complainedPayment = (): string | undefined =>
  retrieve('RaiseComplaint') === 'PaymentHistory' ? (retrieve('BBPSTransRefNo') ?? '') : undefined;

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
