/*
 * Lists the cancelled bookings and shows what each one pays back. The list is filled from bookings
 * already at hand when the screen is shown; a tap then asks the bank for the refund of that one
 * booking. Records are turned into display texts by small mapping functions, whose return types
 * also give the page its field names.
 */
import { type BookingRecord, fetchRefund, type Refund } from '../../bank/trainTickets.ts';
import { fillList } from '../../kit/list/list.ts';
import { orDash, paintRows } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { givenBookings } from './shared/bookingLists.ts';
import { bookingIn, shownBooking } from './shared/bookingRows.ts';

const views = defineViews({
  list: { back: { screen: 'IRCTC_Booking' } },
  details: { title: 'Refund Details', back: 'list' },
});
export const backPressed = views.back;

/**
 * cancelledBooking is a const declared further down, so this may run only after the whole module
 * has loaded.
 */
export function IRCTC_RefundDetails_Shown(): void {
  fillList('Refund_list', givenBookings('refunded').map(cancelledBooking));
}

export type CancelledBooking = ReturnType<typeof cancelledBooking>;

/**
 * The keys that shownBooking gives come first, and the two details of the cancellation are added
 * to them. The date stays raw here, as the page formats it.
 */
const cancelledBooking = (booking: BookingRecord) => ({
  ...shownBooking(booking, ''),
  CANCELID: booking.CANCELLATIONID,
  CANCELDATE: booking.CANCELDATE,
});

/**
 * A missing amount and the number 0 both give "-", while the text "0" is truthy and goes through
 * rupees.
 */
const amountOrDash = (amount: unknown): string => (amount ? rupees(amount) : '-');

/** What a passenger gets back. */
export type ShownRefund = ReturnType<typeof shownRefund>;

/**
 * Made for map, which passes the position as the second argument: index 0 gives "1) " before the
 * name.
 */
const shownRefund = (refund: Refund, index: number) => ({
  name: `${index + 1}) ${orDash(refund.name)}`,
  CancellationID: orDash(refund.cancellationId),
  CancellationInvoiceNo: orDash(refund.gstChargeDTO?.cancelInvoiceNo),
  CollectedAmount: amountOrDash(refund.amountCollected),
  DeductedAmount: amountOrDash(refund.cashDeducted),
  AmountRefund: amountOrDash(refund.refundAmount),
  Status: orDash(refund.currentStatus),
  cancelledDate: orDash(writtenDay(refund.cancelledDate)),
});

/**
 * Finds the booking behind the tapped row and asks for its refund. Without a reply the customer
 * stays on the list.
 */
async function checkRefundStatus(row: Element): Promise<void> {
  const { CANCELLATIONID, RESERVATIONID, PNRNUMBER } = bookingIn(row);
  const RefundEnquiryReq = { agentCanID: CANCELLATIONID ?? '', reservationId: RESERVATIONID };
  const reply = await callBank(fetchRefund, { RefundEnquiryReq });
  if (!reply) return;
  // A reply without a passenger list counts as an empty one, which shows 0 cancelled passengers
  // and clears the rows of the booking seen before.
  const { totalAmount, canList: refunds = [] } = reply.Response;
  paintRows('refundRows', [
    ['PNR', PNRNUMBER],
    ['Reservation ID', RESERVATIONID],
    ['Cancelled passengers', refunds.length],
    ['Total refund', rupees(totalAmount), { total: true }],
  ]);
  fillList('Refund_passengers', refunds.map(shownRefund));
  views.show('details');
}

export const IRCTC_RefundDetails = { checkRefundStatus };
