/*
 * Checks UPI payments from a scanned code, a link or a typed order to the request at the bank and
 * the word that goes back to the calling app. The first two tests call functions directly with
 * hand-made replies; the others drive the app in a page with a simulated phone. Collected requests
 * pile up during a test, so later counts depend on the payments before them. Faults and held
 * answers have to be ordered before the request that is to meet them.
 */
import type { Page } from '@playwright/test';
import type { Verdict } from '../../src/bank/service.ts';
import { payByAddress, timedOut } from '../../src/bank/upi.ts';
import type { LinkedAccount } from '../../src/bank/upiAccounts.ts';
import { wordToCaller } from '../../src/screens/upi/shared/launches.ts';
import { readBooked } from '../../src/screens/upi/shared/paidView.ts';
import { demoUser, expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  tap,
  tick,
  typeKeys,
  typeLoginPin,
} from '../hands.ts';
import { accountsShown, contentsOf, field, openUpiHome, result, typeUpiPin, waitingPayment } from './home.ts';

// Long enough for a busy machine.
test.describe.configure({ timeout: 120_000 });

/**
 * The two waits keep the code from being shown before the scanner runs. The second one polls,
 * because onPhone reads the phone's state just once per call.
 */
async function scan(page: Page, code: string): Promise<void> {
  await onScreen(page, 'UPI_QRScanner');
  await expect.poll(() => onPhone(page, (phone) => phone.isScanning)).toBe(true);
  await onPhone(page, (phone, text) => phone.showCode(text), code);
}

/**
 * Hands the phone a link as another app would. It waits for no screen, so a test can open a link
 * twice in a row or while an answer is held back.
 */
const openLink = (page: Page, link: string) =>
  onPhone(page, (phone, address) => phone.openIntent(address), link);

/** Pays with the UPI PIN that the phone's owner types. */
async function confirm(page: Page, title: string): Promise<void> {
  // The title of a result has to follow. Tests that expect a lost PIN pad or a late answer tap
  // Confirm themselves.
  await tap(page, 'Confirm');
  await expect(result(page)).toContainText(title);
}

// No browser is needed here: says judges a reply, and wordToCaller turns that verdict into the
// text for the calling app.
test('the calling app hears of a payment that was made or refused, and of no other', () => {
  const payer = { '@type': 'PAYER', '@respCode': '00', '@approvalNum': '77' };
  // The PAYEE entry comes first with another code, so taking the first Ref would give XX. The word
  // has to come from the PAYER entry, with 00 and 77.
  const report = {
    Txn: { '@id': 'QZR1', '@refId': 'R&1' },
    Resp: { '@result': 'SUCCESS', Ref: [{ '@type': 'PAYEE', '@respCode': 'XX' }, payer] },
  };
  // Passes the reply through both functions in turn. Undefined means that the calling app hears
  // nothing.
  const word = (ResponseCode: string, Response?: object, ResponseMessage?: string) => {
    const reply = { out_msg: { Response: { ResponseCode, Response, ResponseMessage } } };
    return wordToCaller(payByAddress.says!(reply).verdict as Verdict, reply);
  };
  // The & within R&1 goes out as it stands, not as %26.
  const text = 'txnId=QZR1&responseCode=00&ApprovalRefNo=77&Status=SUCCESS&txnRef=R&1';
  expect(word('0', { 'ns2:RespPay': report })).toBe(text);
  // An empty report still gives a word, with its five values blank. Without ns2:RespPay, the same
  // code 1 gives none, as the check after next shows.
  expect(word('1', { 'ns2:RespPay': {} })).toBe('txnId=&responseCode=&ApprovalRefNo=&Status=&txnRef=');
  // Code 3 gives no word, even though the report itself says SUCCESS.
  expect(word('3', { 'ns2:RespPay': report })).toBeUndefined();
  expect(word('1')).toBeUndefined();
  // Code 1 and a full report aren't enough when the message is timedOut: such a payment may still
  // have been made.
  expect(word('1', { 'ns2:RespPay': report }, timedOut)).toBeUndefined();
});

test('a result names payer and payee as the network has booked them, and as ordered when it has not', () => {
  const payment = {
    account: { PAYERADDR: 'asha@qzr' } as LinkedAccount,
    payee: { address: 'meera@sagar', name: 'Meera' },
    amount: '10.00',
  };
  const payer = { '@type': 'PAYER', '@addr': 'asha@qzr', '@orgAmount': '10.00' };
  // The payee's amount is empty, so 10.00 has to come from the payer's entry or from the order.
  const payee = { '@type': 'PAYEE', '@addr': 'meera@sagar', '@regName': 'Meera Nair', '@orgAmount': '' };
  // readBooked gets the order together with the reply, so it can fall back on the order where the
  // reply says nothing.
  const booked = (verdict: 'success' | 'failure', Ref: object[]) => {
    const Response = { 'ns2:RespPay': { Resp: { Ref } } };
    const reply = { out_msg: { Response: { ResponseCode: '', Response } } };
    return readBooked(verdict, { ...payment, reply });
  };
  const asBooked = { name: 'Meera Nair', address: 'meera@sagar', amount: '10.00', payer: 'asha@qzr' };
  expect(booked('success', [payer, payee])).toEqual(asBooked);
  expect(booked('success', [payee, payer])).toEqual(asBooked);
  // Empty strings count as missing. The address and the amount are then those of the order, and
  // the name is Meera instead of Meera Nair.
  const nameless = { ...payee, '@regName': '', '@addr': '' };
  expect(booked('success', [{ ...payer, '@orgAmount': '' }, nameless])).toEqual({
    ...asBooked,
    name: 'Meera',
  });
  // In a failed payment, the 0.00 in the report must not replace the 10.00 that was ordered.
  expect(booked('failure', [{ ...payer, '@orgAmount': '0.00' }])).toEqual({ ...asBooked, name: 'Meera' });
});

test('a code is paid as it asks, and the next payment carries nothing of it', async ({ openApp, page }) => {
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  await tap(page, 'Scan & Pay');
  // A code that is no UPI link brings a message, and the scanner goes on: the next scan finds it
  // on the same screen.
  await scan(page, 'something else');
  await read(page, 'This is no code for a UPI payment.');
  const note = 'Rice and lentils';
  // The code asks for am=250 but accepts mam=100 or more, so 99 is refused and 120 is paid. The
  // later code for ravi@nila has no mam, and there the amount is locked at 75.
  const counter = `upi://pay?pa=stores@sagar&pn=Sagar Stores&am=250&mam=100&tn=${note}&tr=BILL7&mc=5411`;
  await scan(page, counter);
  await onScreen(page, 'UPI_SendMoney');
  await expect(field(page, 'Remarks')).toBeDisabled();
  await expect(field(page, 'Amount')).toHaveValue('250.00');
  await accountsShown(page);
  // The savings account has no UPI PIN yet.
  await expect(page.locator('.pt-page-current .chooser')).not.toContainText('asha.savings@qzr');
  await field(page, 'Amount').fill('99');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please enter ₹ 100.00 or more.')).toBeVisible();
  await field(page, 'Amount').fill('120');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('120.00');
  await expect(page.locator('#header_title')).toHaveText('Scan & Pay');
  await confirm(page, 'Payment Successful');

  await tap(page, 'New transfer');
  // The tid of this code has to arrive in the request as TxnID, which is ATM7 in the list below.
  await scan(page, 'upi://pay?pa=atm@sagar&pn=Sagar ATM&am=500&tid=ATM7');
  await expect(page.locator('#header_title')).toHaveText('ATM Cash Withdrawal');
  await accountsShown(page);
  await tap(page, 'Proceed');
  await confirm(page, 'Please collect your money from the ATM.');
  await tap(page, 'Done');
  await tap(page, 'Scan & Pay');
  // The code on a counter serves for the next payment too.
  await scan(page, counter);
  await onScreen(page, 'UPI_SendMoney');
  // Back drops the payment that the counter's code has filled in. The next request must therefore
  // carry UPI and 0000 instead of this code's note and 5411.
  await pressBack(page);
  await onScreen(page, 'UPI_Menu');
  await tap(page, 'Scan & Pay');
  await scan(page, 'upi://pay?pa=ravi@nila&pn=Ravi&am=75');
  await expect(field(page, 'Amount')).toBeDisabled();
  await accountsShown(page);
  await tap(page, 'Proceed');
  await confirm(page, 'Payment Successful');
  // From another screen, the customer doesn't come back to the payment or the camera.
  await open(page, 'LocatorMenu');
  await pressBack(page);
  await onScreen(page, 'UPI_Menu');
  const sent = contentsOf(payments, 'ReqPay');
  // Requests may have more properties than are listed, but the array must have exactly three
  // entries. The payment dropped with Back has thus sent nothing.
  expect(sent).toMatchObject([
    { Payeeaddr: 'stores@sagar', PayerAmount: '120.00', Remarks: note, RefID: 'BILL7', MCCCode: '5411' },
    { Payeeaddr: 'atm@sagar', TxnID: 'ATM7' },
    { Payeeaddr: 'ravi@nila', PayerAmount: '75.00', Remarks: 'UPI', MCCCode: '0000' },
  ]);
  // toMatchObject can't tell that a property is absent, so RefID needs a check of its own.
  expect(sent[2]).not.toHaveProperty('RefID');

  // A shop's number for one payment isn't good for another try.
  await onPhone(page, (phone) => void Object.assign(phone, { upiPin: '000000' }));
  await tap(page, 'Scan & Pay');
  await scan(page, 'upi://pay?pa=ravi@nila&pn=Ravi&am=65&tid=SHOP7');
  await accountsShown(page);
  await tap(page, 'Proceed');
  await confirm(page, 'Payment Failed');
  // toBeHidden also passes when there is no such button at all. The title checked just before
  // proves that the result is on screen.
  await expect(result(page).getByRole('button', { name: 'Try again' })).toBeHidden();
});

/**
 * Serves for payments that arrive already filled in. It waits for the accounts so as not to tap
 * Proceed on a form that is still loading, and stops at the confirmation, where the tests go
 * different ways.
 */
const proceed = async (page: Page): Promise<void> => {
  await onScreen(page, 'UPI_SendMoney');
  await accountsShown(page);
  await tap(page, 'Proceed');
};

test("another app's payment is made at once, and one from before the login after it", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  // The link has to come before the login, so the test waits just for the first PIN field.
  await page.locator('#loginPin_1').waitFor();
  // This link has no tr, unlike those in the next test, so nothing in it tells a repeated request
  // from a new order.
  const askForSeats = () => openLink(page, 'upi://pay?pa=tickets@sagar&pn=City Cinema&am=300');
  await askForSeats();
  await onScreen(page, 'UPI_PaymentDetails');
  await expect(field(page, 'Amount')).toBeDisabled();
  await field(page, 'Remarks').fill('Two seats');
  // On a slow line, the other app asks twice.
  await askForSeats();
  // The remark has to survive both the second request and the login: the form must still say Two
  // seats afterwards.
  await tap(page, 'Log in and pay');
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'UPI_SendMoney');
  await expect(field(page, 'Amount')).toBeDisabled();
  await expect(field(page, 'Remarks')).toHaveValue('Two seats');
  await field(page, 'Remarks').fill('Three seats');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('City Cinema');
  await confirm(page, 'Payment Successful');
  // Each entry is one word to the calling app. There is one after this payment, still one after
  // the pending payment and a second at the end.
  const words = () => onPhone(page, (phone) => phone.opened);
  await expect.poll(words).toEqual([expect.stringMatching(/^txnId=QZR.*&responseCode=00&.*Status=SUCCESS/)]);
  await tap(page, 'Done');
  await onScreen(page, 'UPI_Menu');

  // The same link may be for other seats.
  const payAgain = async () => {
    await askForSeats();
    await proceed(page);
    await tap(page, 'Confirm');
  };
  // The payment is still there after the customer closes the PIN pad and opens another screen.
  await onPhone(page, (phone) => void Object.assign(phone, { losesPinPad: true }));
  await payAgain();
  // In the other app, the customer has chosen other seats. The PIN no longer pays the first ones.
  const payments = requestsTo(page, 'UPIReqPay');
  await openLink(page, 'upi://pay?pa=tickets@sagar&pn=City Cinema&am=77');
  await typeUpiPin(page);
  // The form shows the new amount of 77 and no result, so the PIN typed for the payment of 300 has
  // paid nothing.
  await expect(field(page, 'Amount')).toHaveValue(/^77/);
  await open(page, 'LocatorMenu');
  await onPhone(page, (phone) => void Object.assign(phone, { losesPinPad: false }));
  await pressBack(page);
  await proceed(page);
  // Code 3 leaves the outcome open. The customer gets Done as the sole button, without a second
  // try that could pay twice, and the calling app hears nothing yet.
  desk.bank.orderFault(testId, 'UPIReqPay', { body: { out_msg: { Response: { ResponseCode: '3' } } } });
  await confirm(page, 'Payment Pending');
  await expect(result(page).getByRole('button')).toHaveText(['Done']);
  await expect.poll(words).toHaveLength(1);
  await tap(page, 'Done');
  await onScreen(page, 'UPI_Menu');

  // The other app gets its answer even if the customer has been taken elsewhere by then.
  const release = await holdAnswer(page, 'UPIReqPay');
  await payAgain();
  // Waits until the request is out, so that the customer leaves between the request and its
  // answer.
  await expect.poll(() => payments.length).toBe(2);
  await open(page, 'LocatorMenu');
  release();
  await read(page, /^Payment Successful/);
  await expect.poll(words).toHaveLength(2);
});

test('what another app asks for twice is paid once, and that app hears each outcome', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  await logIn(page);
  // The last two digits of the order go into the amount: ORDER17 asks for 317 and ORDER19 for 319.
  // ORDER18 and SEATS18 both ask for 318 and differ just in tr.
  const ask = (order: string) =>
    openLink(page, `upi://pay?pa=tickets@sagar&pn=City Cinema&am=3${order.slice(-2)}&tr=${order}`);
  const words = () => onPhone(page, (phone) => phone.opened);

  await ask('ORDER17');
  await proceed(page);
  const release = await holdAnswer(page, 'UPIReqPay');
  await tap(page, 'Confirm');
  await expect.poll(() => payments.length).toBe(1);
  // The same order is asked for while its payment has no answer yet. This must neither send a
  // second payment nor take the customer away from the result.
  await ask('ORDER17');
  release();
  await expect(result(page)).toContainText('Payment Successful');
  await tap(page, 'Done');
  await onScreen(page, 'UPI_Menu');
  await expect.poll(words).toHaveLength(1);

  // A refused payment can be tried again. The app hears nothing of one that may have been made.
  await onPhone(page, (phone) => void Object.assign(phone, { upiPin: '000000' }));
  await ask('ORDER18');
  await proceed(page);
  await confirm(page, 'Payment Failed');
  desk.bank.orderFault(testId, 'UPIReqPay', 'silence');
  await ask('ORDER18');
  await proceed(page);
  // Without an answer there is no result screen to wait for, so confirm can't be used. The
  // customer is sent to the menu and told to look at the history.
  await tap(page, 'Confirm');
  await read(page, /your UPI history/);
  await onScreen(page, 'UPI_Menu');
  // The next order is refused for certain, and the app hears that.
  const Response = { 'ns2:RespPay': { Resp: { '@result': 'FAILURE' } } };
  // This refusal brings the network's report with it. By the rule in the first test, code 1
  // without a report would give the calling app no word.
  const refusal = { body: { out_msg: { Response: { ResponseCode: '1', Response } } } };
  desk.bank.orderFault(testId, 'UPIReqPay', refusal);
  await ask('SEATS18');
  await proceed(page);
  await confirm(page, 'Payment Failed');
  // Four payments have been sent by now, but there are just two words. One was there after
  // ORDER17, and one has come since.
  await expect.poll(words).toHaveLength(2);

  // The network may have made a payment about which its server fails, wherever the customer is by then.
  await ask('ORDER19');
  await proceed(page);
  desk.bank.orderFault(testId, 'UPIReqPay', { code: 'REX_0' });
  // Holding the failure gives the customer time to leave and the other app time to ask for ORDER19
  // again.
  const fail = await holdAnswer(page, 'UPIReqPay');
  await tap(page, 'Confirm');
  // The five are ORDER17, ORDER18 twice, SEATS18 and ORDER19. The repeated request for ORDER17 has
  // added none.
  await expect.poll(() => payments.length).toBe(5);
  await open(page, 'LocatorMenu');
  await ask('ORDER19');
  fail();
  await expect(page.getByRole('heading', { name: '319.00 to City Cinema' })).toBeVisible();
  // The second request for ORDER19 must not be left waiting, since paying it could take the money
  // twice.
  expect(await waitingPayment(page)).toBeUndefined();
  await read(page, /Transaction Timed out.*The money may have left your account.*your UPI history/);

  // The shop's page outlives the session.
  await page.evaluate(() => fernlight.server.sessionTimeoutCallback());
  await onScreen(page, 'Login');
  await ask('ORDER18');
  await onScreen(page, 'UPI_PaymentDetails');
  await tap(page, 'Log in and pay');
  await onScreen(page, 'Login');
  // With the answer to the login held back, ORDER18 is asked for once more between the PIN and the
  // first screen after it.
  const letIn = await holdAnswer(page, 'Login');
  await typeLoginPin(page);
  await ask('ORDER18');
  letIn();
  await proceed(page);
  // The phone still has the PIN 000000 from the first try at ORDER18, so this payment is refused
  // too.
  await confirm(page, 'Payment Failed');
  // One more than the five before: the two requests for ORDER18 around the login have led to a
  // single payment.
  expect(payments).toHaveLength(6);
});

test('an address, a contact, an account and a saved payee can each be paid', async ({ desk, openApp, page }, {
  testId,
}) => {
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  // Playwright finds names by a part of them, so without exact, a button whose name merely
  // contains Pay would match too.
  await page.getByRole('button', { name: 'Pay', exact: true }).first().click();
  await accountsShown(page);

  await field(page, 'UPI ID').click();
  await typeKeys(page, 'nobody @sagar');
  // Moving on to the next field is enough to have the address checked; Proceed isn't needed for
  // this message.
  await field(page, 'Amount').focus();
  await expect(page.getByText('This UPI ID does not exist.')).toBeVisible();
  // One amount is too small, and the other is 0.01 above 100000. The same message covers both ends
  // of the range.
  for (const amount of ['0', '100000.01']) {
    await field(page, 'Amount').fill(amount);
    await tap(page, 'Proceed');
    await expect(page.getByText('Minimum transaction limit')).toBeVisible();
  }
  await field(page, 'UPI ID').fill('');
  await typeKeys(page, 'meera_#@sagar');
  await tap(page, 'Proceed');
  await expect(page.getByText("“#” can't be used here.")).toBeVisible();
  await field(page, 'UPI ID').fill('');
  // The ⌫ takes back the t, which leaves meera@sagar.
  await typeKeys(page, 'meera@sagt⌫ar');
  await field(page, 'Amount').fill('');
  // These keys replace the first 2 of 22.5 with a 1, so the edit happens inside the text and not
  // at its end. The requests below carry 12.50.
  await typeKeys(page, '22.5⇤⌫1');
  await expect(page.locator('#payee')).toContainText('Meera Nair');
  await tap(page, 'Proceed');
  // The PIN pad closes without an answer. The next tap opens another one, even if the phone's clock was set back.
  await onPhone(page, (phone) => void Object.assign(phone, { losesPinPad: true }));
  await tap(page, 'Confirm');
  // The first PIN pad has to be asked for before the clock changes. Boolean makes a plain value of
  // the function, since a function can't be handed from the page to the test.
  await expect.poll(() => onPhone(page, ({ typeUpiPin }) => Boolean(typeUpiPin))).toBe(true);
  await page.evaluate(() => {
    // The real function is kept first, because a replacement that called Date.now would call
    // itself without end. Taking off 3,600,000 milliseconds sets the clock back by one hour.
    const { now } = Date;
    Date.now = () => now() - 3_600_000;
  });
  await onPhone(page, (phone) => void Object.assign(phone, { losesPinPad: false }));
  // The customer needn't begin again if the phone refuses to send the payment either.
  desk.bank.orderFault(testId, 'UPIReqPay', { text: '{"errorCode":"VYL-CNT-230"}' });
  await tap(page, 'Confirm');
  // This try ends in a message and not in a result, so the next Confirm is tapped on the same
  // screen.
  await read(page, /could not be sent securely/);
  const refusal = { ResponseCode: '1', ResponseMessage: 'Wrong UPI PIN.' };
  // The fault is used up by one request, so the payment goes through when the customer tries
  // again.
  desk.bank.orderFault(testId, 'UPIReqPay', { body: { out_msg: { Response: refusal } } });
  await confirm(page, 'Payment Failed');
  await tap(page, 'Try again');
  await confirm(page, 'Payment Successful');

  await tap(page, 'New transfer');
  await accountsShown(page);
  await field(page, 'UPI ID').fill('meera@sagar');
  await field(page, 'Amount').focus();
  await expect(page.locator('#payee')).toContainText('Meera Nair');
  await page.getByRole('tab', { name: 'Payees' }).click();
  await tap(page, /Sagar Stores/);
  await field(page, 'Amount').fill('4');
  await tap(page, 'Proceed');
  // Meera Nair was looked up on the other tab just before. The order must name the payee chosen
  // last.
  await expect(page.locator('#orderRows')).toContainText('Sagar Stores');
  // The first step leaves the confirmation and the second the chosen payee, after which the tabs
  // can be used again.
  for (let step = 0; step < 2; step += 1) await pressBack(page);
  await page.getByRole('tab', { name: 'Quick pay' }).click();
  await field(page, 'Pay by').selectOption('Mobile number');
  // The name found for a UPI ID must not stay on view when the customer pays by mobile number.
  await expect(page.locator('#payee')).toBeHidden();
  await tap(page, 'Contacts');
  await expect(field(page, 'Mobile number')).toHaveValue('9845012345');
  await field(page, 'Amount').fill('20');
  await tap(page, 'Proceed');
  await confirm(page, 'Payment Successful');

  await tap(page, 'New transfer');
  await accountsShown(page);
  await field(page, 'Pay by').selectOption('Account number and IFSC');
  await field(page, 'Account number').fill('0021 0155 9001');
  // No message interrupts the customer while they type. The network is asked again when they proceed.
  const unclear = { out_msg: { Response: { ResponseCode: '0', Response: {} } } };
  desk.bank.orderFault(testId, 'UPIReqValAdd', { body: unclear });
  await field(page, 'IFSC').fill('saga0000214');
  await field(page, 'Amount').fill('30');
  await tap(page, 'Proceed');
  await confirm(page, 'Payment Successful');

  await tap(page, 'New transfer');
  await accountsShown(page);
  await page.getByRole('tab', { name: 'Payees' }).click();
  await tap(page, /Meera Nair/);
  await field(page, 'Amount').fill('4');
  await pressBack(page);
  await tick(page.getByRole('radio', { name: 'Accounts' }));
  await tap(page, /Om Packaging/);
  // The amount was meant for the other payee.
  await expect(field(page, 'Amount')).toHaveValue('');
  await field(page, 'Amount').fill('40');
  await tap(page, 'Proceed');
  // The PIN pad comes so late that the customer has changed the payment. The PIN pays what the pad shows.
  await onPhone(page, (phone) => void Object.assign(phone, { losesPinPad: true }));
  await tap(page, 'Confirm');
  await pressBack(page);
  await field(page, 'Amount').fill('90');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('90.00');
  await expect(page.locator('#header_title')).toHaveText('Confirm');
  // The order on screen now says 90.00, but the pad was opened for 40. The last request below must
  // therefore carry 40.00.
  await typeUpiPin(page);
  await expect(result(page)).toContainText('Payment Successful');
  const sent = contentsOf(payments, 'ReqPay');
  // The three requests for 12.50 are the one that could not be sent securely, the refused one and
  // the successful retry. The PIN pad that closed without an answer has sent none.
  expect(sent).toMatchObject([
    { Payeeaddr: 'meera@sagar', PayerAmount: '12.50' },
    { Payeeaddr: 'meera@sagar', PayerAmount: '12.50' },
    { Payeeaddr: 'meera@sagar', PayerAmount: '12.50' },
    { Payeeaddr: '9845012345@sagar', CMID: '9845012345' },
    { Payeeaddr: '002101559001@SAGA0000214.ifsc.npci' },
    { Payeeaddr: '771900456210@NILA0000087.ifsc.npci', PayerAmount: '40.00' },
  ]);
});

test('a payee is added, disabled and deleted', async ({ desk, openApp, page }, { testId }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  await tap(page, 'Payees');
  await expect(page.getByText('Meera Nair')).toBeVisible();
  // The new payee appears all the same.
  await page.getByRole('searchbox').fill('meera');
  await tap(page, 'Add payee');
  await field(page, 'Nickname').fill('Ravi');
  await field(page, 'UPI ID').fill('nobody@nila');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please enter valid Virtual ID.')).toBeVisible();
  // A refused address is cleared, so the customer starts the next one in an empty field.
  await expect(field(page, 'UPI ID')).toHaveValue('');
  await field(page, 'UPI ID').fill('ravi@nila');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await read(page, 'Payee added successfully!');
  await onScreen(page, 'UPIViewBeneficiary');

  // A locator is looked up anew at each use, so it still finds the row after the list has been
  // redrawn.
  const row = page.locator('#VPA_PayeeList_list_div li', { hasText: 'ravi@nila' });
  const manage = async (action: string) => {
    await row.getByRole('button', { name: 'Manage' }).click();
    await page.getByRole('dialog').getByRole('button', { name: action }).click();
  };
  // The bank stays silent, so the app can't know from an answer whether the payee was disabled.
  // The row has to show Disabled all the same.
  desk.bank.orderFault(testId, 'UPIRemoveBeneficiary', 'silence');
  await manage('Disable');
  await read(page, /your payees/);
  await expect(row).toContainText('Disabled');
  await manage('Enable');
  await expect(row).not.toContainText('Disabled');
  await manage('Delete');
  await answer(page, 'YES');
  await expect(row).toBeHidden();

  // An account can be added from the list of addresses too.
  await tap(page, 'Add payee');
  await onScreen(page, 'UPICreateBeneficiary');
  await page.getByRole('tab', { name: 'Account' }).click();
  await field(page, 'Nickname').fill('Om Works');
  await field(page, 'Account number').fill('771900456219');
  // The last two digits are swapped, 91 instead of 19, so the two entries have the same length and
  // the same digits.
  await field(page, 'Confirm account number').fill('771900456291');
  await field(page, 'IFSC').fill('nila0000087');
  await tap(page, 'Proceed');
  await expect(page.getByText('This is not the account number above.')).toBeVisible();
  await field(page, 'Confirm account number').fill('771900456219');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await read(page, 'Payee added successfully!');
  await onScreen(page, 'UPIViewBeneficiary');
  await expect(page.locator('#IFSC_PayeeList_list_div')).toContainText('771900456219');
  // Text is found in a hidden list too, so this shows that the customer really sees the accounts
  // and not the addresses.
  await expect(page.locator('#IFSC_PayeeList_list_div')).toBeVisible();

  // A payee saved late appears where the customer is waiting to pay them.
  await tap(page, 'Add payee');
  await page.getByRole('tab', { name: 'UPI ID' }).click();
  await field(page, 'Nickname').fill('Late');
  await field(page, 'UPI ID').fill('late@nila');
  await tap(page, 'Proceed');
  // The answer is held so that the customer can be on the payment screen, with its payees open,
  // before the new one is saved.
  const release = await holdAnswer(page, 'UPIAddBeneficiary');
  await tap(page, 'Confirm');
  await open(page, 'UPI_QuickSend');
  await accountsShown(page);
  await page.getByRole('tab', { name: 'Payees' }).click();
  release();
  await read(page, 'Payee added successfully!');
  // Nothing is tapped between the answer and this check, so the open list has to take in the new
  // payee by itself.
  await expect(page.locator('#payees_list_div')).toContainText('late@nila');
  // This one is disabled.
  await expect(page.locator('#payees_list_div')).not.toContainText('hari@nila');
});
