import type { Page } from '@playwright/test';
import type { Desk } from '../../standin/bank/server.ts';
import { demoUser, expect, holdAnswer, onPhone, test } from '../desk.ts';
import { authorise, isAnswered, logIn, message, onScreen, open, read, tap } from '../hands.ts';
import { openForm } from '../transfers/form.ts';
import { accountsShown, field, openUpiHome, result } from './home.ts';

// Long enough for a busy machine.
test.describe.configure({ timeout: 180_000 });

type Step = (page: Page) => Promise<unknown>;

const openLink =
  (link: string): Step =>
  (page) =>
    onPhone(page, (phone, address) => phone.openIntent(address), link);

const scan =
  (screen: string, code: string): Step =>
  async (page) => {
    await open(page, screen);
    await expect.poll(() => onPhone(page, (phone) => phone.isScanning)).toBe(true);
    await onPhone(page, (phone, text) => phone.showCode(text), code);
  };

/** Goes on to the confirmation of what somebody asks for. The customer may have to enter the amount. */
const goOn =
  (ask: Step, amount?: string): Step =>
  async (page) => {
    await ask(page);
    await onScreen(page, 'UPI_SendMoney');
    await accountsShown(page);
    if (amount) await field(page, 'Amount').fill(amount);
    await tap(page, 'Proceed');
  };
const printedCode = 'upi://pay?pa=tea@sagar&pn=Tea Corner&tr=STALL';
const bill = 'upi://pay?pa=stores@sagar&pn=Sagar Stores&am=25&tr=B7';
const seats = 'upi://pay?pa=tickets@sagar&pn=City Cinema';

async function fillTransfer(page: Page): Promise<void> {
  await openForm(page);
  await page.locator('#amt_Within').fill('100');
}

/** Each leads to a button that orders the payment. */
const doors = {
  code: goOn(scan('UPI_QRScanner', `${bill}&tid=T1`)),
  // The shop renews its page, and shows the same order as a link.
  'renewed code': goOn(scan('UPI_QRScanner', `${bill}&tid=T2`)),
  link: goOn(openLink(bill)),
  address: async (page) => {
    await openUpiHome(page);
    await page.getByRole('button', { name: 'Pay', exact: true }).first().click();
    await accountsShown(page);
    await field(page, 'UPI ID').fill('stores@sagar');
    await field(page, 'Amount').fill('25');
    await tap(page, 'Proceed');
  },
  app: goOn(openLink(`${seats}&am=30`)),
  order: goOn(openLink(`${seats}&am=41&tr=17`)),
  'next order': goOn(openLink(`${seats}&am=41&tr=18`)),
  'order with a coupon': goOn(openLink(`${seats}&am=38&tr=17`)),
  'photographed price': goOn(openLink('upi://pay?pa=parking@sagar&pn=City Parking&am=20&tr=GATE1')),
  'printed code': goOn(scan('UPI_QRScanner', printedCode), '40'),
  // The phone's own camera opens it as a link. It has the same number for every payment.
  'photographed code': goOn(openLink(printedCode), '40'),
  'Bharat QR': async (page) => {
    await scan('BQR_Scanner', '00020102164038011234567890530335654031005914Nandini Stores')(page);
    await onScreen(page, 'BQR_Payment');
    await page.locator('.pt-page-current #card').click();
    await page.getByRole('dialog').getByRole('button', { name: '6521XXXXXXXX4321' }).click();
    await tap(page, 'Proceed');
  },
  contact: async (page) => {
    await page.evaluate(() => void fernlight.app.payContacts());
    await onScreen(page, 'PayToContacts');
    await tap(page, /Vikram Iyer.*9880033344/);
    await accountsShown(page);
    await field(page, 'Amount').fill('10');
  },
  request: async (page) => {
    await openUpiHome(page);
    await tap(page, /^Requests for you/);
    const request = page.locator('#requests_list_div li', { hasText: 'Meera Nair' });
    await request.getByRole('button', { name: 'Pay' }).click();
    await onScreen(page, 'UPICollectMoneyApprove');
  },
  transfer: async (page) => {
    await fillTransfer(page);
    await tap(page, 'Proceed');
  },
  'standing instruction': async (page) => {
    await fillTransfer(page);
    await page.getByText('Setup Standing Instruction').click();
    await page.locator('#SI_frequency').selectOption('Monthly');
    await page.evaluate(() => {
      const [from, to] = ['SI_firrst_exec', 'SI_expiry'].map((id) => document.getElementById(id)!);
      Object.assign(from, { value: '05-Jan-2027' });
      Object.assign(to, { value: '06-Jan-2028' });
    });
    await tap(page, 'Proceed');
    await page.getByLabel('I accept').click();
  },
} satisfies Record<string, Step>;
type Door = keyof typeof doors;

async function order(page: Page, door: Door): Promise<void> {
  await doors[door](page);
  await tap(page, door === 'contact' ? 'Pay now' : 'Confirm');
}

const upiAnswer = (ResponseCode: string) => ({ body: { out_msg: { Response: { ResponseCode } } } });
type Fault = Parameters<Desk['bank']['orderFault']>[2];

/** How a payment ends, and by which doors it is ordered again after a restart. */
type Case = [paid: Door, service: string, fault: Fault | undefined, again: Door[]];

const askedByOthers: Case[] = [
  ['code', 'UPIReqPay', 'silence', ['link', 'renewed code', 'address']],
  ['app', 'UPIReqPay', undefined, ['app']],
  ['photographed price', 'UPIReqPay', undefined, ['photographed price']],
  ['Bharat QR', 'ThreeFactorAuth_BQRPayment', undefined, ['Bharat QR']],
  ['order', 'UPIReqPay', 'silence', ['order with a coupon']],
];
const ownIdeas: Case[] = [
  ['printed code', 'UPIReqPay', { code: 'REX_0' }, ['photographed code']],
  ['contact', 'UPIReqPay', 'silence', ['contact']],
  ['request', 'UPIApproval', upiAnswer('3'), ['request']],
  ['standing instruction', 'StandingInstructionThreefactorAuth', 'silence', ['standing instruction']],
];

async function payAll(page: Page, { bank }: Desk, testId: string, cases: Case[]): Promise<void> {
  for (const [door, service, fault] of cases) {
    await test.step(door, async () => {
      if (fault) bank.orderFault(testId, service, fault);
      await order(page, door);
      if (/QR|instruction/.test(door)) await authorise(page);
      await expect(message(page).or(result(page))).toBeVisible();
      if (await message(page).isVisible()) await read(page, /./);
      await isAnswered(page);
    });
  }
}

const paid = /^You paid this at .* today. Do you want to pay again/;
const inDoubt = /^You sent this at .* today. .* may .* Do you want to send it again/;

async function readAgain(page: Page, cases: Case[]): Promise<void> {
  for (const [, , fault, again] of cases) {
    for (const door of again) {
      await test.step(`${door} again`, async () => {
        await order(page, door);
        await read(page, fault ? inDoubt : paid, 'No');
      });
    }
  }
}

test('what others ask for is paid twice only if the customer wants that, even after a restart', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await payAll(page, desk, testId, askedByOthers);
  // The next order costs the same. Paying it doesn't tell what became of the first.
  await order(page, 'next order');
  await read(page, inDoubt, 'Yes');
  await expect(result(page)).toContainText('Payment Successful');
  await isAnswered(page);
  await page.reload();
  await logIn(page);
  await readAgain(page, askedByOthers);

  // Tomorrow's seats cost as much as today's, even some minutes earlier. An order with a number is still the same.
  const hour = 60 * 60 * 1000;
  await page.clock.setFixedTime(Date.now() + 23.9 * hour);
  await order(page, 'app');
  await expect(result(page)).toContainText('Payment Successful');
  await order(page, 'photographed price');
  await read(page, /^You paid this at .* on \d/, 'No');
  // By next week, the account has shown what became of those in doubt.
  await page.clock.setFixedTime(Date.now() + 7 * 24 * hour);
  await order(page, 'order');
  await expect(result(page)).toContainText('Payment Successful');
  // Another customer of this phone neither reads about them nor has to answer for them.
  await page.evaluate(() => {
    Qzr.custDetails.userId = '20456789';
  });
  await order(page, 'photographed price');
  await expect(result(page)).toContainText('Payment Successful');
  // Some phones never read it out. That holds up nobody.
  await page.reload();
  await logIn(page);
  await page.evaluate(() => {
    Android.storagePlugin = () => '';
  });
  await order(page, 'transfer');
  await authorise(page);
});

test('what only the customer has thought of is asked about until it is clear', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await payAll(page, desk, testId, ownIdeas);
  const service = 'ThreeFactorAuth_ValidateTransaction';
  // A refusal leaves no doubt, even if the session ends before the customer has read it.
  desk.bank.orderFault(testId, service, { code: 'REX_0' });
  await order(page, 'transfer');
  await authorise(page);
  await expect(message(page)).toHaveText(/try again/);
  await page.evaluate(() => fernlight.app.timeoutlaunchscreen());
  await logIn(page);
  // The app closes before the bank has answered.
  const release = await holdAnswer(page, service);
  const sent = page.waitForRequest((request) => !!request.postData()?.includes(service));
  await order(page, 'transfer');
  await authorise(page);
  await sent;
  // The phone works off its requests in their order.
  await page.evaluate(() => fernlight.plugin.runSql('QZRTROV.sqlite', 'SELECT 1'));
  await page.reload();
  release();
  await logIn(page);
  await readAgain(page, [...ownIdeas, ['transfer', service, 'silence', ['transfer']]]);
  // Customers who want to pay again answer once, even if they close the panel. Then the first one is no longer in doubt.
  await tap(page, 'Confirm');
  await read(page, inDoubt, 'Yes');
  await tap(page, 'Cancel');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(result(page)).toContainText('Payment Successful');
  await order(page, 'transfer');
  await authorise(page);
});
