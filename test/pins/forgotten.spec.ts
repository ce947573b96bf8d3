/*
 * Replaces forgotten or locked PINs from the login screen, proving the customer by MPIN, OTP,
 * internet banking password or debit card. The tests then look at the requests sent, the bank's
 * record and the traces a PIN could leave in the page. Some order the bank's next answers in
 * advance or hold one back, to try refusals, lost answers and unlucky timing. The last two follow
 * a notice about the MPIN that is kept in storage until the dashboard can show it.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdAnswer, isForgotten, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  enterOtp,
  isReady,
  logIn,
  message,
  onScreen,
  passTimeUntil,
  read,
  tap,
  turnTo,
  typeLoginPin,
  typeMpin,
} from '../hands.ts';
import { proveWithCard, typeAtmPin } from '../onboarding/hands.ts';
import { typePins } from './hands.ts';

/** Everywhere the app could have left a PIN. */
const traces = (page: Page) =>
  page.evaluate(() =>
    JSON.stringify([
      Qzr,
      fernlight.data,
      { ...localStorage },
      { ...sessionStorage },
      [...document.querySelectorAll('input')].map(({ value }) => value),
    ]),
  );

test('a login PIN locked by three wrong tries is replaced, and the phone learns the new one at the next login', async ({
  openApp,
  page,
}) => {
  // Three failed logins, a reset and a new login take longer than usual, so the test gets three
  // times the normal limit.
  test.slow();
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  // The first two wrong tries are merely acknowledged; the third offers to unlock.
  for (const caption of ['OK', 'OK', 'Unlock']) {
    await typeLoginPin(page, '111111');
    await answer(page, caption);
  }
  await tap(page, 'Set a new login PIN');
  await typeMpin(page, '1111');
  await read(page, /Wrong Attempt 1 of 3/);
  await typeMpin(page);
  await enterOtp(page);

  await onScreen(page, 'SetPassword');
  // This reads the entry afresh at each call, since it changes twice: to "Y" by the reset and back
  // to "R" by the login with the new PIN.
  const finger = () => page.evaluate(() => Qzr.addUser.FPTList[0].TouchID);
  await page.evaluate(() => Object.assign(Qzr.addUser.FPTList[0], { TouchID: 'R' }));
  await typePins(page, ['715926', '715926']);
  await expect(message(page)).toBeVisible();
  await isForgotten(page, '715926');
  await read(page, 'Your Login PIN has been reset. Please Re-Authenticate your fingerprint while login.');
  await onScreen(page, 'Login');
  expect(await finger()).toBe('Y');
  // Neither the new login PIN nor the MPIN that proved the customer may remain in the app's data,
  // the storage or an input.
  expect(await traces(page)).not.toMatch(/715926|2468/);
  await typeLoginPin(page, '715926');
  await onScreen(page, 'LandingPage');
  expect(await finger()).toBe('R');

  // The skipped first request is the one with the wrong MPIN. The second carries the right one and
  // the third checks the OTP.
  const [, request, check] = sent;
  // Comparing entries also fixes the order of the fields, which comparing the objects would
  // ignore.
  expect(Object.entries(request)).toEqual([
    ['userRegnReq', { userID: '10234567', pin: '2468', functionId: 'VALIDATETPINOTP' }],
    ['infnxds', 'RXT_VXY_MXY_PXN'],
    ['TXN_Module_Alias', 'USER_RESET_LOGIN_PIN'],
    ['appVersion', expect.any(String)],
    ['newapp', 'Y'],
  ]);
  expect(check).toMatchObject({ infnxds: 'RXT_VXY_OXT_VXD', UniqueTXNID: expect.any(String) });
});

test('a screen opened by an OTP before login closes if the customer is idle', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await tap(page, 'Forgot PIN?');
  await tap(page, /^MPIN/);
  await enterOtp(page);
  await onScreen(page, 'RegisterNewType');
  // Nobody is logged in at this point, but the OTP has opened a protected screen, so the idle
  // timer must still close it.
  await onPhone(page, (phone) => phone.fireIdleTimer());
  await read(page, /the app was idle/);
  await onScreen(page, 'Login');
});

test('a forgotten MPIN is replaced after an OTP and the internet banking password', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await tap(page, 'Forgot PIN?');
  await tap(page, /^MPIN/);
  await enterOtp(page);
  await onScreen(page, 'RegisterNewType');
  await tap(page, /Internet banking/);
  await page.getByLabel('Password', { exact: true }).fill('Monsoon88');
  await tap(page, 'Verify');
  await onScreen(page, 'SetPIN');
  // The answer is held from before the PINs are typed, so that the push below arrives while the
  // change is still undecided.
  const answerBank = await holdAnswer(page, 'UserRegistration');
  await typePins(page, ['8305', '8305']);
  // What a message leads to waits until the customer knows that the PIN is new.
  await onPhone(page, (phone) => phone.push({ pushId: 1, redirectFunction: btoa('manageDevices') }));
  // Once the answer is released, the news of the MPIN must come before the other message, and the
  // two are read in that order.
  answerBank();
  await expect(message(page)).toBeVisible();
  await isForgotten(page, '8305');
  await read(page, 'Your MPIN has been reset.');
  await read(page, /Welcome back/);
  await onScreen(page, 'Login');
  expect(desk.bank.phone(testId).mpin.pin).toBe('8305');
  expect(await traces(page)).not.toContain('8305');
  expect(sent[0]).toMatchObject({
    userRegnReq: { userID: '10234567', functionId: 'VALIDATEUSEROTP' },
    infnxds: 'RXT_VXY_OXP_GXN',
  });
});

test("a new MPIN counts even if the bank's answer is lost", async ({ desk, openApp, page }, { testId }) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await tap(page, 'Forgot PIN?');
  await tap(page, /^MPIN/);
  await enterOtp(page);
  await onScreen(page, 'RegisterNewType');
  // The screen is opened directly, without the proof by password or card, because only the lost
  // answer matters here.
  await page.evaluate(() => fernlight.util.launchScreen('SetPIN', 9));
  await onScreen(page, 'SetPIN');
  desk.bank.orderFault(testId, 'UserRegistration', 'silence');
  await typePins(page, ['8305', '8305']);
  await read(page, /may have been changed already: please try the new one first/);
  await onScreen(page, 'Login');
});

test('a debit card replaces the internet banking password', async ({ desk, openApp, page }, { testId }) => {
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  await openApp({ users: `20456789:Ravi,${demoUser}` });
  await onScreen(page, 'Login');
  // Asha is on the second card, and the reset must apply to the user in front.
  await turnTo(page, 'userLogin_main_div', 'Asha');
  await tap(page, 'Forgot PIN?');
  await tap(page, /^MPIN/);
  await enterOtp(page);
  await onScreen(page, 'RegisterNewType');
  await tap(page, /Debit card/);
  // The wrong ATM PIN is refused on purpose, to show that the customer need only repeat the PIN
  // and not the card details.
  await proveWithCard(page, '0000');
  await read(page, 'Wrong ATM PIN');
  // The card details are still there.
  await typeAtmPin(page);
  await onScreen(page, 'SetPIN');
  // The card number has served its purpose once the new screen is open, so it must be gone from
  // the page by then.
  expect(await traces(page)).not.toContain('4111111111111111');
  await typePins(page, ['8305', '8305']);
  await read(page, 'Your MPIN has been reset.');
  await onScreen(page, 'Login');
  expect(desk.bank.phone(testId).mpin.pin).toBe('8305');
  // The last request is the one with the correct ATM PIN; the refused one was sent before it.
  expect(sent.at(-1)).toMatchObject({
    CardValReq: { UserID: '10234567', expDateMonth: '12', cardPin: '1357' },
    infnxds: 'RXT_VXY_DXT_IXB',
  });
});

test('another OTP is requested with the same MPIN', async ({ desk, openApp, page }, { testId }) => {
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  // Some of the bank's systems say no more than this about an OTP they have sent.
  const response = 'Thank you for using our Pull SMS Service to generate the OTP for the User ID  - QZR.';
  const refusal = { code: 'QZR-REG-001', message: 'You have no MPIN yet.' };
  // Ordered answers are used up one per request: first this refusal, then an OTP notice without a
  // status, and for the resend one with a status.
  desk.bank.orderFault(testId, 'PreLoginWorkflowWrapper', refusal);
  for (const otpDetails of [{ response }, { response, status: 'Success' }]) {
    const userRegnRes = { status: 'success', MobileNumber: '919845012345', otpDetails };
    desk.bank.orderFault(testId, 'PreLoginWorkflowWrapper', { body: { userRegnRes } });
  }
  // The clock is replaced before the app opens, so that the wait until another OTP can be
  // requested is passed without real time.
  await page.clock.install();
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await tap(page, 'Forgot PIN?');
  await tap(page, /^Login PIN/);
  await typeMpin(page);
  await read(page, refusal.message);
  await typeMpin(page);
  await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
  await passTimeUntil(page, page.getByRole('button', { name: 'Resend OTP' }));
  await tap(page, 'Resend OTP');
  await read(page, /OTP has been sent/);
  await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
  // The first request was refused, so these two are the accepted one and its resend, and the
  // customer didn't have to type the MPIN again.
  expect(sent[2]).toEqual(sent[1]);
  // If the bank refuses the MPIN by then, no OTP can follow it.
  const loginResponse = { status: 'false', FailCount: '4', Nooffailedcounts: '3' };
  // Four failures against a limit of three mean that the MPIN is refused during the resend. The
  // OTP dialog must then close as well.
  desk.bank.orderFault(testId, 'PreLoginWorkflowWrapper', { body: { userRegnRes: { loginResponse } } });
  await passTimeUntil(page, page.getByRole('button', { name: 'Resend OTP' }));
  await tap(page, 'Resend OTP');
  await answer(page, 'Cancel');
  await isReady(page);
  await expect(page.locator('dialog[open]')).toHaveCount(0);
});

test('a phone that the bank has de-registered offers no new PIN', async ({ desk, openApp, page }, {
  testId,
}) => {
  const body = { status: 'failure', errorMessage: 'This phone was removed from your profile.' };
  // The check of the phone fails before any PIN is asked for, so just the bank's message appears
  // and no dialog opens.
  desk.bank.orderFault(testId, 'PreLoginRegnDeregisteredDeviceCheck', { body });
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await tap(page, 'Forgot PIN?');
  await read(page, body.errorMessage);
  await expect(page.locator('dialog[open]')).toHaveCount(0);
});

test('a notice about the MPIN waits for the dashboard, and is dropped when another user is selected', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const kept = () => page.evaluate(() => fernlight.plugin.retrieve('QZRRetailExpriyPriorMsg'));
  const notice = 'Your MPIN expires in 3 days.';
  const preloginResponse = { status: 'success', QZRRetailExpriyPriorMsg: notice };
  // This answer is meant for the first user's card and brings the notice along.
  desk.bank.orderFault(testId, 'PreLoginServices', { body: { preloginResponse } });
  await openApp({ users: `${demoUser},20456789:Ravi` });
  await onScreen(page, 'Login');
  await expect.poll(kept).toBe(notice);
  // This is ordered only after the first notice has been stored, so it meets the request for the
  // second user. Even a failed answer must leave the notice empty.
  desk.bank.orderFault(testId, 'PreLoginServices', { code: 'REX_0' });
  await page.locator('#userLogin_main_div .swiper').press('ArrowRight');
  await expect.poll(kept).toBe('');
});

test('a customer who logs in before the notice arrives still finds it', async ({ desk, openApp, page }, {
  testId,
}) => {
  desk.bank.phone(testId).reminders.add('mpin');
  // Until the request has been seen there is nothing to release, so this does nothing at first.
  let arrive = () => {};
  await page.route('**/middleware', async (route) => {
    const { interfaceId } = route.request().postDataJSON()?.fernlightHeader ?? {};
    // Only the request that brings the notice is held; the login needs the others to go through.
    if (interfaceId === 'PreLoginServices') arrive = () => void route.fallback();
    else await route.fallback();
  });
  await openApp({ users: demoUser });
  await logIn(page);
  // The notice is let through after the login has finished, and it must still be stored.
  arrive();
  const kept = () => page.evaluate(() => fernlight.plugin.retrieve('QZRRetailExpriyPriorMsg'));
  await expect.poll(kept).toBe('Your MPIN expires in 5 days.');
});
