import type { Page } from '@playwright/test';
import type { Desk } from '../../standin/bank/server.ts';
import { demoUser, expect, holdAnswer, onPhone, test } from '../desk.ts';
import { authorise, isAnswered, logIn, message, onScreen, open, read, tap } from '../hands.ts';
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

/** Each asks for a payment, and pays it if the customer hasn't yet. */
const doors = {
  code: [scan('UPI_QRScanner', 'upi://pay?pa=stores@sagar&pn=Sagar Stores&am=250&tr=B7'), payOpened],
  link: [openLink('upi://pay?pa=stores@sagar&pn=Sagar Stores&am=250&tr=B7'), payOpened],
  app: [openLink('upi://pay?pa=tickets@sagar&pn=City Cinema&am=300'), payOpened],
  'cash machine': [scan('UPI_QRScanner', 'upi://pay?pa=atm@sagar&pn=Sagar ATM&am=100&tid=ATM1'), payOpened],
  'printed code': [payFromCounter(scan('UPI_QRScanner', printedCode))],
  // The phone's own camera opens it as a link. It has the same number for every payment.
  'photographed code': [payFromCounter(openLink(printedCode))],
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
} satisfies Record<string, Step[]>;

const upiAnswer = (ResponseCode: string) => ({ body: { out_msg: { Response: { ResponseCode } } } });
const [made, unknown] = [/has already been made/, /We don't know yet whether your payment .* has arrived/];

/** How a payment ends, by which door it is asked for again after a restart, and what the customer reads then. */
const cases: [
  paid: keyof typeof doors,
  service: string,
  fault: Fault,
  again: keyof typeof doors,
  read: RegExp,
][] = [
  ['code', 'UPIReqPay', 'silence', 'link', unknown],
  ['app', 'UPIReqPay', undefined, 'app', made],
  ['cash machine', 'UPIReqPay', undefined, 'cash machine', made],
  ['printed code', 'UPIReqPay', { code: 'REX_0' }, 'photographed code', unknown],
  ['Bharat QR', 'BQRAuth', undefined, 'Bharat QR', made],
  ['contact', 'UPIReqPay', 'silence', 'contact', unknown],
  ['request', 'UPIApproval', upiAnswer('3'), 'request', unknown],
];
type Fault = Parameters<Desk['bank']['orderFault']>[2] | undefined;

test('no payment is made twice without a question, not even after a restart', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  for (const [door, service, fault] of cases) {
    if (fault) desk.bank.orderFault(testId, service, fault);
    for (const step of doors[door]) await step(page);
    await expect(message(page).or(result(page))).toBeVisible();
    if (await message(page).isVisible()) await read(page, /./);
    await isAnswered(page);
  }
  // The app closes before the bank has answered.
  const late = openLink('upi://pay?pa=tickets@sagar&pn=City Cinema&am=60');
  await holdAnswer(page, 'UPIReqPay');
  const sent = page.waitForRequest((request) => !!request.postData()?.includes('UPIReqPay'));
  await late(page);
  await payOpened(page);
  await sent;
  await page.reload();
  await logIn(page);
  await late(page);
  await read(page, unknown, 'No');
  for (const [, , , door, text] of cases) {
    await test.step(door, async () => {
      await doors[door][0](page);
      await read(page, text, text === unknown || door === 'app' ? 'No' : undefined);
    });
  }
  // The next day, the same amount for the same payee is a new payment, though the last one had a number.
  await page.evaluate(() => {
    const tomorrow = Date.now() + 25 * 60 * 60 * 1000;
    Date.now = () => tomorrow;
  });
  await openLink('upi://pay?pa=atm@sagar&pn=Sagar ATM&am=100')(page);
  await onScreen(page, 'UPI_SendMoney');
  // With its number, it is still the one that was made.
  await doors['cash machine'][0](page);
  await read(page, made);

  // Another customer of this phone neither reads about them nor has to answer for them.
  await page.evaluate(() => {
    Qzr.custDetails.userId = '20456789';
  });
  await doors.app[0](page);
  await onScreen(page, 'UPI_SendMoney');
});
