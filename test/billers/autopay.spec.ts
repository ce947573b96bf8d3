/*
 * Tests the whole life of automatic bill payments: adding, changing, stopping and deleting them,
 * from their own menu and from a biller's details. `registrations` hands out the simulated bank's
 * records for one phone, and the tests edit these in place to create states that the app can't
 * produce itself. Such edits must come before the screen that fetches them is opened. What the app
 * makes of it is checked on the screens and in the requests recorded by `requestsTo`.
 */
import type { Page } from '@playwright/test';
import { registrations } from '../../standin/bank/bills.ts';
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  authorise,
  enterDay,
  fill,
  isReady,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  tap,
  turnTo,
} from '../hands.ts';
import { choose, openItem } from './hands.ts';

const menu = 'AutoBillPayment_DashBoard';
/**
 * Adding, changing, stopping and deleting all go to this one service, so a single recording shows
 * them in order.
 */
const service = 'HBDBBPSThreefactorAuth';

/**
 * Matches only the start of the caption, as more text may follow the entry's name. The name is
 * used as a pattern, so special characters in it would need escaping.
 */
async function openEntry(page: Page, entry: string, screen: string): Promise<void> {
  await tap(page, new RegExp(`^${entry}`));
  await onScreen(page, screen);
}

/**
 * Takes an order from its summary to the end. It doesn't check where "Done" leads, because that
 * depends on where the order began; the callers do.
 */
async function confirm(page: Page, title: string): Promise<void> {
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: title })).toBeVisible();
  await tap(page, 'Done');
}

test('autopay is added, changed, stopped and deleted, and the menu shows each change', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, service);
  await logIn(page);
  await openItem(page, 'Auto bill payment', menu);

  // Makes the first loading of the form fail once, so that "Try again" can succeed.
  desk.bank.orderFault(testId, 'RelationTypeVal_Query', { code: 'REX_0' });
  await openEntry(page, 'Add auto pay', 'AutoPayment_Add');
  await read(page, /temporarily unavailable/);
  await tap(page, 'Try again');
  await page.getByRole('textbox', { name: 'Category' }).click();
  const category = (name: string) => page.getByRole('dialog').getByRole('button', { name });
  await category('Rental Payment').click();
  // A category without a suitable biller must leave the choice open, as the next category is
  // tapped straight away.
  await read(page, 'No biller found for this Biller Category to Auto Pay');
  await category('Mobile Postpaid').click();
  // Another one of this category has no autopay.
  const offered = page.getByRole('dialog').getByRole('button', { name: /Mobile$/ });
  await expect(offered).toHaveText(['Vayu Mobile']);
  await offered.click();
  await fill(page, { 'Mobile Number': '9876543210', 'Nick Name': 'mobile', 'Amount Limit': '1500' });
  await turnTo(page, 'FromAccRow', '50100087654321');
  await tap(page, 'Proceed');
  await confirm(page, 'Biller Addition Successful');
  await onScreen(page, menu);

  // An account keeps paying even if new payments can't come from it.
  const [, water, mobile] = registrations(desk.bank.phone(testId));
  mobile.payment_account!.account_number = '50100000000001';
  water.payment_account = undefined;
  await openEntry(page, 'Modify auto pay', 'AutoPayment_Modify');
  // Only the water and mobile billers have autopay; HOME POWER is registered without it and must
  // not be offered.
  await expect(page.getByRole('button', { name: /AUTOPAY BILLER/ })).toHaveCount(2);
  await expect(page.getByText('HOME POWER')).toHaveCount(0);
  await tap(page, /^Vayu Mobile/);
  await expect(page.getByLabel('Mobile Number')).toHaveValue('9876543210');
  await expect(page.getByLabel('Amount Limit')).toHaveValue('1,500.00');
  // Selecting another biller doesn't switch it off either, but the limit is for this one alone.
  await choose(page, 'Category', 'Electricity', 'Kaveri Power Supply');
  await expect(page.getByLabel('Amount Limit')).toHaveValue('');
  await choose(page, 'Category', 'Mobile Postpaid', 'Vayu Mobile');
  await expect(page.getByLabel('Amount Limit')).toHaveValue('1,500.00');
  await expect(page.getByRole('switch', { name: 'Enable Auto Payment' })).toBeChecked();
  await pressBack(page);
  // The account that pays for one biller isn't selected for the next, for which the bank names none.
  await tap(page, /^Netravati Water Works/);
  await expect(page.locator('.pt-page-current .swiper-slide-active')).toContainText('50100012345678');
  await pressBack(page);
  // Selected again in the list, the biller still has its values.
  await tap(page, /^Vayu Mobile/);
  await expect(page.getByLabel('Mobile Number')).toHaveValue('9876543210');
  // Only the limit is changed here. The account 50100000000001 is not touched and must turn up
  // again in the request.
  await fill(page, { 'Amount Limit': '2000' });
  await tap(page, 'Proceed');
  await confirm(page, 'Biller Modified Successfully');
  await onScreen(page, menu);

  await openEntry(page, 'View auto pay', 'AutoPayment_View');
  await tap(page, /^Vayu Mobile/);
  await expect(page.locator('#billerRows')).toContainText(/MOBILE.*₹\s2,000\.00/);
  await pressBack(page);
  await pressBack(page);
  await onScreen(page, menu);

  await openEntry(page, 'Stop auto pay', 'AutoPayment_Stop');
  await tap(page, /^Netravati Water Works/);
  // A biller that was put back is no longer selected, even after a link has led the customer away and back.
  await pressBack(page);
  await open(page, 'Calculator');
  await pressBack(page);
  await onScreen(page, 'AutoPayment_Stop');
  await tap(page, /^Netravati Water Works/);
  // The bank names no account for it.
  await expect(page.locator('#orderRows')).toContainText(/Auto payStop.*account-/);
  await confirm(page, 'Biller Auto Payment Stopped Successfully');
  await onScreen(page, menu);
  await openEntry(page, 'Delete auto pay', 'AutoPayment_Delete');
  // Its autopay was stopped a moment ago, so there is none left to delete.
  await expect(page.getByText('Netravati Water Works')).toHaveCount(0);
  await tap(page, /^Vayu Mobile/);
  await confirm(page, 'Biller Deletion Successfull');
  await onScreen(page, menu);
  await tap(page, /^View auto pay/);
  // One autopay was stopped and the other deleted, which leaves nothing to view.
  await read(page, 'No Data Found');

  // Relies on one request for each confirmed order. The fault above hit another service, and
  // orders left with Back sent nothing; an additional request would shift all the names.
  const [added, changed, stopped, deleted] = sent.map(({ threeFactorAuthReq }) => threeFactorAuthReq);
  expect(added.Request).toMatchObject({
    ActionType: 'ADDBILLER_AUTOPAY',
    BillDeskReqBody: { payment_account: { account_number: '50100087654321' } },
  });
  expect(changed.Request.BillDeskReqBody).toMatchObject({
    autopay_amount: '2000.00',
    autopay_status: 'Y',
    payment_account: { account_number: '50100000000001' },
  });
  // Stopping is sent as a change of the biller with status N and an empty limit. The account is
  // empty because the bank's record had none, but the biller's own connection number must still go
  // along.
  expect(stopped).toMatchObject({
    Request: {
      BillDeskReqHeader: { billeraccountid: 'HBA0000002' },
      BillDeskReqBody: {
        autopay_status: 'N',
        autopay_amount: '',
        authenticators: [{ parameter_name: 'Connection Number', value: '7301128' }],
        payment_account: { payment_method: 'BankAccount', account_number: '' },
      },
      ActionType: 'MODIFIYBILLER',
    },
    TXN_Module_Alias: 'BILL_PAY_AUTO_PAYMENT_STOP',
  });
  // Deletion names its module in another field than stopping does, and must not send the alias as
  // well.
  expect(deleted).toMatchObject({ TXN_Module: 'BILL_PAY_AUTO_PAYMENT_DELETE_BILLER', newapp: 'Y' });
  expect(deleted).not.toHaveProperty('TXN_Module_Alias');
});

test("autopay is switched on and off from a biller's details, and the way back leads there", async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // Both records are changed before the login, so the app never sees them in their usual state.
  const [power, water] = registrations(desk.bank.phone(testId));
  water.billerid = 'GONE';
  // Some systems write an empty record if no account pays any more.
  power.payment_account = { account_number: {} as string, payment_method: 'BankAccount' };
  await logIn(page);
  await openItem(page, 'Manage billers', 'ManageBillerBBPS');
  await openEntry(page, 'View billers', 'ViewBillerBBPS');
  await tap(page, /^Kaveri Power Supply/);
  await expect(page.getByRole('button', { name: 'Modify' })).toBeVisible();
  // An account number that is an empty record must count as no account, so there is no autopay to
  // stop.
  await expect(page.getByRole('button', { name: 'Stop auto pay' })).toBeHidden();
  await tap(page, 'Modify');
  await onScreen(page, 'AutoPayment_Modify');
  await expect(page.getByLabel('Nick Name')).toHaveValue('HOME POWER');
  await page.getByRole('switch', { name: 'Enable Auto Payment' }).click();
  await fill(page, { 'Amount Limit': '700' });
  await tap(page, 'Proceed');
  await confirm(page, 'Biller Modified Successfully');
  // The order began at the biller's details, so "Done" returns to the list of billers and not to
  // the autopay menu.
  await onScreen(page, 'ViewBillerBBPS');
  await tap(page, /^Kaveri Power Supply/);
  await tap(page, 'Stop auto pay');
  await onScreen(page, 'AutoPayment_Stop');
  // Shows that the limit of 700 entered before has reached the bank and come back.
  await expect(page.locator('#orderRows')).toContainText(/Auto payStop.*account5010.*₹\s700\.00/);
  await pressBack(page);
  await onScreen(page, 'ViewBillerBBPS');
  await tap(page, /^Kaveri Power Supply/);
  await tap(page, 'Stop auto pay');
  await onScreen(page, 'AutoPayment_Stop');
  const refusal = { applnResponse: { status: 'failure', errorMessage: 'Closed' } };
  // Refuses one request only: the same order goes through when it is confirmed again.
  desk.bank.orderFault(testId, service, answered(refusal));
  await tap(page, 'Confirm');
  await authorise(page);
  // Another try is about the same biller.
  await tap(page, 'Try again');
  await confirm(page, 'Biller Auto Payment Stopped Successfully');
  await onScreen(page, 'ManageBillerBBPS');
  // Nobody can change the payments to a biller that has left the bank's list.
  await openEntry(page, 'View billers', 'ViewBillerBBPS');
  // With no entry in the bank's list to give it a name, the row starts with the biller's id.
  await tap(page, /^GONE/);
  await tap(page, 'Modify');
  await read(page, 'Unable to fetch the details, Please try again after sometime.');
  await onScreen(page, 'ViewBillerBBPS');
});

test('autopay for a payee, who sends no bills, asks for dates', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  // Added before the login, so that the app finds it on its first fetch. Status N has to outweigh
  // the limit and the account that are still there: the details below must not mention autopay.
  registrations(desk.bank.phone(testId)).push({
    billeraccountid: 'HBA0000009',
    billerid: 'NIVA',
    short_name: 'RENT',
    authenticators: [{ parameter_name: 'Flat Number', value: 'B 12' }],
    autopay_status: 'N',
    // Some systems keep the terms of an autopay that was stopped.
    autopay_amount: '900.00',
    payment_account: { account_number: '50100012345678', payment_method: 'BankAccount' },
  });
  const sent = requestsTo(page, service);
  await logIn(page);
  await openItem(page, 'Manage billers', 'ManageBillerBBPS');
  await openEntry(page, 'View billers', 'ViewBillerBBPS');
  await tap(page, /^Nivas Homes/);
  await expect(page.locator('#billerRows')).toContainText('RENT');
  await expect(page.locator('#billerRows')).not.toContainText('Auto pay');
  await tap(page, 'Modify');
  await onScreen(page, 'AutoPayment_Modify');
  // The frequency is asked for only while autopay is switched on.
  await expect(page.getByLabel('Frequency')).toBeHidden();
  await page.getByRole('switch', { name: 'Enable Auto Payment' }).click();
  await fill(page, { 'Amount Limit': '15000' });
  await enterDay(page, 'Biller_Start_date', '05-Jan-2027');
  await enterDay(page, 'Biller_End_date', '05-Dec-2027');
  await page.getByLabel('Frequency').selectOption('Monthly');
  await tap(page, 'Proceed');
  await confirm(page, 'Biller Modified Successfully');
  // The days are entered with the month's name and sent with its number: 05-Jan-2027 becomes
  // 05-01-2027.
  expect(sent.at(-1).threeFactorAuthReq.Request.BillDeskReqBody).toMatchObject({
    autopay_status: 'Y',
    frequency: 'Monthly',
    autopay_start_date: '05-01-2027',
    autopay_end_date: '05-12-2027',
  });
});

test('a registered biller is deleted after a question; a customer without any is led to the form', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const known = registrations(desk.bank.phone(testId));
  // A copy of the water biller, including its autopay, so the question before its deletion must
  // carry the same warning.
  known.push({ ...known[1], billeraccountid: 'HBA0000003', short_name: 'GARDEN' });
  await logIn(page);
  await openItem(page, 'Auto bill payment', menu);
  await openEntry(page, 'Add auto pay', 'AutoPayment_Add');
  // Opens the tab while the bank's list fails once, and waits until the page can be used again.
  const failToShow = async () => {
    desk.bank.orderFault(testId, 'DIZViewBillerAccount', { code: 'REX_0' });
    await page.getByRole('tab', { name: 'Your billers' }).click();
    await read(page, 'No response from external system.Please try again.');
    await isReady(page);
  };
  await failToShow();
  // A list that couldn't be fetched must not be presented as an empty one.
  await expect(page.getByText('No billers yet')).toBeHidden();
  await tap(page, 'Try again');
  const rows = page.locator('.pt-page-current .list-row:visible');
  await expect(rows).toHaveCount(3);
  // Always takes the first row, so the billers go in the order HOME POWER, WATER, GARDEN, and each
  // call relies on the one before having removed its row.
  const remove = async (question: string, caption = 'YES') => {
    await rows.first().getByRole('button', { name: 'Delete' }).click();
    await read(page, `Do you want to delete ${question}`, caption);
  };
  const loss = 'Its bills will no longer be paid automatically.';
  // After NO the row must still be there, as the next call asks about the same biller.
  await remove('HOME POWER?', 'NO');
  // The answer may leave out which one is gone.
  desk.bank.orderFault(testId, 'DIZDeleteBillerAccount', { body: { BillDeskRes: {} } });
  // The ordered answer replaces the bank's own handling, so the record has to be taken out by
  // hand. As that answer names no biller, the id in the message must come from the app.
  known.shift();
  await remove('HOME POWER?');
  await read(page, 'Biller Account ID HBA0000001 is deleted successfully.');
  await remove(`WATER? ${loss}`);
  await read(page, 'Biller Account ID HBA0000002 is deleted successfully.');
  await expect(rows).toHaveText([/GARDEN/]);
  // For this service `valid: 'N'` means that no biller is registered, not that something failed.
  // It is ordered before the last deletion because the list is fetched again after it.
  const BillDeskRes = { valid: 'N', ErrorResponse: { message: 'none' } };
  desk.bank.orderFault(testId, 'DIZViewBillerAccount', { body: { BillDeskRes } });
  await remove(`GARDEN? ${loss}`);
  await read(page, 'Biller Account ID HBA0000003 is deleted successfully.');
  await expect(rows).toHaveCount(0);
  // Leaves the tab and returns, so that the way to the form is offered for a list that is now
  // empty.
  await page.getByRole('tab', { name: 'New biller' }).click();
  await page.getByRole('tab', { name: 'Your billers' }).click();
  await page.getByRole('button', { name: 'Register' }).click();
  await onScreen(page, 'AddBillerBBPS');
});
