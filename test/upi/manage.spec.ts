/*
 * Takes a customer through the management of UPI: linking, setting up and removing accounts,
 * requests for money, the history, queries, blocked addresses and the profile. Three tests at the
 * top check dates, payers and signs directly in the test process. Each of the others opens the
 * app, logs in and opens UPI Home before its own steps, which go mostly through labels and
 * buttons. Some change the bank's lists through `upiOf`, and the app sees this when it next
 * fetches them. `desk.bank.orderFault` arranges how a service answers next.
 */
import type { LinkedAccount } from '../../src/bank/upiAccounts.ts';
import type { PastPayment } from '../../src/bank/upiHistory.ts';
import '../../src/shell/session/state.ts';
import '../../src/screens/upi/shared/details.ts';
import { writeDate } from '../../src/runtime/formats/dates.ts';
import { readMoment } from '../../src/runtime/formats/days.ts';
import { keepUpiAccounts } from '../../src/screens/upi/shared/accounts.ts';
import { hasPaid, periodBetween, periodOf, shownPayment } from '../../src/screens/upi/shared/history.ts';
import { upiOf } from '../../standin/bank/upi.ts';
import { demoUser, expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  atHome,
  enterDay,
  fill,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  tap,
  tick,
  typeLoginPin,
} from '../hands.ts';
import { accountsShown, contentsOf, enterUpi, field, openUpiHome, result } from './home.ts';

// Long enough for a busy machine.
test.describe.configure({ timeout: 180_000 });
// The payment network expects the bank's time, even from a phone abroad.
test.use({ timezoneId: 'America/New_York' });

test('a period begins so many days before today', () => {
  // Months count from 0, so this is 5 March. Seven days earlier is 26 February, as February 2026
  // has 28 days. So late in the evening, a conversion to UTC could already fall on the 6th, which
  // the dates must not show.
  const now = new Date(2026, 2, 5, 23, 30);
  expect(periodOf('Last Week', now)).toMatchObject({ FromDate: '26/02/2026', ToDate: '05/03/2026' });
  // This is 90 days back: 5 in March, 28 in February, 31 in January and 26 in December. Three
  // calendar months would give the same date here.
  expect(periodOf('Last 3 months', now)).toMatchObject({ FromDate: '05/12/2025' });
  expect(periodBetween(new Date(2026, 0, 1), new Date(2026, 0, 15))).toEqual({
    UICustDate: '01-Jan-2026 - 15-Jan-2026',
    FromDate: '01/01/2026',
    ToDate: '15/01/2026',
  });
});

test('a payment counts as paid by the customer even if the payee has no name', () => {
  // `removed@qzr` stands for an account that the customer no longer has, so the answer can't come
  // from the current accounts alone, and the name `null` must not break it.
  const payment = { PAYERADDR: 'removed@qzr', PAYEEADDR: 'x@sagar', PAYEENAME: null };
  expect(hasPaid(payment as PastPayment)).toBe(true);
});

test('only money that the customer has gained or lost has a sign', () => {
  // Fills the account list of the test process, against which the two addresses are judged. A sign
  // needs success and exactly one own address: minus if it pays, plus if it receives.
  keepUpiAccounts([{ PAYERADDR: 'asha@qzr' }, { PAYERADDR: 'asha.savings@qzr' }] as LinkedAccount[]);
  const amountOf = (PAYERADDR: string, PAYEEADDR: string, STATUSDESC = 'SUCCESS') =>
    shownPayment({ PAYERADDR, PAYEEADDR, STATUSDESC, PAYERAMOUNT: '50' } as PastPayment).amount;
  expect(amountOf('asha@qzr', 'meera@sagar')).toMatch(/^\u2212 ₹/);
  expect(amountOf('meera@sagar', 'asha@qzr')).toMatch(/^\+ ₹/);
  expect(amountOf('asha@qzr', 'meera@sagar', 'FAILED')).toMatch(/^₹/);
  expect(amountOf('asha@qzr', 'asha.savings@qzr')).toMatch(/^₹/);
});

test('an account is linked, gets its PIN, becomes the default, pays and is removed', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  await tap(page, /^Accounts and UPI PIN/);
  await tap(page, 'Link another account');
  await tap(page, 'Sagar Bank');
  await field(page, 'Your new UPI ID').fill('abc#');
  await tap(page, 'Check availability');
  await expect(page.getByText('Please enter valid Virtual ID.')).toBeVisible();
  // A malformed address is cleared from the field. `abc` below is well formed but taken, and its
  // message has to disappear as soon as another address is typed.
  await expect(field(page, 'Your new UPI ID')).toHaveValue('');
  await field(page, 'Your new UPI ID').fill('abc');
  await tap(page, 'Check availability');
  await expect(page.getByText('This UPI ID is already taken.')).toBeVisible();
  await field(page, 'Your new UPI ID').fill('asha.new');
  await expect(page.getByText('This UPI ID is already taken.')).toBeHidden();
  await tap(page, 'Link account');
  await read(page, 'Account Added Successful');
  await onScreen(page, 'UPI_Menu');

  // A locator is looked up anew whenever it is used. UPI Home and the account page both show their
  // cards in a list of this id, so `card` serves on both, limited to the page in front.
  const card = page.locator('.pt-page-current #upiAccounts_list_div li', { hasText: 'asha.new@qzr' });
  await card.getByRole('button', { name: 'Pay' }).click();
  await tap(page, 'With your debit card');
  await field(page, 'Last 6 digits').fill('123456');
  await field(page, 'Expiry month').fill('12');
  await field(page, 'Expiry year').fill('31');
  const refusal = { code: 'VYL-UPI-ERR', message: 'Please check your card.' };
  desk.bank.orderFault(testId, 'UPIRequestMobileRegistration', refusal);
  await tap(page, 'Proceed');
  await read(page, 'Please check your card.');
  // The refused card data are still in the form, so the second press succeeds without typing them
  // again.
  await tap(page, 'Proceed');
  await read(page, 'Your Pin has been set successfully!');

  await tap(page, /^Accounts and UPI PIN/);
  await card.getByRole('button', { name: 'Manage' }).click();
  await page.getByRole('button', { name: 'Set as default' }).click();
  const first = page.locator('.pt-page-current #upiAccounts_list_div li').first();
  await expect(first).toContainText('asha.new@qzr');
  // The customer has chosen it for good, not for this session.
  await page.evaluate(() => fernlight.server.sessionTimeoutCallback());
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await atHome(page);
  await openUpiHome(page);
  await expect(first).toContainText('asha.new@qzr');
  await expect(page.locator('#UPI_COLL_COUNT')).toHaveText('2');
  // The tapped account pays, and also the next transfer.
  const other = page.locator('.pt-page-current #upiAccounts_list_div li', { hasText: 'asha@qzr' });
  await other.getByRole('button', { name: 'Pay' }).click();
  await accountsShown(page);
  await field(page, 'UPI ID').fill('meera@sagar');
  await field(page, 'Amount').fill('6');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await tap(page, 'New transfer');
  await expect(field(page, 'UPI ID')).toHaveValue('');
  await accountsShown(page);
  const payers = page.locator('.pt-page-current #payer .swiper-slide');
  // The payee is empty after a payment, but the payer stays: a single slide with the account that
  // was tapped. The second payment below starts from another card and must not inherit it.
  await expect(payers).toHaveText([/asha@qzr/]);
  await pressBack(page);
  await onScreen(page, 'UPI_Menu');
  await card.getByRole('button', { name: 'Pay' }).click();
  await accountsShown(page);
  await page.getByRole('tab', { name: 'Payees' }).click();
  await expect(payers).toBeVisible();
  await tap(page, /Meera Nair/);
  await field(page, 'Amount').fill('5');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(result(page)).toContainText('Payment Successful');
  // Arrays have to agree in length here, so this also says that exactly two payments went out,
  // each from the account whose card was tapped.
  expect(contentsOf(payments, 'ReqPay')).toMatchObject([
    { Payeraddr: 'asha@qzr' },
    { Payeraddr: 'asha.new@qzr' },
  ]);
  await tap(page, 'Done');

  await tap(page, /^Accounts and UPI PIN/);
  await card.getByRole('button', { name: 'Manage' }).click();
  await page.getByRole('button', { name: 'Allow remittances from abroad' }).click();
  await answer(page, 'YES');
  await read(page, 'This UPI ID can now receive remittances from abroad.');
  // Changing the account must not cost it its first place, and its menu now offers the opposite
  // action.
  await expect(first).toContainText('asha.new@qzr');
  await card.getByRole('button', { name: 'Manage' }).click();
  await expect(page.getByRole('button', { name: 'Stop remittances from abroad' })).toBeVisible();
  await page.getByRole('button', { name: 'Remove' }).click();
  await answer(page, 'YES');
  await read(page, 'Account Removed Successful!');
  await expect(card).toBeHidden();

  // The history still shows what the removed account paid as outgoing.
  await pressBack(page);
  await onScreen(page, 'UPI_Menu');
  await tap(page, 'History');
  const paid = page.locator('#payments_list_div li', { hasText: 'Meera Nair' }).first();
  // The removed account is no longer among the customer's own, yet the amount may not get the plus
  // of incoming money. The lookbehind rejects a plus before the rupee sign, and `\s` also matches
  // a no-break space.
  await expect(paid).toContainText(/(?<!\+ )₹\s5\.00/);
  await paid.getByRole('button', { name: 'More actions' }).click();
  await page.getByRole('button', { name: 'Pay again' }).click();
  await expect(field(page, 'UPI ID')).toHaveValue('meera@sagar');
  // The same amount, but for somebody else.
  await accountsShown(page);
  await field(page, 'UPI ID').fill('ravi@nila');
  await field(page, 'Amount').fill('5');
  await tap(page, 'Proceed');
  // The last payment was also 5.00, but the payee differs, so the app goes to the confirmation
  // without asking about a repetition.
  await expect(page.locator('#orderRows')).toContainText('ravi@nila');
});

test('somebody is paid again in the same way, with a masked number if it was masked', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  // Changed before the login, so the app's first look at the history already finds the three
  // payments.
  const { transactions } = upiOf(desk.bank.phone(testId));
  const [latest] = transactions;
  // The address is what the bank keeps, and the fields are what the form has to show for it. The
  // Aadhaar number stays masked on the form and on the confirmation, 23xxxxxxxx24 for
  // 234567890124, and so does the mobile number.
  const before: [payee: string, way: string, fields: Record<string, string>][] = [
    ['234567890124@aadhaar.npci', 'Aadhaar', { 'Aadhaar number': '23xxxxxxxx24' }],
    ['9845012345@1234567.mmid.npci', 'MMID', { 'Mobile number': 'xxxxxx2345', MMID: '1234567' }],
    ['002101559001@SAGA0000214.ifsc.npci', 'IFSC', { 'Account number': '002101559001', IFSC: 'SAGA0000214' }],
  ];
  const payer = 'asharao@qzr';
  transactions.unshift(
    ...before.map(([payee, way]) => ({ ...latest, id: way, payer, payee, name: `By ${way}` })),
  );
  await logIn(page);
  await openUpiHome(page);
  for (const [, way, fields] of before) {
    await tap(page, 'History');
    const row = page.locator('#payments_list_div li', { hasText: `By ${way}` });
    await row.getByRole('button', { name: 'More actions' }).click();
    // Only a UPI ID can be asked for money.
    await expect(page.getByRole('button', { name: 'Request again' })).toBeHidden();
    await page.getByRole('button', { name: 'Pay again' }).click();
    await accountsShown(page);
    await field(page, 'Amount').fill('5');
    for (const [label, text] of Object.entries(fields)) await expect(field(page, label)).toHaveValue(text);
    await tap(page, 'Proceed');
    for (const text of Object.values(fields)) await expect(page.locator('#orderRows')).toContainText(text);
    await tap(page, 'Confirm');
    await expect(result(page)).toContainText('Payment Successful');
    await expect(result(page)).toContainText('Paid to');
    await tap(page, 'Done');
  }
  // The requests must hold the full addresses, although the customer saw some numbers masked, and
  // must pay from the same account as before.
  const paid = before.map(([Payeeaddr]) => ({ Payeeaddr, Payeraddr: payer }));
  expect(contentsOf(payments, 'ReqPay')).toMatchObject(paid);
});

test('each account has its own PIN, details and code', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  await tap(page, /^Accounts and UPI PIN/);
  const card = (address: string) =>
    page.locator('.pt-page-current #upiAccounts_list_div li', { hasText: address });
  const manage = async (address: string, action: string) => {
    await card(address).getByRole('button', { name: 'Manage' }).click();
    await page.getByRole('button', { name: action }).click();
  };
  await card('asharao@qzr').getByRole('button', { name: 'Change UPI PIN' }).click();
  await read(page, 'Pin Changed Successfully!');
  await manage('asharao@qzr', 'Synchronise with the bank');
  await read(page, 'This account is up to date.');
  await manage('asharao@qzr', 'Details');
  await expect(page.locator('#accountRows')).toContainText(/Sagar Bank.*9001.*SAGA0000123.*6 digits/s);
  await pressBack(page);
  await onScreen(page, 'UPI_ManageAccount');
  await card('asharao@qzr').getByRole('button', { name: 'My QR code' }).click();
  await expect(page.locator('#ownCodeAddress')).toHaveText('asharao@qzr');
  // One code in all, and the `&` right after the address proves that nothing is appended to it.
  expect(await onPhone(page, (phone) => phone.codes)).toEqual([expect.stringContaining('pa=asharao@qzr&')]);
  await pressBack(page);

  await card('asha.savings@qzr').getByRole('button', { name: 'Set UPI PIN' }).click();
  await tap(page, 'With your Aadhaar');
  await tap(page, 'Accept');
  await fill(page, { 'Please Enter First 6 digit of your Aadhaar Number': '234567' });
  await tap(page, 'Confirm');
  await expect(page.locator('#accountRows')).toContainText('asha.savings@qzr');
  await tap(page, 'Send OTP');
  await read(page, 'Your Pin has been set successfully!');
  await onScreen(page, 'UPI_Menu');
  await expect(page.getByText('No UPI PIN')).toHaveCount(0);

  await open(page, 'UPIBlockedVPA');
  await page.getByLabel('Your UPI ID').selectOption('asharao@qzr');
  await fill(page, { 'UPI ID to block': 'spam@nila' });
  await tap(page, 'Block');
  await read(page, 'VPA Blocked successfully! ');
  await tap(page, 'Show blocked UPI IDs');
  // The block belongs to one of the customer's accounts, so the entry has to name the account that
  // was chosen and not just the blocked address.
  await expect(page.getByRole('listitem').filter({ hasText: 'spam@nila' })).toContainText('for asharao@qzr');
});

test('a customer who stops using UPI can only set it up again', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  // NO comes first and must change nothing: the same row can be tapped again for YES. After that
  // the app is at its start page, and entering UPI leads to its setup instead of the menu.
  for (const wish of ['NO', 'YES']) {
    await tap(page, /^Stop using UPI/);
    await read(page, /^Do you want to stop using UPI/, wish);
  }
  await atHome(page);
  await enterUpi(page);
  await onScreen(page, 'UPICR_SimSlot');
});

test('an account removed while its page loads is gone when the page appears', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  await open(page, 'UPI_ManageAccount');
  const cards = page.locator('.pt-page-current #upiAccounts_list_div li:visible');
  const before = await cards.count();
  const goOn = await holdAnswer(page, 'UPIRemoveBank');
  await cards.last().getByRole('button', { name: 'Manage' }).click();
  await page.getByRole('button', { name: 'Remove' }).click();
  await answer(page, 'YES');
  await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(1);
  await open(page, 'Settings');
  let bringPage = () => {};
  // A promise runs its function at once, so `bringPage` is the real `resolve` before the route can
  // use it. The empty function satisfies the type checker, which can't see that.
  const brought = new Promise<void>((resolve) => {
    bringPage = resolve;
  });
  await page.route('**/UPI_ManageAccount_*.html', (route) => brought.then(() => route.continue()));
  await page.evaluate(() => fernlight.util.launchScreen('UPI_ManageAccount', 10));
  // The removal is answered first and the page's file let through second, so the account
  // disappears while its page is still loading. The page must then show one card fewer than
  // before.
  goOn();
  bringPage();
  await read(page, 'Account Removed Successful!');
  await expect(cards).toHaveCount(before - 1);
});

test('money is requested; requests are paid, declined and reported, and the sender blocked', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const [requests, blocks] = [requestsTo(page, 'UPIReqPay'), requestsTo(page, 'UPIBlockVPA')];
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  await expect(page.locator('#UPI_COLL_COUNT')).toHaveText('2');
  await tap(page, 'Request money');
  await accountsShown(page);
  await field(page, "Payer's UPI ID").fill('nobody@sagar');
  await field(page, 'Amount').fill('80');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please enter a valid VPA')).toBeVisible();
  await tap(page, 'Show QR code');
  await onScreen(page, 'UPICMGenerateQR');
  await pressBack(page);
  await accountsShown(page);
  await field(page, "Payer's UPI ID").fill('meera@sagar');
  await field(page, 'Amount').fill('80');
  await tap(page, 'Proceed');
  // A refused request can be corrected where it is.
  desk.bank.orderFault(testId, 'UPIReqPay', { code: 'VYL-UPI-ERR', message: 'Please try another payer.' });
  await tap(page, 'Confirm');
  await read(page, 'Please try another payer.');
  // The refusal is used up by the first press, and the confirmation is still in front, so the same
  // button sends the request again.
  await tap(page, 'Confirm');
  await expect(result(page)).toContainText('Request Successful');
  // The first recorded request is the refused one. With a precision of -1, `toBeCloseTo` allows a
  // difference of less than 5, so the expiry may lie 25 to 35 minutes ahead. It is compared as a
  // moment in time, though the browser's clock shows New York.
  const [{ ExpiryDateTime }] = contentsOf(requests, 'ReqPay') as { ExpiryDateTime: string }[];
  expect((readMoment(ExpiryDateTime) - Date.now()) / 60_000).toBeCloseTo(30, -1);
  // `slice(1)` leaves out the refused one. In a request for money the roles are turned round: the
  // other person is the payer and the customer's account the payee.
  expect(contentsOf(requests, 'ReqPay').slice(1)).toMatchObject([
    { TransactionType: 'COLLECT', Payeraddr: 'meera@sagar', Payeeaddr: 'asha@qzr', PayerAmount: '80.00' },
  ]);
  await tap(page, 'New request');
  await accountsShown(page);
  for (const label of ["Payer's UPI ID", 'Amount']) await expect(field(page, label)).toHaveValue('');

  // The receiving account stays selected when the customer looks for another payer.
  await page.locator('#receiver .swiper').press('ArrowRight');
  await page.getByRole('tab', { name: 'Payees' }).click();
  await tap(page, /Meera Nair/);
  await onScreen(page, 'UPICollectMoney');
  await field(page, 'Amount').fill('90');
  await field(page, 'Remarks').fill('Lunch');
  await enterDay(page, 'untilDay', writeDate(new Date(Date.now() + 3 * 86_400_000), 'dd-MMM-yyyy'));
  await tap(page, 'Show QR code');
  await onScreen(page, 'UPICMGenerateQR');
  // The code may be drawn after the screen has appeared, so the last one is polled for. It carries
  // the chosen account, the remarks and the amount with two decimals, 90.00.
  await expect
    .poll(() => onPhone(page, (phone) => phone.codes.at(-1)))
    .toMatch(/pa=asha.savings@qzr&.*tn=Lunch&am=90.00/);
  await pressBack(page);
  await onScreen(page, 'UPICollectMoney');
  // In winter, a day begins in UTC then.
  await field(page, 'Time').fill('19:00');
  await tap(page, 'Proceed');
  // 19:00 in New York is 23:00 UTC in summer and midnight UTC in winter, and India is 5:30 ahead
  // of UTC. So the customer reads 4:30am or 5:30am.
  await expect(page.locator('#orderRows')).toContainText(/Valid until[45]:30am IST on/);
  await pressBack(page);
  // In India, this is in the afternoon.
  await field(page, 'Time').fill('04:00');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(result(page)).toContainText('Request Successful');
  expect(contentsOf(requests, 'ReqPay').at(-1)).toMatchObject({
    Payeeaddr: 'asha.savings@qzr',
    Remarks: 'Lunch',
  });
  // `Expiry` counts minutes. The chosen day is three days ahead, but 04:00 may be earlier than the
  // present hour, so what is certain is more than two full days, 2880 minutes.
  expect(Number((contentsOf(requests, 'ReqPay').at(-1) as { Expiry: string }).Expiry)).toBeGreaterThan(
    2 * 24 * 60,
  );
  await tap(page, 'New request');
  await onScreen(page, 'UPICollectOptions');
  // A new request keeps the receiving account, even though it isn't the one that was selected at
  // first.
  await expect(page.locator('#receiver .swiper-slide-active')).toContainText('asha.savings@qzr');
  await pressBack(page);
  await onScreen(page, 'UPI_Menu');

  const { requests: waiting } = upiOf(desk.bank.phone(testId));
  const ravi = { name: 'Ravi Menon', payee: 'ravi@nila', payer: 'asha.savings@qzr', amount: '3.00' };
  // The entries go straight into the bank's list, copied from an existing one so that the other
  // fields are filled. Ravi's request asks the savings account, which has no PIN; the one from Om
  // Packaging exists to be withdrawn.
  waiting.push({ ...waiting[0], id: '77', ...ravi });
  waiting.push({ ...waiting[0], id: '78', name: 'Om Packaging' });
  // The bank may write spaces around an address.
  waiting[1].payee = ' prize@nila ';
  await tap(page, /^Requests for you/);
  const card = (name: string) => page.locator('#requests_list_div li', { hasText: name });
  await expect(card('Lucky Prize')).toBeVisible();
  // Its sender has withdrawn it since.
  waiting.pop();
  // The list on the screen is older than the bank's. The bank refuses, and the app leaves the
  // list, so that opening it again fetches the present one.
  await card('Om Packaging').getByRole('button', { name: 'Decline' }).click();
  await read(page, 'This request is not open any more.');
  await onScreen(page, 'UPI_Menu');
  await tap(page, /^Requests for you/);
  await expect(card('Lucky Prize')).toBeVisible();
  await expect(card('Om Packaging')).toBeHidden();
  // A list that can't be fetched again stays, and its buttons still work.
  await page.getByRole('tab', { name: 'Payments' }).click();
  await expect(page.locator('#payments_list_div li:visible').first()).toBeVisible();
  desk.bank.orderFault(testId, 'UPICollectDetails', { code: 'REX_0' });
  await page.getByRole('tab', { name: 'Requests' }).click();
  await read(page, /./);
  await card('Lucky Prize').getByRole('button', { name: 'Spam' }).click();
  await answer(page, 'YES');
  await read(page, /VPA blocked Successfully!/);
  await expect(card('Lucky Prize')).toBeHidden();
  // The bank wrote the address with spaces around it; the block has to name it without them.
  expect(contentsOf(blocks, 'BlockVPA')).toMatchObject([{ PayeeAddr: 'prize@nila' }]);
  // This account has no UPI PIN.
  await card('Ravi Menon').getByRole('button', { name: 'Pay' }).click();
  await tap(page, 'Confirm');
  await read(page, /^You can't pay from this UPI ID/);
  await pressBack(page);
  await expect(card('Ravi Menon')).toBeVisible();
  // The declined request is gone at once, so that no row moves under the customer's finger later.
  const bringList = await holdAnswer(page, 'UPICollectDetails');
  await card('Ravi Menon').getByRole('button', { name: 'Decline' }).click();
  await read(page, /Transaction declined successfully!/);
  // The new list is held back, so the row can disappear within a second only if the app removes it
  // by itself. The filter ignores a copy that is hidden.
  await expect(card('Ravi Menon').filter({ visible: true })).toHaveCount(0, { timeout: 1000 });
  bringList();
  desk.bank.orderFault(testId, 'UPITransactionHistory', { code: 'REX_0' });
  await page.getByRole('tab', { name: 'Payments' }).click();
  await read(page, 'Service not available.');
  // Opening the tab has failed, and applying the unchanged filter fetches the history again. The
  // declined request is now listed there.
  await tap(page, 'Filter');
  await tap(page, 'Apply');
  await expect(page.locator('#payments_list_div li', { hasText: 'Ravi Menon' })).toContainText('Declined');
  await page.getByRole('tab', { name: 'Requests' }).click();
  await card('Meera Nair').getByRole('button', { name: 'Pay' }).click();
  await tap(page, 'Confirm');
  await read(page, /Transfer successfully! Reference number: \d+/);
  await onScreen(page, 'UPI_Menu');

  await tap(page, 'Blocked UPI IDs');
  await expect(page.getByText('prize@nila')).toBeVisible();
});

test('the back key does not return to a request that is being paid', async ({ openApp, page }) => {
  const approvals = requestsTo(page, 'UPIApproval');
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  await tap(page, /^Requests for you/);
  await page.getByRole('button', { name: 'Pay', exact: true }).first().click();
  await onScreen(page, 'UPICollectMoneyApprove');
  const release = await holdAnswer(page, 'UPIApproval');
  await tap(page, 'Confirm');
  await expect.poll(() => approvals.length).toBe(1);
  await open(page, 'LocatorMenu');
  await pressBack(page);
  // Back from the other screen leads to UPI's menu and skips the approval page, where Confirm
  // could be pressed a second time.
  await onScreen(page, 'UPI_Menu');
  release();
  await expect(page.getByRole('heading', { name: /₹ [\d.]+ to Meera Nair/ })).toBeVisible();
  await read(page, /^Payment Successful/);
});

test('the history finds an old payment, repeats it and takes a query about it', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  // This code counts as an empty history and not as an error, and the result isn't kept: opening
  // the history again shows the payments.
  desk.bank.orderFault(testId, 'UPITransactionHistory', { code: 'VYL_FM_EX_038' });
  await tap(page, 'History');
  await expect(page.getByText('No payments found')).toBeVisible();
  await pressBack(page);
  await onScreen(page, 'UPI_Menu');
  await tap(page, 'History');
  const row = (name: string) => page.locator('#payments_list_div li', { hasText: name });
  await expect(row('Sagar Stores')).toBeVisible();
  await expect(row('Ravi Menon')).toBeHidden();
  // The same first day, and another last one.
  await tap(page, 'Filter');
  await tick(page.getByRole('radio', { name: 'Other dates' }));
  // First and last day are now the same. `Sagar Stores`, shown a moment ago, must be gone, which
  // proves that the last day limits the period too.
  await enterDay(page, 'ToDate', await page.locator('#FromDate').inputValue());
  await tap(page, 'Apply');
  await expect(row('Sagar Stores')).toBeHidden();
  await tap(page, 'Filter');
  const boxes = ['Pay', 'Failed'].map((name) => page.getByRole('checkbox', { name, exact: true }));
  for (const box of boxes) await tick(box);
  await tap(page, 'Reset');
  for (const box of boxes) await expect(box).not.toBeChecked();
  await tick(page.getByRole('radio', { name: 'Last 30 Days' }));
  const requestsAlone = page.getByRole('checkbox', { name: 'Collect', exact: true });
  // The kind and the state of a payment are separate filters: Collect alone finds nothing, and
  // Failed alone finds Ravi Menon but not Sagar Stores.
  await tick(requestsAlone);
  await tap(page, 'Apply');
  await expect(page.getByText('No payments found')).toBeVisible();
  await tap(page, 'Filter');
  await requestsAlone.setChecked(false);
  await tick(boxes[1]);
  await tap(page, 'Apply');
  await expect(page.locator('#shownPeriod')).toHaveText('Last 30 Days · Failed');
  await expect(row('Ravi Menon')).toBeVisible();
  await expect(row('Sagar Stores')).toBeHidden();
  await tap(page, /Ravi Menon/);
  await expect(page.locator('#paymentRows')).toContainText(
    /Failed.*from\s*Asha Rao.*asha@qzr.*to\s*Ravi Menon.*ravi@nila.*Tea.*120\.00/s,
  );
  await tap(page, 'Raise a query');
  const queries = requestsTo(page, 'UPIRaiseTicket');
  // An empty query is stopped in the form. It sends no request, so the count below stays at one.
  await tap(page, 'Submit');
  await expect(page.getByRole('alert')).toHaveText('Please tell us what went wrong.');
  await field(page, 'What went wrong?').fill('The money is gone all the same.');
  await tap(page, 'Submit');
  await read(page, /Your query number is/);
  expect(queries).toHaveLength(1);
  await tap(page, /gone all the same/);
  await expect(page.locator('#ticketStatus')).toHaveText('Open');
  await pressBack(page);
  await onScreen(page, 'UPIGetQuery');
  await pressBack(page);
  await onScreen(page, 'UPI_Menu');

  await tap(page, 'History');
  await expect(row('Meera Nair')).toBeVisible();
  // After looking at one request, the customer returns to the others.
  await page.getByRole('tab', { name: 'Requests' }).click();
  await page.getByRole('button', { name: 'Pay', exact: true }).first().click();
  await onScreen(page, 'UPICollectMoneyApprove');
  await pressBack(page);
  await expect(page.getByText('Lucky Prize')).toBeVisible();
  await page.getByRole('tab', { name: 'Payments' }).click();
  await tap(page, /Meera Nair/);
  await onScreen(page, 'UPITransferHistoryDetails');
  // The query was about another payment.
  await expect(page.getByRole('button', { name: 'Raise a query' })).toBeVisible();
  await pressBack(page);
  await row('Meera Nair').getByRole('button', { name: 'More actions' }).click();
  await page.getByRole('button', { name: 'Request again' }).click();
  await onScreen(page, 'UPICollectOptions');
  // Asking again turns the payment round: its payee becomes the payer, and `asharao@qzr`, the
  // account on the customer's side, receives.
  await expect(field(page, "Payer's UPI ID")).toHaveValue('meera@sagar');
  await expect(field(page, 'Amount')).toHaveValue('650.00');
  await expect(page.locator('#receiver .swiper-slide-active')).toContainText('asharao@qzr');
  await pressBack(page);
  await onScreen(page, 'UPI_Menu');
  const { transactions } = upiOf(desk.bank.phone(testId));
  // This copy names the savings account as the payee, so sending money in return would use that
  // account, which has no UPI PIN.
  transactions.push({ ...transactions[1], id: '79', payee: 'asha.savings@qzr', name: 'Lata Rao' });
  await tap(page, 'History');
  // An account without a UPI PIN gets one first. No other account pays instead.
  await row('Lata Rao').getByRole('button', { name: 'More actions' }).click();
  await page.getByRole('button', { name: 'Send money' }).click();
  await expect(page.getByRole('button', { name: 'With your debit card' })).toBeVisible();
  await pressBack(page);
  await expect(row('Meera Nair')).toBeVisible();
  // A transfer between two of the customer's accounts is listed twice, under one number.
  await page.evaluate(() => {
    const { history } = loader.modules[
      './src/screens/upi/shared/history.ts'
    ] as typeof import('../../src/screens/upi/shared/history.ts');
    // With one number for all payments, the number can't tell which row was tapped. The app has to
    // go by the payment itself and still open the transfer to Meera Nair.
    for (const payment of history.payments) payment.TRANSACTIONID = 'one';
  });
  await row('Meera Nair').getByRole('button', { name: 'More actions' }).click();
  await page.getByRole('button', { name: 'Send money' }).click();
  await onScreen(page, 'UPI_QuickSend');
  await expect(field(page, 'UPI ID')).toHaveValue('meera@sagar');
  await expect(page.locator('#payee')).toContainText('Meera Nair');
});

test('a profile that has not arrived can only be fetched again, not saved', async ({ desk, openApp, page }, {
  testId,
}) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await openUpiHome(page);
  desk.bank.orderFault(testId, 'UPIGetProfileInfo', 'unreachable');
  await tap(page, 'UPI profile');
  await read(page, 'Service not available.');
  const save = page.getByRole('button', { name: 'Save' });
  await expect(page.getByText("We couldn't load your profile")).toBeVisible();
  // A form shown without the stored profile could overwrite it with empty fields, so Save stays
  // hidden until the fetch has succeeded.
  await expect(save).toBeHidden();
  await tap(page, 'Try again');
  await expect(field(page, 'Name')).toHaveValue('Asha Rao');
  await expect(save).toBeVisible();

  // The bank doesn't know all of the profile.
  await pressBack(page);
  // The answer has no city, state or e-mail. These fields must be open for entry, and what is
  // saved has to be there when the profile is opened again.
  const profile = { NAME: 'Asha Rao', MOBILENO: '9845012345', GENDER: 'Transgender' };
  desk.bank.orderFault(testId, 'UPIGetProfileInfo', {
    body: { out_msg: { Response: { ResponseCode: '0', Response: [profile] } } },
  });
  await tap(page, 'UPI profile');
  const entered = {
    City: 'Mysuru',
    State: 'Karnataka',
    'E-mail': 'asha@home.example',
  };
  for (const [label, text] of Object.entries(entered)) await field(page, label).fill(text);
  await tap(page, 'Save');
  await read(page, 'Your UPI profile is saved.');
  await pressBack(page);
  await tap(page, 'UPI profile');
  for (const [label, text] of Object.entries(entered)) await expect(field(page, label)).toHaveValue(text);

  await pressBack(page);
  desk.bank.orderFault(testId, 'UPIGetProfileInfo', { code: 'VYL-FM-EX-038' });
  await tap(page, 'UPI profile');
  // Here the server has answered, unlike the unreachable one above, so the form appears empty and
  // can be saved.
  await expect(field(page, 'Name')).toHaveValue('');
  await expect(save).toBeVisible();
});
