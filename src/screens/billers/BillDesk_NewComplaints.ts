/*
 * Raises a complaint about a bill payment. On opening, the screen takes the payment's reference
 * and the dispositions from the screen before, or fetches the dispositions itself. The form is
 * then checked, confirmed and sent, and the same rows function describes the complaint before and
 * after the answer.
 */
import { type Raised, raiseComplaint } from '../../bank/complaints.ts';
import { fillField, fillSelect } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { tell } from '../../shell/question.ts';
import { complaintRequest, fetchSetUp, inOneLine, seenInComplaints } from './shared/complaints.ts';
import { newComplaint } from './shared/screens.ts';

/**
 * The form supplies the first three fields. The last one is set after a success only.
 */
interface NewComplaint {
  disposition: string;
  description: string;
  reference: string;
  /** The network's answer to the complaint. */
  raised?: Raised;
}

const flow = orderFlow<NewComplaint>({
  steps: [
    'form',
    readForm,
    'confirm',
    order(raiseComplaint, {
      request: ({ reference: bbps_ref, disposition, description: compDesc }) =>
        complaintRequest({ bbps_ref, disposition, compDesc }),
      titles: {
        success: 'BillDesk Complaint Raised Successfully',
        failure: 'BillDesk Raise Complaint Failed',
      },
      // A success without details still gives an empty object, which counts as true, so the rows
      // switch to the network's version. Any other verdict leaves undefined and with it the
      // customer's own entries.
      keep: ({ BillDeskRaiseComplaintsRes: answer }, { verdict }) => ({
        raised: verdict === 'success' ? (answer?.response?.Response ?? {}) : undefined,
      }),
      // A refusal that carries a response from the network is shown as a result. Without one, the
      // customer goes back.
      refused: (_outcome, answer) => (answer.BillDeskRaiseComplaintsRes?.response ? 'result' : 'back'),
      kind: 'change',
      seenIn: seenInComplaints,
    }),
    'result',
  ],
  // After a success the rows come from the answer, except that the typed id fills in for a missing
  // one.
  rows: ({ disposition, reference, description, raised }) =>
    raised
      ? [
          ['Complaint type', 'Transaction'],
          ['Disposition', raised.disposition],
          ['R-Irazavo TXN ID', raised.bbps_ref_no || reference],
          ['Complaint ID', raised.objectid],
          ['Description', raised.complaint_desc, { letter: true }],
          ['Payment ID', raised.paymentid],
          ['Source reference', raised.complaintid],
          ['Assigned to', raised.assigned],
        ]
      : [
          ['Complaint type', 'Transaction'],
          ['Disposition', disposition],
          ['R-Irazavo TXN ID', reference],
          ['Description', description, { letter: true }],
        ],
  exit: goBack,
});
export const { proceed, leave, backPressed } = flow;

/**
 * The rules of a field stand in order, so an empty field gets the request to fill it before its
 * pattern matters. If the fields don't pass, the result is undefined and the flow doesn't get a
 * complaint.
 */
function readForm(): NewComplaint | undefined {
  const typed = readFields({
    disposition: ['disposition', [Boolean, 'Please select disposition type']],
    description: [
      'Desc',
      [Boolean, 'Please enter complaint description.'],
      [QzrPattern.alphaNumeric, 'Please enter valid complaint description.'],
    ],
    reference: [
      'bbpsref_Num',
      [Boolean, 'Please enter R-Irazavo TXN ID.'],
      [QzrPattern.alphaNumericNoSpace, 'Please enter valid R-Irazavo TXN ID.'],
    ],
  });
  return typed && { ...typed, description: inOneLine(typed.description) };
}

/** Returns to the payments if the customer came from one of them. */
function goBack(): void {
  // Compares with undefined, so a payment with an empty reference still counts as a payment.
  leaveTo({ screen: newComplaint.given()?.reference === undefined ? 'Complaints' : 'PaymentHistory' });
}

/**
 * A set-up handed over saves the fetch. The reference is filled in first, so it doesn't wait for
 * the bank.
 */
export async function BillDesk_NewComplaints_Shown(): Promise<void> {
  const { reference, setUp } = newComplaint.given() ?? {};
  if (reference !== undefined) fillField('bbpsref_Num', reference);
  const known = setUp ?? (await fetchSetUp('NEW'));
  // Without the dispositions there is no complaint.
  if (!known) return leave();
  const { DispositionComplaints: dispositions = [] } = known;
  fillSelect(
    'disposition',
    dispositions.map(({ type }) => type),
  );
  // With an empty list no disposition could be chosen and the form could never pass, so the
  // customer is told and taken away.
  if (dispositions.length > 0) return;
  await tell('QZR-LOGIN-TECH');
  leave();
}
