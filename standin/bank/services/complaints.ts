/*
 * Lists bill payments and lets the customer raise, find and reopen complaints about them. A
 * complaint is always built from a payment by newComplaint and kept in a list per phone, newest
 * first. Raising adds to that list and reopening changes an entry in place, so later listings show
 * both. Payments and complaints are filtered by day through the same isBetween.
 */
import type { BillPaymentRecord } from '../../../src/bank/billerRecords.ts';
import { listBillPayments } from '../../../src/bank/billers.ts';
import {
  type Complaint,
  type ComplaintSetUp,
  fetchComplaint,
  fetchComplaintSetUp,
  listComplaints,
  raiseComplaint,
  reopenComplaint,
} from '../../../src/bank/complaints.ts';
import type { ReplyOf, RequestOf } from '../../../src/bank/service.ts';
import { parseDate, writeDate } from '../../../src/runtime/formats/dates.ts';
import { payments } from '../bills.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Services } from '../service.ts';

const complaints = perPhone((phone): Complaint[] => {
  // Takes the last payment for the resolved complaint that a phone starts with. There must be at
  // least one, because newComplaint destructures it.
  const [paid] = payments(phone).slice(-1);
  return [
    {
      ...newComplaint(paid, 'Amount paid but bill is still due', 'The biller still asks for this bill'),
      complaint_date: paid.txn_date_time,
      complaint_status: 'RESOLVED',
      isReopen: 'Y',
    },
  ];
});

/**
 * Shared by all phones, so complaint numbers do not repeat between them. The complaint that a
 * phone starts with uses up a number too.
 */
let count = 0;

function newComplaint(
  { paymentid, bbps_ref_no }: Pick<BillPaymentRecord, 'paymentid' | 'bbps_ref_no'>,
  disposition: string,
  complaint_desc: string,
): Complaint {
  // Raised before use, so the first complaint is CMP00000001 with source reference SRC1.
  count += 1;
  return {
    complaintid: `CMP${String(count).padStart(8, '0')}`,
    complaint_date: writeDate(new Date(), 'dd-MM-yyyy HH:mm:ss'),
    complaint_type: 'Transaction',
    complaint_status: 'ASSIGNED',
    bbps_ref_no,
    assigned: 'Biller',
    disposition,
    complaint_desc,
    isReopen: 'N',
    paymentid,
    source_ref_no: `SRC${count}`,
  };
}

const setUp: ComplaintSetUp = {
  DispositionComplaints: [
    { type: 'Amount paid but bill is still due' },
    { type: 'Amount debited more than once' },
    { type: 'Paid to a wrong account' },
  ],
  MaxRetrievePeriod: '6',
};

const isBetween = (text = '', from: string, to: string): boolean => {
  // Only the first ten characters count, which cuts off the time: '31-03-2025 18:20:00' still
  // falls within a range that ends on 31-03-2025.
  const [day, first, last] = [text.slice(0, 10), from, to].map((one) => parseDate(one, 'dd-MM-yyyy'));
  // Both ends are included, and a bound that yields no date leaves its side open. A text without a
  // readable day is never in range.
  return Boolean(day) && (!first || day! >= first) && (!last || day! <= last);
};

const done = <Response>(Response: Response) => ({ Status: 'success', StatusCode: '200', Response });
/**
 * The outer statusCode is '0' even when nothing is found; the inner 404 is what marks an empty
 * result.
 */
const listed = (Response: Complaint[]) => ({
  BillDeskRaiseComplaintsRes: {
    statusCode: '0',
    response:
      Response.length > 0
        ? done(Response)
        : { Status: 'failure', StatusCode: '404', ErrorResponse: { message: '' } },
  },
});

function raise(
  { BillDeskReqBody: { bbps_ref, disposition, compDesc } }: RequestOf<typeof raiseComplaint>,
  phone: Phone,
): ReplyOf<typeof raiseComplaint> {
  // A complaint needs one of this phone's own payments, matched by its reference; otherwise
  // nothing is stored and no number is used up.
  const paid = payments(phone).find(({ bbps_ref_no }) => bbps_ref_no === bbps_ref);
  if (!paid) {
    const response = {
      StatusCode: '422',
      ErrorResponse: { message: 'There is no payment with this number.' },
    };
    return { BillDeskRaiseComplaintsRes: { errorCode: 'VYL-ACTIONS-ERR', response } };
  }
  const complaint = newComplaint(paid, disposition, compDesc);
  complaints(phone).unshift(complaint);
  // The reply names the ids differently from the stored record: the stored complaintid goes out as
  // objectid, and source_ref_no as complaintid. For the second complaint that is CMP00000002 and
  // SRC2. Later lookups compare with the stored complaintid, so they need the objectid of this
  // reply.
  const { complaintid: objectid, source_ref_no: complaintid } = complaint;
  return { BillDeskRaiseComplaintsRes: { response: done({ ...complaint, objectid, complaintid }) } };
}

function reopen(
  { BillDeskReqBody: { ComplaintID, ComplainDesc } }: RequestOf<typeof reopenComplaint>,
  phone: Phone,
) {
  // The id must exist, since Object.assign throws on an undefined target.
  const complaint = complaints(phone).find(({ complaintid }) => complaintid === ComplaintID)!;
  // The new description replaces the old one, and isReopen 'N' marks that the complaint cannot be
  // reopened again right away.
  Object.assign(complaint, {
    complaint_desc: ComplainDesc,
    complaint_status: 'REOPENED',
    isReopen: 'N',
  });
  return { BillDeskReOpenComplaintsRes: { response: done({ ...complaint, objectid: ComplaintID }) } };
}

export const services: Services = {
  DIZListPayment: answers(listBillPayments, ({ BillDeskReqHeader }, phone) => {
    const { from_txn_date_time: from, to_txn_date_time: to } = BillDeskReqHeader;
    const found = payments(phone).filter(({ txn_date_time }) => isBetween(txn_date_time, from, to));
    // An empty result is marked by StatusCode '2' here, unlike the nested failure that listed
    // builds.
    return { StatusCode: found.length > 0 ? '0' : '2', BillDeskRes: { Response: found } };
  }),
  BillDeskComplaintsInit: answers(fetchComplaintSetUp, () => ({
    BillDeskComplaintsInitRes: { statusCode: '0', response: setUp },
  })),
  DIZRaiseCompliants: answers(raiseComplaint, raise),
  DIZRetrieveComplaints: answers(listComplaints, ({ BillDeskReqBody: { from_date, to_date } }, phone) =>
    listed(complaints(phone).filter(({ complaint_date }) => isBetween(complaint_date, from_date, to_date))),
  ),
  DIZRetrieveComplaintsByComplaintID: answers(fetchComplaint, ({ BillDeskReqBody: { ComplaintId } }, phone) =>
    listed(complaints(phone).filter(({ complaintid }) => complaintid === ComplaintId)),
  ),
  DIZReopenComplaints: answers(reopenComplaint, reopen),
};
