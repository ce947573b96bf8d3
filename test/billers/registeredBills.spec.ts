/*
 * Follows registered bills through payment, scheduling and their odd states. Most tests open the
 * list, take the first bill as the bank sent it, change a few of its fields and order the result
 * as the next answer for the list. Leaving the list and opening it again makes the app ask once
 * more and show the changed bill. What was sent is then compared by position, so an extra step
 * that sends a request shifts the expectations at the end of a test.
 */
import type { Page } from '@playwright/test';
import type { RegisteredBill } from '../../src/bank/billers.ts';
import { billerOf } from '../../standin/bank/billers.ts';
import { newPayment } from '../../standin/bank/bills.ts';
import { inDays } from '../../standin/bank/days.ts';
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  authorise,
  daysOffered,
  enterDay,
  fill,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  seeTitle,
  tap,
  turnTo,
} from '../hands.ts';
import { chooseBiller, openItem } from './hands.ts';

/**
 * Anchored at the start because a button's name goes on with other details, such as the due date.
 */
const power = /^Kaveri Power Supply/;
const openBills = (page: Page) => openItem(page, 'View & pay bills', 'ViewPayBills');
/** The first bill on the list, as the bank has sent it. */
async function firstBill(page: Page): Promise<RegisteredBill> {
  // The data is only there once the bank's answer has been shown, so the visible button has to
  // come first.
  await expect(page.getByRole('button', { name: power })).toBeVisible();
  // The page hands over a serialised copy, so tests can reuse and change the bill without touching
  // the app's own data.
  return page.evaluate(() => fernlight.data.scrdata.BillDetailRes[0].bill);
}

test('a registered bill is paid from the list, and disappears from it', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  // Each payment sends a balance check first and the payment after its authorisation, so the two
  // services alternate in this list.
  const sent = requestsTo(page, 'AvailBalVal', 'DIZInstantBillPaythreefactorAuth');
  await logIn(page);
  await openBills(page);
  // An account selected for one bill isn't selected for the next.
  await tap(page, /^Netravati/);
  await turnTo(page, 'FromAccRow', '50100087654321');
  await tap(page, 'Back');
  await tap(page, power);
  await expect(page.locator('#FromAccRow .swiper-slide-active')).toContainText('50100012345678');
  const amount = page.getByRole('textbox', { name: 'Amount' });
  const owed = await amount.inputValue();
  const body = { response: 'success', isBillerFlucating: 'Y', message: 'The amount may still change.' };
  // The bank can warn at the balance check that the amount may change. Once the message is
  // answered, the payment still goes on to its authorisation.
  desk.bank.orderFault(testId, 'AvailBalVal', { body });
  await tap(page, 'Pay now');
  await read(page, body.message);
  const refusal = answered({ status: 'failure', error: 'Not today.' });
  desk.bank.orderFault(testId, 'DIZInstantBillPaythreefactorAuth', refusal);
  await authorise(page);
  await seeTitle(page, 'Bill Payment Failed');
  await tap(page, 'Try again');
  // After a refusal, the same bill comes back with the amount it had.
  await expect(amount).toHaveValue(owed);
  await tap(page, 'Pay now');
  // The money has left: nobody is invited to pay twice.
  const notTaken = answered({ status: 'success', response: { biller_status: 'FAILED' } });
  desk.bank.orderFault(testId, 'DIZInstantBillPaythreefactorAuth', notTaken);
  await authorise(page);
  await expect(page.locator('#result_reason')).toHaveText(/^The recipient has not accepted/);
  // Unlike the refusal before, the transfer itself succeeded here and only the biller turned it
  // down, so the button for another attempt has to go.
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
  await tap(page, 'Done');
  await onScreen(page, 'ViewPayBills');
  // A bill that is paid, but not confirmed yet, leaves no doubt about the money.
  await tap(page, power);
  await tap(page, 'Pay now');
  const unconfirmed = answered({ status: 'success', response: { biller_status: 'PENDING' } });
  desk.bank.orderFault(testId, 'DIZInstantBillPaythreefactorAuth', unconfirmed);
  await authorise(page);
  await seeTitle(page, 'Payment Success Biller Status Pending');
  // A pending payment has its own title, and no reason that would make it look like a failure.
  await expect(page.locator('#result_reason')).toBeEmpty();
  await tap(page, 'Done');
  await onScreen(page, 'ViewPayBills');
  await tap(page, power);
  await tap(page, 'Pay now');
  await authorise(page);
  await seeTitle(page, 'Bill Payment Successful');
  await expect(page.locator('#result_rows')).toContainText(/HOME POWER.*R-Irazavo TXN IDMV01/);
  await tap(page, 'Done');
  await onScreen(page, 'ViewPayBills');
  // The customer pays a part of another one.
  await tap(page, /^Netravati.*Due .*, on auto pay up to ₹\s900\.00/);
  await amount.fill('0');
  await tap(page, 'Pay now');
  await expect(page.getByRole('alert')).toHaveText(['Please enter a valid Payable amount.']);
  // Less than the whole bill is accepted here; the request carries it as "50.00".
  await amount.fill('50');
  await turnTo(page, 'FromAccRow', '50100087654321');
  await tap(page, 'Pay now');
  await authorise(page);
  await tap(page, 'Done');
  await onScreen(page, 'ViewPayBills');
  // The bill paid in part stays on the list, while the one paid in full is gone.
  await expect(page.getByRole('button', { name: /^Netravati/ })).toBeVisible();
  await expect(page.getByRole('button', { name: power })).toBeHidden();

  const [covered] = sent;
  // The last three requests are the full payment, the balance check of the second bill, which is
  // skipped, and the part payment. The attempt with 0 sent nothing, or this count would be off.
  const [{ threeFactorAuthReq: paid }, , { threeFactorAuthReq: part }] = sent.slice(-3);
  expect(covered).toMatchObject({ isCheckBillerAvail: 'Y', BillerId: 'KAVE' });
  expect(paid).toMatchObject({
    additionalData: {
      billerid: 'KAVE',
      paymentType: 'BILLPAYMENT',
      authenticators: [{ parameter_name: '', value: '' }],
    },
    BillDeskReqBody: { billid: 'KAVE4821300917', payment_type: 'billpay', payment_amount: owed },
    TXN_Module_Alias: 'BILL_PAY_FETCH_PAY_BILLS',
  });
  // A registered bill is identified by its billid; the amount is only sent within the body, unlike
  // in an order for any bill or a schedule.
  expect(paid).not.toHaveProperty('TXN_Amt');
  expect(part.BillDeskReqBody).toMatchObject({
    billid: 'NETR7301128',
    payment_amount: '50.00',
    payment_account: { account_number: '50100087654321' },
  });
});

test('a payment is set for a day, moved to another and stopped', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'HBDBBPSThreefactorAuth');
  await logIn(page);
  await openBills(page);
  await tap(page, power);
  await tap(page, 'Pay later');
  await tap(page, 'Schedule');
  await read(page, 'Please Select date to Schedule a Payment.');
  // The first and last day on offer. Both days entered below fit in this window only if inDays(0)
  // falls between 27 December 2026 and 5 January 2027: ten days after 27 December is 6 January.
  const days = [inDays(0, 'yyyy-MM-dd'), inDays(10, 'yyyy-MM-dd')];
  expect(await daysOffered(page, 'schedule_date')).toEqual(days);
  // The same day has three forms: typed as 05-Jan-2027, sent as 05-01-2027, and shown to the
  // customer as 5 Jan 2027.
  await enterDay(page, 'schedule_date', '05-Jan-2027');
  await tap(page, 'Schedule');
  await authorise(page);
  await seeTitle(page, 'Payment Scheduled Successfully');
  // A customer whom a link leads away returns to the current bills, not to the order.
  await open(page, 'Calculator');
  await pressBack(page);
  await onScreen(page, 'ViewPayBills');

  await tap(page, power);
  await tap(page, 'Change date');
  await expect(page.getByRole('heading', { name: 'Change date' })).toBeVisible();
  await enterDay(page, 'schedule_date', '06-Jan-2027');
  await tap(page, 'Change date');
  await expect(page.locator('#auth_subject')).toHaveText(/ · Pay on 6 Jan 2027 to Kaveri Power Supply$/);
  // The error has a code but an empty message, so the app must fall back on a text of its own.
  const ErrorResponse = { error_code: 'E1', message: '' };
  const transferresponse = { applnResponse: { status: 'failure', BillDeskRes: { ErrorResponse } } };
  const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } };
  desk.bank.orderFault(testId, 'HBDBBPSThreefactorAuth', { body });
  await authorise(page);
  await seeTitle(page, 'Payment Schedule Failed');
  await expect(page.locator('#result_reason')).toHaveText(/^unable to reach server/);
  await pressBack(page);
  await onScreen(page, 'ViewPayBills');

  await tap(page, power);
  await tap(page, 'Stop payment');
  // The answer to the stop gets lost, so the app can't announce a result and leads to the list
  // instead. Opened from there, the bill offers a payment again.
  desk.bank.orderFault(testId, 'HBDBBPSThreefactorAuth', 'silence');
  await authorise(page);
  await read(page, /your registered bills/);
  await onScreen(page, 'ViewPayBills');
  await tap(page, power);
  await expect(page.getByRole('button', { name: 'Pay now' })).toBeVisible();

  const [scheduled, moved, stopped] = sent.map(({ threeFactorAuthReq }) => threeFactorAuthReq);
  // Taken from the request itself, so the checks below prove that all three amounts agree,
  // whatever the bill comes to.
  const owed = scheduled.Request.BillDeskReqBody.payment_amount;
  // The action names mislead: a first schedule is sent as MODIFY_SCHEDULE_PAYMENT, and moving it
  // to another day as RE_SCHEDULE_PAYMENT with the payment's id.
  expect(scheduled).toMatchObject({
    Request: {
      ActionType: 'MODIFY_SCHEDULE_PAYMENT',
      BillDeskReqBody: {
        billid: 'KAVE4821300917',
        debit_amount: owed,
        payment_account: { account_number: '50100012345678' },
        schedule_date: '05-01-2027',
      },
    },
    TXN_Amt: owed,
  });
  expect(moved.Request).toMatchObject({
    ActionType: 'RE_SCHEDULE_PAYMENT',
    BillDeskReqHeader: { paymentid: expect.stringMatching(/^HBP/) },
    BillDeskReqBody: { schedule_date: '06-01-2027' },
  });
  // The match is exact, so a stop carries no body. It names the same payment as the move did,
  // although the move was answered with a failure.
  expect(stopped.Request).toEqual({
    ActionType: 'STOP_SCHEDULE_PAYMENT',
    BillDeskReqHeader: moved.Request.BillDeskReqHeader,
  });
  expect(stopped).not.toHaveProperty('TXN_Amt');
});

test('with two bills of one biller, the tapped one is paid, and its own payment is stopped', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'DIZInstantBillPaythreefactorAuth', 'HBDBBPSThreefactorAuth');
  await logIn(page);
  await openBills(page);
  const { billlist, ...first } = await firstBill(page);
  const account = first.billeraccount.billeraccountid;
  // Both payments share the biller, the account and the amount, which leaves the billid as the
  // only way to tell them apart.
  const [november, december] = ['NOVEMBER', 'DECEMBER'].map((billid) =>
    newPayment(billerOf('KAVE')!, { billid, account, amount: '111.00', isScheduled: true }),
  );
  // Has to be ordered before the stop, because the paymentid that is sent with it comes from this
  // answer.
  desk.bank.orderFault(testId, 'DIZListPaymentWithFilter', {
    body: { StatusCode: '0', BillDeskRes: { Response: [november, december] } },
  });
  const reopen = async (billstatus: string) => {
    // The position sets the amount: 111.00 for November and 211.00 for December. The pattern used
    // for the tap therefore fits only the first.
    const Response = ['NOVEMBER', 'DECEMBER'].map((billid, place) => ({
      ...first,
      billlist: [{ ...billlist[0], billid, billstatus, net_billamount: `${place + 1}11.00` }],
    }));
    desk.bank.orderFault(testId, 'DIZOneViewAPI', { body: { StatusCode: '0', BillDeskRes: { Response } } });
    await pressBack(page);
    await openBills(page);
    await tap(page, /^Kaveri.*111\.00/);
  };
  await reopen('SCHEDULED');
  await tap(page, 'Stop payment');
  await authorise(page);
  await tap(page, 'Done');
  await onScreen(page, 'ViewPayBills');
  await reopen('UNPAID');
  await expect(page.getByRole('textbox', { name: 'Amount' })).toHaveValue('111.00');
  await tap(page, 'Pay now');
  await authorise(page);
  // The request may go out after the authorisation step has returned, so its arrival is awaited
  // before the list is read.
  await expect.poll(() => sent.length).toBe(2);
  const [stopped, paid] = sent.map(({ threeFactorAuthReq }) => threeFactorAuthReq);
  expect(stopped.Request.BillDeskReqHeader).toMatchObject({ paymentid: november.paymentid });
  expect(paid.BillDeskReqBody).toMatchObject({ billid: 'NOVEMBER', payment_amount: '111.00' });
});

test('a customer can set a day of their own for a bill that autopay has scheduled', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openBills(page);
  const { billlist, billeraccount, ...first } = await firstBill(page);
  // Scheduled by autopay, without an order of the customer's own. There is nothing to move, so
  // "Change date" opens the form for a new schedule, under the heading "Pay later".
  const planned = {
    ...first,
    billeraccount: { ...billeraccount, autopay_status: 'Y', autopay_amount: '2000.00' },
    billlist: [{ ...billlist[0], billstatus: 'SCHEDULED' }],
  };
  desk.bank.orderFault(testId, 'DIZOneViewAPI', {
    body: { StatusCode: '0', BillDeskRes: { Response: [planned] } },
  });
  await pressBack(page);
  await openBills(page);
  await tap(page, power);
  await tap(page, 'Change date');
  await expect(page.getByRole('heading', { name: 'Pay later' })).toBeVisible();
  await enterDay(page, 'schedule_date', '05-Jan-2027');
  await tap(page, 'Schedule');
  const BillDeskRes = { StatusCode: 200, Status: 'success', Response: { registration_date: '05-09-2025' } };
  // The result shows this time of execution, reformatted from 31-12-2026 10:00:00, and not the
  // registration date next to it.
  const done = { applnResponse: { status: 'success', exectime: '31-12-2026 10:00:00', BillDeskRes } };
  desk.bank.orderFault(testId, 'HBDBBPSThreefactorAuth', answered(done));
  await authorise(page);
  await seeTitle(page, 'Payment Scheduled Successfully');
  await expect(page.locator('.pt-page-current')).toContainText('10:00am on 31 Dec 2026');
});

test("a bill that can't be scheduled, or has lost its payment, says so; a missing bill is asked for", async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openBills(page);
  // This screen only knows the bank's answer about the bills.
  const first = await firstBill(page);
  // Each call starts from the unchanged first bill, so earlier changes don't add up. The merge is
  // shallow: a new billlist replaces the old one entirely, which is why callers spread billlist[0]
  // to keep its other fields.
  const reopen = async (change: object) => {
    const Response = [{ ...first, ...change }];
    desk.bank.orderFault(testId, 'DIZOneViewAPI', { body: { StatusCode: '0', BillDeskRes: { Response } } });
    await pressBack(page);
    await openBills(page);
  };
  const { billlist } = first;
  await reopen({ isPaylaterAllowed: 'No', billlist: [{ ...billlist[0], billduedate: '20200105' }] });
  await tap(page, /Overdue since 5 Jan 2020/);
  await expect(page.locator('#billRows')).toContainText(/Due date\s*5 Jan 2020/);
  await tap(page, 'Pay later');
  await read(page, 'Bill due date is expried. After due date, payment will not be available.');
  // Only scheduling is ruled out for the overdue bill; paying it at once remains possible.
  await expect(page.getByRole('button', { name: 'Pay now' })).toBeVisible();
  await pressBack(page);
  // On the last day, a payment can still be set.
  await reopen({
    isPaylaterDate: inDays(0, 'd-M-yyyy'),
    billlist: [{ ...billlist[0], net_billamount: '-120.00' }],
  });
  await tap(page, power);
  // A credit of 120.00 counts as nothing owed, so the field shows zero and not a negative amount.
  await expect(page.getByRole('textbox', { name: 'Amount' })).toHaveValue('0.00');
  await tap(page, 'Pay later');
  await read(page, 'There is nothing to pay on this bill.');
  await pressBack(page);
  const scheduled = { billlist: [{ ...billlist[0], billstatus: 'SCHEDULED' }] };
  // A bill that is already scheduled meets the same limit when its date is to change.
  await reopen({ ...scheduled, isPaylaterAllowed: 'No' });
  await tap(page, 'Details');
  await tap(page, 'Change date');
  await read(page, 'Bill due date is expried. After due date, payment will not be available.');
  await pressBack(page);
  await reopen(scheduled);
  await tap(page, 'Details');
  // The bill claims to be scheduled, but no payment for it can be found. Both actions need that
  // payment, so both must say so and leave the customer on the bill.
  for (const button of ['Change date', 'Stop payment']) {
    await tap(page, button);
    await read(page, 'No Payment Scheduled for the Bill');
  }
  await pressBack(page);
  // An empty billid stands for a registered biller without a current bill. The tap then leads to
  // the form for any bill, filled in with the account's number.
  await reopen({ billlist: [{ billid: '' }] });
  await tap(page, /^Kaveri.*No bill yet/);
  await onScreen(page, 'InstantBillPayment');
  await expect(page.getByLabel('Consumer Number')).toHaveValue('4821300917');
  await pressBack(page);
  await onScreen(page, 'ViewPayBills');

  // Without a bill, nobody can pay this one.
  await reopen({ billerObj: [billerOf('PATR')], billlist: [{ billid: '' }] });
  // This biller isn't open to instant payment, so the form would be a dead end and a message takes
  // its place.
  await tap(page, /^Kaveri.*No bill yet/);
  await read(page, 'This biller has no bill for you yet. You will see it here once it is issued.');

  // A biller that has left the bank's list lacks the details for a payment.
  const gone = {
    billerObj: '',
    billeraccount: { billerid: 'GONE', billeraccountid: 'X' },
  };
  // While there is a bill, it can still be opened, and only the attempt to pay reports the missing
  // biller.
  await reopen(gone);
  await tap(page, power);
  await tap(page, 'Pay now');
  await read(page, /^This biller is no longer available/);
  await pressBack(page);
  // Without a bill there is nothing to open either, so the message comes with the tap on the list.
  await reopen({ ...gone, billlist: [] });
  await tap(page, power);
  await read(page, 'This biller is no longer available here. Please pay it directly.');
});

test("a bill's button leads to the form for any bill, filled in; the paid bill becomes a favourite", async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openBills(page);
  // The row has two ways in: the button named after the biller opens the bill, while the one
  // called exactly "Pay" leads to the form.
  await page
    .getByRole('listitem')
    .filter({ hasText: 'HOME POWER' })
    .getByRole('button', { name: 'Pay', exact: true })
    .click();
  await onScreen(page, 'InstantBillPayment');
  await expect(page.getByLabel('Consumer Number')).toHaveValue('4821300917');
  await tap(page, 'Get bill');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  // The biller is already registered, so only the favourite is offered.
  await expect(page.getByRole('button', { name: 'Add this biller' })).toBeHidden();
  await tap(page, 'Add to favourites');
  await fill(page, { Nickname: 'Power' });
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  await read(page, /favourite/i);
  await tap(page, 'Done');
  // The customer came from the list and returns to it, and the payment made through the other form
  // has settled the registered bill too.
  await onScreen(page, 'ViewPayBills');
  await expect(page.getByRole('button', { name: power })).toBeHidden();
  await page.evaluate(() => fernlight.util.launchScreen('Favourites', 9));
  await tap(page, /^Power/);
  await onScreen(page, 'InstantBillPayment');
  await expect(page.getByRole('textbox', { name: 'Choose Biller' })).toHaveValue('Kaveri Power Supply');
  await expect(page.getByLabel('Consumer Number')).toHaveValue('4821300917');
  // This biller sends no bills, and asks for two details.
  const home = { toaccount: 'LHOM', amount: '150', field4: '12 B' };
  // The favourite names its biller in toaccount and has the flat number in field4, the one detail
  // it can fill in.
  const older = { favid: '1', moduletype: 'IBP', nickname: 'Old', ...home };
  // Going back to the favourites asks for them again, so this answer must be ordered first.
  desk.bank.orderFault(testId, 'Favorite_Query', { body: { tbMbFavourite: [older] } });
  await pressBack(page);
  await onScreen(page, 'Favourites');
  await tap(page, /^Old/);
  await onScreen(page, 'InstantBillPayment');
  await expect(page.getByLabel('Flat Number')).toHaveValue('12 B');
  await expect(page.getByText('keeps only the first detail')).toBeVisible();
  await chooseBiller(page, 'Donation', 'Annapurna Kitchens');
  // The note about the missing detail concerns the favourite's biller and goes away as soon as
  // another is chosen.
  await expect(page.getByText('keeps only the first detail')).toBeHidden();
});
