/*
 * Bills of the electricity board are paid after the login in three ways: by quick pay from the
 * board's menu, from a saved consumer, and from a tab among the other bills. The bank sends a bill
 * as one text with fields between bars, and the tests follow those fields to the rows on screen
 * and into the payment. Ordered answers have to be in place before the tap or authorisation that
 * uses them. Where the outcome of a payment is unknown, the tests check that the customer isn't
 * led back to a form that could pay again.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  authorise,
  fill,
  isAnswered,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  seeTitle,
  tap,
  tick,
  turnTo,
  typeMpin,
} from '../hands.ts';

/**
 * Ten digits, as customers type them. The board's own number puts two digits for the region in
 * front: region 01 makes it “012345678901”.
 */
const number = { 'Consumer number': '2345678901' };

/**
 * Works after the login and from any screen, as it calls the app directly. The check for a closed
 * board comes first and opens the menu if nothing is blocked.
 */
async function openBoard(page: Page): Promise<void> {
  await page.evaluate(() => fernlight.app.common.BlockoutCheck('TNEB'));
  await onScreen(page, 'TNEBMenu');
}

test('a bill is read in every form that the board sends, paid, and listed with its status', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'TNEBBillFetch', 'ThreeFactorAuth_TNEB');
  await logIn(page);
  await openBoard(page);
  await tap(page, /^Quick pay/);
  await onScreen(page, 'TNEBAddBiller');
  await tap(page, 'Get bill');
  await expect(page.getByRole('alert')).toHaveText(['Please enter the consumer number.']);
  await fill(page, number);
  // Keyed by the letter in the tenth field, which says what became of the request. Upper and lower
  // case differ: “K” below brings a bill, while “k” is treated like a service that is unavailable.
  const answers = {
    A: 'Bill already paid for this customer number',
    N: 'No pending bills available for this customer number.',
    I: 'Invalid details.Please provide valid details.',
    F: 'Service unavailable',
    k: 'Service unavailable',
  };
  for (const [letter, text] of Object.entries(answers)) {
    desk.bank.orderFault(testId, 'TNEBBillFetch', { body: { response: `01|||||||||${letter}` } });
    await tap(page, 'Get bill');
    await read(page, text);
  }
  // Several fields need converting: “&amp;” is shown as “&”, 450.5 is shown as 450.50 but paid as
  // “450.5”, and “Sep  5 2026 12:00AM”, with its two spaces, is sent as “20260905”.
  const record = '012345678901|9845012345|Meena &amp; Sons|450.5|Sep  5 2026 12:00AM|4100900|c4100900|||K';
  const getBill = async () => {
    desk.bank.orderFault(testId, 'TNEBBillFetch', { body: { response: record } });
    await tap(page, 'Get bill');
    await onScreen(page, 'TNEB');
  };
  await getBill();
  // Customers who see somebody else's bill correct their number.
  await pressBack(page);
  await onScreen(page, 'TNEBAddBiller');
  await expect(page.getByLabel('Consumer number')).toHaveValue(number['Consumer number']);
  await getBill();
  await expect(page.locator('#boardBillRows')).toContainText(
    /Consumer number2345678901Region01 - Chennai NorthConsumer nameMeena & Sons/,
  );
  await tap(page, 'Proceed');
  // The status in loginResponse says that the customer was recognised, so what happens next
  // depends on transferresponse alone.
  const pay = async (transferresponse: object) => {
    const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } };
    desk.bank.orderFault(testId, 'ThreeFactorAuth_TNEB', { body });
    await tap(page, 'Confirm');
    await expect(page.locator('#auth_subject')).toHaveText('₹\u00a0450.50 · Consumer number 2345678901');
    await authorise(page);
  };
  // A failed transfer leaves the customer at the confirmation, where the next call can tap Confirm
  // at once. A failure at the board leads to a result instead. Either way errorMsg is read, not
  // error.
  await pay({ status: 'failure', error: 'transfer failed', errorMsg: 'Try later.' });
  await read(page, 'Try later.');
  const refused = { status: 'failure', error: 'tneb payment failed', errorMsg: 'The board is closed.' };
  await pay({ ...refused, tnebReceiptNo: '', tnebBillAmt: '0.00' });
  await seeTitle(page, 'Payment Failed');
  await expect(page.locator('#result_reason')).toHaveText('The board is closed.');
  // The board has already used the first tracking ID.
  const renewed = { response: record.replaceAll('4100900', '4100901') };
  desk.bank.orderFault(testId, 'TNEBBillFetch', { body: renewed });
  await tap(page, 'Try again');
  await onScreen(page, 'TNEB');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Tracking ID4100901');
  await pressBack(page);
  // A visit to another screen must not lose the bill: the customer returns to it and can still
  // choose a different account.
  await open(page, 'Calculator');
  await pressBack(page);
  await onScreen(page, 'TNEB');
  await turnTo(page, 'FromAccRow', '50100087654321');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('450.50');
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Payment Successful');
  // The refused payments are recorded too, so the last request is the one that succeeded.
  const { threeFactorAuthReq: paid } = sent.at(-1);
  expect(paid).toMatchObject({
    ConsumerNo: '012345678901',
    MblCode: '9845012345',
    TransDate: '20260905',
    TrackId: '4100901',
    ForwardChecksum: 'c4100901',
    FromAcc: '50100087654321',
    BillAmount: '450.5',
    TXN_Amt: '450.5',
    TXN_Module_Alias: 'TNEB_BILL_PAYMENT',
  });
  await tap(page, 'Done');
  await onScreen(page, 'TNEBMenu');
  // Compared as texts, “30/11/2026” would come after “01/12/2026”. The newest can only be listed
  // first if the dates are compared as days, and the bank sends them the other way round.
  const earlier = { TRACKID: '4100100', CONSUMERNO: '022345678901', TRANSACTIONDATE: '30/11/2026' };
  const latest = { TRACKID: '4100901', CONSUMERNO: '012345678901', TRANSACTIONDATE: '01/12/2026' };
  desk.bank.orderFault(testId, 'FetchTNEBTransaction', { body: { TNEBTransaction: [earlier, latest] } });
  await tap(page, /^Transactions/);
  await onScreen(page, 'TNEBTransactions');
  await expect(page.getByRole('button', { name: /^0\d{11}/ })).toHaveText([/^012345678901/, /^022345678901/]);
  await tap(page, /^012345678901/);
  await expect(page.getByRole('dialog')).toContainText(/StatusSuccess.*Receipt numberR/);
  await pressBack(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await page.evaluate(() => fernlight.app.launchPayBills());
  await onScreen(page, 'UtilityBillPayment');
  await page.getByRole('tab', { name: 'Tamil Nadu electricity' }).click();
  await tick(page.getByRole('radio', { name: 'Check a payment' }));
  await tap(page, 'Check payment');
  await expect(page.getByRole('alert')).toHaveText([
    'Please enter consumer number.',
    'Please enter tracking Id.',
  ]);
  await fill(page, { ...number, 'Tracking ID': '1' });
  await tap(page, 'Check payment');
  await read(page, 'Due to some technical reason TNEB bill fetch failed');
  await fill(page, { 'Tracking ID': paid.TrackId });
  await tap(page, 'Check payment');
  await expect(page.getByRole('dialog')).toContainText(/StatusSuccess/);
});

test('a consumer is saved with the right MPIN, paid from the list and removed', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'Beneficiary_New', 'Beneficiary_Delete');
  await logIn(page);
  await openBoard(page);
  // Stops after Proceed, before anything is confirmed, so that callers can check either the faults
  // on the form or the confirmation.
  const add = async (nickname: string, consumer: string) => {
    await tap(page, /^Add a biller/);
    await onScreen(page, 'TNEBAddBiller');
    await fill(page, { Nickname: nickname, 'Consumer number': consumer });
    await tap(page, 'Proceed');
  };
  await add('', '');
  await expect(page.getByRole('alert')).toHaveText([
    'Please enter the valid nickname.',
    'Please enter the consumer number.',
  ]);
  // The payees already include a Ravi who is no consumer of the board.
  await fill(page, { Nickname: 'Ravi', ...number });
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await typeMpin(page, '1111');
  await page.locator('#popup_ok').click();
  // A notification waits until the confirmed addition is done.
  const release = await holdAnswer(page, 'GetActivationTime');
  await typeMpin(page);
  await expect(page.locator('dialog[open]')).toHaveCount(0);
  await onPhone(page, (phone) => phone.push({ pushId: 1, redirectFunction: btoa('manageDevices') }));
  // Makes sure that the notification has been received and decoded before the answer is released.
  // Otherwise it might arrive after the addition and prove nothing.
  await expect.poll(() => page.evaluate(() => redirectFunctionStr)).toBe('manageDevices');
  release();
  await seeTitle(page, 'Biller Added successfully');
  expect(sent[0].tbMbAllpayee).toMatchObject({
    nickname: 'Ravi',
    benaccno: '012345678901',
    bentype: 'T',
    branchname: '01-Chennai North',
    forceactivation: 'Y',
    activationtime: expect.stringMatching(/^\d+$/),
  });
  await tap(page, 'Done');
  // The postponed notification gets its turn after “Done”, and the back key then leads to the
  // board's menu rather than to the finished addition.
  await onScreen(page, 'ManageRegisteredDevices');
  await pressBack(page);
  await onScreen(page, 'TNEBMenu');

  // Now the nickname and the number both belong to a consumer of the board, so both are refused on
  // the form, without asking for the MPIN.
  await add('Ravi', '2345678901');
  await expect(page.getByRole('alert')).toHaveText([
    'Please provide unique nickname.',
    'Already consumer present in Biller List.',
  ]);
  await fill(page, { Nickname: 'Shop', 'Consumer number': '2345678910' });
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  desk.bank.orderFault(testId, 'Beneficiary_New', { code: 'DB', message: 'Database exception.' });
  await typeMpin(page);
  await read(page, 'Please provide unique nick name');
  await seeTitle(page, 'Biller Added Failed');
  await tap(page, 'Try again');
  await expect(page.getByLabel('Nickname')).toHaveValue('Shop');
  await pressBack(page);
  await onScreen(page, 'TNEBMenu');

  await tap(page, /^Ravi/);
  await onScreen(page, 'TNEB');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // Two answers go wrong in a row: the payment gets none, and the list that should clear it up
  // fails at first. Trying again loads the list, not the payment.
  desk.bank.orderFault(testId, 'ThreeFactorAuth_TNEB', 'silence');
  const body = { status: 'failure', errormessage: 'The board is busy.' };
  desk.bank.orderFault(testId, 'FetchTNEBTransaction', { body });
  await authorise(page);
  // Only the board knows whether it has been paid.
  await read(page, /your electricity payments/);
  await onScreen(page, 'TNEBTransactions');
  await read(page, body.errormessage);
  await tap(page, 'Try again');
  await tap(page, /^012345678901/);
  await expect(page.getByRole('dialog')).toContainText('StatusSuccess');
  await pressBack(page);
  await pressBack(page);
  await onScreen(page, 'TNEBMenu');
  const remove = async () => {
    await tap(page, 'Delete');
    await answer(page, 'YES');
  };
  // Counts how often the payees are loaded again. Both failed removals must have asked for a new
  // list before the third one begins.
  const lists = requestsTo(page, 'FetchAllPayee');
  for (const fault of [{ code: 'X' }, { body: { statusCode: '1' } }]) {
    desk.bank.orderFault(testId, 'Beneficiary_Delete', fault);
    await remove();
    await read(page, 'Data not found');
  }
  // The consumer may be gone already.
  await expect.poll(() => lists.length).toBe(2);
  await remove();
  await read(page, 'Selected Biller deleted successfully');
  await expect(page.getByRole('heading', { name: 'No billers yet' })).toBeVisible();
  // The other Ravi, who is a payee for transfers, must not disappear along with the consumer of
  // the same nickname.
  await page.evaluate(() => fernlight.util.launchScreen('TransferPayeeList', 9));
  await expect(page.getByRole('button', { name: /^Ravi|Ravi Menon/ }).first()).toBeVisible();
  await isAnswered(page);

  // Ten consumers, as many as the board's list may hold. Adding 10 to the place keeps the ending
  // at two digits and the number at twelve: House 2 gets “092345678912”, shown as region 09 and
  // consumer number 2345678912.
  const consumers = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((place) => ({
    bentype: 'T',
    nickname: `House ${place}`,
    benaccno: `0923456789${place + 10}`,
    branchname: '09-Chennai South',
  }));
  // Replaces the list of payees for one request, so the menu has to be opened right after ordering
  // it.
  const reopen = async (tbMbAllpayee: object[]) => {
    desk.bank.orderFault(testId, 'FetchAllPayee', { body: { statusCode: '0', tbMbAllpayee } });
    await openBoard(page);
  };
  await reopen(consumers);
  await tap(page, /^Add a biller/);
  await read(page, 'You can add only maximum 10 billers.');
  // Matches one consumer; “House 1” would also match House 10.
  await tap(page, /^House 2/);
  await onScreen(page, 'TNEB');
  await expect(page.locator('#boardBillRows')).toContainText(
    /Consumer number2345678912Region09 - Chennai South/,
  );
  // Without the first consumer nine are left, one below the limit, and the form opens again.
  await reopen(consumers.slice(1));
  await tap(page, /^Add a biller/);
  await onScreen(page, 'TNEBAddBiller');
});

test('the tab of the bills pays too, unless the bank has closed the board', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => {
    // Set before the bills are opened. The page is blocked by its name, and the customer reads the
    // message that goes with it.
    Qzr.blocklistpage = ['TNEB'];
    Qzr.blocklistmsg = ['The board rests today.'];
    fernlight.app.launchPayBills();
  });
  await onScreen(page, 'UtilityBillPayment');
  const tab = page.getByRole('tab', { name: 'Tamil Nadu electricity' });
  await tab.click();
  await read(page, 'The board rests today.');
  await expect(page.getByRole('button', { name: /^Instant bill payment/ })).toBeVisible();
  await page.evaluate(() => {
    Qzr.blocklistpage = [];
  });
  // Emptying the list of blocked pages is enough: the same tab opens without loading the screen
  // again.
  await tab.click();
  // The region is chosen by name here, and the bill shows it with its number, “09 - Chennai
  // South”.
  await page.getByLabel('Region').selectOption('Chennai South');
  await fill(page, number);
  await tap(page, 'Get bill');
  await onScreen(page, 'TNEB');
  await expect(page.locator('#boardBillRows')).toContainText('09 - Chennai South');
  // The bill was opened from the tab, so the back key returns there and not to the board's menu,
  // with the number still filled in.
  await pressBack(page);
  await onScreen(page, 'UtilityBillPayment');
  await expect(page.getByLabel('Consumer number')).toHaveValue(number['Consumer number']);
  await tap(page, 'Get bill');
  await onScreen(page, 'TNEB');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // A customer whom a link leads away before the answer doesn't return to a form that could pay again.
  const sent = requestsTo(page, 'ThreeFactorAuth_TNEB');
  // The payment is neither passed on nor answered, so it stays pending while other requests
  // continue. It still counts as sent, which the wait below relies on.
  await page.route('**/middleware', async (route) => {
    const { interfaceId } = route.request().postDataJSON().fernlightHeader;
    if (interfaceId !== 'ThreeFactorAuth_TNEB') await route.continue();
  });
  await authorise(page);
  await expect.poll(() => sent.length).toBe(1);
  await open(page, 'Calculator');
  // The way back skips the confirmation and the bill, as the pending payment may still succeed.
  // One more step leads to the landing page.
  await pressBack(page);
  await onScreen(page, 'UtilityBillPayment');
  await pressBack(page);
  await onScreen(page, 'LandingPage');
});
