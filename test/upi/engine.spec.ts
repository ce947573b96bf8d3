/*
 * Tests the rules behind UPI accounts and payments. The first tests call functions directly in the
 * test process, to order accounts, read balances and replies, check scanned payments and build
 * requests. The later ones log a demo customer in and drive the app in a browser, partly through
 * its buttons and partly by calling services of its loaded modules inside the page. What the bank
 * or the phone does next is arranged before the step that meets it, and recorded requests show how
 * much was really sent. The counter `rupee` is shared by the calls of `pay`.
 */
import type { Page } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import {
  type Balance,
  checkHolder,
  type PaymentLaunch,
  type PaymentReport,
  payByAddress,
  timedOut,
  type UpiReply,
} from '../../src/bank/upi.ts';
import type { LinkedAccount } from '../../src/bank/upiAccounts.ts';
import { findBindingSms } from '../../src/bank/upiBinding.ts';
import { raiseQuery } from '../../src/bank/upiHistory.ts';
import type { Carried } from '../../src/kit/order/order.ts';
import '../../src/screens/upi/shared/details.ts';
import '../../src/shell/fields/patterns.ts';
import { inOwnOrder } from '../../src/screens/upi/shared/accounts.ts';
import { readBalance } from '../../src/screens/upi/shared/balance.ts';
import { isAadhaarNumber } from '../../src/screens/upi/shared/fields.ts';
import { readLaunch } from '../../src/screens/upi/shared/lookups.ts';
import { upiPaymentRequest } from '../../src/screens/upi/shared/payments.ts';
import { upiOf } from '../../standin/bank/upi.ts';
import { demoUser, expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import { answer, isReady, logIn, message, onScreen, open, read } from '../hands.ts';
import { enterUpi, letPaymentWait, openUpiHome, typeUpiPin, waitingPayment } from './home.ts';

// Long enough for a busy machine.
test.describe.configure({ timeout: 120_000 });

const account = (PAYERADDR: string) => ({ PAYERADDR, MBEBA: 'Y' }) as LinkedAccount;

test('the default account comes first in every list; deleted and new ones are as the bank has them', () => {
  // `gone@qzr` is in the kept order but not among the accounts, so it is skipped. `c` and `b` come
  // first as the order has them, and `a` and `new`, which it doesn't know, follow as in the bank's
  // list.
  const order = ['c@qzr', 'gone@qzr', 'b@qzr'];
  const accounts = inOwnOrder(['a@qzr', 'b@qzr', 'new@qzr', 'c@qzr'].map(account), order);
  expect(accounts.map(({ PAYERADDR }) => PAYERADDR)).toEqual(['c@qzr', 'b@qzr', 'a@qzr', 'new@qzr']);
});

test('a balance is read in every form that banks give it', () => {
  const inReply = (Bal: Balance) => readBalance({ Response: { 'ns2:RespBalEnq': { Payer: { Bal } } } });
  // The twelve digits after the letter are the amount with two decimals: 000000000150 reads as
  // 1.50 and 000000250000 as 2500.00. C leaves it positive and D makes it negative. The encoded
  // text may come as the value of `#text` or directly as `Data`.
  expect(inReply({ Data: { '#text': btoa('1001356C000000000150') } })).toBe('1.50');
  expect(inReply({ Data: btoa('1001356D000000250000') })).toBe('-2500.00');
  // A plain number in Base64 is passed on as it is, without a second decimal. `%` is no Base64 at
  // all, and neither it nor an empty reply may throw: both give undefined.
  expect(inReply(btoa('950.5'))).toBe('950.5');
  expect(inReply('%')).toBeUndefined();
  expect(readBalance({})).toBeUndefined();
});

test('what the UPI server says is done, refused, empty or not known yet', () => {
  const inReply = (Response: object, more: object = {}) =>
    ({ out_msg: { Response, ...more } }) as unknown as UpiReply;
  // Two services read the same reply. For `raiseQuery` the code 0 is enough for success. For the
  // order `payByAddress`, a failed result inside such a reply, or a timeout, means pending, so
  // that the outcome stays open. A reply without a code gives an order no verdict at all.
  const cases: [reply: UpiReply, usual: unknown[], order: unknown[]][] = [
    [inReply({ ResponseCode: '0', ResponseMessage: {} }), ['success'], ['success']],
    [
      inReply({ ResponseCode: '0', Response: { 'ns2:RespPay': { Resp: { '@result': 'FAILURE' } } } }),
      ['success'],
      ['pending'],
    ],
    [inReply({ ResponseCode: '1', ResponseMessage: 'Closed' }), ['failure', 'Closed'], ['failure', 'Closed']],
    [inReply({ ResponseCode: '1', ResponseMessage: 'No Records Found' }), ['empty'], ['failure']],
    [inReply({ ResponseCode: '1', ResponseMessage: timedOut }), ['failure', timedOut], ['pending']],
    [inReply({}, { exception: { ErrorMessage: 'Down' } }), ['failure', 'Down'], [undefined, 'Down']],
    [{}, ['failure'], [undefined]],
  ];
  for (const [reply, [verdict, text], [orderLook, reason]] of cases) {
    const said = readAnswer(raiseQuery, reply as UpiReply<object>);
    expect(said.verdict).toBe(verdict);
    if (text) expect(said.notice?.[1]).toBe(text);
    const ordered = readAnswer(payByAddress, reply as UpiReply<PaymentReport>);
    expect(ordered.verdict).toBe(orderLook);
    if (reason) expect(ordered.reason).toBe(reason);
  }
  // That nobody has an address, or that no SMS has come yet, is an answer too.
  const unknown = inReply({ ResponseCode: '1', ResponseMessage: 'No Records Found' });
  for (const service of [checkHolder, findBindingSms]) {
    expect(readAnswer(service, unknown as UpiReply<object>).verdict).toBe('success');
  }
});

test('a scanned payment is taken only when all of it can be trusted', () => {
  const code = { payeeName: 'Sagar Stores', payeeAddr: 'stores@sagar', paymentAmt: '10', minPaymentAmt: '0' };
  expect(readLaunch(code)).toMatchObject({ paymentAmt: '10', minPaymentAmt: '0.00', launchType: 'QR' });
  // These values mean that the code names no amount. The result is an empty string and not a
  // refusal: a refused launch would give undefined here and fail the check.
  for (const paymentAmt of ['absent', 'NULL', '0', undefined]) {
    expect(readLaunch({ ...code, paymentAmt })?.paymentAmt).toBe('');
  }
  // Remarks that can't be accepted are emptied and the payment goes on, whereas a bad amount,
  // name, address or `tranID` below refuses the whole launch.
  expect(readLaunch({ ...code, remarks: '<b>' })?.remarks).toBe('');
  const wrong = [{ paymentAmt: '-5' }, { minPaymentAmt: 'abc' }, { payeeName: '' }, { payeeAddr: 'stores' }];
  for (const part of [...wrong, { tranID: 'a;b' }]) expect(readLaunch({ ...code, ...part })).toBeUndefined();
});

test('the network learns how a payment began', () => {
  const request = (launch?: Partial<PaymentLaunch>) =>
    upiPaymentRequest(
      { account: account('a@qzr'), payee: { address: 'b@sagar' }, amount: '1.00', launch },
      'QZR1',
      { pad: { Cred_DataMPIN: 'sealed' }, device: { devicePlugInfo: [], osVersion: '14' } },
    );
  expect(request()).toMatchObject({ Payeename: 'NA', Remarks: 'UPI', InitiationMode: '00', MCCCode: '0000' });
  expect(request()).not.toHaveProperty('CMID');
  // `launchType` and `qrType` together decide the mode: a UPI code gives 01 when scanned and 04
  // when it comes as an intent, and a scanned BHARAT code gives 03. `mc` becomes `MCCCode`, with
  // 0000 in its place if there is none.
  const begun: [Partial<PaymentLaunch>, string, string][] = [
    [{ launchType: 'QR', qrType: 'UPI', mc: '5411' }, '01', '5411'],
    [{ launchType: 'QR', qrType: 'BHARAT' }, '03', '0000'],
    [{ launchType: 'INTENT', qrType: 'UPI' }, '04', '0000'],
  ];
  for (const [launch, InitiationMode, MCCCode] of begun) {
    expect(request(launch)).toMatchObject({ InitiationMode, MCCCode, intentorQrRes: launch });
  }
  const atm = { launchType: 'QR', qrType: 'UPI', isATMiccwFlow: 'Y', RefID: 'R1' } as const;
  // A scanned UPI code would give 01, but the launch's own mode of 17 wins. For this ATM launch
  // `remarks` is sent as the location and `mid` as `ATMTID`, while `RefID` is kept out of the top
  // level of the request.
  const cash = request({ ...atm, mode: '17', purpose: '15', remarks: 'MG Road', mid: 'T1' });
  expect(cash).toMatchObject({ InitiationMode: '17', Purpose: '15', ATMLocation: 'MG Road', ATMTID: 'T1' });
  expect(cash).not.toHaveProperty('RefID');
});

test('a mistyped Aadhaar number is noticed', () => {
  const number = '234567890124';
  expect(isAadhaarNumber(number)).toBe(true);
  // An Aadhaar number ends in a Verhoeff check digit, which reveals each single wrong digit and
  // each exchange of neighbours. This raises one digit at a time by 1, with 9 becoming 0: the
  // first variant is 334567890124, the eighth 234567800124.
  const mistyped = [...number].map(
    (digit, place) => number.slice(0, place) + ((Number(digit) + 1) % 10) + number.slice(place + 1),
  );
  const exchanged = number.replace('34', '43');
  for (const wrong of [...mistyped, exchanged, number.slice(1), `${number}0`, '2345 6789 012']) {
    expect(isAadhaarNumber(wrong), wrong).toBe(false);
  }
});

const checkBalance = (page: Page) => page.getByRole('button', { name: 'Check balance' }).first();

test('an account shows its balance, and the PIN pad opens again after the customer leaves it', async ({
  openApp,
  page,
}) => {
  const enquiries = requestsTo(page, 'UPIBalanceEnquiry');
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  await onPhone(page, (phone) => Object.assign(phone, { upiPin: undefined }));
  await expect(page.getByRole('button', { name: 'Pay', exact: true }).last()).toHaveAccessibleDescription(
    /^Sagar Bank/,
  );
  await checkBalance(page).click();
  await onPhone(page, (phone) => Object.assign(phone, { upiPin: '111111' }));
  const box = page.locator('#popup_container');
  // The app may still be busy with the pad that was left, so a press can go unnoticed. The button
  // is pressed again only while the box is hidden, and the limits of a second keep a round short
  // enough for `toPass` to start another.
  await expect(async () => {
    if (await box.isHidden()) await checkBalance(page).click({ timeout: 1000 });
    await expect(box).toContainText('The UPI PIN is not correct.', { timeout: 1000 });
  }).toPass();
  await read(page, /not correct/);
  await onPhone(page, (phone) => Object.assign(phone, { upiPin: '123456' }));
  // A double press must count as one. A second enquiry for 123456 would bring the count to three.
  await checkBalance(page).dblclick();
  await expect(page.getByText('₹ 1,000.00')).toBeVisible();
  expect(enquiries).toHaveLength(2);
  expect(enquiries[1]).toMatchObject({
    inputVariables: { in_msg: { ReqBalEnq: { Payeraddr: 'asha@qzr', GeoLocation: '12.9716,77.5946' } } },
  });
});

/** The accounts that the app knows. */
const accountsIn = (page: Page) =>
  page.evaluate(() => {
    // This function runs in the page, where the app's modules are reached through `loader`. The
    // import in the type is erased and loads nothing.
    const accounts = loader.modules['./src/screens/upi/shared/accounts.ts'];
    return (accounts as typeof import('../../src/screens/upi/shared/accounts.ts')).knownAccounts();
  });

/**
 * Never reset, so that tests which run one after the other in the same process don't repeat an
 * amount.
 */
let rupee = 0;

/** Pays from the default account, as a step of a flow does. Each time another amount, as the same one raises a question. */
const pay = async (page: Page) => {
  rupee += 1;
  // The amount is written out only after the accounts have arrived, so two calls started together
  // both use the later count: from 0, both ask for 2.00.
  return page.evaluate(
    async ([[account], amount]) => {
      const { payByUpi } = loader.modules[
        './src/screens/upi/shared/payments.ts'
      ] as typeof import('../../src/screens/upi/shared/payments.ts');
      const payee = { address: 'meera@sagar', name: 'Meera Nair' };
      return payByUpi.service({ account, payee, amount }, payByUpi as unknown as Carried);
    },
    [await accountsIn(page), `${rupee}.00`] as const,
  );
};

test('a payment goes out once, and one whose answer is lost is not offered again', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  // Both calls start before either is finished. The one that is turned away gives nothing and is
  // filtered out, so exactly one success may remain.
  const paid = (await Promise.all([pay(page), pay(page)])).filter(Boolean);
  expect(paid).toEqual([
    expect.objectContaining({ verdict: 'success', reference: expect.stringMatching(/^\d+$/) }),
  ]);

  const pending = { out_msg: { Response: { ResponseCode: '3' } } };
  desk.bank.orderFault(testId, 'UPIReqPay', { body: pending });
  expect(await pay(page)).toMatchObject({ verdict: 'pending' });
  await onPhone(page, (phone) => Object.assign(phone, { upiPin: '000000' }));
  expect(await pay(page)).toMatchObject({ verdict: 'failure', reason: 'The UPI PIN is not correct.' });

  // Without a position nothing is sent, and the next payment can begin.
  await page.route('**/maps/geocode*', (route) => route.abort(), { times: 1 });
  // `pay` isn't awaited yet, because the message has to be read while the payment is still under
  // way. `times: 1` lets the following payment find its position again.
  const unplaced = pay(page);
  await read(page, /Unable to fetch your location/);
  expect(await unplaced).toBeUndefined();
  // The successful payment, the pending one and the one with the wrong PIN. The second of the
  // double call and the one without a position never left the page.
  expect(payments).toHaveLength(3);

  desk.bank.orderFault(testId, 'UPIReqPay', 'silence');
  const lost = pay(page);
  await read(page, /check your UPI history/);
  expect(await lost).toBeUndefined();
  await onScreen(page, 'UPI_Menu');
});

test('notifications and reminders wait for an order that is being prepared', async ({ openApp, page }) => {
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  const notify = async (pushId: number) => {
    const payload = { pushId, redirectFunction: btoa('manageDevices') };
    await onPhone(page, (phone, news) => phone.push(news, 'Hi'), payload);
    // Time for the notification to open its screen.
    await page.evaluate(() => new Promise((done) => setTimeout(done, 500)));
  };
  await page.route('**/maps/geocode*', async (route) => {
    await notify(1);
    await route.fallback();
  });
  await page.evaluate(() => {
    const phone = globalThis.Android;
    const { getSubscriptionInfo } = phone;
    phone.getSubscriptionInfo = (...request) => {
      setTimeout(() => getSubscriptionInfo(...request), 800);
      return '';
    };
  });
  const openPad = async () => {
    const paid = pay(page);
    await page.locator('#vylloader').waitFor();
    await isReady(page);
    // Wrapped in an object because an async function that returns a bare promise waits for it, and
    // this payment can't finish until a PIN has been typed.
    return { paid };
  };
  const remind = () => page.evaluate(() => fernlight.app.timerSuccess({ message: 'Reminder Timer Exceeds' }));
  await onPhone(page, (phone) => void Object.assign(phone, { losesPinPad: true }));
  // The phone closes a PIN pad without a word. The customer puts the phone aside, or goes on from there.
  await page.clock.install();
  (await openPad()).paid.catch(() => {});
  await page.clock.fastForward('02:00');
  await remind();
  await read(page, /about to expire/);
  // The same loss again, but now a key press instead of two minutes tells the app that the pad is
  // gone, and the waiting notification opens its screen.
  (await openPad()).paid.catch(() => {});
  await notify(3);
  await page.keyboard.press('Shift');
  await onScreen(page, 'ManageRegisteredDevices');
  await openUpiHome(page);
  const { paid } = await openPad();
  // Now the pad is really open, and both the reminder and the notification must hold back until
  // the PIN is typed. They show up after the payment's outcome, in that order.
  await remind();
  await notify(0);
  await expect(message(page)).toBeHidden();
  await typeUpiPin(page);
  expect(await paid).toMatchObject({ verdict: 'success' });
  await read(page, /about to expire/);
  expect(payments).toHaveLength(1);
  await onScreen(page, 'ManageRegisteredDevices');

  await open(page, 'UPI_ManageAccount');
  await page.getByRole('button', { name: 'Manage' }).last().click();
  await page.getByRole('button', { name: 'Remove' }).click();
  await answer(page, 'YES');
  await onPhone(page, (phone) => phone.push({ pushId: 2, redirectFunction: btoa('manageDevices') }, 'Hi'));
  await read(page, 'Account Removed Successful!');
  await onScreen(page, 'ManageRegisteredDevices');
});

test('a customer taken elsewhere while paying reads the outcome there, and can pay again', async ({
  openApp,
  page,
}) => {
  const [enquiries, payments] = [requestsTo(page, 'UPIBalanceEnquiry'), requestsTo(page, 'UPIReqPay')];
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  // The returned release function is dropped, so this enquiry stays open for the rest of the test.
  // It must not block the payment that follows.
  await holdAnswer(page, 'UPIBalanceEnquiry');
  await checkBalance(page).click();
  await expect.poll(() => enquiries.length).toBe(1);
  await open(page, 'UPI_LandingPage');

  const release = await holdAnswer(page, 'UPIReqPay');
  void pay(page);
  await expect.poll(() => payments.length).toBe(1);
  const refreshes = requestsTo(page, 'Customer360');
  await open(page, 'LandingPage');
  release();
  await read(page, /^Payment Successful/);
  await onScreen(page, 'LandingPage');
  await expect.poll(() => refreshes.length).toBe(1);
  expect(await pay(page)).toMatchObject({ verdict: 'success' });
});

test('an account gets its UPI PIN, changes it, and pays a request', async ({ desk, openApp, page }, {
  testId,
}) => {
  // iPhones have a library of their own.
  await openApp({ users: demoUser, device: 'IOS' });
  await logIn(page);
  await openUpiHome(page);
  await expect(page.getByText('No UPI PIN')).toHaveCount(1);
  const savings = (await accountsIn(page)).find(({ PAYERADDR }) => PAYERADDR === 'asha.savings@qzr')!;
  const usePin = (change: boolean) =>
    page.evaluate(
      ([isChange, savings]) => {
        const { changeUpiPin, setUpiPin } = loader.modules[
          './src/screens/upi/shared/pins.ts'
        ] as typeof import('../../src/screens/upi/shared/pins.ts');
        // `void` keeps `evaluate` from waiting for the whole PIN flow, whose messages the test
        // still has to read.
        void (isChange
          ? changeUpiPin(savings)
          : setUpiPin(savings, { RegDetails_CARDDIGITS: '123456', RegDetails_EXPDATE: '1231' }));
      },
      [change, savings] as const,
    );
  desk.bank.orderFault(testId, 'UPIRequestMobileRegistration', 'silence');
  await usePin(false);
  await read(page, /check first whether your new UPI PIN works/);
  // The bank may have set the PIN although its answer was lost, so the account no longer appears
  // as one without a PIN. Setting it again must still work.
  await expect(page.getByText('No UPI PIN')).toHaveCount(0);
  await usePin(false);
  await read(page, 'Your Pin has been set successfully!');
  await usePin(true);
  await read(page, 'Pin Changed Successfully!');
  desk.bank.orderFault(testId, 'UPIReqSetCre', 'silence');
  await usePin(true);
  await read(page, /check first whether your new UPI PIN works/);

  const [{ id, payee, payer, amount }] = upiOf(desk.bank.phone(testId)).requests;
  const account = (await accountsIn(page)).find(({ PAYERADDR }) => PAYERADDR === payer)!;
  const approved = await page.evaluate(
    async (request) => {
      const { approveRequest } = loader.modules[
        './src/screens/upi/shared/payments.ts'
      ] as typeof import('../../src/screens/upi/shared/payments.ts');
      return approveRequest.service(request, approveRequest as unknown as Carried);
    },
    { txnId: id, payee: { address: payee }, amount, account },
  );
  expect(approved).toMatchObject({ verdict: 'success' });
});

test('each way into UPI opens its screen', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await page.getByRole('button', { name: 'Menu' }).first().click();
  await page.locator('#LIT_UPI_li').click();
  await onScreen(page, 'UPI_LandingPage');
  await page.evaluate(() => fernlight.app.common.ScanPayUPI());
  await onScreen(page, 'UPI_QRScanner');
  await enterUpi(page);
  await onScreen(page, 'UPI_Menu');
});

test("no customer's data is left for the next one, except a payment that waits for the login", async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  await letPaymentWait(page);
  await page.evaluate(() => {
    const path = './src/screens/login/shared/newSession.ts';
    const { beginSession } = loader.modules[
      path
    ] as typeof import('../../src/screens/login/shared/newSession.ts');
    // The next customer logs in without a reload, so nothing in memory disappears by itself and
    // `beginSession` has to clear it. The waiting payment holds just the payee's address and
    // outlives the change.
    beginSession({ loginResponse: { status: 'true', userId: '2' } }, '');
  });
  const { CryptoInfo } = await page.evaluate(() => Qzr.UPIDetails);
  expect({ CryptoInfo, accounts: await accountsIn(page) }).toEqual({ CryptoInfo: '', accounts: [] });
  expect(await waitingPayment(page)).toEqual({ payeeAddr: 'stores@sagar' });
});
