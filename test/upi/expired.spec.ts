/*
 * Lets the session expire in the middle of four UPI orders and checks that the customer can log in
 * and go on. Each entry of `orders` begins on UPI Home and ends with the press that sends the
 * order. The test arranges the bank's refusal for the entry's service, runs the entry, logs in
 * again and takes the next; then it pays the launched payment once undisturbed.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { answer, atHome, logIn, onScreen, open, read, tap, typeLoginPin } from '../hands.ts';
import { accountsShown, field, openUpiHome, result } from './home.ts';

// Long enough for a busy machine.
test.describe.configure({ timeout: 120_000 });

/** Orders in the middle of which the bank says that the session has expired, each with the service that says so. */
const orders: [service: string, order: (page: Page) => Promise<void>][] = [
  [
    'UPIReqPay',
    async (page) => {
      await tap(page, 'Request money');
      await accountsShown(page);
      await field(page, "Payer's UPI ID").fill('meera@sagar');
      await field(page, 'Amount').fill('80');
      await tap(page, 'Proceed');
      await tap(page, 'Confirm');
    },
  ],
  [
    'UPIRemoveBank',
    async (page) => {
      await tap(page, /^Accounts and UPI PIN/);
      await page.getByRole('button', { name: 'Manage' }).last().click();
      await page.getByRole('button', { name: 'Remove' }).click();
      await answer(page, 'YES');
    },
  ],
  [
    'UPIAddBank',
    async (page) => {
      await tap(page, /^Accounts and UPI PIN/);
      await tap(page, 'Link another account');
      await tap(page, 'Sagar Bank');
      await field(page, 'Your new UPI ID').fill('asha.new');
      await tap(page, 'Link account');
    },
  ],
  [
    'UPIReqPay',
    async (page) => {
      await open(page, 'LandingPage');
      await onPhone(page, (phone) =>
        phone.openIntent('upi://pay?pa=tickets@sagar&pn=City Cinema&am=300&tr=17'),
      );
      await payLaunched(page);
    },
  ],
];

/**
 * The form is filled from the intent, so nothing is typed.
 */
async function payLaunched(page: Page): Promise<void> {
  await onScreen(page, 'UPI_SendMoney');
  await accountsShown(page);
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
}

test('a session that expires in the middle of an order leads to the login, and the order can be sent after it', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  await logIn(page);
  for (const [service, order] of orders) {
    await openUpiHome(page);
    // Arranged after UPI Home has opened, and once per order, because two of them use the same
    // service.
    desk.bank.orderFault(testId, service, { code: 'VYL-SMS-EX-003' });
    await order(page);
    await read(page, /session has expired/);
    await onScreen(page, 'Login');
    await typeLoginPin(page);
    await atHome(page);
  }
  await onPhone(page, (phone) => phone.openIntent('upi://pay?pa=tickets@sagar&pn=City Cinema&am=300&tr=17'));
  await payLaunched(page);
  await expect(result(page)).toContainText('Payment Successful');
  // Requesting money, the launched payment and its successful repetition make three. An order that
  // was refused isn't sent again by itself after the login.
  expect(payments).toHaveLength(3);
});
