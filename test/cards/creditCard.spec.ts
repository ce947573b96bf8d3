/*
 * Plays the payment of a credit card bill that starts inside the card's own page, shown in a
 * frame. A tap in the frame hands the bill over and leads to the app's payment screen, where
 * confirmation and authorisation follow. The first test goes through cancelling, a refusal, a
 * second attempt and a bill with mixed types; the second has the card's page report the same bill
 * twice. Requests are collected from early on, so that they can be compared with the bill.
 */
import type { Page } from '@playwright/test';
import { answered, demoUser, expect, holdBack, isForgotten, requestsTo, test } from '../desk.ts';
import {
  atHome,
  authorise,
  isAnswered,
  logIn,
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

test("the card's own page has its bill paid from an account, and keeps the session alive", async ({
  openApp,
  desk,
}, { testId }) => {
  const service = 'CreditCardPymThreefactorAuth';
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, service, 'AvailBalVal');
  await logIn(page);
  // Wraps startTimer to leave a mark on the body and still calls the real one, so the session runs
  // as before while the test can see that the frame kept it alive.
  await page.evaluate(() => {
    const { startTimer } = fernlight.plugin;
    fernlight.plugin.startTimer = (request) => {
      document.body.dataset.alive = 'yes';
      startTimer(request);
    };
  });
  await open(page, 'Credit Card');
  await tapInPage(page, 'See the statement');
  await expect(page.locator('body')).toHaveAttribute('data-alive', 'yes');
  await tapInPage(page, 'Pay the bill');
  await onScreen(page, 'CreditCardPayment');
  // After a link leads away, the customer doesn't return to a payment without its bill.
  await openScreen(page, 'Calculator');
  await pressBack(page);
  await atHome(page);
  await open(page, 'Credit Card');
  await tapInPage(page, 'Pay the bill');
  await onScreen(page, 'CreditCardPayment');
  await expect(page.locator('iframe')).toHaveCount(0);
  const cancel = async (caption: string) => {
    await pressBack(page);
    await read(page, 'Do you want to cancel the payment?', caption);
  };
  await cancel('YES');
  await atHome(page);
  await open(page, 'Credit Card');
  await tapInPage(page, 'Pay the bill');
  await onScreen(page, 'CreditCardPayment');
  await cancel('NO');
  const pay = async () => {
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
    await authorise(page);
  };
  // A refusal can carry a reference number too. The result has to show the reason and leave the
  // number out, or it would look like a payment that went through.
  desk.bank.orderFault(
    testId,
    service,
    answered({ status: 'failure', error: 'The card is closed.', transUTRNO: 'UTR1' }),
  );
  await turnTo(page, 'FromAccRow', '50100087654321');
  await pay();
  await expect(page.locator('#result_reason')).toHaveText('The card is closed.');
  await expect(page.locator('#result_rows')).not.toContainText('UTR1');
  await tap(page, 'Try again');
  await onScreen(page, 'CreditCardPayment');
  // No account is turned to here: the choice survives the refusal, as the 50100087654321 in the
  // last request shows.
  await pay();
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText(/₹\s340\.50.*UTR\d+.*CCUTR\d+/);
  await isForgotten(page, '4386280011223344');
  // Both services share one list in order of sending, so the balance check comes first and the
  // payment last.
  expect(sent[0]).toMatchObject({ AvlBal: { tranAmount: '340.50' }, isCheckCrediCard: 'Y' });
  expect(sent.at(-1).threeFactorAuthReq).toMatchObject({
    FromAcc: '50100087654321',
    FromAccType: 'SB',
    Cardno: '4386280011223344',
    transType: 'OWN',
    webviewCB: { MASKEDCRDNO: '4386xxxxxxxx3344' },
    TXN_Module_Alias: 'CREDIT_CARD_PAYMENT',
    newapp: 'Y',
  });
  await tap(page, 'To my card');
  await tapInPage(page, 'Pay the bill');
  await read(page, 'There is nothing to pay on this card.');

  // The bank needs its bill back exactly as it came.
  const bill = { CRDNO: 4386280011223344, MASKEDCRDNO: '4386xxxxxxxx3344', PAYMENTAMT: 12.5, NOTE: null };
  const appRes = { Status: '0', Action: 'CRPAY', Response: bill };
  desk.bank.orderFault(testId, 'CreditCardWebViewCBAPI', { body: { appRes } });
  await openScreen(page, 'CardMenu');
  await open(page, 'Credit Card');
  await tapInPage(page, 'Pay the bill');
  await onScreen(page, 'CreditCardPayment');
  await pay();
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  expect(sent.at(-1).threeFactorAuthReq).toMatchObject({ webviewCB: bill, PaymentAmt: 12.5, amount: '12.5' });
  await tap(page, 'Done');
  await atHome(page);
});

test("a second report of the card's page doesn't begin the payment again", async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  let reports = 0;
  let release = () => {};
  const isLate = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Lets the first report through and keeps a second one waiting until release is called, by when
  // the payment has reached Confirm.
  await holdBack(page, 'CreditCardWebViewCBAPI', async () => {
    reports += 1;
    if (reports === 2) await isLate;
  });
  await open(page, 'Credit Card');
  // Both clicks run in one call inside the frame, so the app can't leave the page between them.
  await page
    .frameLocator('iframe')
    .getByRole('button', { name: 'Pay the bill' })
    .evaluate((button: HTMLElement) => {
      button.click();
      button.click();
    });
  await onScreen(page, 'CreditCardPayment');
  await tap(page, 'Proceed');
  await expect(page.getByRole('button', { name: 'Confirm' })).toBeVisible();
  release();
  // Without this wait the last check could pass before the late answer arrives.
  await isAnswered(page);
  await expect(page.getByRole('button', { name: 'Confirm' })).toBeVisible();
});
