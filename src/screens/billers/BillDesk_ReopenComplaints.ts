/*
 * Reopens a complaint that was handed over from the list, with a new description. The known
 * complaint is read once, fills the screen and serves as the measure of whether the text has
 * changed. The new text joins the known details for the confirmation and the order, and the bank's
 * answer then replaces them for the result.
 */
import { type Complaint, reopenComplaint } from '../../bank/complaints.ts';
import { fillField } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { tell } from '../../shell/question.ts';
import {
  complaintRequest,
  complaintRows,
  describedComplaint,
  inOneLine,
  seenInComplaints,
} from './shared/complaints.ts';
import { reopening } from './shared/screens.ts';

/**
 * Empty if no complaint was handed over, which is why its fields are read as optional.
 */
const known: Partial<Complaint> = reopening.given() ?? {};

const flow = orderFlow<Complaint>({
  steps: [
    'form',
    readDescription,
    'confirm',
    order(reopenComplaint, {
      request: ({ complaint_desc: ComplainDesc, complaintid: ComplaintID }) =>
        complaintRequest({ ComplainDesc, ComplaintID }),
      titles: {
        success: 'BillDesk Complaint Reopened Successfully',
        failure: 'BillDesk Reopen Complaint Failed',
      },
      // A failure changes nothing, so the rows still describe what was sent. Otherwise the bank's
      // values take over, with its objectid kept as the complaintid.
      keep({ BillDeskReOpenComplaintsRes: answer }, { verdict }) {
        if (verdict === 'failure') return {};
        const { disposition, bbps_ref_no, objectid, complaint_desc, paymentid, source_ref_no } =
          answer?.response?.Response ?? {};
        return { disposition, bbps_ref_no, complaintid: objectid, complaint_desc, paymentid, source_ref_no };
      },
      // The result adds two rows that the confirmation doesn't have.
      result: (_outcome, complaint: Complaint) => ({
        rows: [
          ...describedComplaint(complaint),
          ['Payment ID', complaint.paymentid],
          ['Source reference', complaint.source_ref_no],
        ],
      }),
      // Only a refusal that carries a response has something to show as a result.
      refused: (_outcome, answer) => (answer.BillDeskReOpenComplaintsRes?.response ? 'result' : 'back'),
      kind: 'change',
      seenIn: seenInComplaints,
    }),
    'result',
  ],
  rows: describedComplaint,
  exit: { screen: 'Complaints' },
  views: { form: { back: backToList }, result: { back: backToList } },
});
export const { proceed, leave, backPressed } = flow;

/**
 * The list makes sense only for a customer who came with a complaint. Others take the flow's exit
 * to 'Complaints'.
 */
function backToList(): void {
  if (reopening.given()) leaveTo({ screen: 'BillDesk_ViewComplaints' });
  else leave();
}

/**
 * Both texts go through inOneLine before they are compared, so what it evens out doesn't count as
 * a change. This check comes before the field rules: an untouched text gets 'No changes Found',
 * even if it is empty.
 */
async function readDescription(): Promise<Partial<Complaint> | undefined> {
  const complaint_desc = inOneLine(typedIn('Details_Desc'));
  // Compares with the bank's text, not with the last try: a text that was refused or confirmed before is still new to
  // the bank.
  if (complaint_desc === inOneLine(known.complaint_desc ?? '')) {
    await tell('PLQ-INFO-001', 'No changes Found');
    return undefined;
  }
  const typed = readFields({
    complaint_desc: [
      'Details_Desc',
      [Boolean, 'Please enter complaint Description.'],
      [QzrPattern.alphaNumeric, 'Please enter valid complaint Description.'],
    ],
  });
  // The new text comes after the known details, so it overrides the old description. It is the
  // version in one line, not the one that readFields returns.
  return typed && { ...known, complaint_desc };
}

/**
 * Begins with the bank's description, so the customer can edit it instead of typing it again.
 */
export function BillDesk_ReopenComplaints_Shown(): void {
  paintRows('complaintRows', complaintRows(known));
  fillField('Details_Desc', known.complaint_desc);
}
