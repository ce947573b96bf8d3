/*
 * Sets up another phone for an existing customer, by a code from the first phone or an access
 * code, with and without the registered SIM. Each of these tests changes the bank's record to
 * MOB_NEW before the registration starts, and the helpers then walk to the screen where the ways
 * part. The reginfnxds value in a request shows which way the app took. The last two tests break
 * off a registration and look at what stays behind in Qzr.regn and at the camera.
 */
import { newCode } from '../../standin/bank/devices.ts';
import { expect, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  onScreen,
  passTimeUntil,
  pressBack,
  read,
  tap,
  typeAtCursor,
  typeLoginPin,
} from '../hands.ts';
import { launch } from '../runtime/screens.ts';
import { showsSim, startRegistration, startWithoutSim } from './hands.ts';

test('a code can be typed, and typed again after a wrong one', async ({ desk, openApp, page }, {
  testId,
}) => {
  const sent = requestsTo(page, 'RegnWorkFlowWrapper');
  desk.bank.phone(testId).customer.type = 'MOB_NEW';
  // The code is issued for a second phone record, so the bank has to accept it from a phone other
  // than the one it was made for.
  const code = newCode(desk.bank.phone(`${testId}-other`), 3);
  await openApp();
  await startWithoutSim(page);
  await tap(page, /Through my branch/);
  await tap(page, "No, I don't have Access Code");
  await tap(page, /With my other phone/);
  await tap(page, /Type the activation PIN/);
  await typeAtCursor(page, 'a1b2c3');
  await read(page, /This code is not correct\./);
  await tap(page, /Type the activation PIN/);
  // The space typed before the code must not make it wrong.
  await typeAtCursor(page, ` ${code}`);
  await onScreen(page, 'RegisterExistType');
  // Splits the request in two, so that the entries of the inner part are compared in order and the
  // rest is shown to hold nothing more. The pin must not contain the code as it was typed.
  const { AlphaNumericOrQRValReq, ...beside } = sent.at(-1)!;
  expect(Object.entries(AlphaNumericOrQRValReq as object)).toEqual([
    ['userID', '10234567'],
    ['type', 'AlphaNumericValidation'],
    ['pin', expect.not.stringContaining(code)],
    ['qrPinFlg', 'Y'],
  ]);
  expect(beside).toEqual({ reginfnxds: 'RXGN_MXB_NXW_VXE_AXC_PXN', appVersion: '1.0.0' });

  // The branch, which she selected first, isn't involved.
  await tap(page, /Access code/);
  await tap(page, 'Yes, I am having Access Code');
  await typeAtCursor(page, '111111');
  // No new screen marks the moment the request goes out, so the last request is polled until it is
  // the expected one.
  await expect.poll(() => sent.at(-1)).toMatchObject({ reginfnxds: 'RXGN_QXR_PXN_AXE_WXO_SXM' });
});

test('without another phone the branch gives an access code', async ({ desk, openApp, page }, { testId }) => {
  const sent = requestsTo(page, 'RegnWorkFlowWrapper');
  desk.bank.phone(testId).customer.type = 'MOB_NEW';
  await openApp();
  await startWithoutSim(page);
  await tap(page, /Through my branch/);
  await onScreen(page, 'AccessCodeValidation');
  // Calling the branch takes longer than an open page may be left alone.
  await onPhone(page, (phone) => phone.fireIdleTimer());
  // The second round starts from the same button, so a refused code must leave the customer on
  // this screen, even though the idle timer has fired before.
  for (const code of ['111111', '482193']) {
    await tap(page, 'Yes, I am having Access Code');
    await typeAtCursor(page, code);
    if (code === '111111') await read(page, 'This access code is not correct.');
  }
  await expect(page.locator('#popup_content')).toContainText('You are an existing user.');
  expect(sent.at(-1)).toEqual({
    AccessCodeReq: { userID: '10234567', AccessCode: '482193' },
    appVersion: '1.0.0',
    reginfnxds: 'RXGN_MXB_NXW_UXR_RXN_AXR_DXE',
  });
  await answer(page, 'PROCEED TO LOGIN');
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
});

for (const device of ['ANDROID', 'IOS'] as const) {
  test(`the registered SIM and an access code set up another phone (${device})`, async ({
    desk,
    openApp,
    page,
  }, { testId }) => {
    const sent = requestsTo(page, 'RegnWorkFlowWrapper');
    desk.bank.phone(testId).customer.type = 'MOB_NEW';
    await page.clock.install();
    await openApp({ device });
    await startRegistration(page);
    await tap(page, 'Yes, it is');
    await onScreen(page, 'Registration_SimSlot');
    await tap(page, 'Next');
    await expect(page.getByRole('list', { name: 'Verification' })).toContainText('SMS Sent');
    await passTimeUntil(page, 'RegisterExistType');
    await onScreen(page, 'RegisterExistType');
    await tap(page, /Access code/);
    await tap(page, 'Yes, I am having Access Code');
    await typeAtCursor(page, '482193');
    await answer(page, 'PROCEED TO LOGIN');
    await onScreen(page, 'Login');
    // The registration went by way of the SIM, yet the stored user carries N, so later logins
    // don't demand it.
    expect(await showsSim(page)).toBe('N');
    await typeLoginPin(page);
    await onScreen(page, 'LandingPage');
    const simDetails = expect.objectContaining({ slot: expect.anything() });
    // Spreading false adds nothing, so for IOS the expected request has no simDetails, and sending
    // them there would fail the comparison.
    expect(sent.at(-1)).toEqual({
      AccessCodeReq: {
        userID: '10234567',
        AccessCode: '482193',
        ...(device === 'ANDROID' && { simDetails }),
      },
      appVersion: '1.0.0',
      reginfnxds: 'RXGN_MXB_NXW_TXO_VXY_UXR_VXA',
    });
  });
}

test('a registration keeps no SIM data of an abandoned one', async ({ desk, openApp, page }, { testId }) => {
  desk.bank.phone(testId).customer.type = 'MOB_NEW';
  await openApp();
  await startRegistration(page);
  await tap(page, 'Yes, it is');
  await onScreen(page, 'Registration_SimSlot');
  // Ordered only now, so that it meets the request that follows the choice of a SIM slot. That
  // choice must be gone from Qzr.regn afterwards.
  desk.bank.orderFault(testId, 'RegnWorkFlowWrapper', 'unreachable');
  await tap(page, 'Next');
  await answer(page, 'OK');
  await onScreen(page, 'RegisterNew');
  expect(await page.evaluate(() => Qzr.regn.selectedSimInfo)).toBeUndefined();

  // Launching the screen directly skips the form, so the customer ID is put in by hand.
  await page.evaluate(() => Object.assign(Qzr.regn, { custId: '10234567' }));
  await launch(page, 'RegisteredMobileNumberCheck');
  await tap(page, 'No, it is not');
  await onScreen(page, 'RegistrationActivateDevice');
  await pressBack(page);
  await answer(page, 'YES');
  await onScreen(page, 'RegisterNew');
  // The answer "No, it is not" belongs to the registration just cancelled. If its mark stayed, the
  // next registration would count as one without the SIM.
  expect(await page.evaluate(() => Qzr.regn.isWithoutSim)).toBeFalsy();
});

test('a lost reply to a scanned code ends the registration, and frees the camera', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp();
  await page.evaluate(() => Object.assign(Qzr.regn, { custId: '10234567' }));
  await launch(page, 'Registration_QRScanner');
  const isScanning = () => onPhone(page, (phone) => phone.isScanning);
  await expect.poll(isScanning).toBe(true);
  desk.bank.orderFault(testId, 'RegnWorkFlowWrapper', 'silence');
  await onPhone(page, (phone) => phone.showCode('code'));
  await page.locator('#popup_ok').click();
  await onScreen(page, 'RegisterNew');
  // The scanner may stop a little after the screen has changed, hence the poll.
  await expect.poll(() => isScanning()).toBe(false);
});
