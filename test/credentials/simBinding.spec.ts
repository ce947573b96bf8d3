/*
 * Follows the binding of a phone to its customer: the app sends an SMS from the selected SIM,
 * waits, and asks the bank about it. The first test checks by itself how a report from the phone
 * becomes an outcome and a waiting time. The others run the app, many of them on an installed
 * clock, because the waits last up to 45 seconds. `openSimChoice` brings them to the screen with
 * the Next button. Faults of the bank are ordered before the step that should meet them, and the
 * phone is changed through `onPhone`.
 */
import type { Page } from '@playwright/test';
import { fernlight } from '../../src/runtime/namespace.ts';
import { judgeFailure, judgeReport, type SmsRules } from '../../src/shell/device/bindingSms.ts';
import { expect, onPhone, requestsTo, test } from '../desk.ts';
import { message, onScreen, passTimeUntil, read, tap, tick } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/**
 * Times are in milliseconds. `undelivered` is how long a report of SENT may stand before the
 * attempt fails, and `judgesIos` says whether an iPhone's status can spoil the outcome.
 */
const existing: SmsRules = { undelivered: 45_000, judgesIos: true };
const newcomer: SmsRules = { undelivered: 35_000, judgesIos: false };

test('what a report about the SMS means', () => {
  const after = (verdict: ReturnType<typeof judgeReport>) => verdict && [verdict.outcome, verdict.after];
  // The verdicts depend on the kind of phone in this shared field, so it must be set before each
  // group of cases.
  fernlight.data.devicetype = 'ANDROID';
  expect(after(judgeReport({ isAndroid10Above: true }, existing))).toEqual(['sent', 12_000]);
  expect(after(judgeReport({ status_code: 'DELIVERED' }, existing))).toEqual(['sent', 13_000]);
  expect(after(judgeReport({ status_code: 'SENT' }, newcomer))).toEqual(['failed', 35_000]);
  // These rules have no `undelivered` limit, so a SENT report decides nothing.
  expect(after(judgeReport({ status_code: 'SENT' }, { patience: 30_000, judgesIos: true }))).toBeUndefined();
  expect(after(judgeReport({}, existing))).toBeUndefined();
  expect(after(judgeFailure(newcomer))).toEqual(['failed', 0]);

  fernlight.data.devicetype = 'IOS';
  // With 16.4 the status 0 doesn't matter, but with 17.0 it does: 1 is sent, as text or as number,
  // null decides nothing, and 0 is unconfirmed at once. Rules that don't judge iPhones turn even a
  // failure into sent after 20 seconds.
  expect(after(judgeReport({ iOS_VERSION: '16.4', UPI_STATUS: '0' }, existing))).toEqual(['sent', 20_000]);
  expect(after(judgeReport({ iOS_VERSION: '17.0', UPI_STATUS: '1' }, existing))).toEqual(['sent', 20_000]);
  expect(after(judgeReport({ iOS_VERSION: '17.0', UPI_STATUS: 1 }, existing))).toEqual(['sent', 20_000]);
  expect(after(judgeReport({ iOS_VERSION: '17.0', UPI_STATUS: null }, existing))).toBeUndefined();
  expect(after(judgeReport({ iOS_VERSION: '17.0', UPI_STATUS: '0' }, existing))).toEqual(['unconfirmed', 0]);
  expect(after(judgeReport({ iOS_VERSION: '17.0', UPI_STATUS: '0' }, newcomer))).toEqual(['sent', 20_000]);
  expect(after(judgeReport({}, newcomer))).toEqual(['sent', 20_000]);
  expect(after(judgeFailure(existing))).toEqual(['failed', 0]);
  expect(after(judgeFailure(newcomer))).toEqual(['sent', 20_000]);
});

/** An existing customer sets up this phone. */
async function openSimChoice(page: Page): Promise<void> {
  await addScreen(page, 'RegisterExistType');
  await addScreen(page, 'RegisterNew');
  await page.evaluate(() => {
    Object.assign(Qzr.regn, { custId: '10234567', mobileNo: '919845012345' });
  });
  // The clock has to be in place before the launch, so that the timers of the binding run on it.
  await page.clock.install();
  await launch(page, 'RegisteredMobileNumberCheck');
  await page.getByRole('button', { name: 'Yes, it is' }).click();
  await page.getByRole('button', { name: 'Next' }).waitFor();
}

const next = (page: Page) => page.getByRole('button', { name: 'Next' }).click();
const dialog = (page: Page) => page.getByRole('dialog');
const accept = (page: Page) => dialog(page).getByRole('button', { name: 'OK' }).click();

test('a phone with two SIMs binds the one that the customer selects, also after a try with the other', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const steps = requestsTo(page, 'RegnWorkFlowWrapper');
  await openApp({ sims: '2' });
  await openSimChoice(page);
  const verification = page.getByRole('list', { name: 'Verification' });
  await next(page);
  await expect(verification).toContainText('SMS Sent');
  const refusal = { status: 'failure', statusCode: '1', errormessage: 'We have got no SMS from this SIM.' };
  // The refusal is for one answer. The second try gets the bank's usual answer and goes on to the
  // next screen.
  desk.bank.orderFault(testId, 'RegnWorkFlowWrapper', { body: { VerifySimDetailsRes: refusal } });
  await passTimeUntil(page, message(page));
  await read(page, refusal.errormessage);
  await tick(page.getByRole('radio', { name: 'SIM 2 - SIM 2' }));
  await next(page);
  await expect(verification).toContainText('SMS Sent');
  const sms = { phoneNo: '9220000001', message: expect.stringMatching(/^MAVRO ./) };
  // Two SMS are expected, alike but for the SIM: the first try sends from subscription 0, the
  // second from 1, in this order.
  await expect
    .poll(() => onPhone(page, (phone) => phone.sentSms))
    .toEqual([0, 1].map((subscriptionId) => ({ ...sms, subscriptionId })));
  await passTimeUntil(page, 'RegisterExistType');
  await onScreen(page, 'RegisterExistType');
  const request = steps[0].UserRegnSimBindingReq as Record<string, unknown>;
  // Joining the keys checks their order as well as their names: a field that is added, missing or
  // moved makes this fail.
  expect(Object.keys(request).join(' ')).toBe(
    'mobileNum appVersion custName os DeviceIP transId clientId SimDetailsfromSimbinding osVersion screenresolution model make userID',
  );
});

test('a customer without the SIM continues once the bank knows, and stays if there is no network', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp();
  await addScreen(page, 'RegistrationActivateDevice');
  await launch(page, 'RegisteredMobileNumberCheck');
  const without = page.getByRole('button', { name: 'No, it is not' });
  // At first the request doesn't get through. The customer closes the message and is still at the
  // question, so the same button can be clicked again.
  desk.bank.orderFault(testId, 'RegnWorkFlowWrapper', 'unreachable');
  await without.click();
  await accept(page);
  const body = { status: 'success', statusCode: '0', RegnExistingFlowChangeRes: {} };
  desk.bank.orderFault(testId, 'RegnWorkFlowWrapper', { body });
  await without.click();
  await onScreen(page, 'RegistrationActivateDevice');
});

for (const [customer, custType, proof, digits] of [
  ['of an earlier app', 'MIG', '4 digit MPIN', '2468'],
  ['of a branch', 'BRN', '6 digit Access Code', '482193'],
]) {
  test(`a customer ${customer} confirms with their ${proof} once the SIM is bound`, async ({
    desk,
    openApp,
  }, { testId }) => {
    const page = await openApp();
    await addScreen(page, 'SetPassword');
    await page.clock.install();
    await page.evaluate((type) => {
      Object.assign(Qzr.regn, { custId: '10234567', mobileNo: '919845012345', custType: type });
      void fernlight.app.common.callSimPlugin();
    }, custType);
    await next(page);
    await expect(page.getByRole('list', { name: 'Verification' })).toContainText('SMS Sent');
    const boxes = page.getByRole('group', { name: proof });
    await passTimeUntil(page, boxes);
    for (const [userRegnRes, text] of [
      [{ status: 'failure', error: { code: 'QZR-REG-001' }, result: 'This is not correct.' }, 'This is not'],
      // The service succeeds, and still refuses the MPIN.
      [{ status: 'success', loginResponse: { status: 'false' } }, 'Invalid MPIN.'],
    ] as const) {
      desk.bank.orderFault(testId, 'PreLoginWorkflowWrapper', { body: { userRegnRes } });
      await boxes.getByLabel('Digit 1 of').click();
      // The wrong proof is as long as the right one, 1111 for a four-digit MPIN, because filling
      // the last box is what submits it.
      await page.keyboard.type('111111'.slice(0, digits.length));
      await expect(page.getByText(text)).toBeVisible();
      await accept(page);
      // Each refusal must empty the boxes, or the next digits would meet a full row.
      await expect(boxes.getByLabel('Digit 1 of')).toHaveValue('');
    }
    await boxes.getByLabel('Digit 1 of').click();
    await page.keyboard.type(digits);
    await onScreen(page, 'SetPassword');
  });
}

for (const [device, setting, text] of [
  ['ANDROID', { flightMode: true }, 'Flight Mode is ON'],
  ['IOS', { connection: 'WIFI' }, 'enable only mobile data'],
] as const) {
  test(`the customer reads that a setting keeps the SMS back, and can continue once it is changed (${device})`, async ({
    openApp,
  }) => {
    const page = await openApp({ device });
    await openSimChoice(page);
    // An iPhone doesn't tell its SIMs apart.
    await expect(page.getByRole('radio')).toHaveCount(device === 'IOS' ? 0 : 1);
    await onPhone(page, (phone, change) => Object.assign(phone, change), setting);
    await next(page);
    await expect(dialog(page)).toContainText(text);
    await accept(page);
    await onPhone(page, (phone) => Object.assign(phone, { flightMode: false, connection: 'MOBILE' }));
    await next(page);
    await expect(page.getByRole('list', { name: 'Verification' })).toContainText('SMS Sent');
  });
}

test('a phone without a SIM leads back to the beginning of the registration', async ({ openApp, page }) => {
  await openApp({ sims: '0' });
  await launch(page, 'RegisteredMobileNumberCheck');
  await tap(page, 'Yes, it is');
  await read(page, /^SIM information not found/);
  await onScreen(page, 'RegisterNew');
});

test('customers who refuse to show their SIMs can allow it, and then continue', async ({ openApp, page }) => {
  await openApp();
  const allow = (simAccess: boolean) =>
    onPhone(page, (phone, change) => Object.assign(phone, change), { simAccess });
  await allow(false);
  await page.evaluate(() => {
    Object.assign(Qzr.regn, { custId: '10234567', mobileNo: '919845012345' });
  });
  await launch(page, 'RegisteredMobileNumberCheck');
  await tap(page, 'Yes, it is');
  await read(page, /^Phone and SMS permission is denied/);
  await allow(true);
  // The refusal left the customer at the question, so the same answer asks for the SIMs once more.
  await tap(page, 'Yes, it is');
  await onScreen(page, 'Registration_SimSlot');
});

test('an iPhone has a SIM if it says so, even in what it calls a refusal', async ({ openApp }) => {
  const page = await openApp({ device: 'IOS' });
  await page.evaluate(() => {
    Android.checkSIMAvailability = (request) => {
      // The request names its callback by a dotted path, whose last part is the key in `answers`.
      // The reply goes to the failure callback on purpose, although it reports a SIM as available.
      const name = JSON.parse(String(request)).failureCallback.split('.').at(-1);
      fernlight.plugin.answers[name]({ SIM_AVAILABLE: 'Y', simDetails: [] });
      return '';
    };
  });
  // This is the check itself: the helper waits for the Next button, which wouldn't appear if the
  // app took the reply for a missing SIM.
  await openSimChoice(page);
});

test('an SMS without a report ends the attempt once, and the next one can succeed', async ({ openApp }) => {
  const page = await openApp();
  await openSimChoice(page);
  // The phone's own function is kept, since the second attempt needs it. Its replacement never
  // reports anything, so only the passing of time can end the first attempt.
  await page.evaluate(() => {
    fernlight.app.sendSMS = Android.sendSMSBySId;
    Android.sendSMSBySId = () => '';
  });
  await next(page);
  await expect(page.getByRole('list', { name: 'Verification' })).toBeVisible();
  await expect
    .poll(async () => {
      await page.clock.runFor(45_000);
      return dialog(page).isVisible();
    })
    .toBe(true);
  await expect(dialog(page)).toContainText('Unable to Send SMS');
  await accept(page);
  await onScreen(page, 'RegisterNew');

  await page.evaluate(() => {
    Android.sendSMSBySId = fernlight.app.sendSMS;
  });
  // The second attempt runs on the same clock, so a timer left over from the first could end it
  // here.
  await launch(page, 'Registration_SimSlot');
  await next(page);
  await expect(page.getByRole('list', { name: 'Verification' })).toContainText('SMS Sent');
  await passTimeUntil(page, 'RegisterExistType');
  await onScreen(page, 'RegisterExistType');
});

test('an SMS that the phone keeps reporting as undelivered fails in time', async ({ openApp }) => {
  const page = await openApp();
  await page.clock.install();
  await page.evaluate((rules) => {
    const path = './src/shell/device/bindingSms.ts';
    const { sendBindingSms } = loader.modules[path] as typeof import('../../src/shell/device/bindingSms.ts');
    Android.sendSms = () => '';
    // The promise isn't waited for, because the reports that settle it come from the loop below.
    // The title carries its outcome out of the page.
    void sendBindingSms({ message: '', phoneNo: '' }, rules, () => {}).then((outcome) => {
      document.title = outcome;
    });
  }, existing);
  // Six reports, 9 seconds apart, move the clock by 54 seconds. The limit of 45 must count from
  // the first one: if each SENT started it again, the attempt wouldn't fail here.
  for (let seconds = 0; seconds <= 45; seconds += 9) {
    await page.evaluate(() => fernlight.app.common.sendSMSSuccess({ status_code: 'SENT' }));
    await page.clock.runFor(9000);
  }
  await expect(page).toHaveTitle('failed');
});

test('an SMS shown above the app excuses one pause of it', async ({ openApp }) => {
  const page = await openApp();
  await page.clock.install();
  // The flag is read 300 ms after the call, so that a pause that takes effect with a short delay
  // is seen too.
  const pause = async () => {
    await page.evaluate(() => applicationPaused());
    await page.clock.runFor(300);
    return page.evaluate(() => isApplicationPaused);
  };
  // A class 0 SMS is shown on the screen at once, which can pause the app. The first pause uses up
  // the excuse, so the second one counts.
  await page.evaluate(() => fernlight.plugin.smsReceiveforClassType('MAVROB', 'text', 'Class0'));
  expect(await pause()).toBe(false);
  expect(await pause()).toBe(true);
});
