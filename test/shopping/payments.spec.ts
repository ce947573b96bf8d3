/*
 * Follows orders from the shopping portal, shown in an iframe, through the payment screen to the
 * bank, and checks what the portal is told in return. Orders come from taps inside the iframe or
 * from direct calls to tapzoPaymentInitCallback, which allow repeated and malformed ones. The
 * listener goes in after the login and gathers every outcome in one growing text, so each check
 * covers the whole history so far.
 */
import type { Page } from '@playwright/test';
import { answered, demoUser, expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import {
  atHome,
  authorise,
  isReady,
  logIn,
  message,
  onScreen,
  open as openScreen,
  pressBack,
  read,
  tap,
  turnTo,
} from '../hands.ts';

const open = (page: Page, label: string) => page.evaluate((tile) => fernlight.app.launchMenu(tile), label);
const tapInPage = (page: Page, name: string) =>
  page.frameLocator('iframe').getByRole('button', { name }).click();

/** Returns a check of what the portal has heard so far: "BZ1: 0" is paid, 1 refused, 2 given up. */
async function listenForPortal(page: Page): Promise<(answers: string) => Promise<void>> {
  // Wraps the bridge to the phone: outcomes are noted and every message is still passed on. The
  // notes are kept on the body element, where an assertion can wait for them.
  await page.evaluate(() => {
    const { nativeServiceExt } = NSService;
    const heard: string[] = [];
    NSService.nativeServiceExt = (text) => {
      const { action, orderIdentifier, PaymentStatus } = JSON.parse(text);
      if (action === 'TAPZO_PAYMENT_FINISH') heard.push(`${orderIdentifier}: ${PaymentStatus}`);
      document.body.dataset.heard = heard.join();
      nativeServiceExt(text);
    };
  });
  // Compares the full text, so an outcome told twice, or told for the wrong order, makes this
  // check or the next one fail.
  return (answers) => expect(page.locator('body')).toHaveAttribute('data-heard', answers);
}

test('the shopping portal is told the outcome of an order once, and nothing while it is unknown', async ({
  openApp,
  desk,
}, { testId }) => {
  // Triples the time limit, as this test goes through seven orders from the portal in a row.
  test.slow();
  const service = 'ThreeFactorAuth_Nuclei';
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, service);
  await logIn(page);
  const hasHeard = await listenForPortal(page);
  // Each call makes the portal issue the next order number, BZ1, BZ2 and so on, which the expected
  // texts below rely on.
  const order = async () => {
    await open(page, 'ONDC Food');
    await expect(page.frameLocator('iframe').getByText('Signed in as 9845012345')).toBeVisible();
    await tapInPage(page, '249.00');
    await onScreen(page, 'TAPZO_Payment');
  };
  const pay = async () => {
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
    await expect(page.locator('#auth_subject')).toHaveText(/^₹\s249\.00 · Order ID BZ\d$/);
    await authorise(page);
  };

  // Paid from an account picked by hand, so that the request shows the choice was carried through
  // to FromAcc.
  await order();
  await turnTo(page, 'FromAccRow', '50100087654321');
  await pay();
  await atHome(page);
  await hasHeard('BZ1: 0');
  expect(sent[0].threeFactorAuthReq).toMatchObject({
    categoryPayload: { categoryId: '7', categoryName: 'ONDC FOOD' },
    FromAcc: '50100087654321',
    transactionId: expect.stringMatching(/^TZ\d+$/),
    orderIdentifier: 'BZ1',
    PaymentAmt: '249.00',
    TXN_Module_Alias: 'TAPZO_PAYMENTS_ONDC FOOD',
  });

  // This is BZ2. It is sent twice but may be reported only once, as given up.
  await order();
  // A double tap in the portal sends the same order again.
  await page.evaluate(() => void fernlight.app.tapzoPaymentInitCallback({ ...lTAPZO_PAYOBJ }));
  // A link leads the customer away: the order is given up, and nobody can pay for it any more.
  await openScreen(page, 'Calculator');
  await hasHeard('BZ1: 0,BZ2: 2');
  await pressBack(page);
  await atHome(page);
  // Different readers would take this for different amounts.
  await page.evaluate(() => {
    // The amount "1e3" could be read as 1000 or as 1, so the order is refused with status 1 and
    // never reaches the payment screen.
    const tapzoPayment = { orderIdentifier: 'odd', amount: '1e3', categoryId: '7', paymentMode: 'QZR' };
    void fernlight.app.tapzoPaymentInitCallback({ ...lTAPZO_PAYOBJ, tapzoPayment });
  });
  await read(page, 'Invalid Response Received');
  await hasHeard('BZ1: 0,BZ2: 2,odd: 1');
  await atHome(page);

  // The way out leads home, wherever the customer has opened the portal.
  await openScreen(page, 'Services');
  await order();
  desk.bank.orderFault(testId, service, answered({ status: 'failure', error: 'transfer failed' }));
  await pay();
  await atHome(page);
  await hasHeard('BZ1: 0,BZ2: 2,odd: 1,BZ3: 1');

  // BZ4 gets no answer from the bank, so its outcome is unknown and the portal must hear nothing.
  // That is why the texts below go from BZ3 straight to BZ5.
  await order();
  desk.bank.orderFault(testId, service, 'silence');
  await pay();
  await read(page, /your balance/);
  await atHome(page);

  // A link leads the customer away before the bank has answered, and the portal asks again.
  const leaveEarly = async () => {
    // The answer is held before the order is placed, so that the customer can leave while the
    // payment is still under way.
    const bringAnswer = await holdAnswer(page, service);
    await order();
    const before = sent.length;
    await pay();
    // Waits until the request has really gone out. Leaving any earlier would give up an unpaid
    // order, as with BZ2, instead of testing a payment in flight.
    await expect.poll(() => sent.length).toBe(before + 1);
    await open(page, 'Calculator');
    // The same order is asked for again while its payment is open. It must neither open the
    // payment screen nor be reported a second time. The void keeps evaluate from waiting for the
    // call's result.
    await page.evaluate(() => void fernlight.app.tapzoPaymentInitCallback({ ...lTAPZO_PAYOBJ }));
    bringAnswer();
  };
  // BZ5 is paid although its screen is gone: the customer reads the outcome wherever they are, and
  // the portal hears 0.
  await leaveEarly();
  await read(page, /has been carried out/);
  await hasHeard('BZ1: 0,BZ2: 2,odd: 1,BZ3: 1,BZ5: 0');
  await onScreen(page, 'Calculator');
  // With this code the customer is asked to try again, and the portal hears 2 for BZ6, not the 1
  // that BZ3 got for a failed transfer.
  desk.bank.orderFault(testId, service, { code: 'REX_0' });
  await leaveEarly();
  await read(page, /try again/);
  await hasHeard('BZ1: 0,BZ2: 2,odd: 1,BZ3: 1,BZ5: 0,BZ6: 2');
  // The session ends before the customer has read that the order is refused.
  desk.bank.orderFault(testId, service, { code: 'REX_0' });
  // BZ7 has the same refusal, but its message is still open when the session times out. The portal
  // must be told all the same.
  await order();
  await pay();
  await expect(message(page)).toHaveText(/try again/);
  await page.evaluate(() => fernlight.app.timeoutlaunchscreen());
  await hasHeard('BZ1: 0,BZ2: 2,odd: 1,BZ3: 1,BZ5: 0,BZ6: 2,BZ7: 2');
});

test('an order of the portal is paid once, at its last amount, and given up without a login', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ThreeFactorAuth_Nuclei');
  await logIn(page);
  const hasHeard = await listenForPortal(page);
  // Sends the orders back to back without waiting between them, all under the identifier "A", so
  // they count as one order whose amount may change.
  const ask = (...amounts: string[]) =>
    page.evaluate((all) => {
      const categoryPayload = { categoryId: '7', remarks: '', vendorName: '', param1: '', param2: '' };
      for (const amount of all) {
        const tapzoPayment = { orderIdentifier: 'A', amount, categoryId: '7', paymentMode: 'BANK' };
        void fernlight.app.tapzoPaymentInitCallback({ transactionId: '', tapzoPayment, categoryPayload });
      }
    }, amounts);
  await ask('100', '100');
  await onScreen(page, 'TAPZO_Payment');
  await tap(page, 'Proceed');
  // The new amount replaces 100 even after the first Proceed, and the customer has to press
  // Proceed again for it. The unreadable "1e3" that comes last must not displace 1,000.00, nor be
  // reported as a refusal of "A".
  await ask('1,000.00', '1,000.00', '1e3');
  await expect(page.locator('#portalOrder')).toContainText('1,000.00');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  const bringAnswer = await holdAnswer(page, 'ThreeFactorAuth_Nuclei');
  await authorise(page);
  await expect.poll(() => sent.length).toBe(1);
  // The customer can't change what the bank already has.
  await ask('300');
  bringAnswer();
  await atHome(page);
  await hasHeard('A: 0');
  // Matching a list also compares its length, so this proves a single payment, sent without the
  // thousands separator.
  expect(sent).toMatchObject([{ threeFactorAuthReq: { PaymentAmt: '1000.00' } }]);
  // With the session gone, a new order under the same identifier can't be paid. The customer is
  // asked to log in, and the portal hears 2 instead of waiting for an outcome.
  await page.evaluate(() => fernlight.server.sessionTimeoutCallback());
  await onScreen(page, 'Login');
  await ask('100');
  await read(page, /Kindly login/);
  await hasHeard('A: 0,A: 2');
});

test('on an iPhone, the portal opens at the tapped category, whose orders are paid under its name', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser, device: 'IOS' });
  const sent = requestsTo(page, 'ThreeFactorAuth_Nuclei');
  await logIn(page);
  const seePortal = (name: string) =>
    expect(page.frameLocator('iframe').getByRole('heading', { name })).toBeVisible();
  await open(page, 'QZR Bazaro');
  await seePortal('All shops');
  // The phone's back key leaves the portal, so that the next tile opens it afresh at its own
  // category.
  await onPhone(page, (phone) => phone.pressBack());
  await open(page, 'Flights');
  await seePortal('Flights');
  await tapInPage(page, '249.00');
  await onScreen(page, 'TAPZO_Payment');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await atHome(page);
  expect(sent[0].threeFactorAuthReq).toMatchObject({ TXN_Module_Alias: 'TAPZO_PAYMENTS_FLIGHTS' });
});

test("an order from the portal doesn't skip the steps before the dashboard", async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => {
    // Puts the app back into the state before the dashboard steps are finished, without going
    // through another login.
    globalThis.InLandingCrossed = false;
  });
  await onPhone(page, (phone) => phone.orderFromPortal('Flights', '100'));
  await read(page, /Please finish this step first/);
  await onScreen(page, 'LandingPage');
});

test('the portal says why it lets nobody in, if it knows', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() =>
    Object.assign(Qzr, { blocklistpage: ['BAZARO'], blocklistmsg: ['The portal rests.'] }),
  );
  await open(page, 'QZR Bazaro');
  await read(page, 'The portal rests.');
  await page.evaluate(() => {
    Qzr.blocklistpage = [];
  });
  desk.bank.orderFault(testId, 'TapzoLoginServiceCustom', {
    body: { status: 'failure', error: 'Not today.' },
  });
  await open(page, 'QZR Bazaro');
  await read(page, 'Not today.');
  // Calls the app as the phone does when the portal turns the customer away. Code 1 brings a
  // message about the token, while code 3 shows no popup.
  const refuse = (i: string) =>
    onPhone(
      page,
      (phone, code) => phone.callApp('fernlight.app.onNucleiAuthFailureCallback', { i: code }),
      i,
    );
  await refuse('1');
  await read(page, 'Token has got expired');
  await refuse('3');
  await expect(page.locator('#popup_container')).toBeHidden();

  // The portal is closed before its module has said anything.
  await page.evaluate(() => {
    fernlight.app.onNucleiAuthSuccessCallback = () => {};
  });
  const sent = requestsTo(page, 'TapzoLoginServiceCustom');
  await onPhone(page, (phone) => phone.callApp('fernlight.app.onTapzoSDKLoginRequestCallback'));
  await expect.poll(() => sent.length).toBe(1);
  // No server call is open any more, yet the loader stays, because the emptied success callback
  // does nothing that would remove it. Only the exit callback is left to make the screen usable
  // again.
  await expect(page.locator('#vylloader')).toBeVisible();
  await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);
  await onPhone(page, (phone) => phone.callApp('fernlight.app.tapzoSDKExitCallback'));
  await isReady(page);
});
