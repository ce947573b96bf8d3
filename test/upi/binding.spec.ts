/*
 * Binds phones to UPI by SMS and checks where the customer ends up when a step fails, is
 * interrupted or is answered differently by the bank. Tests of the binding itself mostly start
 * with beginBinding, which puts the page on a clock that they can move, so that long waits pass
 * quickly. Bank faults are ordered for the id of the test before the app asks, and are used up by
 * the requests they meet. Recorded requests then show what was sent, and how often.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdBack, onPhone, requestsTo, test } from '../desk.ts';
import { logIn, message, onScreen, passTimeUntil, read, tap } from '../hands.ts';
import { addScreen } from '../runtime/screens.ts';
import { enterUpi, letPaymentWait, waitingPayment } from './home.ts';

// A binding takes long, and longer on a busy machine.
test.describe.configure({ timeout: 180_000 });

/**
 * This can match two lists while screens change, and a visibility check fails on more than one
 * match. Filter by text wherever that may happen.
 */
const steps = (page: Page) => page.getByRole('list', { name: 'Verification' });
/** While a screen moves in, the one before it still shows its own steps. */
const smsIsSent = (page: Page) => expect(steps(page).filter({ hasText: 'SMS Sent' })).toBeVisible();

/** Opens UPI on a phone that isn't bound to it. From then on the test moves the clock. */
async function beginBinding(page: Page): Promise<void> {
  await logIn(page);
  await enterUpi(page);
  await onScreen(page, 'UPICR_SimSlot');
  // Comes last because timers that the page has already set stay on the real clock; those set from
  // here on follow the test.
  await page.clock.install();
}

// Two tests cover both devices and two kinds of connection. The constant types keep the values as
// literals instead of plain strings.
for (const [device, connection] of [
  ['ANDROID', 'WIFI'],
  ['IOS', 'MOBILE'],
] as const) {
  test(`a new ${device} phone binds itself, and opens UPI at once from then on`, async ({
    openApp,
    page,
  }) => {
    const bookings = requestsTo(page, 'UPIUpdateBindingDetails');
    await openApp({ users: demoUser, upi: 'new', device, connection });
    await beginBinding(page);
    await tap(page, 'Next');
    await smsIsSent(page);
    await passTimeUntil(page, 'UPI_Menu');
    const isAndroid = device === 'ANDROID';
    // Comparing the whole list also proves that just one SMS was sent. The pattern asks for at
    // least one character after "UPI ".
    await expect
      .poll(() => onPhone(page, (phone) => phone.sentSms))
      .toEqual([
        expect.objectContaining({ phoneNo: '9220000003', message: expect.stringMatching(/^UPI ./) }),
      ]);
    // Only Android lets an app read the OTP, which is a second proof.
    expect(/^\d{8}$/.test(String(bookings[0].OTPValue))).toBe(isAndroid);
    await page.clock.runFor(1000);
    await onPhone(page, (phone) => phone.pressBack());
    await onScreen(page, 'LandingPage');
    // Nobody taps "Next" this time, so reaching the menu shows that the binding was kept.
    await enterUpi(page);
    await passTimeUntil(page, 'UPI_Menu');
  });
}

test('a customer without UPI can set it up to pay a contact, but not to scan a code', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser, upi: 'new' });
  await logIn(page);
  await page.evaluate(() => fernlight.app.scanClick());
  await read(page, /You are not registered for UPI/);
  await onScreen(page, 'LandingPage');
  // With void, evaluate doesn't wait for the call to finish. The question that it raises is
  // answered only in the next line.
  await page.evaluate(() => void fernlight.app.payContacts());
  await read(page, /You are not registered for UPI/, 'Register UPI');
  await onScreen(page, 'UPICR_SimSlot');
});

test('a binding goes on after a restart of the app, and after a pause of the bank', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser, upi: 'new' });
  await beginBinding(page);
  const questions = requestsTo(page, 'UPIUserStatus');
  // Waits for the next load, which is the reload below. The bank's answer is held until then, so
  // the app restarts with its question still open.
  const restart = page.waitForEvent('load');
  await holdBack(page, 'UPIUserStatus', () => restart);
  await tap(page, 'Next');
  await smsIsSent(page);
  // The length is checked just once per try, so toPass repeats both steps: a second passes, then
  // the test looks whether the app has asked.
  await expect(async () => {
    await page.clock.runFor(1000);
    expect(questions).not.toHaveLength(0);
  }).toPass();
  await page.reload();
  await logIn(page);
  await enterUpi(page);
  // The app takes up the binding at the check, not at the choice of the SIM, and no further SMS is
  // asked for.
  await passTimeUntil(page, 'UPICR_SmsVerify');
  const pause = { status: 'failure', error: 'UPI is back at 6 am.' };
  desk.bank.orderFault(testId, 'UPIDeviceValidation', { body: { deviceValidation: pause } });
  desk.bank.orderFault(testId, 'UPIDeviceRegnCheck', { body: { deviceRegnCheck: pause } });
  await page.getByRole('button', { name: 'Check now' }).click();
  // Two services report the pause with the same text, and the customer has to read it twice.
  await read(page, pause.error);
  await read(page, pause.error);
  await page.evaluate(() => fernlight.util.launchScreen('LandingPage'));
  await passTimeUntil(page, 'LandingPage');
  await enterUpi(page);
  await passTimeUntil(page, 'UPICR_SmsVerify');
  await page.getByRole('button', { name: 'Check now' }).click();
  await passTimeUntil(page, 'UPI_Menu');
});

test('a phone that has read no OTP is not booked without one, and can be checked again', async ({
  openApp,
  page,
}) => {
  const bookings = requestsTo(page, 'UPIUpdateBindingDetails');
  await openApp({ users: demoUser, upi: 'new', device: 'ANDROID' });
  await beginBinding(page);
  // Switched off only now, before the SMS goes out. Otherwise an Android phone would read the OTP
  // and the binding would succeed.
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  await tap(page, 'Next');
  await smsIsSent(page);
  await passTimeUntil(page, message(page));
  await read(page, /OTP verification failed/);
  await passTimeUntil(page, page.locator('.pt-page-current').getByRole('button', { name: 'Next' }));
  await page.evaluate(() => fernlight.util.launchScreen('LandingPage'));
  await passTimeUntil(page, 'LandingPage');
  await enterUpi(page);
  await passTimeUntil(page, 'UPICR_SmsVerify');
  await page.getByRole('button', { name: 'Check now' }).click();
  await passTimeUntil(page, 'UPI_Menu');
  // Counted over the whole test: two checks, but a single booking.
  expect(bookings).toHaveLength(1);
});

test('the customer reads what to do about SIM, network and SMS, and can try again', async ({
  openApp,
  page,
}) => {
  // An iPhone doesn't tell about its SIM cards.
  await openApp({ users: demoUser, upi: 'new', device: 'ANDROID' });
  await onPhone(page, (phone) => Object.assign(phone, { simAccess: false }));
  await logIn(page);
  await enterUpi(page);
  await read(page, /permission is denied/);
  await onPhone(page, (phone) => Object.assign(phone, { simAccess: true }));
  await enterUpi(page);
  await onScreen(page, 'UPICR_SimSlot');

  await onPhone(page, (phone) => Object.assign(phone, { flightMode: true }));
  await tap(page, 'Next');
  await read(page, /Flight Mode is ON/);
  // Flight mode goes off in the same step, so that the next message can only be about the
  // connection.
  await onPhone(page, (phone) => Object.assign(phone, { flightMode: false, connection: 'No-Connection' }));
  await tap(page, 'Next');
  await read(page, /network|connection/i);
  await onPhone(page, (phone) => Object.assign(phone, { connection: 'WIFI' }));

  // The phone notices only now that it can't send.
  await page.evaluate(() => {
    const send = Android.sendSMSBySId;
    Android.sendSMSBySId = () => {
      Android.sendSMSBySId = send;
      fernlight.app.common.sendSMSFailure();
      return '';
    };
  });
  await tap(page, 'Next');
  await read(page, /Unable to Send SMS/);
  await tap(page, 'Next');
  await smsIsSent(page);
});

test('the binding begins again if the customer leaves the app, or if the SMS takes too long', async ({
  openApp,
  page,
}) => {
  // An iPhone reports in another way that the customer left the app.
  await openApp({ users: demoUser, upi: 'new', device: 'ANDROID' });
  await beginBinding(page);
  await tap(page, 'Next');
  await smsIsSent(page);
  await page.evaluate(() => applicationPaused());
  await passTimeUntil(page, message(page));
  await read(page, /do not toggle to other applications/);
  await onScreen(page, 'UPICR_SimSlot');
  await page.evaluate(() => {
    // Sends nothing and reports neither success nor failure, so only the time limit can end this
    // attempt. "SMS Sent" may never show, which is why the test waits just for the list of steps.
    Android.sendSMSBySId = () => '';
  });
  await tap(page, 'Next');
  await expect(steps(page)).toBeVisible();
  await passTimeUntil(page, message(page));
  await read(page, /taken long time/);
  await onScreen(page, 'UPICR_SimSlot');

  // The app stops watching once a link has taken the customer elsewhere.
  await tap(page, 'Next');
  await expect(steps(page)).toBeVisible();
  await page.evaluate(() => {
    // Leaves a mark in the page when the app stops listening. The attribute can be awaited from
    // outside, and dataset.watched appears there as data-watched.
    fernlight.plugin.stopSMSListenerforClassType = () => {
      document.body.dataset.watched = 'no';
    };
    fernlight.util.launchScreen('LocatorMenu', 9);
  });
  await expect(page.locator('body')).toHaveAttribute('data-watched', 'no');
});

test('the bank is asked twice about the SMS, and then the phone sends another', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const questions = requestsTo(page, 'UPIUserStatus');
  const refusal = { out_msg: { Response: { ResponseCode: '7', ResponseMessage: 'No SMS yet' } } };
  // One refusal for each of the two questions. The customer reads the bank's message only after
  // the second.
  for (const fault of [{ body: refusal }, { body: refusal }] as const) {
    desk.bank.orderFault(testId, 'UPIUserStatus', fault);
  }
  await openApp({ users: demoUser, upi: 'new' });
  await beginBinding(page);
  await tap(page, 'Next');
  await smsIsSent(page);
  await passTimeUntil(page, message(page));
  await read(page, 'No SMS yet');
  expect(questions).toHaveLength(2);
  const next = page.locator('.pt-page-current').getByRole('button', { name: 'Next' });
  await passTimeUntil(page, next);
  // A phone that is bound stays so, even if there is no token for the PIN pad yet.
  desk.bank.orderFault(testId, 'UPIReqListKeys', { code: 'REX_0' });
  await next.click();
  await smsIsSent(page);
  await passTimeUntil(page, message(page));
  await read(page, /./);
  await passTimeUntil(page, 'LandingPage');
  await enterUpi(page);
  // The missing token led home, but not back to the SIM: the menu opens without another SMS.
  await passTimeUntil(page, 'UPI_Menu');
});

test('what the bank says about the phone decides which screen opens', async ({ desk, openApp, page }, {
  testId,
}) => {
  const [forgotten, registered] = [requestsTo(page, 'UPIDeRegnCust'), requestsTo(page, 'UPIDeviceRegn')];
  await openApp({ users: demoUser });
  await logIn(page);
  await addScreen(page, 'UPIAR_AddAccount');
  const answerWith = (check: object) => {
    // The check is spread last, so it can override the success: { status: 'failure' } becomes a
    // failure, while { responseCode: '0' } stays a success with that code.
    const deviceRegnCheck = { status: 'success', ...check };
    desk.bank.orderFault(testId, 'UPIDeviceRegnCheck', { body: { deviceRegnCheck } });
  };
  const enterWith = async (check: object) => {
    // The answer has to be ordered first, since the app asks as soon as UPI is entered.
    answerWith(check);
    await enterUpi(page);
  };
  const goHome = async () => {
    await page.evaluate(() => fernlight.util.launchScreen('LandingPage'));
    await onScreen(page, 'LandingPage');
  };

  // The library's token has expired, or is one of an older version.
  desk.bank.orderFault(testId, 'UPIAccountLink', { code: 'REX_0' });
  await enterWith({ responseCode: '2', linkedAccStatus: '0' });
  await onScreen(page, 'UPI_Menu');
  // The customer has accounts, even if the bank hasn't sent them yet.
  await read(page, /./);
  await tap(page, 'Try again');
  await expect(page.locator('#upiAccounts_list_div')).toContainText('asha');
  // Polled because the new token may arrive later than the list of accounts.
  await expect.poll(() => page.evaluate(() => Qzr.UPIDetails.UPIRegDetails.RespListKeyXml)).toBe('<keys/>');
  await goHome();
  // The customer still counts as registered when paying another app or a contact.
  const expired = { responseCode: '2', linkedAccStatus: '0', linkedAcc: [{ PAYERADDR: 'asha@qzr' }] };
  answerWith(expired);
  await page.evaluate(() => fernlight.plugin.onUpiRequest({ pa: 'shop@sagar', pn: 'City Cinema' }));
  // The payment screen opens before the message about the PIN, and reading that leads on to the
  // menu.
  await onScreen(page, 'UPI_SendMoney');
  await read(page, 'To pay, one of your accounts needs a UPI PIN.');
  await onScreen(page, 'UPI_Menu');
  await goHome();
  answerWith(expired);
  await page.evaluate(() => void fernlight.app.payContacts());
  await onScreen(page, 'PayToContacts');
  await goHome();
  // If the token can't be renewed, UPI sees to it.
  answerWith(expired);
  desk.bank.orderFault(testId, 'UPIReqListKeys', { body: { status: 'failure' } });
  await page.evaluate(() => void fernlight.app.payContacts());
  await read(page, /has to be renewed/, 'Open UPI');
  await onScreen(page, 'UPI_Menu');
  await goHome();
  // The same for a customer with a new SIM.
  answerWith({ responseCode: '3' });
  await page.evaluate(() => void fernlight.app.payContacts());
  await read(page, /Please add the VPA/, 'Add_VPA');
  await onScreen(page, 'UPI_Menu');
  await goHome();
  await enterWith({ responseCode: '1', linkedAccStatus: '1' });
  await onScreen(page, 'UPIAR_AddAccount');
  await goHome();

  await enterWith({ responseCode: '3' });
  // Entering UPI with this code asks a question too. It is cancelled here, so that the next case
  // starts without an open dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();

  // A payment from another app sets nothing up. It is given up.
  await letPaymentWait(page);
  await enterWith({ responseCode: '0' });
  await read(page, /You are not registered for UPI/);
  // Polled because the payment may be dropped a moment after the message is closed.
  await expect.poll(() => waitingPayment(page)).toBeUndefined();
  expect(registered).toHaveLength(0);
  // The customer doesn't read that if the bank just couldn't look them up.
  await letPaymentWait(page);
  await enterWith({ status: 'failure' });
  await read(page, /technical/i);
  await expect.poll(() => waitingPayment(page)).toBeUndefined();
  await letPaymentWait(page);
  // A blocked UPI must also give up the waiting payment. The list is emptied afterwards because
  // the following cases enter UPI again.
  await page.evaluate(() => {
    Qzr.blocklistpage = ['UPI'];
  });
  await enterUpi(page);
  await read(page, /./);
  await expect.poll(() => waitingPayment(page)).toBeUndefined();
  await page.evaluate(() => {
    Qzr.blocklistpage = [];
  });

  // Nobody loses their registration because the bank can't look it up, or has no token at the moment.
  await enterWith({ status: 'failure', error: 'UPI is back at 6 am.' });
  await read(page, 'UPI is back at 6 am.');
  // No answer at all is treated differently from a refusal: the customer reads a message and lands
  // at home, with no offer to set up the phone again.
  desk.bank.orderFault(testId, 'UPIReqListKeys', 'unreachable');
  await enterWith(expired);
  await read(page, /./);
  await onScreen(page, 'LandingPage');
  expect(forgotten).toHaveLength(0);
  // After a failed check, the customer may go back to the shop and try again before reading why.
  const askToPay = () =>
    page.evaluate(() => fernlight.plugin.onUpiRequest({ pa: 'shop@sagar', pn: 'City Cinema' }));
  // Only the first check fails. The second request to pay is made while the message about the
  // first is still open, and it has to get through once that is read.
  desk.bank.orderFault(testId, 'UPIDeviceRegnCheck', 'unreachable');
  await askToPay();
  await expect(message(page)).toBeVisible();
  await askToPay();
  await read(page, /./);
  await onScreen(page, 'UPI_SendMoney');
  await goHome();
  // If the bank refuses the phone, only another SMS helps.
  desk.bank.orderFault(testId, 'UPIReqListKeys', { body: { status: 'failure' } });
  await enterWith(expired);
  await read(page, /has to be set up again/, 'Set up again');
  await onScreen(page, 'UPICR_SimSlot');
  // The count was 0 until here, so the registration is given up once, after the customer has
  // agreed to it.
  expect(forgotten).toHaveLength(1);
});

test('the app can be used again if the UPI library hangs', async ({ desk, openApp, page }, { testId }) => {
  await openApp({ users: demoUser, device: 'ANDROID' });
  await logIn(page);
  await page.clock.install();
  await page.evaluate(() => {
    // Notes the request and never answers, like a library that hangs.
    NSService.nativeServiceExt = (request) => {
      document.body.dataset.asked = request;
    };
  });
  // These codes stand for an expired token, as in the test above, and renewing it makes the app
  // call the library.
  const deviceRegnCheck = { status: 'success', responseCode: '2', linkedAccStatus: '0' };
  desk.bank.orderFault(testId, 'UPIDeviceRegnCheck', { body: { deviceRegnCheck } });
  await enterUpi(page);
  // The clock may move only after the library has been asked. Otherwise the minute could pass
  // before the app has begun to wait for an answer.
  await expect(page.locator('body')).toHaveAttribute('data-asked', /getChallenge/);
  await page.clock.runFor(60_000);
  await read(page, 'Get challenge failed');
  await onScreen(page, 'LandingPage');
});
