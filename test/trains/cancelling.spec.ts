/*
 * Follows booked tickets through cancellation, refund and claim, from the hub to the result page
 * and the lists that should show the change. The helpers at the top look at the current page only,
 * and the tests build on what their earlier steps changed in the simulated railway. Requests are
 * checked for the passengers they name, and ordered replies cover a refusal and an answer that
 * never comes.
 */
import type { Page } from '@playwright/test';
import { railwayOf } from '../../standin/bank/trainBookings.ts';
import { expect, onPhone, requestsTo, test } from '../desk.ts';
import { alerts, authorise, enterDay, fillById, onScreen, pressBack, read, tap, tick } from '../hands.ts';
import { openHub } from './hands.ts';

/**
 * Pages that were left can remain in the document, so the rows are limited to visible ones on the
 * current page.
 */
const bookings = (page: Page) => page.locator('.pt-page-current .list-row:visible');
const result = (page: Page, id: 'title' | 'reason' | 'rows') => page.locator(`#result_${id}`);
const passenger = (page: Page, name: string | RegExp) =>
  page.locator('.pt-page-current').getByRole('checkbox', { name });

test('passengers are cancelled one by one, and their refunds followed', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openHub(openApp);
  const sent = requestsTo(page, 'IRCTCCancelThreeFactorAuth', 'IrctcBookingDetails');
  await tap(page, /^Refund status/);
  await read(page, 'No Refund Status Found.');

  // Starts from the hub and waits for a passenger, because the list must have arrived before a box
  // can be ticked.
  const openTicket = async () => {
    await tap(page, /^Cancel a ticket/);
    await onScreen(page, 'IRCTC_CancelBooking');
    await bookings(page).first().click();
    await expect(passenger(page, /Asha Rao/)).toBeVisible();
  };
  await openTicket();
  await tap(page, 'Cancel ticket');
  await read(page, 'Please Select Minimum one Passenger to cancel');
  await tick(passenger(page, /Lakshmi Rao/));
  await tap(page, 'Cancel ticket');
  await expect(page.locator('#popup_title')).toHaveText('Lakshmi Rao');
  await read(page, 'Are you sure want to proceed with the cancellation?');
  await authorise(page);
  await expect(result(page, 'title')).toHaveText('Ticket Cancelled Successfully');
  // The refund is the fare less the charge: 290.00 - 60.00 = 230.00.
  await expect(result(page, 'rows')).toContainText(
    /^Refund₹\s230.00.*Fare collected₹\s290.00Cancellation charge₹\s60.00/,
  );
  // Merges the bodies of both kinds of request into one object. If a kind had been sent twice, the
  // later body would win.
  const { threeFactorAuthReq, BookingDetailsEnqReq } = Object.assign({}, ...sent);
  // One letter per place on the ticket, six in all: Y marks the second passenger, the only one
  // ticked.
  expect(threeFactorAuthReq.CancelTicketReq.passengerToken).toBe('NYNNNN');
  expect(BookingDetailsEnqReq.type).toBe('CHECK');

  // A cancelled passenger stays cancelled, whatever else is selected.
  await tap(page, 'Done');
  await onScreen(page, 'IRCTC_Booking');
  await openTicket();
  await passenger(page, /Lakshmi Rao/).click();
  await read(page, 'Passenger Ticket Status is already Cancelled');
  // Selecting all means all who can still be cancelled. The box for everyone is therefore checked
  // although the cancelled passenger's isn't, and it clears as soon as one of the others is
  // unchecked.
  await tick(passenger(page, 'All passengers'));
  await expect(passenger(page, /Lakshmi Rao/)).not.toBeChecked();
  await expect(passenger(page, 'All passengers')).toBeChecked();
  await passenger(page, /Ravi Menon/).uncheck();
  await expect(passenger(page, 'All passengers')).not.toBeChecked();
  await tick(passenger(page, 'All passengers'));
  await tap(page, 'Cancel ticket');
  await read(page, /proceed with the cancellation/);
  await authorise(page);
  // Two passengers at 230.00 each make 460.00. The earlier refund must not be counted again.
  await expect(result(page, 'rows')).toContainText('Refund₹ 460.00');
  await tap(page, 'Done');

  // In India, the next day has begun.
  const [{ refund }] = railwayOf(desk.bank.phone(testId)).cancellations;
  // 18:40 UTC is 00:10 on 5 September in India, which is the date the refund page must show. It is
  // changed before that page asks for the refunds.
  refund.canList![0].cancelledDate = '2026-09-04T18:40:00.000Z';
  await tap(page, /^Refund status/);
  await onScreen(page, 'IRCTC_RefundDetails');
  await bookings(page).first().click();
  await expect(page.locator('#refundRows')).toContainText('Cancelled passengers2Total refund₹ 460.00');
  await expect(page.locator('#fgp_Refund_passengers_ul')).toHaveText(
    /1\) Asha Rao.*Cancelled on5 Sep 2026C.*2\) Ravi Menon.*₹.290.00.*₹.60.00.*Refund₹.230.00/,
  );
  await onPhone(page, (phone) => phone.pressBack());
  // There is one entry per cancellation, not per ticket, with the latest first. The last one is
  // the single passenger's 230.00.
  await expect(bookings(page)).toHaveCount(2);
  await bookings(page).last().click();
  await expect(page.locator('#refundRows')).toContainText('Total refund₹ 230.00');
  for (const _view of ['details', 'list']) await pressBack(page);
  await tap(page, /^My bookings/);
  await tap(page, /CANCELLED/);
  // All passengers are cancelled by now, so the ticket as a whole is, and it can't be cancelled
  // again.
  await expect(page.locator('#ticketRows')).toContainText('StatusCancelled');
  await expect(page.getByRole('button', { name: 'Cancel ticket' })).toBeHidden();
});

test('a claim carries its reason and the excess fare, and appears among the refunds', async ({ openApp }) => {
  const page = await openHub(openApp);
  const sent = requestsTo(page, 'IrctcFileTDRThreefactorAuth');
  await tap(page, /^File a TDR/);
  await onScreen(page, 'IRCTC_TDR');
  // What was entered for the wrong ticket isn't claimed for the right one.
  await bookings(page).first().click();
  // These entries belong to the first ticket. The excess fare must be empty on the next one, which
  // gets past Proceed without a number or a date.
  await fillById(page, { EFT_Limit_Amt: '75', EFT__Number: 'EF-1' });
  await pressBack(page);
  await bookings(page).last().click();
  await expect(passenger(page, 'All passengers')).toBeVisible();
  await tick(passenger(page, /Kiran Rao/));
  await tap(page, 'Proceed');
  await expect(alerts(page)).toHaveText('Please select a reason.');
  // Index 3 is the fourth option, and the claim sends the same position as its Index.
  await page.getByLabel('Reason').selectOption({ index: 3 });
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toHaveText(/Reason[^:]*conditioning has failed$/);
  await pressBack(page);
  // The excess fare is optional, but an amount makes its number and date compulsory.
  await page.getByLabel('EFT amount').fill('120.50');
  await tap(page, 'Proceed');
  await expect(alerts(page)).toHaveText(['Please enter the number.', 'Please select the date.']);
  await page.getByLabel('EFT number').fill('EF-77/a');
  await enterDay(page, 'EFT_Start_date', '05-Jan-2026');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('PassengersKiran Rao');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(result(page, 'title')).toHaveText('TDR Filed Successfully');
  await expect(result(page, 'rows')).toHaveText(/Cancellation IDCN\d+.*EFT amount.*120.50/);
  // toEqual allows no further fields. The flag is 1 because an excess fare was entered, and the
  // date goes out in the form in which it was chosen.
  expect(sent[0].threeFactorAuthReq.FileOnlineTDRReq).toEqual({
    IrctcTXNId: '100003977',
    passengerToken: 'NYNNNN',
    Index: '3',
    eftFlag: '1',
    TDRDate: '05-Jan-2026',
    TDRNumber: 'EF-77/a',
    Amount: '120.50',
  });
  await tap(page, 'Done');
  await tap(page, /^Refund status/);
  await expect(bookings(page)).toHaveText([/Coromandel Mail/]);
});

test('a refused cancellation says why, and one whose answer is lost leads to the bookings', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openHub(openApp);
  // Stops after the authorisation, since the outcome depends on the reply ordered before each
  // call.
  const cancel = async () => {
    await tap(page, /^Cancel a ticket/);
    await onScreen(page, 'IRCTC_CancelBooking');
    await bookings(page).first().click();
    await tick(passenger(page, /Asha Rao/));
    await tap(page, 'Cancel ticket');
    await read(page, /proceed with the cancellation/);
    await authorise(page);
  };
  // The sign-in succeeds and the status says success, but the Response is empty. The page must
  // treat this as a failure, give the message as the reason, and read 05/01/2027 with the day
  // first.
  const transferresponse = {
    status: 'success',
    errorMessage: 'The chart has been prepared.',
    Response: {},
    exectime: '05/01/2027, 10:31:20',
  };
  const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } };
  desk.bank.orderFault(testId, 'IRCTCCancelThreeFactorAuth', { body });
  await cancel();
  await expect(result(page, 'title')).toHaveText('Ticket Cancellation Failed');
  await expect(result(page, 'reason')).toHaveText('The chart has been prepared.');
  await expect(result(page, 'rows')).toContainText('Date and time10:31am on 5 Jan 2027');
  await expect(page.locator('.pt-page-current').getByRole('button', { name: 'Try again' })).toBeHidden();
  await tap(page, 'Done');
  // No answer arrives, so the page can't tell whether the ticket was cancelled. It leads to the
  // bookings, where the passenger is found cancelled and another still confirmed: the order had
  // been carried out.
  desk.bank.orderFault(testId, 'IRCTCCancelThreeFactorAuth', 'silence');
  await cancel();
  await read(page, /your bookings/);
  await onScreen(page, 'IRCTC_MyBooking');
  await bookings(page).first().click();
  await expect(page.locator('#fgp_passenger_det_ul')).toHaveText(/Asha Rao.*CAN.*CNF/);
});
