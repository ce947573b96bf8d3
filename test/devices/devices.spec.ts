/*
 * Plays two phones of one customer, each in a browser page of its own, to see one activate the
 * other by code, list it and remove it. Both talk to the same bank, which knows a phone by its
 * name: the testId for the page of the fixture, and the same with "-other" for the second. The
 * remaining tests cover lists that can't be had, codes that are used up or expired, and customers
 * who get no code. The one about a code's validity calls the bank's functions directly, without a
 * page.
 */
import type { Browser, Page } from '@playwright/test';
import type { ActivationCode } from '../../src/bank/devices.ts';
import { newCode, useCode } from '../../standin/bank/devices.ts';
import { type Desk, openDesk } from '../../standin/bank/server.ts';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { answer, changeGiven, logIn, onScreen, open, pressBack, read, tap, typeLoginPin } from '../hands.ts';
import { proveWithCard, showsSim, startWithoutSim } from '../onboarding/hands.ts';
import { launch } from '../runtime/screens.ts';

/** A phone that the customer has just bought. Her PINs are set on the other one. */
async function openNewPhone(browser: Browser, desk: Desk, name: string, device: string): Promise<Page> {
  // Set before the page loads, so that the new phone's first requests already meet it.
  desk.bank.phone(name).customer.type = 'MOB_NEW';
  // A page from the browser has a context of its own and shares no storage with the first phone.
  // The page fixture's check of the console doesn't cover it, and the test has to close it.
  const page = await browser.newPage();
  await page.goto(`${desk.address}/?${new URLSearchParams({ phone: name, device })}`);
  return page;
}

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
    // This only shows that there is a picture. The code's text for the scan is taken from the app
    // below.
    await expect(page.getByAltText('QR code for your other phone')).toHaveAttribute('src', /^data:image/);
    const { QRCode: code } = await changeGiven<ActivationCode>(page, {});

    const other = await openNewPhone(browser, desk, `${testId}-other`, device);
    const sent = requestsTo(other, 'PreLoginWorkflowWrapper');
    await startWithoutSim(other);
    await tap(other, /With my other phone/);
    await tap(other, /Scan the QR code/);
    // Waits for the scanner before it shows a code. After the refused code the phone must
    // therefore be scanning when the right one comes.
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
    // Both phones are listed now, this one and the one just activated.
    await expect(page.getByText(/^Since \d+:\d\d[ap]m on /)).toHaveCount(2);
    await tap(page, 'Remove');
    await read(page, new RegExp(`deregister Phone : ${testId}-other device`), 'Proceed');
    await read(page, /The phone has been removed\./);
    // No button is left, not even for the phone in hand.
    await expect(page.getByRole('button', { name: 'Remove' })).toHaveCount(0);
    await pressBack(page);
    await onScreen(page, 'LandingPage');
    // The removed phone still has its user and shows the login. It learns of its removal only once
    // the PIN has been typed.
    await other.reload();
    await onScreen(other, 'Login');
    await typeLoginPin(other);
    await read(other, /This phone was removed from your registered devices\./);
    await other.close();
  });
}

test("if the phones can't be listed, the customer leaves the page unless they may try again", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp();
  await launch(page, 'ManageRegisteredDevices');
  const list = page.getByRole('button', { name: /View registered devices/ });
  const refusal = { body: { status: 'failure', errorMessage: 'Not today.' } };
  // After each of these the button is clicked again, so the page must still be there. The popup's
  // text differs and isn't checked.
  for (const fault of [{ code: 'REX_0' }, refusal, 'unreachable'] as const) {
    desk.bank.orderFault(testId, 'DeregisteredDevice', fault);
    await list.click();
    await page.locator('#popup_ok').click();
  }
  // A failure without a message of its own is the case that leads away from the page.
  desk.bank.orderFault(testId, 'DeregisteredDevice', { body: { status: 'failure' } });
  await list.click();
  await page.locator('#popup_ok').click();
  await onScreen(page, 'SignUp');
});

test('a code is valid for one phone, and for two minutes', async () => {
  const { bank, server } = await openDesk(0);
  // The test needs the bank's state but no requests, so the server can close at once.
  server.close();
  // map calls bank.phone without its object, so phone has to work without "this".
  const [first, second] = ['first', 'second'].map(bank.phone);
  const code = newCode(first, 16);
  // useCode answers with undefined when the code is accepted and with a text when it is refused.
  // Afterwards both phones share the very same ledger, not a copy.
  expect(useCode(second, code)).toBeUndefined();
  expect(second.ledger).toBe(first.ledger);
  expect(useCode(second, code)).toContain('not correct');

  const late = newCode(first, 16);
  const { now } = Date;
  // One second more than the two minutes. The real clock is put back before the check, so a failed
  // one can't leave it changed for others.
  Date.now = () => now() + 121_000;
  const refusal = useCode(second, late);
  Date.now = now;
  expect(refusal).toContain('expired');
});

test('an expired code leads back to where the customer can get another', async ({ openApp, page }) => {
  // Comes before the app opens, so that the app's timers run on this clock.
  await page.clock.install();
  await openApp();
  await launch(page, 'ManageRegisteredDevices');
  await tap(page, /View activation PIN/);
  await onScreen(page, 'ViewRegisteredPIN');
  await expect(page.locator('#activationPin')).toHaveText(/^\w{6}$/);
  const time = page.getByRole('timer');
  // Leaves 1:05 of two minutes. The pattern allows a few seconds less, as the installed clock also
  // goes on by itself.
  await page.clock.runFor(55_000);
  await expect(time).toHaveText(/^1:0\d$/);
  // Its time runs on while the customer follows a notification.
  await open(page, 'Settings');
  await pressBack(page);
  await onScreen(page, 'ViewRegisteredPIN');
  await expect(time).toHaveText(/^(1:0|0:5)\d$/);
  // With the 55 seconds from before this makes 122, just past the end.
  await page.clock.runFor(67_000);
  await read(page, /The code has expired\./);
  await onScreen(page, 'ManageRegisteredDevices');
});

test('a customer who may not activate more phones finds no code', async ({ desk, openApp, page }, {
  testId,
}) => {
  await openApp({ users: demoUser });
  await logIn(page);
  desk.bank.orderFault(testId, 'VoiceService', { body: { status: 'failure', SECONDARYDEVICEALLOW: 'N' } });
  await tap(page, 'Menu');
  await tap(page, 'Profile');
  await onScreen(page, 'ChangeDisplayName');
  await open(page, 'ManageRegisteredDevices');
  // Waiting for this button first matters: toBeHidden also passes while the page has no buttons
  // yet.
  await expect(page.getByRole('button', { name: /View registered devices/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /View activation PIN/ })).toBeHidden();
});
