/*
 * Walks customers through registration: the form and its OTP, the SIM check, the proof of
 * identity, the new PINs and the first login. The helpers at the top lead to the OTP sheet and
 * fill the PIN screens; tests of later screens put a customer into Qzr.regn and launch the screen
 * directly. Replies come from the bank's record for the test or from a fault ordered before the
 * step that meets it. The recorded requests show what the app sent and how often. Tests that move
 * the clock install it before the app opens.
 */
import type { Page } from '@playwright/test';
import { judgeOtp } from '../../src/kit/otpSheet/verdicts.ts';
import type { Registration } from '../../src/shell/session/state.ts';
import { expect, onPhone, requestsTo, test } from '../desk.ts';
import {
  alerts,
  answer,
  enterOtp,
  fill,
  message,
  onScreen,
  passTimeUntil,
  read,
  tap,
  typeLoginPin,
} from '../hands.ts';
import { fingerprintState, setFingerprint } from '../login/hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';
import { waitingPayment } from '../upi/home.ts';
import { proveWithCard } from './hands.ts';

const dialog = (page: Page) => page.getByRole('dialog');

/**
 * The typed number has a country code, a space and a hyphen. Requests must carry it as
 * 919845012345, and the form shows 9845012345 when a registration begins again. The apostrophe in
 * the nickname has to reach the user card unchanged.
 */
async function fillForm(page: Page): Promise<void> {
  await page.getByLabel('Customer ID').fill('10234567');
  await page.getByLabel('Mobile number').fill('+91 98450-12345');
  await page.getByLabel('Nickname').fill("Asha's");
}

/**
 * Needs the first screen and returns once the OTP sheet is open. The mask keeps the first and last
 * two digits of 9845012345, so the typed +91 is no part of it.
 */
async function requestOtp(page: Page): Promise<void> {
  await tap(page, 'Register with your customer ID');
  await fillForm(page);
  await tap(page, 'Continue');
  await expect(dialog(page)).toContainText('mobile number : 98xxxxxx45.');
}

/**
 * Clicks only the first box of each row; the typed digits reach the others because the focus moves
 * along. Without a third argument the PIN is repeated correctly, and a different one provokes the
 * mismatch message. The class pt-page-current keeps the locators off other screens in the
 * document.
 */
async function typePins(page: Page, pin: string, again = pin): Promise<void> {
  for (const [index, digits] of [pin, again].entries()) {
    await page.locator('.pt-page-current .pin-boxes').nth(index).locator('input').first().click();
    await page.keyboard.type(digits);
  }
  await page.locator('.pt-page-current .footer .button').click();
}

test('a new customer registers on a fresh phone and logs in with the PIN just set', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  test.slow();
  // The bank's systems write days in different ways.
  desk.bank.phone(testId).customer.born = '14-Aug-1988';
  const registrations = requestsTo(page, 'UserRegistration');
  await page.clock.install();
  await openApp();
  await addScreen(page, 'LandingPage');
  await requestOtp(page);
  await enterOtp(page);

  await tap(page, 'Next');
  await expect(page.getByRole('list', { name: 'Verification' })).toContainText('SMS Sent');
  await passTimeUntil(page, 'RegisterNewType');
  await onScreen(page, 'RegisterNewType');

  await tap(page, /Internet banking/);
  await page.getByLabel('Password', { exact: true }).fill('Winter99');
  await tap(page, 'Verify');
  await expect(dialog(page)).toContainText('wrong Internet Banking password');
  await answer(page, 'OK');
  await page.getByLabel('Password', { exact: true }).fill('Monsoon88');
  await tap(page, 'Verify');

  await onScreen(page, 'SetPassword');
  await typePins(page, '715926', '715927');
  await expect(alerts(page)).toHaveText('Verify Login PIN not matches with the Login PIN.');
  await typePins(page, '715926');
  await page.clock.runFor(500);
  await onScreen(page, 'SetPIN');
  // 1234 has four digits and is repeated correctly, yet it must be refused, with another message
  // than two PINs that differ.
  await typePins(page, '1234');
  await expect(alerts(page)).toHaveText('Please enter a valid 4 digit new MPIN');
  await typePins(page, '8305', '8306');
  await expect(alerts(page)).toHaveText('MPIN not matches with the verify new MPIN.');
  await typePins(page, '8305');
  await expect(dialog(page)).toContainText('User Added Successfully!');

  // Comparing entries instead of the object also fixes the order of the fields. The birthday
  // 14-Aug-1988 has to arrive as 1988-08-14 00:00:00.
  expect(Object.entries(registrations[0].userRegnReq as object)).toEqual([
    ['userName', 'Asha Rao'],
    ['mobileNo', '919845012345'],
    ['userID', '10234567'],
    ['password', '715926'],
    ['pin', '8305'],
    ['deviceId', expect.any(String)],
    ['deviceName', 'test'],
    ['dateOfBirth', '1988-08-14 00:00:00'],
    ['functionId', 'USERREGN'],
    ['reginfnxds', 'RXGN_VXY_UXR_NXW'],
    ['simDetails', expect.objectContaining({ slot: expect.anything() })],
    ['appVersion', expect.any(String)],
    ['isRetailUser', 'N'],
  ]);
  expect(registrations).toHaveLength(1);
  // Gathers places where a PIN could outlive the request: the app's own objects, both web storages
  // and the input fields still in the document.
  const traces = await page.evaluate(() =>
    JSON.stringify([
      Qzr,
      fernlight.data,
      { ...localStorage },
      { ...sessionStorage },
      [...document.querySelectorAll('input')].map(({ value }) => value),
    ]),
  );
  expect(traces).not.toMatch(/715926|8305/);

  await answer(page, 'PROCEED TO LOGIN');
  await onScreen(page, 'Login');
  await expect(page.locator('.user-card')).toContainText("Asha's");
  await page.clock.runFor(1000);
  await typeLoginPin(page, '715926');
  await onScreen(page, 'LandingPage');
});

test('an OTP of seven digits is not sent; the third wrong one ends the registration', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  // The bank may send the number without its country code.
  const userRegnRes = { status: 'success', custId: '10234567', MobileNumber: '9845012345', otpDetails: {} };
  // The sheet now starts from a number without 91, but the OTP check below must still send
  // 919845012345.
  desk.bank.orderFault(testId, 'PreLoginWorkflowWrapper', { body: { userRegnRes } });
  await openApp();
  await requestOtp(page);
  // Seven digits never reach the bank: the request count stays at 1, and the three wrong tries
  // that follow are still all available.
  await enterOtp(page, '1234567');
  await expect(dialog(page)).toContainText('Please enter a valid OTP.');
  await expect(page.getByLabel('OTP', { exact: true })).toHaveValue('');
  expect(sent).toHaveLength(1);
  for (const text of ['Incorrect OTP.', 'Incorrect OTP.', 'Maximum number of OTP validation exceeded.']) {
    await enterOtp(page, '00000000');
    await expect(page.locator('#popup_content')).toContainText(text);
    await page.locator('#popup_ok').click();
  }
  await onScreen(page, 'SignUp');
  expect(sent[1].otpvalreq).toEqual({ mobileNo: '919845012345', custId: '10234567', otp: '00000000' });
});

test('an OTP belongs to its customer: the sheet returns, and another customer gets OTPs of their own', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  await page.clock.install();
  await openApp();
  await requestOtp(page);
  // Customer ID and mobile number stay the same, so the sheet must return with the OTP already
  // sent. The count remains 1, while Qzr.regn takes the new nickname.
  await tap(page, 'Close');
  await page.getByLabel('Nickname').fill('Asha');
  await tap(page, 'Continue');
  await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
  expect(sent).toHaveLength(1);
  await expect.poll(() => page.evaluate(() => Qzr.regn.nickName)).toBe('Asha');
  const again = page.getByRole('button', { name: 'Resend OTP' });
  // Two resends are the most that one OTP allows. The button must therefore stay away further
  // down, although the clock has moved on by more than two minutes.
  for (const _resend of [1, 2]) {
    await passTimeUntil(page, again);
    await again.click();
    await read(page, /OTP has been sent/);
  }
  await page.clock.fastForward('02:01');
  await enterOtp(page, '00000000');
  await read(page, /Incorrect OTP/);
  await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
  await expect(again).toBeHidden();
  await tap(page, 'Close');
  const country = page.getByLabel('Country', { exact: true });
  await country.selectOption('+971');
  await page.getByLabel('Mobile number').fill('501234567');
  await tap(page, 'Continue');
  await read(page, /No customer was found/);
  expect(sent.at(-1).uservalidation).toMatchObject({ CountryCode: '971', mobileNo: '501234567' });
  // The bank finds the customer here but sends no OTP, so a failure inside otpDetails has to
  // outweigh the success around it.
  const otpDetails = { status: 'failure', errormessage: 'No OTP can be sent now.' };
  const body = { userRegnRes: { status: 'success', custId: '20456789', otpDetails } };
  desk.bank.orderFault(testId, 'PreLoginWorkflowWrapper', { body });
  await tap(page, 'Continue');
  await read(page, 'No OTP can be sent now.');
  await country.selectOption('+91');
  await page.getByLabel('Mobile number').fill('9845012345');
  await tap(page, 'Continue');
  await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
  // Seven requests: the first, two resends, a wrong OTP, the unknown number, the failed OTP, and a
  // new one for the first customer, whose earlier OTP isn't taken up again.
  expect(sent).toHaveLength(7);
  // The button is back with the new OTP, so the limit of two resends counts for each OTP and not
  // for the whole visit.
  await passTimeUntil(page, again);
  await enterOtp(page, '00000000');
  await read(page, /Incorrect OTP/);
  expect(sent.at(-1).otpvalreq).toMatchObject({ mobileNo: '919845012345', custId: '10234567' });
  // After an OTP that the bank has locked, the customer gets another one.
  desk.bank.orderFault(testId, 'PreLoginWorkflowWrapper', { body: { Response: { desc: 'USER_LOCKED' } } });
  await enterOtp(page);
  await read(page, /locked/);
  await tap(page, 'Continue');
  await read(page, /OTP has been sent/);
  expect(sent).toHaveLength(10);
  await tap(page, 'Close');
  // Each slip costs one request that finds no customer, and then the right value is put back. That
  // takes the count from 10 to 12, and the Continue after the loop makes it 13.
  for (const [field, slip, meant] of [
    ['Mobile number', '9845012354', '9845012345'],
    ['Customer ID', '99999999', '10234567'],
  ]) {
    await page.getByLabel(field).fill(slip);
    await tap(page, 'Continue');
    await read(page, /No customer was found/);
    await page.getByLabel(field).fill(meant);
  }
  // By now, the one they have is no longer valid.
  await page.clock.fastForward('02:01');
  await tap(page, 'Continue');
  await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
  expect(sent).toHaveLength(13);
  // A registration that begins again gets an OTP of its own.
  await launch(page, 'SignUp');
  await requestOtp(page);
  expect(sent).toHaveLength(14);
});

test("what the bank's verdicts on an OTP lead to", () => {
  // Reduces a verdict to the text the customer reads, which is the second element of the notice,
  // and to the step that follows. The same expired reply gives "again" or, on the last try,
  // "exhausted".
  const outcome = (reply: Parameters<typeof judgeOtp>[0], isLastTry = false) => {
    const verdict = judgeOtp(reply, isLastTry);
    return verdict === 'accepted' ? verdict : [verdict.notice[1], verdict.next];
  };
  const said = (desc: string) => ({ Response: { desc } });
  const expired = said('ACCESS_DENIED_SESSION_EXPIRED');
  expect(outcome(said('ACCESS_OK'))).toBe('accepted');
  expect(outcome(expired)).toEqual(['OTP expired. Kindly regenerate OTP and try again.', 'again']);
  expect(outcome(expired, true)).toEqual(['Maximum number of OTP validation exceeded.', 'exhausted']);
  expect(outcome(said('USER_LOCKED'))).toEqual([
    'OTP generation has been locked. Kindly try later.',
    'ended',
  ]);
  // An errormessage in the reply takes the place of the app's own text for an expired session, and
  // the customer may still try again.
  expect(outcome({ ...expired, errormessage: 'Idle', errorCode: 'VYL-ACTIONS-IDLE' })).toEqual([
    'Idle',
    'again',
  ]);
  // Where errormessage holds only the code OTP_05, the customer must read ErrorMessage instead.
  expect(outcome({ errormessage: 'OTP_05', ErrorMessage: 'Too late.' })).toEqual(['Too late.', 'ended']);
  expect(outcome({})).toEqual(['OTP failed.', 'ended']);
});

test('the customer reads of another OTP before the sheet returns, and gets no third resend', async ({
  openApp,
  page,
}) => {
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  await page.clock.install();
  await openApp();
  await requestOtp(page);
  for (const _resend of [1, 2]) {
    await passTimeUntil(page, page.getByRole('button', { name: 'Resend OTP' }));
    await tap(page, 'Resend OTP');
    await read(page, /OTP has been sent to your registered mobile/);
  }
  // Even 31 seconds after the second resend the button must stay hidden while the sheet is open.
  // The three requests are the first OTP and its two resends.
  await page.clock.runFor(31_000);
  await expect(dialog(page)).toContainText('OTP is valid for');
  await expect(page.getByRole('button', { name: 'Resend OTP' })).toBeHidden();
  expect(sent).toHaveLength(3);
});

test('the first screen offers its services while the bank has closed registrations', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const BlockOutParam = [
    { PARAM_NAME: 'RegisterNew', PARAM_VALUE: 'N', MESSAGE: 'Registrations are closed tonight.' },
  ];
  // Ordered before the app opens, so that it meets the first request to this service. The customer
  // must read MESSAGE word for word.
  desk.bank.orderFault(testId, 'PreLoginConsolidateService', {
    body: { AppDetailsRes: { status: 'success', BlockOutParam } },
  });
  await openApp();
  await onScreen(page, 'SignUp');
  await page.evaluate(() => {
    // As after removing a profile to register it again.
    fernlight.util.store('DELETE_PROFILE_FLOW', 'Y');
    fernlight.util.launchScreen('SignUp', 10);
  });
  await read(page, 'Registrations are closed tonight.');
  await expect(page.getByRole('button', { name: 'FASTag' })).toBeVisible();

  // Nobody can log in here to pay.
  await onPhone(page, (phone) => phone.openIntent('upi://pay?pa=shop@mavro&pn=Shop&am=10'));
  await expect.poll(() => waitingPayment(page)).toBeUndefined();
});

test('a customer with PINs is added to the phone; one with a new phone is asked for the SIM', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const { customer } = desk.bank.phone(testId);
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  await openApp();
  // The type decides where the right OTP leads: MOB_NEW to the question about the SIM, MOB
  // straight to adding the user. Changing the record between two registrations lets one test play
  // both customers.
  customer.type = 'MOB_NEW';
  await requestOtp(page);
  await enterOtp(page);
  await onScreen(page, 'RegisteredMobileNumberCheck');
  expect(sent[1]).toMatchObject({ reginfnxds: 'RXGMOBNEW_VXY_OXT_VXD', UniqueTXNID: expect.any(String) });
  // After a lost answer, the registration begins again with what the customer has entered.
  desk.bank.orderFault(testId, 'RegnWorkFlowWrapper', 'unreachable');
  await tap(page, 'Yes, it is');
  await read(page, /Unable to connect/);
  await onScreen(page, 'RegisterNew');
  const customerId = page.getByLabel('Customer ID');
  await expect(customerId).toHaveValue('10234567');
  await expect(page.getByLabel('Mobile number')).toHaveValue('9845012345');
  await expect(page.getByLabel('Nickname')).toHaveValue("Asha's");

  customer.type = 'MOB';
  await launch(page, 'SignUp');
  await requestOtp(page);
  // As if the phone had no room for its tables at the start.
  await page.evaluate(async () => {
    // Takes runSql from the modules the running app has loaded, so that it reaches the app's own
    // database. The import in the cast gives types only and loads nothing. Adding the user must
    // succeed although the three tables are gone.
    const { runSql } = loader.modules['./src/bridge/sql.ts'] as typeof import('../../src/bridge/sql.ts');
    for (const name of ['details', 'FPTdetails', 'Voicedetails']) {
      await runSql('QZRDB', `DROP TABLE tb_user_${name}`);
    }
  });
  await enterOtp(page);
  await expect(dialog(page)).toContainText('You are an existing user.');
  await answer(page, 'PROCEED TO LOGIN');
  await onScreen(page, 'Login');
  await tap(page, 'Add another user');
  await expect(customerId).toHaveValue('');
});

test('another customer is added from the login screen; the OTP is filled in automatically', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  desk.bank.phone(testId).customer.type = 'MOB';
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  await openApp({ users: '20456789:Ravi' });
  await onScreen(page, 'Login');
  await tap(page, 'Add another user');
  await tap(page, 'Continue');
  await expect(alerts(page)).toHaveText([
    'Please enter your customer ID.',
    'Please enter your mobile number.',
    'Please enter a nickname.',
  ]);
  await fill(page, { 'Customer ID': '1023', 'Mobile number': '98450' });
  await tap(page, 'Continue');
  await expect(alerts(page)).toHaveText([/valid customer ID/, /valid mobile number/, /a nickname/]);
  await fillForm(page);
  // Neither this double click nor the one on Verify may send twice. The two requests counted at
  // the end are one for the customer and one for the OTP.
  await page.getByRole('button', { name: 'Continue' }).dblclick();
  await expect(page.getByLabel('OTP', { exact: true })).toHaveValue(/^\d{8}$/);
  await page.getByRole('button', { name: 'Verify' }).dblclick();
  await page.getByRole('button', { name: 'PROCEED TO LOGIN' }).click();
  await onScreen(page, 'Login');
  await expect(page.locator('.user-card')).toContainText(['Ravi', "Asha's"]);
  expect(sent).toHaveLength(2);
});

test('an OTP sent after a link has opened another screen opens nothing there', async ({ openApp, page }) => {
  await openApp({ users: '20456789:Ravi' });
  await onScreen(page, 'Login');
  await tap(page, 'Add another user');
  await fillForm(page);
  // Within this test, answer releases the held request and hides the imported helper of the same
  // name. A promise runs its callback at once, so the real function is in place before the request
  // is made.
  let answer = () => {};
  const held = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Only the request with uservalidation in its body waits; fallback then hands each request on to
  // the routes registered earlier.
  await page.route('**', async (route) => {
    if (route.request().postData()?.includes('uservalidation')) await held;
    await route.fallback();
  });
  await tap(page, 'Continue');
  await launch(page, 'Login');
  await onScreen(page, 'Login');
  answer();
  // The SMS shows that the bank has handled the request, and the counter at 0 that the app has no
  // call open. Checked any earlier, a missing dialog would prove nothing, as it could still come.
  await expect.poll(() => onPhone(page, (phone) => phone.receivedSms.length)).toBe(1);
  await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);
  await expect(dialog(page)).toHaveCount(0);
});

test('the way a customer came decides which PINs go to the bank', async ({ openApp, page }) => {
  const sent = requestsTo(page, 'UserRegistration');
  await openApp();
  // The fields in known come last and win over the common ones. Fields named in neither keep the
  // value they have in Qzr.regn.
  const start = async (screen: string, custType: string, known: Partial<Registration>) => {
    const customer = { custId: '10234567', nickName: 'Asha', password: '715926' };
    await page.evaluate((regn) => Object.assign(Qzr.regn, regn), { ...customer, custType, ...known });
    await launch(page, screen);
    await onScreen(page, screen);
  };
  // With a new login PIN, the phone must learn the finger of a known user again.
  const cases = [
    ['SetPassword', 'MIG', {}, { functionId: 'MIGUSERREGN', password: '604817', channel: 'MIG' }, 'N'],
    [
      'SetPassword',
      'BRN',
      { keepsMpin: true },
      { functionId: 'ACCESSLMPINVALIDATION', pin: '', isRetailUser: 'Y' },
      'Y',
    ],
    [
      'SetPassword',
      'ATM',
      { isReset: true, keepsMpin: true },
      { functionId: 'FORGOTPASS', pin: '604817' },
      'Y',
    ],
    ['SetPIN', 'ATM', {}, { functionId: 'ACCESSLMPINVALIDATION', pin: '8305', password: '715926' }, 'Y'],
    ['SetPIN', 'ATM', { isReset: true }, { functionId: 'RESETTPIN', pin: '8305' }, 'R'],
  ] as const;
  // A case holds the screen, the custType, further fields, the expected part of the request and
  // the fingerprint state afterwards. The same field can carry different PINs: with FORGOTPASS,
  // pin is the login PIN 604817, while from SetPIN it is 8305.
  for (const [screen, type, known, expected, finger] of cases) {
    await start(screen, type, known);
    await typePins(page, screen === 'SetPIN' ? '8305' : '604817');
    await page.locator('#popup_ok').click();
    await onScreen(page, 'Login');
    expect(sent.at(-1)?.userRegnReq).toMatchObject(expected);
    expect(await fingerprintState(page)).toBe(finger);
    // Puts the state back to R, so that a Y in the next case comes from that case. In the last one
    // R remains, as only the MPIN is new.
    await setFingerprint(page, 'R');
  }
  // Both flags are given as false, so nothing left in Qzr.regn by an earlier case can decide the
  // way. With neither a reset nor an MPIN to keep, the second PIN must still be asked for.
  await start('SetPassword', 'ATM', { isReset: false, keepsMpin: false });
  await typePins(page, '604817');
  await onScreen(page, 'SetPIN');
});

test('the back key asks before it drops a registration, and no PIN stays', async ({ openApp, page }) => {
  await openApp();
  // The password is put in first, so that its absence after YES shows it was removed.
  await page.evaluate(() => Object.assign(Qzr.regn, { custId: '10234567', password: '715926' }));
  await launch(page, 'SetPassword');
  await onScreen(page, 'SetPassword');
  await onPhone(page, (phone) => phone.pressBack());
  await expect(dialog(page)).toContainText('Do you want to cancel the Operation?');
  await answer(page, 'NO');
  await onScreen(page, 'SetPassword');
  await onPhone(page, (phone) => phone.pressBack());
  await answer(page, 'YES');
  await onScreen(page, 'RegisterNew');
  expect(await page.evaluate(() => JSON.stringify(Qzr.regn))).not.toContain('715926');
  // The idle time belonged to the new PINs.
  const leaveAlone = () => onPhone(page, (phone) => phone.fireIdleTimer());
  await leaveAlone();
  await expect(message(page)).toBeHidden();
  await launch(page, 'SetPassword');
  await onScreen(page, 'SetPassword');
  await leaveAlone();
  // Nobody is registered here who could log in again.
  await read(page, 'Your session has ended because the app was idle.');
});

test('an existing customer confirms with their internet banking password', async ({ desk, openApp, page }, {
  testId,
}) => {
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  await openApp();
  const enterPassword = async (password: string) => {
    await page.getByLabel('Password', { exact: true }).fill(password);
    await tap(page, 'Verify');
  };
  // Runs again after the lost reply, which led back to RegisterNew. The fields are set afresh each
  // time, and codeFrom says that a code from the other phone activated this one.
  const start = async () => {
    await page.evaluate(() => {
      Object.assign(Qzr.regn, { custId: '10234567', nickName: 'Asha', codeFrom: 'phone' });
    });
    await launch(page, 'RegisterExistType');
    await tap(page, /Internet banking/);
  };

  desk.bank.orderFault(testId, 'PreLoginWorkflowWrapper', 'unreachable');
  await start();
  await enterPassword('Monsoon88');
  await expect(dialog(page)).toContainText('technical problem');
  await answer(page, 'OK');
  await onScreen(page, 'RegisterNew');

  await start();
  await enterPassword('Winter99');
  await answer(page, 'OK');
  await enterPassword('Monsoon88');
  await expect(dialog(page)).toContainText('User Added Successfully!');
  // The second try must still say that the phone was activated by a code.
  expect(sent.map(({ reginfnxds }) => reginfnxds)).toEqual(Array(3).fill('RXGN_QXR_PXN_DXC_IXB_WXO_SXM'));
});

test('a new customer who shows their debit card sets their PINs', async ({ openApp, page }) => {
  const sent = requestsTo(page, 'PreLoginWorkflowWrapper');
  await openApp();
  await page.evaluate(() => {
    Object.assign(Qzr.regn, { custId: '10234567', custType: 'NEW', nickName: 'Asha' });
  });
  await launch(page, 'RegisterNewType');
  await onScreen(page, 'RegisterNewType');
  // The bank hasn't offered it.
  await expect(page.getByRole('button', { name: /Aadhaar/ })).toBeHidden();
  await tap(page, /Debit card/);
  await proveWithCard(page);
  await onScreen(page, 'SetPassword');
  // The array must match in length too, so this is the only request. The month comes from
  // proveWithCard, which types sixteen digits of the card number, then 12 and the year.
  expect(sent).toMatchObject([{ reginfnxds: 'RXGNX2_VXY_DXT_IXB', CardValReq: { expDateMonth: '12' } }]);
});

test('a new customer proves their identity by Aadhaar number or its Virtual ID', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const checks = requestsTo(page, 'PreLoginWorkflowWrapper');
  await page.clock.install();
  await openApp();
  await requestOtp(page);
  await enterOtp(page);
  await tap(page, 'Next');
  await passTimeUntil(page, 'RegisterNewType');
  await onScreen(page, 'RegisterNewType');
  await tap(page, /Aadhaar/);
  await onScreen(page, 'RegisterNewAadhaar');
  const number = page.getByLabel('Aadhaar number');
  await number.fill('2345678901');
  await tap(page, 'Next');
  await expect(page.getByRole('alert')).toContainText('Please enter the 12 digits');

  const unknown = { result: 'success', errmsgs: 'QZR-AAD-001' };
  // The result says success, but errmsgs carries an error, and the error must win. The field is
  // then emptied for another number.
  desk.bank.orderFault(testId, 'AadhaarServices', { body: unknown });
  await number.fill('234567890124');
  await tap(page, 'Next');
  await read(page, 'Invalid aadhaar number or VID number');
  await expect(number).toHaveValue('');

  await tap(page, 'or you can Enter VID');
  await page.getByLabel('Virtual ID').fill('9123456789012345');
  await tap(page, 'Next');
  await enterOtp(page, '111111');
  await read(page, /Incorrect Aadhaar OTP\./);
  // The customer can ask for another OTP as often as needed.
  const again = page.getByRole('button', { name: 'Resend OTP' });
  // Four resends are two more than the OTP of the registration allows. The popup has to be closed
  // each time before the button can be used again.
  for (let resend = 0; resend < 4; resend += 1) {
    await passTimeUntil(page, again);
    await again.click();
    await page.locator('#popup_ok').click();
  }
  await enterOtp(page, '654321');
  await onScreen(page, 'SetPassword');
  // The Virtual ID travels in adharNo and is told from an Aadhaar number by the field Vid. MobNum
  // goes without the country code, unlike mobileNo in the OTP check of the registration.
  expect(checks.at(-1)).toEqual({
    aadhaar: {
      userId: '10234567',
      adharNo: '9123456789012345',
      eotpNumber: '654321',
      functionId: 'VALIDATEOTP',
      MobNum: '9845012345',
      updatedversion: 'Y',
      Vid: 'Vid',
    },
    reginfnxds: 'RXGNX2_VXY_DXT_IXB',
    appVersion: expect.any(String),
  });
});
