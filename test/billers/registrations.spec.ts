/*
 * Checks adding and deleting billers, first by calling the answer reader directly and then by
 * driving the app in a browser page. The browser tests share a pattern: log in, fill in the form,
 * confirm, authorise, then compare the screen with the request that went out. The list from
 * `requestsTo` is taken before the first order and read later by position, so the order of
 * authorisations in a test decides which entry is which. Where a test needs a particular answer,
 * it gives it to `orderFault` just before the authorisation that should receive it.
 */
import type { Page } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import { addBiller, type ChangeReply } from '../../src/bank/registrations.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { authorise, enterDay, fill, logIn, onScreen, pressBack, read, tap } from '../hands.ts';
import { choose, chooseBiller, openItem } from './hands.ts';

const service = 'HBDBBPSThreefactorAuth';
/**
 * This is a toggle that doesn't look at the present state, so what a tap does depends on whether
 * autopay is already on.
 */
const tapAutopay = (page: Page) => page.getByRole('switch', { name: 'Enable Auto Payment' }).click();

/**
 * The item becomes the start of a regular expression, so it matches a label that goes on after
 * these words, and special characters in it would count as pattern.
 */
async function openManager(page: Page, item: string, screen: string): Promise<void> {
  await openItem(page, 'Manage billers', 'ManageBillerBBPS');
  await tap(page, new RegExp(`^${item}`));
  await onScreen(page, screen);
}

test('a change is done if the aggregator says so, with or without details', () => {
  const done = { StatusCode: '200', Status: 'success' };
  // A case without a verdict expects undefined, so the reader must leave the matter open: here for
  // StatusCode 500, for an outer success without BillDeskRes and for an empty BillDeskRes. An
  // ErrorResponse outweighs both success marks, whether it holds a code or just a message.
  const cases: [answer: ChangeReply['applnResponse'], verdict?: string][] = [
    [{ status: 'success', BillDeskRes: done }, 'success'],
    [{ BillDeskRes: done }, 'success'],
    [{ status: 'success', BillDeskRes: { ...done, ErrorResponse: { error_code: 'E1' } } }, 'failure'],
    [{ BillDeskRes: { ...done, ErrorResponse: { message: 'Unknown number' } } }, 'failure'],
    [{ status: 'success', BillDeskRes: { ...done, StatusCode: '500' } }],
    [{ status: 'success' }],
    [{ BillDeskRes: {} }],
  ];
  for (const [applnResponse, verdict] of cases) {
    expect(readAnswer(addBiller, { applnResponse }).verdict).toBe(verdict);
  }
  // The day is that of the change, even if the registration's own day is there too.
  const Response = { registration_date: '05-09-2024', modified_date: '', deletion_date: '24-12-2026' };
  const applnResponse = { BillDeskRes: { ...done, Response } };
  expect(readAnswer(addBiller, { applnResponse }).time).toBe('24-12-2026');
});

test('a biller is added with autopay, found on the list, shown and deleted', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  // The addition becomes sent[0] and the deletion sent[1].
  const sent = requestsTo(page, service);
  await logIn(page);
  // The search opens it like this, without the list of billers.
  await page.evaluate(() => fernlight.app.openAddition());
  await onScreen(page, 'AddBillerBBPS');
  // Autopay for one biller doesn't apply to the next.
  await chooseBiller(page, 'Electricity', 'Kaveri Power Supply');
  // Autopay, limit and nickname are set for a biller that is then dropped, so that the checks
  // below would notice anything carried over.
  await tapAutopay(page);
  await fill(page, { 'Amount Limit': '5000', 'Nick Name': 'home' });
  const autopay = page.getByRole('switch', { name: 'Enable Auto Payment' });
  await chooseBiller(page, 'Mobile Postpaid', 'Tara Mobile');
  await expect(autopay).toBeHidden();
  // The category stays the same here. Changing just the biller must bring the switch back, turned
  // off, with an empty nickname.
  await choose(page, 'Choose Biller', 'Vayu Mobile');
  await expect(autopay).not.toBeChecked();
  await expect(page.getByLabel('Nick Name')).toHaveValue('');
  await fill(page, { 'Mobile Number': '9876543210', 'Nick Name': 'my mobile' });
  await tapAutopay(page);
  const faults = {
    '': 'Please enter the Amount value.',
    '0': 'Please enter the Amount limit above Rs.1.00',
    '50000.01': 'Please enter the valid Amount limit within Rs.50,000.00',
  };
  // Object.entries puts integer-like keys first, so the order is '0', the empty text, '50000.01'.
  // The last one stays in the field, and the check after the loop relies on it.
  for (const [typed, fault] of Object.entries(faults)) {
    await fill(page, { 'Amount Limit': typed });
    await tap(page, 'Proceed');
    // An array with one entry also demands that there is exactly one alert.
    await expect(page.getByRole('alert')).toHaveText([fault]);
  }
  // The biller's limits are checked even if another field is wrong.
  await fill(page, { 'Mobile Number': '98765' });
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText([/10 digits/, faults['50000.01']]);
  // The form has to tidy both values: the number is expected as 9876543210 in the summary and the
  // request, and 1500 is sent as '1500.00'.
  await fill(page, { 'Mobile Number': '+91 98765-43210', 'Amount Limit': '1500' });
  await tap(page, 'Proceed');
  // The nickname was typed in small letters and is expected in capitals. `\s` also matches a
  // no-break space after the rupee sign.
  await expect(page.locator('#orderRows')).toContainText(/MY MOBILE.*9876543210.*Enabled.*₹\s1,500\.00/);
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Biller Addition Successfully' })).toBeVisible();
  // toMatchObject compares just the fields listed here, so further fields in the request don't
  // fail the test.
  expect(sent[0].threeFactorAuthReq).toMatchObject({
    Request: {
      BillDeskReqBody: {
        billerid: 'VAYU',
        biller_category: 'Mobile Postpaid',
        autopay_amount: '1500.00',
        autopay_status: 'Y',
        payment_account: { account_number: '50100012345678', ifsc: '', payment_method: 'BankAccount' },
        currency: '356',
        short_name: 'MY MOBILE',
        authenticators: [{ parameter_name: 'Mobile Number', value: '9876543210' }],
      },
      ActionType: 'ADDBILLER_AUTOPAY',
    },
    TXN_Module_Alias: 'BILL_PAY_ADD_BILLER',
    newapp: 'Y',
  });

  await tap(page, 'Manage billers');
  await onScreen(page, 'ManageBillerBBPS');
  await tap(page, /^View billers/);
  await onScreen(page, 'ViewBillerBBPS');
  await tap(page, /^Vayu Mobile/);
  await expect(page.locator('#billerRows')).toContainText(/Vayu Mobile Limited.*MY MOBILE.*₹\s1,500\.00/);
  await expect(page.getByRole('button', { name: 'Stop auto pay' })).toBeVisible();
  // One step back leaves the biller's details, the second leaves the list.
  await pressBack(page);
  await pressBack(page);
  await onScreen(page, 'ManageBillerBBPS');

  await tap(page, /^Delete a biller/);
  await onScreen(page, 'DeleteBillerBBPS');
  await tap(page, /^Vayu Mobile/);
  await tap(page, 'Confirm');
  // There is no outer status in this answer. StatusCode and Status inside BillDeskRes must be
  // enough for success, as in the table of the first test.
  const BillDeskRes = { StatusCode: '200', Status: 'success', Response: { deletion_date: '23-12-2026' } };
  const body = {
    threeFactorAuthRes: {
      loginResponse: { status: 'true' },
      transferresponse: { applnResponse: { BillDeskRes } },
    },
  };
  // The answer has to be in place before the authorisation, which is what it replies to.
  desk.bank.orderFault(testId, service, { body });
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Biller Deleted Successfully' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText('23 Dec 2026');
  const { Request } = sent[1].threeFactorAuthReq;
  expect(Request.ActionType).toBe('DELETEBILLER');
  // A deletion names the registered biller by its account id, and the header must not carry a
  // customerid.
  expect(Request.BillDeskReqHeader).toHaveProperty('billeraccountid', expect.stringMatching(/^HBA00001/));
  expect(Request.BillDeskReqHeader).not.toHaveProperty('customerid');
});

test('autopay for a payee without bills needs dates; a customer who already has the biller starts again', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, service);
  await logIn(page);
  await openManager(page, 'Add a biller', 'AddBillerBBPS');
  // Runs twice with the same input. The first run registers the biller, and the second must be
  // turned down because of it, without any ordered fault.
  const add = async () => {
    await chooseBiller(page, 'Rental Payment', 'Nivas Homes');
    await fill(page, { 'Flat Number': '12 B', 'Nick Name': 'FLAT' });
    await expect(page.getByLabel('Frequency')).toBeHidden();
    await tapAutopay(page);
    await fill(page, { 'Amount Limit': '9000' });
    await tap(page, 'Proceed');
    // The amount is already filled in, so just the two dates and the frequency are missing,
    // reported in this order.
    await expect(page.getByRole('alert')).toHaveText([
      'Please Select the Start Date',
      'Please Select the End Date',
      'Please Select the Frequency',
    ]);
    // Days are entered with the month's name but sent as numbers: 05-Jan-2027 becomes 05-01-2027.
    await enterDay(page, 'Biller_Start_date', '05-Jan-2027');
    await enterDay(page, 'Biller_End_date', '05-Dec-2027');
    await page.getByLabel('Frequency').selectOption('Monthly');
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
    await authorise(page);
  };
  await add();
  await tap(page, 'Add a biller');
  await onScreen(page, 'AddBillerBBPS');
  await add();
  await read(page, 'You have added this biller. Please delete the biller and add in Register Pay again');
  await onScreen(page, 'AddBillerBBPS');
  // An empty biller field shows that the form was started afresh, not left as it was sent.
  await expect(page.getByRole('textbox', { name: 'Choose Biller' })).toHaveValue('');
  expect(sent[0].threeFactorAuthReq.Request.BillDeskReqBody).toMatchObject({
    autopay_start_date: '05-01-2027',
    autopay_end_date: '05-12-2027',
    frequency: 'Monthly',
  });
});

test('the biller of a payment is filled in; a refusal leads back to the form, a lost answer to the list', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, service);
  await logIn(page);
  await openItem(page, 'Instant bill payment', 'InstantBillPayment');
  await chooseBiller(page, 'Electricity', 'Malenad Electricity Board');
  await fill(page, { 'RR Number': '12345678' });
  // In another subdivision, the number belongs to somebody else.
  await tap(page, 'Get bill');
  await expect(page.getByRole('alert')).toHaveText(['Please Enter the Correct Value']);
  // The number stays as typed. With the subdivision changed, the same 12345678 now leads to a
  // bill.
  await page.getByLabel('Subdivision').selectOption('SAKLESHPUR');
  await tap(page, 'Get bill');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await tap(page, 'Add this biller to my billers');
  await onScreen(page, 'AddBillerBBPS');
  await expect(page.getByLabel('Subdivision')).toHaveValue('SAKLESHPUR');
  await expect(page.getByLabel('RR Number')).toHaveValue('12345678');
  // This tap must leave autopay off: no limit is filled in before Proceed, and the request checked
  // at the end has no autopay_status.
  await tapAutopay(page);
  // Stops short of the authorisation, so that the test can order a fault between the two.
  const confirm = async () => {
    await fill(page, { 'Nick Name': 'FARM' });
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
  };
  await confirm();
  const ErrorResponse = { error_code: 'E1', message: 'This number is closed.' };
  // The outer status says success, yet the ErrorResponse must make it a failure, and its message
  // must reach the customer.
  const transferresponse = { applnResponse: { status: 'success', BillDeskRes: { ErrorResponse } } };
  const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } };
  desk.bank.orderFault(testId, service, { body });
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Biller Addition Failed' })).toBeVisible();
  await expect(page.locator('#result_reason')).toHaveText('This number is closed.');
  await tap(page, 'Try again');
  await expect(page.getByLabel('RR Number')).toHaveValue('12345678');
  await confirm();
  // With no answer, the app can't tell whether the biller was added. It is expected to lead to the
  // list, where the customer can look, and not to a failure.
  desk.bank.orderFault(testId, service, 'silence');
  await authorise(page);
  await read(page, /your billers/);
  await onScreen(page, 'ViewBillerBBPS');
  // One refused and one unanswered order make two requests, so the lost one wasn't sent again by
  // itself.
  expect(sent).toHaveLength(2);
  expect(sent[1].threeFactorAuthReq.Request).toMatchObject({ ActionType: 'ADDBILLER' });
  expect(sent[1].threeFactorAuthReq.Request.BillDeskReqBody).not.toHaveProperty('autopay_status');
});
