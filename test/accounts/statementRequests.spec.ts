/*
 * Orders statements by e-mail and by post, and checks what the customer is told, what reaches the
 * bank and which screen follows. Answers that differ from the usual ones are queued in the bank
 * before the step that asks for them. Lists of requests start to fill when requestsTo is called,
 * so its place in a test decides what is counted. Some tests also change the account list or the
 * limits inside the page, which has to happen after the login and before the step that reads them.
 */
import type { Page } from '@playwright/test';
import { writeDate } from '../../src/runtime/formats/dates.ts';
import type * as demographics from '../../src/shell/users/demographics.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  atHome,
  enterOtp,
  isAnswered,
  logIn,
  onScreen,
  openFromServices,
  pressBack,
  read,
  tap,
  tick,
  turnTo,
  typeMpin,
} from '../hands.ts';

/**
 * The change is made in the page's own list, not at the bank. The account must already be in that
 * list, so the customer has to be logged in; otherwise the assignment throws. The number is passed
 * as an argument because a function run in the page can't see variables of the test.
 */
const keepInDollars = (page: Page, account: string) =>
  page.evaluate((number) => {
    Qzr.AccountList.find(({ Accountno }) => Accountno === number)!.CurrencyCode = 'USD';
  }, account);

test('a statement by e-mail is for one account and for past days', async ({ desk, openApp }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'EmailStatement');
  await logIn(page);
  await openFromServices(page, 'Statement by e-mail', 'EmailStatement');
  const from = page.locator('#fromDate');
  const usual = await from.inputValue();
  // Setting the value directly fires no input or change event, so the form has to read the field
  // when the button is tapped.
  const write = (day: string) => from.evaluate((field: HTMLInputElement, text) => (field.value = text), day);

  await write('');
  await tap(page, 'Send statement');
  await expect(from).toHaveClass(/input-error/);
  await write('01-Jan-2024');
  await page.locator('#toDate').evaluate((field: HTMLInputElement) => (field.value = '31-Dec-2023'));
  await tap(page, 'Send statement');
  await read(page, 'Please select FromDate which should be less than to ToDate.', 'OK');
  // Neither refused attempt may reach the bank. This also makes sent[0] below the first valid
  // request.
  expect(sent).toHaveLength(0);

  // Turning to another account discards the dates that were written and brings back the usual
  // ones, which is why the first value was kept in a constant.
  await page.locator('#FromAccRow .swiper').press('ArrowRight');
  await expect(from).toHaveValue(usual);
  await tap(page, 'Send statement');
  await read(page, /will be sent to your registered email id asha\.rao@example\.com$/, 'OK');
  // The search in the JSON text finds the fields at any depth, but they must follow one another in
  // this order.
  expect(JSON.stringify(sent[0])).toContain(`"selAcct":"50100087654321","fromDate":"${usual}"`);

  const phoneId = await page.evaluate(() => fernlight.plugin.deviceId());
  desk.bank.orderFault(phoneId, 'EmailStatement', { body: { OMBRINMOBRES: { Response: '' } } });
  await tap(page, 'Send statement');
  await read(page, 'There is no statement for this account.', 'OK');
  await tap(page, 'Back');
  await onScreen(page, 'Services');
});

test('a statement by post is ordered with the MPIN, once', async ({ desk, openApp }) => {
  const page = await openApp({ users: demoUser });
  const orders = requestsTo(page, 'ServiceReqTwofactorAuth');
  await logIn(page);
  await openFromServices(page, /^Account statement request/, 'AccountStatement');
  await enterOtp(page);
  await tap(page, 'Proceed');
  await expect(page.getByText('Please choose the time duration.')).toBeVisible();
  await expect(page.getByText('Please select account statement type.')).toBeVisible();

  await turnTo(page, 'accountData', '50100087654321');
  await expect(page.locator('#accountData .swiper-slide-active')).toContainText('Savings Account');
  // A limit of 45 days lies between the two periods: 2 Month is refused and 1 Month passes, so the
  // same form shows both sides of the check.
  await page.evaluate(() => Object.assign(Qzr.statementLimits, { days: '45' }));
  await page.getByLabel('Type').selectOption('Courier Statement');
  await tick(page.getByRole('radio', { name: '2 Month' }));
  await tap(page, 'Proceed');
  await read(page, 'Date range cannot be greater than 45 days.', 'OK');
  await tick(page.getByRole('radio', { name: '1 Month' }));
  await tick(page.getByRole('radio', { name: 'Permanent' }));
  // The customer changes their mind twice.
  for (const type of ['Email', 'Courier']) await page.getByLabel('Type').selectOption(`${type} Statement`);
  await tap(page, 'Proceed');
  const rows = page.locator('#orderRows');
  await expect(rows).toContainText('100 + GSTDispatch Address4 Temple Street');
  // The charge from one check must not carry over to the next.
  await tap(page, 'Back');
  const phoneId = await page.evaluate(() => fernlight.plugin.deviceId());
  // This answer allows the order but names no charge. The 100 + GST of the first check would
  // remain visible if the page kept it.
  const free = { appRes: { Status: '0', ErrorMessage: 'Allowed' } };
  desk.bank.orderFault(phoneId, 'PostLoginWorkflowWrapper', { body: free });
  await tap(page, 'Proceed');
  // The address is awaited before the text is searched for GST, because rows that are still empty
  // would pass the negative check too early.
  await expect(rows).toContainText('Dispatch Address');
  await expect(rows).not.toContainText('GST');

  await tap(page, 'Confirm');
  await expect(page.getByText('please declare to continue')).toBeVisible();
  await tick(page.getByRole('checkbox'));
  await tap(page, 'Confirm');
  // No button is tapped after the digits, so the last one sends the order. After the refusal, the
  // right MPIN goes into the same field without a new confirmation.
  await page.locator('#mpinVAL1').pressSequentially('1111');
  await read(page, /Invalid MPIN/, 'OK');
  await page.locator('#mpinVAL1').pressSequentially('2468');
  await read(page, /Ref no: SR104512.* to your permanent address/, 'Yes');
  await onScreen(page, 'ViewTickets');
  await page.getByRole('button', { name: 'Physical Statement' }).tap();
  await expect(page.locator('#ticketRows')).toHaveText(/SR104512.*StatusOpen/);
  await pressBack(page);
  await pressBack(page);
  // Opening the form again would send another OTP.
  await onScreen(page, 'Services');
  // One order carried the wrong MPIN and the other the right one. The refused one counts here as
  // well, so the accepted order is orders[1].
  expect(orders).toHaveLength(2);
  // AddressFlag is P because Permanent was chosen, and that choice had to survive the two changes
  // of type.
  expect(orders[1]).toMatchObject({
    twoFactorAuthReq: {
      Request: { BranchCode: '0123', StatementAccountNo: '50100087654321', AddressFlag: 'P' },
    },
  });
});

test('a statement by e-mail is ordered without a charge', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const orders = requestsTo(page, 'ServiceReqTwofactorAuth');
  await logIn(page);
  await openFromServices(page, /^Account statement request/, 'AccountStatement');
  await enterOtp(page);
  // The second account is chosen so that the order below can tell the selected card from the first
  // one.
  await turnTo(page, 'accountData', '50100087654321');
  await page.getByLabel('Type').selectOption('Email Statement');
  await tick(page.getByRole('radio', { name: '2 Month' }));
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toHaveText(
    /50100087654321.*TypeEmail.*ChargesNilEmail IDasha.rao@example.com/,
  );
  await tick(page.getByRole('checkbox'));
  await tap(page, 'Confirm');
  await typeMpin(page);
  await read(page, /Email Statement will be sent to your registered email id/);
  // An order by e-mail ends on Services, while one by post leads to the list of requests.
  await onScreen(page, 'Services');
  // Two months count as 60 days of 24 hours, not as calendar months: an order on 02-Mar-2025
  // starts at 01-Jan-2025, not at 02-Jan-2025.
  const from = writeDate(new Date(Date.now() - 60 * 86_400_000), 'dd-MMM-yyyy');
  expect(JSON.stringify(orders)).toMatch(
    new RegExp(`"Physical_Statement_Email".*"selAcct":"50100087654321","fromDate":"${from}"`),
  );
});

// The list of requests is closed, and so is Services behind it. The customer must still get away
// from the finished form, or they could order the same statement again.
test('an ordered statement is left behind, even if the bank has closed every page that follows', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const body = ['Services', 'ViewTickets'].map((name) => ({
    PARAM_NAME: name,
    PARAM_VALUE: 'N',
    MESSAGE: 'Back on Monday.',
  }));
  // The fault is ordered after the requests under way have been answered, so that an earlier check
  // of the same kind can't use it up.
  await isAnswered(page);
  desk.bank.orderFault(testId, 'FetchQZRBlockOutParam', { body });
  await openFromServices(page, /^Account statement request/, 'AccountStatement');
  await enterOtp(page);
  await page.getByLabel('Type').selectOption('Courier Statement');
  await tick(page.getByRole('radio', { name: '1 Month' }));
  await tick(page.getByRole('radio', { name: 'Permanent' }));
  await tap(page, 'Proceed');
  await tick(page.getByRole('checkbox'));
  await tap(page, 'Confirm');
  await typeMpin(page);
  // Yes asks for the list of requests. As that is closed, the bank's message appears and the
  // customer ends at home.
  await read(page, /Ref no: SR/, 'Yes');
  await read(page, 'Back on Monday.');
  await atHome(page);
});

test("a service opens for accounts that can have it, once the bank has confirmed that it isn't closed", async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Recording lasts until the count below, so it covers both the opening that is abandoned and the
  // one that is refused.
  const checks = requestsTo(page, 'PostLoginWorkflowWrapper');
  // The function given to a Promise runs at once, so answer already holds the real release when
  // the next statement is reached. The empty function merely gives the variable a value before
  // that.
  let answer = () => {};
  const held = new Promise<void>((release) => {
    answer = release;
  });
  await page.route('**/middleware', async (route) => {
    // Other requests pass without delay. The route stays in place for the whole test, but once the
    // promise is resolved, awaiting it no longer holds anything up.
    if (route.request().postData()?.includes('FetchQZRBlockOutParam')) await held;
    await route.continue();
  });
  await page.evaluate(() => fernlight.util.launchScreen('AccountStatement', 9));
  await expect(page.locator('.pt-page-current #scr_AccountStatement_main')).toBeVisible();
  // The form is already the current page while the check is pending, with the loader shown as
  // well.
  await expect(page.locator('#vylloader')).toBeVisible();
  // A customer who has followed a link by then isn't asked for an OTP.
  await page.evaluate(() => fernlight.util.launchScreen('LandingPage', 9));
  // The wait begins before the release, because waitForResponse doesn't report a response that
  // arrived earlier. The shorter name also matches FetchQZRBlockOutParam, as it is the beginning
  // of it.
  const answered = page.waitForResponse(
    (reply) => !!reply.request().postData()?.includes('FetchQZRBlockOut'),
  );
  answer();
  await answered;
  // The late answer must not bring the abandoned form or its OTP back over the home screen.
  await atHome(page);
  // Customers without an account for it learn that before they enter an OTP.
  await page.evaluate(() => {
    // The value is set on all accounts, since a single one that still qualified would let the form
    // open.
    for (const account of Qzr.AccountList) account.RelationType = 'JOO';
    fernlight.util.launchScreen('AccountStatement', 9);
  });
  await read(page, /^We can't send these statements/);
  await atHome(page);
  // Neither opening went as far as the check that belongs to an order.
  expect(checks).toHaveLength(0);
  // Customers with only a loan learn it before they fill in the form.
  await page.evaluate(() => {
    for (const account of Qzr.AccountList) account.Flg = 'LN';
    fernlight.util.launchScreen('EmailStatement', 9);
  });
  await read(page, 'This service is not available for your accounts.');
  await atHome(page);

  const MESSAGE = 'No statements until Monday.';
  const body = [{ PARAM_NAME: 'AccountStatement', PARAM_VALUE: 'N', MESSAGE }];
  desk.bank.orderFault(testId, 'FetchQZRBlockOutParam', { body });
  await page.evaluate(() => fernlight.util.launchScreen('AccountStatement', 9));
  await read(page, MESSAGE);
  await atHome(page);
});

test('a statement only goes to an address that the bank knows', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await keepInDollars(page, '50100012345678');
  await openFromServices(page, /^Account statement request/, 'AccountStatement');
  await enterOtp(page);
  // The first account is now in dollars, so the form has to start on the second.
  await expect(page.locator('#accountData .swiper-slide-active')).toContainText('50100087654321');
  const checks = requestsTo(page, 'PostLoginWorkflowWrapper');
  const type = page.getByLabel('Type');
  // An address isn't missing just because the records haven't arrived.
  await page.evaluate(() =>
    (loader.modules['./src/shell/users/demographics.ts'] as typeof demographics).customer.forget(),
  );
  // The bank's record has a temporary address, while the permanent one is an empty object instead
  // of text. The form must treat such an object as a missing address.
  const CustDemoResp = {
    CUST_MOB_PHONE: '919812345678',
    CUST_TEMPORARYADDRESS: '12 MG Road',
    CUST_EMAIL: '',
    CUST_PERMANENTADDRESS: {},
  };
  // The order of steps matters: the stored record is forgotten and this answer queued before a
  // type is chosen, because the choice of a type is what needs the addresses.
  desk.bank.orderFault(testId, 'CustomerDemographicsImpl', { body: { CustDemoResp } });
  await type.selectOption('Courier Statement');
  await expect(page.locator('#address')).toHaveValue(/12 MG Road/);
  // The period is ticked once and isn't asked for again below, so it has to survive the changes of
  // type.
  await tick(page.getByRole('radio', { name: '1 Month' }));
  await type.selectOption('Email Statement');
  await expect(page.getByText('You don’t have valid email id registered')).toBeVisible();
  await tap(page, 'Proceed');
  await expect(page.getByText('Please update your Email address.')).toBeVisible();

  await type.selectOption('Courier Statement');
  await tick(page.getByRole('radio', { name: 'Permanent' }));
  await expect(page.getByText('your permanent address is not updated in bank records')).toBeVisible();
  await tap(page, 'Proceed');
  // Both attempts, without an e-mail address and without a permanent address, must stop in the
  // form before the bank is asked about the order.
  expect(checks).toHaveLength(0);
  // Communication stands for the temporary address of the record, so 12 MG Road appears on the
  // confirmation and the order can go on.
  await tick(page.getByRole('radio', { name: 'Communication' }));
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('12 MG Road');
  await tick(page.getByRole('checkbox'));
  await tap(page, 'Confirm');
  await typeMpin(page);
  await read(page, /to your communication address/, 'Yes');
});
