/*
 * Follows the payment for a train ticket to its different ends: issued, refused, debited without a
 * ticket, or still unknown because an answer is lost or the customer has gone elsewhere. Each test
 * starts from openPayment, confirms and authorises the debit, and most then act on the railway's
 * page, which is a frame inside the app. Faults are ordered from the bank under the testId before
 * the request that is to meet them. In the same way, requestsTo has to be called before the step
 * whose requests a test wants to see.
 */
import type { Page } from '@playwright/test';
import { momentText } from '../../src/runtime/formats/days.ts';
import { inDays } from '../../standin/bank/days.ts';
import { expect, onPhone, requestsTo, test } from '../desk.ts';
import { authorise, fill, isReady, onScreen, open, pressBack, read, tap, tick, turnTo } from '../hands.ts';
import { askPlaces, days, openPayment } from './hands.ts';

/** From the first step to the MPIN and the OTP. */
async function confirm(page: Page): Promise<void> {
  // The row of the account is reached between the two taps on Proceed, so tests that choose an
  // account or look at its balance make these taps themselves. The debit is sent only after
  // authorise, which the caller adds.
  await tap(page, 'Proceed');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
}

/**
 * Locators of the page don't look into frames, so the railway's buttons need this way in. Nothing
 * is looked up until the locator is used, so it also serves to check that the frame has gone.
 */
const onPage = (page: Page, button: string) =>
  page.frameLocator('iframe[name=webview]').getByRole('button', { name: button });
const onRailwayPage = (page: Page, button: string) => onPage(page, button).click();

const title = (page: Page) => page.locator('#result_title');

test('a ticket is paid, issued by the railway and saved as a file', async ({ openApp, page }) => {
  // The last seats are gone when the railway confirms the fare.
  await page.route('**/middleware', async (route) => {
    // The request still reaches the bank, and only the text of its answer is changed. A string
    // given to replace changes the first match alone, and an answer without these texts passes as
    // it came.
    const response = await route.fetch();
    const body = (await response.text())
      .replace('AVAILABLE-0042', 'RLWL12/WL5')
      .replace('"type":"General"', '"type":"Defence"');
    await route.fulfill({ response, body });
  });
  await openPayment(openApp);
  const sent = requestsTo(page, 'IRCTCPymThreefactorAuth');
  await tap(page, 'Proceed');
  // The number chosen here must come back as FromAcc in the debit that is checked below.
  await turnTo(page, 'FromAccRow', '50100087654321');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.locator('#ticketFare')).toContainText('317.70');
  // The availability that the railway confirmed with the fare, not that of the tapped day.
  await expect(page.locator('#ticketRows')).toContainText('QuotaDefenceAvailabilityRLWL12/WL5');
  // The railway's own Close button asks first. Here the customer goes on, so the frame stays and
  // Pay can still be tapped; the answer 'No' in a later test ends in a failed booking.
  await onRailwayPage(page, 'Close');
  await read(page, /continue with the booking/);
  await onRailwayPage(page, 'Pay');
  await expect(title(page)).toHaveText('Ticket Booked Successfully');
  // Reminders only wait for the outcome.
  await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
  await read(page, /about to expire/);
  await expect(page.locator('#result_reason')).toHaveText(/sent to asha.rao@example.com/);
  // Labels and values have no space between them in the text of the rows, so class SL and quota GN
  // read 'ClassSLQuotaGN'.
  await expect(page.locator('#result_rows')).toContainText('ClassSLQuotaGN');
  const paid = { FromAcc: '50100087654321', PaymentAmt: '317.70', FromAccType: 'SB' };
  // An array has to match in length too, so this also proves that the account was debited once and
  // not twice.
  expect(sent).toMatchObject([{ threeFactorAuthReq: paid }]);
  // The wait begins before the tap, as a download that starts at once would otherwise be missed.
  const file = page.waitForEvent('download');
  await tap(page, 'Download e-ticket');
  expect((await file).suggestedFilename()).toMatch(/^Ticket_42\d+\.pdf$/);

  // The ticket can be cancelled for its only passenger, and only once.
  await tap(page, 'Done');
  await tap(page, /^My bookings/);
  await tap(page, /Coromandel Mail/);
  await expect(page.locator('#fgp_passenger_det_ul')).toContainText(/Lakshmi Rao.*Female/);
  await tap(page, 'Cancel ticket');
  await onScreen(page, 'IRCTC_CancelBooking');
  await tap(page, /Coromandel Mail/);
  await tick(page.getByRole('checkbox', { name: /Lakshmi Rao/ }));
  await tap(page, 'Cancel ticket');
  await read(page, /proceed with the cancellation/);
  await authorise(page);
  await expect(title(page)).toHaveText('Ticket Cancelled Successfully');
  await tap(page, 'Done');
  // The cancelled ticket can still be opened from the list and shows its passenger, but offers no
  // button to cancel it again.
  await tap(page, /^Cancel a ticket/);
  await tap(page, /CANCELLED/);
  await expect(page.getByRole('checkbox', { name: /Lakshmi Rao/ })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Cancel ticket' })).toBeHidden();
  await pressBack(page);
  // A ticket opened right after the cancelled one has to show its own passenger.
  await tap(page, /Kaveri Express/);
  await expect(page.getByRole('checkbox', { name: /Ravi Menon/ })).toBeVisible();
});

test('the contact details and the invoice of a ticket are confirmed with it, and not kept for the next one', async ({
  openApp,
}) => {
  const page = await openPayment(openApp);
  // Going back once leads from the payment to the passengers, and going back again to the step
  // before them, which has the contact details. That is why Proceed is tapped twice before the
  // payment opens again.
  await pressBack(page);
  await read(page, /Nothing has been paid yet/);
  await onScreen(page, 'IRCTC_Search');
  await pressBack(page);
  await tick(page.getByLabel('I need an invoice'));
  await fill(page, {
    'E-mail address': 'ravi@example.com',
    'GST number': '29ABCDE1234F1Z5',
    'Name of the company': 'Rao Textiles',
    Address: '4 MG Road',
    'PIN code': '560001',
  });
  await page.getByLabel('Reservation choice').selectOption('2');
  await tick(page.getByLabel('I prefer a particular coach'));
  await page.getByLabel('Coach ID').fill('S7');
  await tap(page, 'Change boarding point');
  await page.locator('#picker').getByRole('button', { name: /BSB/ }).click();
  // Collecting starts only now, so sent[0] is the first fare request after the changes and not one
  // that openPayment caused.
  const sent = requestsTo(page, 'IrctcVerifyFareDetails');
  await tap(page, 'Proceed');
  await tap(page, 'Proceed');
  await onScreen(page, 'IRCTC_AccountDetails');
  expect(sent[0].FareVerificationReq).toMatchObject({ BoardingStation: 'BSB', CoachNumber: 'S7' });
  await confirm(page);
  // Boarding at BSB and arrival both fall on the day after tomorrow, and the two entries follow
  // each other without a space.
  await expect(page.locator('#fgp_ticketFace_ul')).toContainText(
    `${momentText(inDays(2))} VARANASI JN (BSB)${momentText(inDays(2))} CHENNAI CENTRAL (MAS)`,
  );
  await expect(page.locator('#fgp_ticketFace_ul')).not.toContainText('hrs');
  // The ticket still runs from BENGALURU CITY, although the customer boards at BSB.
  await expect(page.locator('#ticketRows')).toContainText('Ticket fromBENGALURU CITY (SBC)');
  // The option '2' that was selected above is written out here as the wish for at least one lower
  // berth.
  await expect(page.locator('#ticketDetails')).toHaveText(/ravi@example.com.*S7.*at least one lower berth/);
  await expect(page.locator('#ticketGst')).toContainText('Rao Textiles');
  await authorise(page);
  // The outcome of this ticket doesn't matter here.
  await page.getByRole('button', { name: 'Close' }).first().click();
  // This Close belongs to the app and not to the frame. It needs Leave as a second tap, and then
  // nobody knows yet whether there is a ticket.
  await page.getByRole('button', { name: 'Leave' }).click();
  await expect(title(page)).toHaveText('Ticket not confirmed yet');

  await tap(page, 'Done');
  await tap(page, 'Search trains');
  await onScreen(page, 'IRCTC_Search');
  // The same train, class and day are taken again, so anything left over from the first ticket
  // would show.
  await askPlaces(page, 'Coromandel Mail', 'SL');
  await days(page).nth(1).click();
  await expect(page.getByLabel('E-mail address')).toHaveValue('asha.rao@example.com');
  await expect(page.getByLabel('Reservation choice')).toHaveValue('');
  await expect(page.getByLabel('I need an invoice')).not.toBeChecked();
});

test('money that was taken without a ticket is explained, and nothing leads back to paying again', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openPayment(openApp);
  // Every round needs both steps, from the open payment to the debit that is sent.
  const submit = async () => {
    await confirm(page);
    await authorise(page);
  };
  const payAgain = async () => {
    // The way back from another screen skips the payment, as the railway takes each transaction only once.
    await open(page, 'IRCTC_PNRStatus');
    await pressBack(page);
    await onScreen(page, 'IRCTC_Booking');
    await open(page, 'IRCTC_AccountDetails');
  };
  // The locator finds the rows anew at each check, so it stays valid while the screens change
  // between the rounds.
  const rows = page.locator('#result_rows');

  await submit();
  await onRailwayPage(page, 'Fail');
  await expect(title(page)).toHaveText('Ticket Booking Failed');
  await expect(page.locator('#result_reason')).toHaveText(/has not issued the ticket. The amount goes back/);
  await expect(rows).toContainText(/Reference numberTR\d+/);

  // The debit alone is no ticket, whatever the bank calls it.
  const debits = [
    [
      { status: 'success', TransferReferenceNum: 'TR1', exectime: '05/01/2027-10:31' },
      /Reference numberTR1.*5 Jan 2027/,
      /^The money has left your account/,
    ],
    [
      { status: 'success', TransferReferenceNum: 'TR1', RedirctionDetails: { enckey: 'k' } },
      /e-ticketBooking date/,
      /^The money has left your account/,
    ],
    [{ status: 'failure', TransferReferenceNum: 'TR1', error: 'Busy.' }, /Reference numberTR1/, 'Busy.'],
    [{ status: 'failure', error: 'Closed at night.' }, /Reference number-/, 'Closed at night.'],
  ] as const;
  // Each entry holds the bank's answer, a text for the rows and the reason. With 'success' the
  // customer reads that the money has left, and with 'failure' the bank's own error. A missing
  // reference becomes '-', and 05/01/2027 is read with the day first, as 5 Jan 2027.
  for (const [transferresponse, expected, reason] of debits) {
    await payAgain();
    // The login part succeeds in each round, so the result depends on the transfer alone.
    const loginResponse = { status: 'true' };
    const body = { threeFactorAuthRes: { loginResponse, transferresponse } };
    desk.bank.orderFault(testId, 'IRCTCPymThreefactorAuth', { body });
    await submit();
    await expect(rows).toContainText(expected);
    // A string has to equal the whole reason, while a pattern needs to match only a part of it.
    await expect(page.locator('#result_reason')).toHaveText(reason);
  }

  // A customer who closes the railway's page may have a ticket or not.
  await payAgain();
  await submit();
  await page.getByRole('button', { name: 'Close' }).first().click();
  await page.getByRole('button', { name: 'Leave' }).click();
  await expect(title(page)).toHaveText('Ticket not confirmed yet');
  // The debit itself went through, so its reference and time can be shown although the ticket is
  // uncertain.
  await expect(rows).toContainText(/Reference numberTR\d+.*Booking date\d+:\d\d[ap]m on/);
  await tap(page, 'My bookings');
  await onScreen(page, 'IRCTC_MyBooking');
});

test('if the page of the railway stays silent, the bank is asked about the ticket', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openPayment(openApp);
  // Installed after the login and the search, which run in real time, but before the payment, so
  // that the timers of the railway's page obey the test.
  await page.clock.install();
  const sent = requestsTo(page, 'IrctcRedirectCallBack');
  await confirm(page);
  await authorise(page);
  await expect(onPage(page, 'Pay')).toBeVisible();
  // Wraps the plugin's timer once the railway's page is open, so earlier starts don't count. Each
  // call adds a '1' to an attribute of the body, where the test can read it: '1' is one call and
  // '11' would be two. The original still runs.
  await page.evaluate(() => {
    const { startTimer } = fernlight.plugin;
    fernlight.plugin.startTimer = (request) => {
      document.body.dataset.restarts = `${document.body.dataset.restarts ?? ''}1`;
      startTimer(request);
    };
  });
  // Each call orders one answer. The four questions below meet the orders in turn: two heartbeats,
  // one error and then FAILED, which ends the questions.
  const answer = (action: string) => {
    const body = { status: 'success', statusCode: '0', action, reason: 'The railway is closed.' };
    desk.bank.orderFault(testId, 'IrctcRedirectCallBack', { body });
  };
  for (const action of ['HEARTBEAT', 'HEARTBEAT']) answer(action);
  // One answer without an outcome doesn't end the questions.
  desk.bank.orderFault(testId, 'IrctcRedirectCallBack', { code: 'REX_0' });
  answer('FAILED');
  // The clock also runs on its own, so this stops short of the last second.
  await page.clock.fastForward(120_000);
  expect(sent).toEqual([]);
  // The first wait brings the 120 seconds to 151, and each later question comes within another 151
  // seconds.
  for (const wait of [31_000, 151_000, 151_000, 151_000]) {
    // Listening starts before the clock jumps. The answer must be in and the app ready before the
    // next jump, or the clock could pass before the timer of the next question is set.
    const answered = page.waitForResponse('**/middleware');
    await page.clock.fastForward(wait);
    await answered;
    await isReady(page);
  }
  // The reason from the railway is followed by the app's own sentence about the debit.
  await expect(page.locator('#result_reason')).toHaveText(
    'The railway is closed. Your account has been debited.',
  );
  expect(sent).toEqual(Array(4).fill({ CallBackEnqiryReq: { Type: 'HEARTBEAT', Param: '' } }));
  // Otherwise, the session of an unattended phone would never end.
  await expect(page.locator('body')).toHaveAttribute('data-restarts', '1');
  // The outcome also closes the railway's page, so nobody can tap Pay after a failure.
  await expect(onPage(page, 'Pay')).toHaveCount(0);
});

test('a customer who closes the page of the railway and moves on is told the outcome of the ticket', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openPayment(openApp);
  await page.clock.install();
  const sent = requestsTo(page, 'IrctcRedirectCallBack');
  await confirm(page);
  await authorise(page);
  await page.getByRole('button', { name: 'Close' }).first().click();
  await page.getByRole('button', { name: 'Leave' }).click();
  await tap(page, 'My bookings');
  await onScreen(page, 'IRCTC_MyBooking');
  // The customer can't try again from here, and what they have opened by then stays open.
  const body = { status: 'success', statusCode: '0', action: 'CONTINUE', TransferReferenceNum: 'TR1' };
  // Ordered before the clock moves, so it meets the first question that is sent after the customer
  // has left.
  desk.bank.orderFault(testId, 'IrctcRedirectCallBack', { body });
  // Another partner's page opens in the same kind of view that the railway's page used, so an
  // outcome that closed whatever view is open would be noticed.
  await page.evaluate(() =>
    fernlight.plugin.launchWebview({
      URL: 'https://partner.example/',
      titleText: 'Another partner',
      showAlert: 'NO',
      alertMsg: '',
      successCallback: 'fernlight.app.stopTimerSuccess',
      failureCallback: 'fernlight.app.stopTimerFailure',
    }),
  );
  await page.clock.fastForward(151_000);
  // The result screen has been left, so the outcome comes as a message with its reference.
  await expect(page.locator('#popup_container')).toContainText('TR1');
  expect(sent).toEqual([{ CallBackEnqiryReq: { Type: 'HEARTBEAT', Param: '' } }]);
  await expect(page.getByRole('heading', { name: 'Another partner' })).toBeVisible();
});

test('a notification that is opened above the page of the railway hides no outcome', async ({ openApp }) => {
  const page = await openPayment(openApp);
  await confirm(page);
  await authorise(page);
  await expect(onPage(page, 'Pay')).toBeVisible();
  await onPhone(page, (phone) => phone.push({ pushId: 1, redirectFunction: btoa('checkPnrStatus') }));
  // The name arrives in base64 and is kept decoded. Waiting for it makes sure that the
  // notification has been taken in before the railway's page is closed.
  await expect.poll(() => page.evaluate(() => redirectFunctionStr)).toBe('checkPnrStatus');
  await onRailwayPage(page, 'Close');
  await read(page, /continue with the booking/, 'No');
  await expect(title(page)).toHaveText('Ticket Booking Failed');
  // The notification has waited behind the outcome, and its screen opens only after Done.
  await tap(page, 'Done');
  await onScreen(page, 'IRCTC_PNRStatus');
});

test('a customer can pay for another ticket before the railway confirms the last one', async ({
  openApp,
}) => {
  const page = await openPayment(openApp);
  await confirm(page);
  await authorise(page);
  await page.getByRole('button', { name: 'Close' }).first().click();
  await page.getByRole('button', { name: 'Leave' }).click();
  await tap(page, 'Done');
  await onScreen(page, 'IRCTC_Booking');
  await open(page, 'IRCTC_AccountDetails');
  await tap(page, 'Proceed');
  // The account has paid for the last ticket.
  await tap(page, 'Show balance');
  // The fare is 317.70, so an account that held 1000.00 has 682.30 left.
  await expect(page.locator('#FromAccRow')).toContainText('682.30');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await onRailwayPage(page, 'Pay');
  await expect(title(page)).toHaveText('Ticket Booked Successfully');
  // The way back from another screen doesn't lead to paying for it again either.
  await open(page, 'IRCTC_PNRStatus');
  await pressBack(page);
  await onScreen(page, 'IRCTC_Booking');
});

for (const [customer, way] of [
  ['whom a link leads away', ['LocatorMenu']],
  ['who has begun the next booking', ['LocatorMenu', 'IRCTC_AccountDetails']],
] as const) {
  test(`a customer ${customer} before the railway issues the ticket is not told that they have one`, async ({
    openApp,
  }) => {
    const page = await openPayment(openApp);
    await confirm(page);
    // Holds back the debit until the customer has moved on: the screens of way are opened first,
    // and only then does the request continue. Other requests, also those of the new screens, have
    // no screens to open and pass at once. A request without a body counts as one of these.
    await page.route('**/*', async (route) => {
      const isDebit = route.request().postData()?.includes('"IRCTCPymThreefactorAuth"');
      for (const screen of isDebit ? way : []) {
        await page.evaluate((id) => fernlight.util.launchScreen(id, 9), screen);
        await onScreen(page, screen);
      }
      await route.continue();
    });
    await authorise(page);
    await read(page, /don't know the outcome yet.*your balance/);
    // The message must not pull the customer back, so the last screen of way is still the open
    // one.
    await onScreen(page, way.at(-1)!);
  });
}

/**
 * Reads the balances from the app's own list of accounts and not from a screen. They are strings,
 * so '682.30' has to match exactly.
 */
const balances = (page: Page) => page.evaluate(() => Qzr.AccountList.map(({ BalAvailable }) => BalAvailable));

test('when the answer to the payment is lost, the customer sees what they have paid', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openPayment(openApp);
  // The bank still takes the money and only its answer is missing, as the lower balance at the end
  // shows.
  desk.bank.orderFault(testId, 'IRCTCPymThreefactorAuth', 'silence');
  await confirm(page);
  await authorise(page);
  await read(page, /your balance/);
  // The bookings show nothing before the railway issues the ticket.
  await onScreen(page, 'LandingPage');
  // The new balance may come later than the message, so the check is repeated until it is there.
  await expect.poll(() => balances(page)).toContain('682.30');
});

for (const [what, fault] of [
  ['is lost', 'silence'],
  ['has no ticket', { body: { statusCode: '0', action: 'BOOKED' } }],
] as const) {
  test(`when the answer about a ticket ${what}, the customer still has the proof of the payment`, async ({
    openApp,
    desk,
  }, { testId }) => {
    const page = await openPayment(openApp);
    // The debit is answered as usual. The fault meets the question about the ticket that follows
    // Pay.
    desk.bank.orderFault(testId, 'IrctcRedirectCallBack', fault);
    await confirm(page);
    await authorise(page);
    await onRailwayPage(page, 'Pay');
    await expect(page.locator('iframe[name=webview]')).toHaveCount(0);
    await expect.poll(() => balances(page)).toContain('682.30');
    // Neither case may end in a bare error: the customer reads of the debit and gets its reference
    // number.
    await expect(page.locator('#result_reason')).toHaveText(/^Your account has been debited/);
    await expect(page.locator('#result_rows')).toContainText(/Reference numberTR\d+/);
    await tap(page, 'My bookings');
    await onScreen(page, 'IRCTC_MyBooking');
  });
}
