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

const payOpened: Step = async (page) => {
  await onScreen(page, 'UPI_SendMoney');
  await accountsShown(page);
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
};

const payFromCounter =
  (ask: Step): Step =>
  async (page) => {
    await ask(page);
    await onScreen(page, 'UPI_SendMoney');
    await field(page, 'Amount').fill('40');
    await payOpened(page);
  };
const printedCode = 'upi://pay?pa=tea@sagar&pn=Tea Corner&tr=STALL';
const bill = 'upi://pay?pa=stores@sagar&pn=Sagar Stores&am=25&tr=B7';
const seats = 'upi://pay?pa=tickets@sagar&pn=City Cinema';

/** Each asks for a payment, and pays it if the customer hasn't yet. */
const doors = {
  code: [scan('UPI_QRScanner', `${bill}&tid=T1`), payOpened],
  // The shop renews its page, and shows the same order as a link.
  'renewed code': [scan('UPI_QRScanner', `${bill}&tid=T2`)],
  link: [openLink(bill)],
  app: [openLink(`${seats}&am=30`), payOpened],
  order: [openLink(`${seats}&am=41&tr=17`), payOpened],
  'order with a coupon': [openLink(`${seats}&am=38&tr=17`)],
  'cash machine': [scan('UPI_QRScanner', 'upi://pay?pa=atm@sagar&pn=Sagar ATM&am=50&tid=ATM1'), payOpened],
  'printed code': [payFromCounter(scan('UPI_QRScanner', printedCode))],
  // The phone's own camera opens it as a link. It has the same number for every payment.
  'photographed code': [payFromCounter(openLink(printedCode))],
  'photographed price': [openLink('upi://pay?pa=parking@sagar&pn=City Parking&am=20&tr=GATE1'), payOpened],
  'Bharat QR': [
    scan('BQR_Scanner', '00020102164038011234567890530335654031005914Nandini Stores'),
    async (page) => {
      await onScreen(page, 'BQR_Payment');
      await page.locator('.pt-page-current #card').click();
      await page.getByRole('dialog').getByRole('button', { name: '6521XXXXXXXX4321' }).click();
      await tap(page, 'Proceed');
      await tap(page, 'Confirm');
      await authorise(page);
    },
  ],
  contact: [
    async (page) => {
      await page.evaluate(() => void fernlight.app.payContacts());
      await onScreen(page, 'PayToContacts');
      await tap(page, /Vikram Iyer.*9880033344/);
      await accountsShown(page);
      await field(page, 'Amount').fill('10');
      await tap(page, 'Pay now');
    },
  ],
  request: [
    async (page) => {
      await openUpiHome(page);
      await tap(page, /^Requests for you/);
      const request = page.locator('#requests_list_div li', { hasText: 'Meera Nair' });
      await request.getByRole('button', { name: 'Pay' }).click();
      await onScreen(page, 'UPICollectMoneyApprove');
      await tap(page, 'Confirm');
    },
  ],
  transfer: [
    async (page) => {
      await openForm(page);
      await page.locator('#amt_Within').fill('100');
      await tap(page, 'Proceed');
      await tap(page, 'Confirm');
    },
    authorise,
  ],
  'standing instruction': [
    async (page) => {
      await openForm(page);
      await page.getByText('Setup Standing Instruction').click();
      await page.locator('#amt_Within').fill('100');
      await page.locator('#SI_frequency').selectOption('Monthly');
      await page.evaluate(() => {
        const [from, to] = ['SI_firrst_exec', 'SI_expiry'].map((id) => document.getElementById(id)!);
        Object.assign(from, { value: '05-Jan-2027' });
        Object.assign(to, { value: '06-Jan-2028' });
      });
      await tap(page, 'Proceed');
      await page.getByLabel('I accept').click();
      await tap(page, 'Confirm');
    },
    authorise,
  ],
} satisfies Record<string, Step[]>;

const upiAnswer = (ResponseCode: string) => ({ body: { out_msg: { Response: { ResponseCode } } } });
type Fault = Parameters<Desk['bank']['orderFault']>[2];
type Door = keyof typeof doors;

/** How a payment ends, and by which doors it is asked for again after a restart. */
type Case = [paid: Door, service: string, fault: Fault | undefined, again: Door[]];

const askedByOthers: Case[] = [
  ['code', 'UPIReqPay', 'silence', ['link', 'renewed code']],
  ['order', 'UPIReqPay', 'silence', ['order with a coupon']],
  ['app', 'UPIReqPay', undefined, ['app']],
  ['cash machine', 'UPIReqPay', undefined, ['cash machine']],
  ['photographed price', 'UPIReqPay', undefined, ['photographed price']],
  ['Bharat QR', 'BQRAuth', undefined, ['Bharat QR']],
];
const ownIdeas: Case[] = [
  ['printed code', 'UPIReqPay', { code: 'REX_0' }, ['photographed code']],
  ['contact', 'UPIReqPay', 'silence', ['contact']],
  ['request', 'UPIApproval', upiAnswer('3'), ['request']],
  ['standing instruction', 'StandingInstructionThreefactorAuth', 'silence', ['standing instruction']],
];

async function payAll(page: Page, { bank }: Desk, testId: string, cases: Case[]): Promise<void> {
  for (const [door, service, fault] of cases) {
    if (fault) bank.orderFault(testId, service, fault);
    for (const step of doors[door]) await step(page);
    await expect(message(page).or(result(page))).toBeVisible();
    if (await message(page).isVisible()) await read(page, /./);
    await isAnswered(page);
  }
}

async function readAgain(page: Page, cases: Case[]): Promise<void> {
  for (const [, , fault, again] of cases) {
    for (const door of again) {
      await test.step(door, async () => {
        await doors[door][0](page);
        const doubt = /You sent .* at .* today. .* may .* Do you want to send it again/;
        await read(page, fault ? doubt : /You paid .* at .* today. Do you want to pay again/, 'No');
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
  await page.reload();
  await logIn(page);
  await readAgain(page, askedByOthers);

  // Tomorrow's seats cost as much as today's, even some minutes earlier. An order with a number is still the same.
  const hour = 60 * 60 * 1000;
  await page.clock.setFixedTime(Date.now() + 23.9 * hour);
  await doors.app[0](page);
  await onScreen(page, 'UPI_SendMoney');
  await doors['photographed price'][0](page);
  await read(page, /You paid money to City Parking for this order at .* on \d/, 'Yes');
  await onScreen(page, 'UPI_SendMoney');
  // By next week, the account has shown what became of those in doubt.
  await page.clock.setFixedTime(Date.now() + 7 * 24 * hour);
  await doors.order[0](page);
  await onScreen(page, 'UPI_SendMoney');
  // Another customer of this phone neither reads about them nor has to answer for them.
  await page.evaluate(() => {
    Qzr.custDetails.userId = '20456789';
  });
  await doors['cash machine'][0](page);
  await onScreen(page, 'UPI_SendMoney');
});

test('what only the customer has thought of is asked about until it is clear', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await payAll(page, desk, testId, ownIdeas);
  // The app closes before the bank has answered.
  const service = 'ThreeFactorAuth_ValidateTransaction';
  const release = await holdAnswer(page, service);
  const sent = page.waitForRequest((request) => !!request.postData()?.includes(service));
  for (const step of doors.transfer) await step(page);
  await sent;
  await page.reload();
  release();
  await logIn(page);
  await readAgain(page, [...ownIdeas, ['transfer', service, 'silence', ['transfer']]]);
  // Whoever orders it again has found out about the first one. After that, it can be repeated at once.
  await tap(page, 'Confirm');
  await read(page, /You sent the same order/, 'Yes');
  await authorise(page);
  await expect(result(page)).toContainText('Payment Successful');
  for (const step of doors.transfer) await step(page);
});
