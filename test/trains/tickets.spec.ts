import { momentText } from '../../src/runtime/formats/days.ts';
import { inDays } from '../../standin/bank/days.ts';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { logIn, onScreen, read, tap } from '../hands.ts';
import { openHub } from './hands.ts';

test('customers look through their journeys and tickets', async ({ openApp, desk }, { testId }) => {
  const page = await openHub(openApp);
  const closed = { status: 'success', statusCode: '7', errorMessage: 'Closed at night.' };
  // Three answers that bring no list. An empty BookingDetails and the bare code lead to the same
  // text, while the third shows the bank's own errorMessage although its status says success.
  for (const [fault, text] of [
    [{ body: { status: 'success', statusCode: '0', BookingDetails: '' } }, 'No Journey Details Found.'],
    [{ code: 'VYL_FM_EX_038' }, 'No Journey Details Found.'],
    [{ body: closed }, 'Closed at night.'],
  ] as const) {
    // The order has to be placed before the tap that sends the request. One request uses it up, so
    // the tap after the loop gets the ordinary bookings.
    desk.bank.orderFault(testId, 'IrctcMyBooking', fault);
    await tap(page, /^My bookings/);
    await read(page, text);
  }
  await tap(page, /^My bookings/);
  await onScreen(page, 'IRCTC_MyBooking');
  // An array in toHaveText also fixes the number of rows: exactly one upcoming booking may be
  // visible.
  await expect(page.locator('#upcomingBookings .list-row:visible')).toHaveText([/Kaveri Express.*BOOKED/]);
  await page.getByRole('tab', { name: 'Completed' }).click();
  // The latest one first.
  const completed = page.locator('#completedBookings .list-row:visible');
  await expect(completed).toHaveText([/Nilgiri Express/, /Coromandel Mail/]);
  await completed.first().click();
  await expect(page.locator('#GST_Row_main_div')).toContainText('29ABCDE1234F1Z5');
  await expect(page.locator('#ticketDetails')).toContainText('Passengers1 Adult');
  await expect(page.getByRole('button', { name: 'Cancel ticket' })).toBeHidden();
  // The wait begins before the tap and is awaited only afterwards. Started after the tap, it could
  // miss a download that begins at once.
  const file = page.waitForEvent('download');
  await tap(page, 'E-ticket');
  expect((await file).suggestedFilename()).toBe('Ticket_4200004018.pdf');

  // The list shows what has changed since.
  await onPhone(page, (phone) => phone.pressBack());
  await page.locator('#upcomingBookings .list-row:visible').click();
  // Passengers of one booking can differ: the first has a confirmed berth, while Ravi Menon is
  // still on the waiting list.
  await expect(page.locator('#fgp_passenger_det_ul')).toHaveText(
    /CNFCoach S4, berth 33 \(LB\).*Ravi Menon.*WL\/12/,
  );
  await expect(page.locator('#fgp_ticketFace_ul')).toContainText(
    `${momentText(inDays(12))} BENGALURU CITY (SBC)${momentText(inDays(13))} CHENNAI CENTRAL (MAS)`,
  );
  // The completed journey above did show this row, so its tax data mustn't linger when the details
  // open for another booking.
  await expect(page.locator('#GST_Row_main_div')).toBeHidden();
});

test('a PNR can be looked up straight from the dashboard search', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await tap(page, 'Search for a service');
  await page.locator('#searchinput').fill('PNR');
  await page.locator('#searchList_list_div').getByRole('button', { name: 'PNR status' }).click();
  await onScreen(page, 'IRCTC_PNRStatus');
  const verdict = async (pnr: string) => {
    await page.getByLabel('PNR number').fill(pnr);
    await tap(page, 'Check status');
  };
  await verdict('');
  await read(page, 'Please Enter PNR Number to Proceed');
  // Nine digits are turned down as invalid. The ten of 0200004031 pass that check and are answered
  // with "No ticket was found".
  await verdict('420000403');
  await read(page, 'Please Enter valid PNR Number');
  await verdict('0200004031');
  await read(page, /No ticket was found/);
  // An empty record is no ticket.
  desk.bank.orderFault(testId, 'IrctcPNREnquiry', { body: { statusCode: '0', Response: {} } });
  // The same number gives another message than before, since the ordered empty Response is treated
  // as a technical problem and not as an unknown ticket.
  await verdict('0200004031');
  await read(page, /technical problem/);
  await verdict('4200004031');
  await expect(page.locator('#ticketRows')).toContainText('Boarding atBENGALURU CITY (SBC)');
  await expect(page.locator('#fgp_passenger_det_ul')).toHaveText(/1\) Asha Rao.*3\) Ravi Menon.*WL\/12/);
  // The sums add up: 870.00 + 17.70 + 1.35 = 889.05, and the charge of 10.00 makes 899.05. The dot
  // after each ₹ matches the one character that separates it from the number.
  await expect(page.locator('#ticketFare')).toHaveText(
    /fare₹.870.00.*GST\)₹.17.70.*insurance₹.1.35.*amount₹.889.05.*charge₹.10.00.*paid₹.899.05/,
  );
  await expect(page.locator('#ticketDetails')).toContainText(/Paid from50100012345678.*QZR4031/);
  const file = page.waitForEvent('download');
  await tap(page, 'Download e-ticket');
  expect((await file).suggestedFilename()).toBe('Ticket_4200004031.pdf');

  // Another customer's ticket was booked elsewhere.
  await onPhone(page, (phone) => phone.pressBack());
  await verdict('9999999999');
  // The ticket itself is shown, with a dash for its quota. Only the e-ticket is refused, in the
  // next step.
  await expect(page.locator('#ticketRows')).toContainText('Quota-');
  await tap(page, 'Download e-ticket');
  await read(page, 'Unable to generate ERS for other customer PNR');

  // For some tickets, the bank has only the railway's data.
  await onPhone(page, (phone) => phone.pressBack());
  const Response = { trainName: 'Island Express', trainNumber: '16526', chartStatus: 'Chart prepared' };
  // TicketDetails is null and Response has just three fields, yet the page has to open with what
  // there is.
  const body = { statusCode: '0', Response, TicketDetails: null };
  desk.bank.orderFault(testId, 'IrctcPNREnquiry', { body });
  await verdict('8888888888');
  await expect(page.locator('#ticketRows')).toContainText('Chart prepared');

  // A passenger who boards further on sees when the train leaves from there.
  await onPhone(page, (phone) => phone.pressBack());
  const BookingDetails = { BOARDINGDATE: '06-Jan-2027', BOARDINGTIME: '00:35:00' };
  // The boarding point KPD differs from the source SBC. The face of the train then shows the
  // boarding time and place, 00:35 at KATPADI JN, while "Ticket from" keeps the source.
  const later = { ...Response, sourceStation: 'SBC', boardingPoint: 'KPD', BookingDetails };
  desk.bank.orderFault(testId, 'IrctcPNREnquiry', { body: { statusCode: '0', Response: later } });
  await verdict('7777777777');
  await expect(page.locator('.train-face:visible')).toHaveText(/00:35.*6 Jan 2027 KATPADI JN/);
  await expect(page.locator('#ticketRows')).toContainText('Ticket fromBENGALURU CITY (SBC)');
});
