/*
 * Gives orders through the app's screens while the bank refuses them, leaves them pending or stays
 * silent, and checks what customers are told and where they go from there. The `orders` table
 * holds what differs between the kinds of order, and one test body takes each of them through all
 * three outcomes on both devices. The later tests use the stopped cheque alone, for interruptions
 * while a message is open and for an answer that comes late. A fault has to be set before the
 * order is confirmed, because confirming sends the request.
 */
import type { Page } from '@playwright/test';
import { answered, demoUser, expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import {
  authorise,
  fillById,
  isReady,
  logIn,
  message,
  onScreen,
  open,
  pressBack,
  read,
  seeTitle,
  tap,
  typeMpin,
} from '../hands.ts';

const payer = '50200011223344';
/**
 * Either wording will do, as long as it admits that the order may have gone through. A message
 * that only reported a failure would not match.
 */
const unknown =
  /^The bank's answer didn't reach your phone.*(may already have been carried out|money may have left your account)/;

/**
 * What one kind of order does in its own way. The steps common to all are in the test, so a new
 * entry in `orders` is tested on both devices without further code.
 */
interface Order {
  screen: ScreenId;
  service: string;
  fill(page: Page): Promise<void>;
  confirm(page: Page): Promise<void>;
  /** The bank's answer, with this outcome. */
  answer(said: object): { body: object };
  refusal: string;
  titles: { failure: string; pending: string };
  /** What the form holds at another try, by the ids of the fields. */
  typed: Record<string, string>;
  /** Where the customer sees the outcome, and what is in front there. */
  seenIn: string;
  sees(page: Page): Promise<void>;
}

const orders: Record<string, Order> = {
  'a transfer': {
    screen: 'TransferOwnAcc',
    service: 'ThreeFactorAuth_ValidateTransaction',
    async fill(page) {
      await page.locator('#fromAccount .swiper').press('ArrowRight');
      await page.locator('#fromAccount .swiper').press('ArrowRight');
      // Makes sure that the slider has arrived at the right account before the amount is filled
      // in.
      await expect(page.locator('#fromAccount .swiper-slide-active')).toContainText(payer);
      await fillById(page, { amt_Within: '150.00', desc_Within: 'Rent' });
    },
    confirm: authorise,
    answer: ({ status }: { status?: string }) =>
      answered({ status, error: status === 'failure' && 'transfer failed' }),
    refusal: 'No money has left your account.',
    titles: { failure: 'Payment Failed', pending: 'Payment Initiated' },
    typed: { amt_Within: '150.00', desc_Within: 'Rent' },
    seenIn: 'TransferHistory',
    async sees(page) {
      await expect(page.locator('#acc_savingss_row .swiper-slide-active')).toContainText(payer);
      const balances = () => page.evaluate(() => Qzr.AccountList.map(({ BalAvailable }) => BalAvailable));
      // Polls, because the new balances may come after the screen is already there.
      await expect.poll(balances).toContain('50.00');
    },
  },
  'a new payee': {
    screen: 'CreateBeneficiary',
    service: 'AddPayeeThreefactorAuth',
    async fill(page) {
      await page.getByRole('tab', { name: 'Other banks' }).click();
      const account = { AccNo_o: '123456782', AccNoConf_o: '123456782' };
      await fillById(page, { Name_o: 'Kavya Reddy', NikName_o: 'Yoga', ...account, ifscCode: 'SAGA0000214' });
    },
    confirm: authorise,
    // Only a refusal has statusCode 1. A pending answer goes out with 0 and must still not be
    // shown as done.
    answer: ({ status }: { status?: string }) =>
      answered({ applnResponse: { status, statusCode: status === 'failure' ? '1' : '0' } }),
    refusal: '',
    titles: { failure: 'Payee Addition Failed', pending: 'Not confirmed yet' },
    typed: { Name_o: 'Kavya Reddy', NikName_o: 'Yoga', ifscCode: 'SAGA0000214' },
    seenIn: 'ViewBeneficiary',
    sees: (page) => expect(page.getByText('Yoga')).toBeVisible(),
  },
  'a stopped cheque': {
    screen: 'StopChequePayment',
    service: 'StopChequeServiceImpl',
    async fill(page) {
      await page.getByLabel('Cheque number').fill('000040');
      await page.getByLabel('Reason').selectOption('Lost');
    },
    confirm: (page) => typeMpin(page),
    // The error message goes out with a pending answer too, so its presence alone must not be
    // taken for a refusal.
    answer: (said) => ({ body: { twoFactorAuthRes: { ...said, errorMessage: 'Not on a Sunday.' } } }),
    refusal: 'Not on a Sunday.',
    titles: { failure: 'Cheque not stopped', pending: 'Not confirmed yet' },
    typed: { chequeNumber: '000040', reason: 'Lost' },
    seenIn: 'ChequeStatusEnquiry',
    sees: (page) => expect(page.getByLabel('Cheque number')).toBeVisible(),
  },
};

for (const device of ['ANDROID', 'IOS'] as const) {
  for (const [name, order] of Object.entries(orders)) {
    test(`${name} on ${device}: refused, pending or lost, the customer knows the truth and goes on from there`, async ({
      openApp,
      desk,
    }, { testId }) => {
      const page = await openApp({ users: demoUser, device });
      await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
      // Starts counting before the first order, since the total is checked at the end.
      const sent = requestsTo(page, order.service);
      await logIn(page);
      const goOn = async (fault: Parameters<typeof desk.bank.orderFault>[2]) => {
        await tap(page, 'Proceed');
        await tap(page, 'Confirm');
        desk.bank.orderFault(testId, order.service, fault);
        await order.confirm(page);
      };
      await open(page, order.screen);
      await isReady(page);
      await order.fill(page);

      await goOn(order.answer({ status: 'failure' }));
      await seeTitle(page, order.titles.failure);
      await expect(page.locator('#result_reason')).toContainText(order.refusal);
      await tap(page, 'Try again');
      // The next order is sent from this form without filling it in again, so what was typed must
      // have survived the refusal.
      for (const [id, text] of Object.entries(order.typed))
        await expect(page.locator(`#${id}`)).toHaveValue(text);
      await goOn(order.answer({ status: 'pending' }));
      await seeTitle(page, order.titles.pending);
      // A pending order may still be carried out, and another try could then do the same thing
      // twice.
      await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();

      await open(page, order.screen);
      await order.fill(page);
      await goOn('silence');
      await read(page, unknown);
      await onScreen(page, order.seenIn);
      await order.sees(page);
      // One request for each confirmation: after the silence the app must not have sent the order
      // again by itself.
      expect(sent).toHaveLength(3);
    });
  }
}

test('the message about an order is read before anything leads away from it', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const { fill, confirm, service } = orders['a stopped cheque'];
  // Stops with the message still open and unread, which is the state that each interruption below
  // has to meet.
  const loseAnswer = async () => {
    await open(page, 'StopChequePayment');
    await isReady(page);
    await fill(page);
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
    desk.bank.orderFault(testId, service, 'silence');
    await confirm(page);
    await expect(message(page)).toHaveText(unknown);
  };
  // Two ways in which a session ends. They run inside the page, so they can use its globals but no
  // variables of this test.
  for (const end of [
    () => fernlight.app.timeoutexceed(false),
    () => fernlight.server.sessionTimeoutCallback(),
  ]) {
    // Needed in each round, because the round before ended on the login screen.
    await logIn(page);
    await loseAnswer();
    await page.evaluate(end);
    await read(page, unknown);
    await onScreen(page, 'Login');
  }

  await logIn(page);
  await loseAnswer();
  // The notification arrives while the message is open, and its screen may appear only after the
  // message has been read.
  await onPhone(page, (phone) => phone.push({ pushId: 1, redirectFunction: btoa('manageDevices') }));
  await read(page, unknown);
  await onScreen(page, 'ManageRegisteredDevices');
  await pressBack(page);
  // Going back leads to where the lost order would have led, so the notification has only delayed
  // that step.
  await onScreen(page, 'ChequeStatusEnquiry');
});

test('an answer that has come while the phone slept is still read', async ({ openApp, page }) => {
  // The clock must be in place before the app loads, or the app's timers would run on real time.
  await page.clock.install();
  await openApp({ users: demoUser });
  await logIn(page);
  const { screen, fill, confirm, service } = orders['a stopped cheque'];
  await open(page, screen);
  await isReady(page);
  await fill(page);
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  const release = await holdAnswer(page, service);
  const sent = requestsTo(page, service);
  await confirm(page);
  // The order must be on its way before the clock jumps. Otherwise the time would pass before
  // there was anything to wait for.
  await expect.poll(() => sent).toHaveLength(1);
  // Jumps 185 seconds ahead and fires each timer that is due at most once, much as a phone does on
  // waking.
  await page.clock.fastForward(185_000);
  release();
  await seeTitle(page, 'Cheque stopped');
});
