/*
 * A bill is paid here by a customer who hasn't logged in, and the tests compare what the customer
 * reads with what the bank is sent. Most of them go from openBills to getBill, which stops at the
 * Amount field, and then tap Proceed and Confirm. requestsTo is called before the steps that it
 * records, and its list fills while they run. An answer ordered with desk.bank.orderFault has to
 * be in place before the request that it is meant for. placesOfMpin then shows whether the MPIN
 * has outlived the payment or the visit.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  authorise,
  fill,
  onScreen,
  passTimeUntil,
  pressBack,
  read,
  seeTitle,
  tap,
  typeLoginPin,
  typeMpin,
} from '../hands.ts';
import { choose, chooseBiller } from './hands.ts';

/**
 * Names the request that carries the payment itself. The tests use it to count payments, to order
 * an answer for one and to recognise the one that is held back.
 */
const service = 'DIZPreLoginInstantBillPayAuth';

/**
 * Has to start at the login, so a test that pays more than once must first lead back there. The
 * button is looked up within its navigation, so a “Bills” elsewhere on the page can't be clicked
 * by mistake.
 */
async function openBills(page: Page): Promise<void> {
  await onScreen(page, 'Login');
  await page
    .getByRole('navigation', { name: 'Without logging in' })
    .getByRole('button', { name: 'Bills' })
    .click();
  await onScreen(page, 'Pre_InstantBillPayment');
}

/**
 * Needs the empty or refilled form of the bills on screen. It includes the authorisation, so each
 * call proves anew who the customer is, and it waits for the amount so that callers can tap
 * Proceed at once.
 */
async function getBill(page: Page): Promise<void> {
  await chooseBiller(page, 'Electricity', 'Kaveri Power Supply');
  await fill(page, { 'Consumer Number': '1234567890' });
  await tap(page, 'Get bill');
  await authorise(page);
  await expect(page.getByRole('textbox', { name: 'Amount' })).toBeVisible();
}

/** Where the MPIN could be left: in what screens share, in the store, or in the page. */
const placesOfMpin = (page: Page) =>
  page.evaluate(() => {
    // Objects that refer to each other in a circle would keep the search going forever. An object
    // that is reachable by two paths is reported under the first one.
    const seen = new Set<unknown>();
    const found: string[] = [];
    const search = (value: unknown, path: string) => {
      // The MPIN counts only when no digit touches it: “pin=2468;” is found, while “12468” and
      // “24680” are not, so a longer number that happens to contain it raises no alarm.
      if (typeof value === 'string' && /(^|\D)2468(\D|$)/.test(value)) found.push(path);
      // typeof null is 'object' too, so null has to be ruled out before Object.entries. Nodes are
      // skipped because the page is searched by its HTML and its fields below.
      if (typeof value !== 'object' || value === null || value instanceof Node || seen.has(value)) return;
      seen.add(value);
      // The path grows by one name per level. From the empty start, Qzr, prelogin and mPin give
      // “.Qzr.prelogin.mPin”, the text that the first test expects.
      for (const [name, member] of Object.entries(value)) search(member, `${path}.${name}`);
    };
    search({ Qzr, fernlight, store: { ...localStorage, ...sessionStorage } }, '');
    search(document.body.innerHTML, 'page');
    // What a customer types changes the value of a field but not its attribute, so innerHTML
    // doesn't show it and the fields are read one by one.
    search(
      [...document.querySelectorAll('input')].map(({ value }) => value),
      'fields',
    );
    return found;
  });

test('a bill is paid without a login, once, and shown with its receipt', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ThreeFactorAuth_PreLoginServices', 'DIZValidateInstaPayment', service);
  await openBills(page);
  await getBill(page);
  // The payment still has to send the MPIN, so at this point it must be kept, but in this one
  // place and neither in the store nor in the page.
  expect(await placesOfMpin(page)).toEqual(['.Qzr.prelogin.mPin']);
  // The account is changed at the bank after the bill has been fetched. Proceed must therefore ask
  // for the balance anew: with 1_00 it refuses, and with 1000_00 the same tap leads on.
  const [account] = desk.bank.phone(testId).ledger;
  account.balance = 1_00;
  await tap(page, 'Proceed');
  await read(page, 'Insufficient Balance in your account');
  account.balance = 1000_00;
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('50100012345678');
  // Both clicks run in one go inside the page, before any answer can arrive. Two taps by
  // Playwright would wait for the button in between and might miss that moment.
  await page.getByRole('button', { name: 'Confirm' }).evaluate((button) => {
    (button as HTMLElement).click();
    (button as HTMLElement).click();
  });
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  expect(await placesOfMpin(page)).toEqual([]);
  await tap(page, 'View receipt');
  await expect(page.locator('#receiptRows')).toContainText(/Mobile number9845012345.*Biller statusSUCCESS/);
  await pressBack(page);
  await onScreen(page, 'Login');

  // The order is fixed: the customer is checked, the bill is fetched, the bill is paid. A second
  // payment from the double click would land in “more”.
  const [unlocking, fetched, paid, ...more] = sent;
  expect(more).toEqual([]);
  expect(unlocking.threeFactorAuthReq).toMatchObject({
    userId: '10234567',
    functionId: 'VALIDATETPINACCDETS',
    TXN_Module_Alias: 'PRE_BILL_PAY',
    newapp: 'Y',
  });
  const customer = { firstname: 'Asha Rao', mobile: '9845012345', pan: '' };
  expect(fetched.BillDeskReqBody).toMatchObject({ billerid: 'KAVE', customer });
  // toMatchObject overlooks additional fields, so the names are compared separately. As toEqual
  // compares lists in order, the sequence of the fields counts too.
  expect(Object.keys(paid.threeFactorAuthReq)).toEqual(['additionalData', 'BillDeskReqBody', 'PinNo']);
  expect(paid.threeFactorAuthReq).toMatchObject({
    additionalData: { CustId: '10234567', UserId: '10234567', billerid: 'KAVE' },
    BillDeskReqBody: { payment_type: 'instapay', customer },
    PinNo: '2468',
  });
  expect(desk.bank.phone(testId).ledger[0].balance).toBeLessThan(1000_00);
});

test('the back key leads to the login step by step; no way out leaves the MPIN behind', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  // The form, the bill and the confirmation are steps of one screen, so onScreen can't tell them
  // apart and the data-view of the current page is checked instead.
  const view = (name: string) =>
    expect(page.locator(`.pt-page-current [data-view=${name}].view`)).toBeVisible();
  await openBills(page);
  await chooseBiller(page, 'Electricity', 'Kaveri Power Supply');
  await fill(page, { 'Consumer Number': '1234567890' });
  await tap(page, 'Get bill');
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  // The back key doesn't abandon the authorisation: it can be completed right afterwards, without
  // another tap on “Get bill”.
  await pressBack(page);
  await authorise(page);
  await view('bill');
  await tap(page, 'Proceed');
  await view('confirm');
  await pressBack(page);
  await view('bill');
  await pressBack(page);
  await view('form');
  await pressBack(page);
  await onScreen(page, 'Login');
  expect(await placesOfMpin(page)).toEqual([]);

  // Each key is the screen that its function leads to. The functions are run inside the page, so
  // they can use its globals, such as fernlight, but nothing from the test around them.
  const waysOut = {
    LocatorMenu: () => fernlight.util.launchScreen('LocatorMenu', 9),
    Login: () => fernlight.app.timeOut(),
  };
  for (const [screen, leave] of Object.entries(waysOut)) {
    await openBills(page);
    await getBill(page);
    await page.evaluate(leave);
    expect(await placesOfMpin(page)).toEqual([]);
    // The accounts that the MPIN unlocked have to go as well. A list that is missing counts as an
    // empty one.
    expect(await page.evaluate(() => Qzr.prelogin.custAccount ?? [])).toEqual([]);
    // The timeout already ends at the login. From the other screen, one step back leads to the
    // bills and a second to the login, where the next round has to start.
    if (screen === 'Login') continue;
    // The bill isn't paid yet.
    await onScreen(page, screen);
    await pressBack(page);
    await onScreen(page, 'Pre_InstantBillPayment');
    await pressBack(page);
  }
});

test('a customer who is refused, or has no account, reads why and returns to the login', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // Keyed by what the customer reads. The first text comes from the bank; the second is the app's
  // own, as the bank reports success but lists no account.
  const refusals = {
    'Not tonight.': { status: 'failure', error: 'Not tonight.' },
    'You are not allowed for this Payment.': { status: 'success', AccountDet: [] },
  };
  for (const [text, transferresponse] of Object.entries(refusals)) {
    await openBills(page);
    await chooseBiller(page, 'Electricity', 'Kaveri Power Supply');
    await fill(page, { 'Consumer Number': '1234567890' });
    const body = { threeFactorAuthRes: { transferresponse } };
    desk.bank.orderFault(testId, 'ThreeFactorAuth_PreLoginServices', { body });
    await tap(page, 'Get bill');
    await authorise(page);
    await read(page, text);
    await onScreen(page, 'Login');
  }
});

test('after a refusal, customers prove who they are again; a lost or unclear answer leads to the login, not to a second payment', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, service);
  await openBills(page);
  await getBill(page);
  await tap(page, 'Proceed');
  desk.bank.orderFault(testId, service, { code: 'REX_0' });
  await tap(page, 'Confirm');
  await page.locator('#popup_ok').click();
  // The refusal keeps the chosen biller but not the authorisation, which is why getBill is gone
  // through again before the next payment.
  await expect(page.getByRole('textbox', { name: 'Choose Biller' })).toHaveValue('Kaveri Power Supply');

  await getBill(page);
  await tap(page, 'Proceed');
  const transferresponse = { statuscode: '1', error: 'The biller is closed today.' };
  desk.bank.orderFault(testId, service, { body: { threeFactorAuthRes: { transferresponse } } });
  await tap(page, 'Confirm');
  await expect(page.getByRole('heading', { name: 'Payment Failed' })).toBeVisible();
  await expect(page.locator('#result_reason')).toHaveText('The biller is closed today.');
  await tap(page, 'Try again');
  await expect(page.getByRole('textbox', { name: 'Choose Biller' })).toHaveValue('Kaveri Power Supply');

  // The money has left: nobody is invited to pay twice.
  await getBill(page);
  await tap(page, 'Proceed');
  // Unlike the “1” above, statuscode “0” says that the transfer succeeded, and biller_status alone
  // tells of the failure. Hence the result comes without “Try again”.
  const notTaken = { statuscode: '0', response: { biller_status: 'FAILED' } };
  desk.bank.orderFault(testId, service, { body: { threeFactorAuthRes: { transferresponse: notTaken } } });
  await tap(page, 'Confirm');
  await expect(page.locator('#result_reason')).toHaveText(/^The recipient has not accepted/);
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
  await tap(page, 'Done');
  await openBills(page);

  // Ends at the login, so openBills is needed before the next call. Taking the type from
  // orderFault lets it accept an answer as well as “silence”.
  const payUnclear = async (fault: Parameters<typeof desk.bank.orderFault>[2]) => {
    await getBill(page);
    await tap(page, 'Proceed');
    desk.bank.orderFault(testId, service, fault);
    await tap(page, 'Confirm');
    await read(page, /your balance after the next login/);
    await onScreen(page, 'Login');
  };
  // With neither a status nor an error, nobody can tell whether the money has left, so it has to
  // be treated like a lost answer.
  const withoutVerdict = { transferresponse: { exectime: '05-09-2026 09:05' } };
  await payUnclear({ body: { threeFactorAuthRes: withoutVerdict } });
  await openBills(page);
  await payUnclear('silence');
  // One request per confirmed payment: refused, failed, not accepted, without a verdict and
  // unanswered. A sixth would mean that the app had repeated one by itself.
  expect(sent).toHaveLength(5);
});

test('one list has every biller; the MPIN alone unlocks the accounts only if the bank has switched that on', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'PreLoginServices', service);
  await openBills(page);
  // With the clock under the test's control, passTimeUntil can move the time on to the next
  // “Resend OTP” instead of waiting for it.
  await page.clock.install();
  await choose(page, 'Choose Biller', 'Kaveri Power Supply Limited');
  // A biller without a category isn't paid under that of the one before.
  await page.evaluate(() => {
    gBillerList.find(({ billerid }) => billerid === 'KAVE')!.biller_category = '';
  });
  await choose(page, 'Choose Biller', 'Kaveri Power Supply Limited');
  await expect(page.getByRole('textbox', { name: 'Category' })).toHaveValue('');
  await tap(page, 'Get bill');
  await expect(page.getByRole('alert')).toHaveText('Please enter valid Consumer Number');
  await fill(page, { 'Consumer Number': '1234567890' });
  await tap(page, 'Get bill');
  const again = page.getByRole('button', { name: 'Resend OTP' });
  // The button hides again at the start of each round. After the third resend the limit is
  // announced, but the authorisation stays open for the code already sent.
  for (let resend = 0; resend < 3; resend += 1) {
    await expect(again).toBeHidden();
    await passTimeUntil(page, again);
    await again.click();
  }
  await read(page, /Maximum limit to generate OTP/);
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  // The switch is turned on by rewriting the screen's script on its way to the page, so the route
  // must exist before the screen is launched again. If the condition were spelled differently in
  // the script, replace would change nothing and report no error.
  await page.route('**/Pre_InstantBillPayment.js', async (route) => {
    const response = await route.fetch();
    const script = (await response.text()).replace(/[\w.]+MPIN_UNLOCKS_BILLS==="Y"/, 'true');
    await route.fulfill({ response, body: script });
  });
  await page.evaluate(() => fernlight.util.launchScreen('Pre_InstantBillPayment'));
  await choose(page, 'Choose Biller', 'Kaveri Power Supply Limited');
  await fill(page, { 'Consumer Number': '1234567890' });
  await tap(page, 'Get bill');
  await typeMpin(page, '1111');
  await read(page, /Invalid MPIN/);
  // An ordered answer serves one request. The same MPIN is therefore refused first and accepted
  // next, without another tap on “Get bill”.
  const refusal = { status: 'failure', error: 'Not without an OTP today.' };
  desk.bank.orderFault(testId, 'PreLoginServices', { body: { preloginResponse: refusal } });
  await typeMpin(page, '2468');
  await read(page, refusal.error);
  await typeMpin(page, '2468');
  await expect(page.getByRole('textbox', { name: 'Amount' })).toBeVisible();
  // Instead of this bill, the customer pays another one.
  await pressBack(page);
  await fill(page, { 'Consumer Number': '5555555555' });
  await tap(page, 'Get bill');
  // The bank groups the digits of the amount, “1,000.00”, but the payment has to carry it without
  // the comma, as “1000.00”.
  const Response = { validationid: 'HVA1', billlist: [{ net_billamount: '1,000.00' }] };
  const BillDeskRes = { StatusCode: '200', Status: 'success', Response };
  desk.bank.orderFault(testId, 'DIZValidateInstaPayment', { body: { BillDeskRes } });
  await typeMpin(page, '2468');
  await expect(page.getByRole('textbox', { name: 'Amount' })).toBeVisible();
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await seeTitle(page, 'Payment Successful');
  expect(await placesOfMpin(page)).toEqual([]);
  // Fetching a bill isn't recorded here, so the last two requests are the check of the MPIN and
  // the payment. toEqual also proves that nothing about an OTP is sent along.
  expect(sent.at(-2).preloginreq).toEqual({
    userId: '10234567',
    pin: '2468',
    functionId: 'VALIDATETPINACCDETS',
  });
  expect(sent.at(-1).threeFactorAuthReq).toMatchObject({
    additionalData: { authenticators: [{ parameter_name: 'Consumer Number', value: '5555555555' }] },
    BillDeskReqBody: { payment_amount: '1000.00', debit_amount: '1000.00' },
    PinNo: '2468',
  });
});

test('without a bill, customers prove again who they are; a biller that was paid is added after the login', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await openBills(page);
  await chooseBiller(page, 'Electricity', 'Kaveri Power Supply');
  await fill(page, { 'Consumer Number': '5555555555' });
  const BillDeskRes = { StatusCode: '422', Status: 'failure', ErrorResponse: { message: 'No bill yet.' } };
  desk.bank.orderFault(testId, 'DIZValidateInstaPayment', { body: { BillDeskRes } });
  await tap(page, 'Get bill');
  await authorise(page);
  await read(page, 'No bill yet.');
  await getBill(page);
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // The wish to add a biller has to survive the login: once the PIN is typed, that form opens.
  await tap(page, 'Log in to add a biller');
  await read(page, /Kindly login once/);
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'AddBillerBBPS');
});

test('a customer who is led to the login during a payment reads its outcome there', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await openBills(page);
  await getBill(page);
  await tap(page, 'Proceed');
  // Set when the payment is caught on its way, and called to let it go on. Until then the request
  // hangs, while others pass.
  let release: (() => Promise<void>) | undefined;
  await page.route('**/middleware', async (route) => {
    // Requests without a JSON body or without this header have no interfaceId and simply pass.
    const { interfaceId } = route.request().postDataJSON()?.fernlightHeader ?? {};
    if (interfaceId === service) release = () => route.fallback();
    else await route.fallback();
  });
  await tap(page, 'Confirm');
  await expect.poll(() => release !== undefined).toBe(true);
  // The wait begins before the launch, as the request could otherwise be over before anyone looks
  // for it. It shows that the login is in use, and the payment is answered only after that.
  const atLogin = page.waitForRequest((request) => request.postData()?.includes('PriorExpiryMsg') === true);
  await page.evaluate(() => fernlight.util.launchScreen('Login', 10));
  await atLogin;
  await release?.();
  await read(page, /Reference number/);
});
