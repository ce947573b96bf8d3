import type { Browser, Page } from '@playwright/test';
import type { ActivationCode } from '../../src/bank/registration.ts';
import { newCode } from '../../standin/bank/devices.ts';
import { type Desk, openDesk } from '../../standin/bank/server.ts';
import { services } from '../../standin/bank/services/registration.ts';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  changeGiven,
  onScreen,
  open,
  passTimeUntil,
  pressBack,
  read,
  tap,
  typeAtCursor,
  typeLoginPin,
} from '../hands.ts';
import { launch } from '../runtime/screens.ts';
import { proveWithCard, startRegistration, startWithoutSim } from './hands.ts';

/** A phone that the customer has just bought. Her PINs are set on the other one. */
async function openNewPhone(browser: Browser, desk: Desk, name: string, device: string): Promise<Page> {
  desk.bank.phone(name).customer.type = 'MOB_NEW';
  const page = await browser.newPage();
  await page.goto(`${desk.address}/?${new URLSearchParams({ phone: name, device })}`);
  return page;
}

/** Whether a login must show that the registered SIM is in the phone. */
const showsSim = (page: Page) => page.evaluate(() => Qzr.addUser.UserList[0].isSubscription);

for (const device of ['ANDROID', 'IOS'] as const) {
  test(`a registered phone activates another by code, once, and can remove it again (${device})`, async ({
    browser,
    desk,
    openApp,
    page,
  }, { testId }) => {
    test.slow();
    await openApp({ users: demoUser, device });
    await onScreen(page, 'Login');
    await typeLoginPin(page);
    await onScreen(page, 'LandingPage');
    await launch(page, 'ManageRegisteredDevices');
    await tap(page, /View activation QR code/);
    await expect(page.getByAltText('QR code for your other phone')).toHaveAttribute('src', /^data:image/);
    const { QRCode: code } = await changeGiven<ActivationCode>(page, {});

    const other = await openNewPhone(browser, desk, `${testId}-other`, device);
    const sent = requestsTo(other, 'PreLoginWorkflowWrapper');
    await startWithoutSim(other);
    await tap(other, /With my other phone/);
    await tap(other, /Scan the QR code/);
    const scan = async (text: string) => {
      await expect.poll(() => onPhone(other, (phone) => phone.isScanning)).toBe(true);
      await onPhone(other, (phone, shown) => phone.showCode(shown), text);
    };
    await scan('something else');
    await read(other, /This code is not correct\./);
    await scan(code!);
    await onScreen(other, 'RegisterExistType');
    await tap(other, /Debit card/);
    await proveWithCard(other);
    await answer(other, 'PROCEED TO LOGIN');
    expect(sent.at(-1)).toMatchObject({ reginfnxds: 'RXGN_QXR_PXN_DXC_IXB_WXO_SXM' });
    await onScreen(other, 'Login');
    // The SIM is in the first phone, so a login can't show it here.
    expect(await showsSim(other)).toBe('N');
    await typeLoginPin(other);
    await onScreen(other, 'LandingPage');

    await launch(page, 'ManageRegisteredDevices');
    await tap(page, /View registered devices/);
    await expect(page.getByText(/^Since \d+:\d\d[ap]m on /)).toHaveCount(2);
    await tap(page, 'Remove');
    await read(page, new RegExp(`deregister Phone : ${testId}-other device`), 'Proceed');
    await read(page, /The phone has been removed\./);
    await expect(page.getByRole('button', { name: 'Remove' })).toHaveCount(0);
    await pressBack(page);
    await onScreen(page, 'LandingPage');
    await other.reload();
    await onScreen(other, 'Login');
    await typeLoginPin(other);
    await read(other, /This phone was removed from your registered devices\./);
    await other.close();
  });
}

test('a code can be typed, and typed again after a wrong one', async ({ desk, openApp, page }, {
  testId,
}) => {
  const sent = requestsTo(page, 'RegnWorkFlowWrapper');
  desk.bank.phone(testId).customer.type = 'MOB_NEW';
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
  await typeAtCursor(page, ` ${code}`);
  await onScreen(page, 'RegisterExistType');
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
  await expect.poll(() => sent.at(-1)).toMatchObject({ reginfnxds: 'RXGN_QXR_PXN_AXE_WXO_SXM' });
});

test("if the phones can't be listed, the customer leaves the page unless they may try again", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp();
  await launch(page, 'ManageRegisteredDevices');
  const list = page.getByRole('button', { name: /View registered devices/ });
  const refusal = { body: { status: 'failure', errorMessage: 'Not today.' } };
  for (const fault of [{ code: 'REX_0' }, refusal, 'unreachable'] as const) {
    desk.bank.orderFault(testId, 'DeregisteredDevice', fault);
    await list.click();
    await page.locator('#popup_ok').click();
  }
  desk.bank.orderFault(testId, 'DeregisteredDevice', { body: { status: 'failure' } });
  await list.click();
  await page.locator('#popup_ok').click();
  await onScreen(page, 'SignUp');
});

test('a code is valid for one phone, and for two minutes', async () => {
  const { bank, server } = await openDesk(0);
  server.close();
  const [first, second] = ['first', 'second'].map(bank.phone);
  const askForCode = () =>
    Object(
      services.RegnAlphaNumericPinAndBarCodeGen(
        { AlphaNumericOrQRGenReq: { type: 'QRCodeGeneration' } },
        first,
      ),
    ).AlphaNumericOrQRGenRes.QRCode;
  const use = (pin: string) => {
    const AlphaNumericOrQRValReq = { userID: '10234567', type: 'QRCodeValidation', pin };
    return Object(services.RegnWorkFlowWrapper({ AlphaNumericOrQRValReq }, second)).AlphaNumericOrQRValRes;
  };
  const code = askForCode();
  expect(use(code)).toMatchObject({ status: 'success' });
  expect(second.ledger).toBe(first.ledger);
  expect(use(code).errormessage).toContain('not correct');

  const late = askForCode();
  const { now } = Date;
  Date.now = () => now() + 121_000;
  const { errormessage } = use(late);
  Date.now = now;
  expect(errormessage).toContain('expired');
});

test('an expired code leads back to where the customer can get another', async ({ openApp, page }) => {
  await page.clock.install();
  await openApp();
  await launch(page, 'ManageRegisteredDevices');
  await tap(page, /View activation PIN/);
  await onScreen(page, 'ViewRegisteredPIN');
  await expect(page.locator('#activationPin')).toHaveText(/^\w{6}$/);
  const time = page.getByRole('timer');
  await page.clock.runFor(55_000);
  await expect(time).toHaveText(/^1:0\d$/);
  // Its time runs on while the customer follows a notification.
  await open(page, 'Settings');
  await pressBack(page);
  await onScreen(page, 'ViewRegisteredPIN');
  await expect(time).toHaveText(/^(1:0|0:5)\d$/);
  await page.clock.runFor(67_000);
  await read(page, /The code has expired\./);
  await onScreen(page, 'ManageRegisteredDevices');
});

test('a customer who may not activate more phones finds no code, even without opening the profile', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp();
  desk.bank.orderFault(testId, 'VoiceService', { body: { SECONDARYDEVICEALLOW: 'N' } });
  await launch(page, 'ManageRegisteredDevices');
  await expect(page.getByRole('button', { name: /View registered devices/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /View activation PIN/ })).toBeHidden();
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
    expect(await showsSim(page)).toBe('N');
    await typeLoginPin(page);
    await onScreen(page, 'LandingPage');
    const simDetails = expect.objectContaining({ slot: expect.anything() });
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
  desk.bank.orderFault(testId, 'RegnWorkFlowWrapper', 'unreachable');
  await tap(page, 'Next');
  await answer(page, 'OK');
  await onScreen(page, 'RegisterNew');
  expect(await page.evaluate(() => Qzr.regn.selectedSimInfo)).toBeUndefined();

  await page.evaluate(() => Object.assign(Qzr.regn, { custId: '10234567' }));
  await launch(page, 'RegisteredMobileNumberCheck');
  await tap(page, 'No, it is not');
  await onScreen(page, 'RegistrationActivateDevice');
  await pressBack(page);
  await answer(page, 'YES');
  await onScreen(page, 'RegisterNew');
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
  await expect.poll(() => isScanning()).toBe(false);
});
