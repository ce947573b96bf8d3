/*
 * Checks how the phone's address book becomes a list of people who can be paid, and how one of
 * them is paid by UPI before or after the login. The first test calls the address book's functions
 * directly. The others drive the screens and call the page's globals where the phone or a tile
 * would. A contact chosen before the login waits inside the app, tied to one user, until that user
 * logs in or the choice is given up. Steps within a test build on the accounts, payments and PINs
 * that earlier ones left.
 */
import type { Page } from '@playwright/test';
import {
  contactsOf,
  findContacts,
  nameInContacts,
  plainName,
} from '../../src/screens/contacts/shared/addressBook.ts';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  atHome,
  isReady,
  logIn,
  message,
  onScreen,
  open,
  pressBack,
  read,
  tap,
  turnTo,
  typeKeys,
  typeLoginPin,
} from '../hands.ts';
import { accountsShown, contentsOf, field, result } from '../upi/home.ts';

// Long enough for a busy machine.
test.describe.configure({ timeout: 120_000 });

test('every number of the address book that can be paid has its name', () => {
  // One contact can give several entries, one for each usable number: Om has three numbers and
  // appears twice, as the eight digits of `12345678` are too few. On Android the numbers keep
  // their spaces and country code.
  const android = [
    { displayName: 'Om', phoneMobile: '98450 1234', phoneWork: '+91 98450 12345', phoneHome: '12345678' },
    { displayName: '', phoneMobile: '9845012345' },
  ];
  expect(contactsOf(android, false)).toEqual([
    { firstName: 'Om', phoneHome: '98450 1234' },
    { firstName: 'Om', phoneHome: '+91 98450 12345' },
  ]);
  // On iOS the name is put together from its parts, and the spaces are taken out of the number:
  // `98450 12345` becomes `9845012345`.
  const ios = [
    { firstName: 'Om', middleName: '', lastName: 'Rao', phoneMobile: '98450 1234', phoneHome: '98450 12345' },
    { firstName: '', lastName: '', phoneWork: '9880011122' },
  ];
  expect(contactsOf(ios, true)).toEqual([
    { firstName: 'Om Rao', phoneHome: '9845012345' },
    { firstName: '9880011122', phoneHome: '9880011122' },
  ]);

  const contacts = [{ firstName: 'Meera Nair', phoneHome: '+91 98450-54321' }];
  // A paid number comes with or without 91, while the address book may have spaces, a hyphen and
  // +91. All of these have to lead to the same name.
  for (const paid of ['9845054321', '919845054321'])
    expect(nameInContacts(paid, contacts)).toBe('Meera Nair');
  // Stricter than the search below, which does accept a 0 in front of the ten digits.
  expect(nameInContacts('09845054321', contacts)).toBeUndefined();
  // Capitals don't matter, and the start of the last name is enough.
  expect(findContacts('NA', contacts)).toEqual(contacts);
  // Part of a number will do, wherever it stands: `8450-` is found after the first digit of
  // 9845054321.
  for (const typed of ['8450-', '9845054', '09845054321'])
    expect(findContacts(typed, contacts)).toEqual(contacts);
  // A text that mixes digits and letters must not be cut down to its digits: the 5 of `5 a` alone
  // would match this number.
  for (const typed of ['5 a', '9845055', '+65']) expect(findContacts(typed, contacts)).toEqual([]);
  const doctor = [{ firstName: 'Dr. Rao-Menon', phoneHome: '9845054321' }];
  // Punctuation and capitals are ignored on both sides, so the name is searched as if it were `Dr
  // RaoMenon`. That is why `raom` is found across the hyphen.
  for (const typed of ['Dr Rao', 'raom', 'RaoMenon ']) expect(findContacts(typed, doctor)).toEqual(doctor);
  const ravi = [{ firstName: 'रवि कुमार', phoneHome: '9845054321' }];
  // Letters of every script have to count. If they were stripped, the Tamil spelling would shrink
  // to nothing and `राज 5` to a 5, which the number contains.
  expect(['रवि', 'ரவி', 'राज 5'].map((typed) => findContacts(typed, ravi))).toEqual([ravi, [], []]);
  // Digits, the plus sign, dots, hyphens and outer spaces go, while the spaces between the words
  // stay.
  expect(plainName('+91 A. K. Rao-Menon ')).toBe('A K RaoMenon');
});

/**
 * For customers who are logged in. Before the login, `openBeforeLogin` takes the way through the
 * login object.
 */
const openContacts = async (page: Page): Promise<void> => {
  await page.evaluate(() => fernlight.app.payContacts());
  await onScreen(page, 'PayToContacts');
};

/** Opens the contacts as the login screen's tile does. */
async function openBeforeLogin(page: Page): Promise<void> {
  // `evaluate` calls the app at once and doesn't wait for it as a tap would, so the login screen
  // has to be there and idle first.
  await page.locator('#loginPin_1').waitFor();
  await isReady(page);
  await page.evaluate(() => fernlight.app.Login.prePayToContact());
  await onScreen(page, 'PayToContacts');
}

/**
 * This PIN field belongs to the contacts screen. The login screen has its own, which
 * `typeLoginPin` fills.
 */
async function typePin(page: Page, pin: string): Promise<void> {
  await page.locator('#payersPin_1').click();
  await typeKeys(page, pin);
}

test('a contact chosen before the login is paid right after it', async ({ desk, openApp, page }, {
  testId,
}) => {
  // Set up before the app opens, so that a payment sent during either login would be noticed.
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  await openBeforeLogin(page);
  await expect(page.locator('#HomeButton')).toBeHidden();
  await pressBack(page);
  await onScreen(page, 'Login');
  await openBeforeLogin(page);
  await field(page, 'Name or mobile number').fill('9000000000');
  await expect(page.getByText('Oops, no match found')).toBeVisible();
  await field(page, 'Name or mobile number').fill('vikram');
  await tap(page, /Vikram Iyer.*9880033344/);
  await typePin(page, '111111');
  await read(page, /PIN/);
  // The wrong PIN ended the attempt, so the contact has to be chosen again.
  await tap(page, /Vikram Iyer.*9880033344/);
  // The login succeeds even if the payment fails.
  desk.bank.orderFault(testId, 'UPIDeviceRegnCheck', 'unreachable');
  await typePin(page, '135790');
  await expect(page.getByRole('dialog', { name: 'You are logged in' })).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await atHome(page);
  // From here on that contact is forgotten.
  await openContacts(page);
  await pressBack(page);
  await onScreen(page, 'LandingPage');
  await page.evaluate(() => fernlight.app.commonLogout());
  await openBeforeLogin(page);
  await tap(page, /Vikram Iyer.*9880033344/);
  await typePin(page, '135790');

  // No tap is needed between the PIN and this screen: the login leads straight to the payment.
  await accountsShown(page);
  await expect(page.locator('#payeeAddress')).toHaveText('9880033344@sagar');
  await expect(page.locator('#payeeName')).toHaveText('Vikram Iyer');
  // Typed with one decimal, shown as ₹ 10.50 and sent as `10.50`.
  await field(page, 'Amount').fill('10.5');
  await tap(page, 'Pay now');
  await expect(result(page)).toContainText('Transaction Completed');
  await expect(result(page)).toContainText('₹ 10.50');
  await expect(result(page)).toContainText(/Paid to\s*Vikram Iyer/);
  // Exactly one payment in the whole test: the first login, whose device check failed, didn't send
  // any.
  expect(contentsOf(payments, 'ReqPay')).toMatchObject([
    {
      ContactDisplayName: 'Vikram Iyer',
      CMID: '9880033344',
      PayerAmount: '10.50',
      Remarks: 'PAYTOCONTACTS',
    },
  ]);
  await tap(page, 'Done');
  await atHome(page);
  await openContacts(page);
  // The address book has two people of that name.
  await page.locator('#recents').getByRole('button', { name: 'Vikram Iyer' }).click();
  // The recent payee has to be stored with the number, because the name alone would fit both
  // people.
  await expect(page.locator('#payeeAddress')).toHaveText('9880033344@sagar');
  await pressBack(page);
  await pressBack(page);
  await onScreen(page, 'LandingPage');
});

test('only the user who selected a contact can pay them', async ({ desk, openApp, page }, { testId }) => {
  const users = page.locator('#userLogin_main_div');
  // Reads the waiting payment from the app's own module, after merging `change` into it if one is
  // given. The inner function runs in the page and can't see the test's variables, hence the
  // argument. What comes back is a copy, so a change has to be made in there. Without a waiting
  // payment the result is undefined.
  const payment = (change = {}) =>
    page.evaluate((what) => {
      const { contactPayment } = loader.modules[
        './src/shell/users/contactPayment.ts'
      ] as typeof import('../../src/shell/users/contactPayment.ts');
      const waiting = contactPayment();
      return waiting && Object.assign(waiting, what);
    }, change);
  // Two users on one phone, counted from 0: Ravi is 0, and Asha, who is chosen through the second
  // bullet, is 1.
  await openApp({ users: `20456789:Ravi,${demoUser}` });
  await page.locator('#loginPin_1').waitFor();
  await users.locator('.swiper-pagination-bullet').nth(1).click();
  await expect(users.locator('.swiper-slide-active')).toContainText('Asha');
  await openBeforeLogin(page);
  await tap(page, 'ME Meera Nair');
  await expect(page.getByRole('dialog', { name: 'Log in as Asha to pay Meera Nair' })).toBeVisible();
  // Puts two failures on record, so that a single wrong PIN is enough to lock it.
  desk.bank.phone(testId).loginPin.failures = 2;
  await typePin(page, '111111');
  // The second user's PIN is locked now.
  await page.getByRole('button', { name: 'Unlock' }).click();
  await onScreen(page, 'Login');
  await expect(page.getByRole('dialog', { name: 'Unlock your login PIN' })).toBeVisible();
  await expect(users.locator('.swiper-slide-active')).toContainText('Asha');
  // The choice survives the locked PIN, so the customer could still pay after unlocking it.
  await expect.poll(() => payment()).toMatchObject({ contact: { name: 'Meera Nair' } });

  // If the first user had selected the contact, the second would not pay them.
  await payment({ user: 0 });
  await page.evaluate(() => fernlight.app.closeSheet('unlockLoginPin_modal_main_div'));
  // Lifts the lock at the bank instead of going through the dialog, because only the login that
  // follows matters here.
  Object.assign(desk.bank.phone(testId).loginPin, { failures: 0 });
  await typeLoginPin(page);
  await atHome(page);
  // Asha's login must drop the payment of user 0 altogether, not just leave it unpaid for a later
  // login.
  await expect.poll(() => payment()).toBeUndefined();
});

test('many contacts come in portions, and an account without a UPI PIN leads to UPI', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  // Customers who give up paying a contact log in for something else.
  await openBeforeLogin(page);
  await tap(page, /Vikram Iyer.*9880033344/);
  // Two steps back, out of the PIN entry and then out of the contacts. If the choice were kept,
  // `logIn` would end at a payment instead of the home screen.
  await pressBack(page);
  await pressBack(page);
  await logIn(page);
  await onPhone(page, (phone) => {
    const [first] = phone.contacts;
    // Starts at 10 because `90000000` needs exactly two more digits to make ten. The loop adds 90
    // contacts, more than two portions of 40, and it has to run before the contacts are opened and
    // read.
    for (let number = 10; number < 100; number += 1) {
      const name = `Shop ${number}`;
      const phoneMobile = `90000000${number}`;
      phone.contacts.push({ ...first, displayName: name, firstName: name, lastName: '', phoneMobile });
    }
  });
  await openContacts(page);
  const rows = page.locator('#fgp_contacts_ul > li').filter({ visible: true });
  await expect(rows).toHaveCount(40);
  // Bringing the last row into view is what fetches the next portion, and 40 rows become 80.
  await rows.last().scrollIntoViewIfNeeded();
  await expect(rows).toHaveCount(80);

  await tap(page, /Asha Rao/);
  await accountsShown(page);
  // The second account has no UPI PIN yet, so Pay now has to lead to its setup instead of a
  // payment.
  await page.locator('#payer .swiper-pagination-bullet').nth(1).click();
  await expect(page.locator('#payer .swiper-slide-active')).toContainText('is not set yet');
  await field(page, 'Amount').fill('25');
  await tap(page, 'Pay now');
  const box = page.locator('#popup_container');
  await expect(box).toContainText('Please configure UPI Pin for the selected UPI ID.');
  await box.getByRole('button', { name: 'OK' }).click();
  await onScreen(page, 'UPI_Menu');
  await pressBack(page);
  await onScreen(page, 'LandingPage');

  // A customer who returns to the contacts may have no account any more.
  await openContacts(page);
  // Opened on top of the contacts, so that Back returns to them once the accounts are gone.
  await open(page, 'UPI_ManageAccount');
  const accounts = page.locator('.pt-page-current #upiAccounts_list_div li:visible');
  // Counts what remains of three accounts. Waiting for that number at the end of each round keeps
  // `last()` from hitting a row that is about to disappear.
  for (const left of [2, 1, 0]) {
    await accounts.last().getByRole('button', { name: 'Manage' }).click();
    await tap(page, 'Remove');
    await answer(page, 'YES');
    await read(page, 'Account Removed Successful!');
    await expect(accounts).toHaveCount(left);
  }
  await pressBack(page);
  await onScreen(page, 'PayToContacts');
  await tap(page, /Asha Rao/);
  await expect(message(page)).toContainText('VPA to transfer');
  // A payment that another app asks for in the meantime isn't lost with the answer.
  await page.evaluate(() => fernlight.plugin.onUpiRequest({ pa: 'shop@sagar', pn: 'City Cinema' }));
  // Cancelling the first message has to bring up the second. It belongs to the cinema's payment,
  // which was waiting meanwhile and can't go on without an account either.
  await read(page, /VPA to transfer/, 'Cancel');
  await read(page, /VPA to proceed further/);
});

test('an unknown number is paid once, even if the answer lacks details', async ({ desk, openApp, page }, {
  testId,
}) => {
  const payments = requestsTo(page, 'UPIReqPay');
  await openApp({ users: demoUser });
  await logIn(page);
  await openContacts(page);
  const search = field(page, 'Name or mobile number');
  const asked = requestsTo(page, 'UPIReqValAdd');
  // Typed key by key, so that a lookup started by any text along the way would be recorded as
  // well. Without the plus sign, 6591234567 has ten digits like a number of this country.
  await search.pressSequentially('+65 9123 4567');
  await expect(page.getByText('Oops, no match found')).toBeVisible();
  await search.fill('');
  await search.pressSequentially('919000000012');
  await expect(page.getByText('This person not in your contact list')).toBeVisible();
  // In this country, the foreign number's digits belong to a stranger.
  expect(JSON.stringify(asked)).not.toContain('6591234567');
  const unlisted = page.locator('#unlistedPayee');
  // Nine digits aren't a number that can be paid, so the row for unlisted people goes away.
  await search.fill('900000001');
  await expect(unlisted).toBeHidden();
  // The answer about one number comes when the customer has typed another.
  let answer = () => {};
  // The promise hands its `resolve` to `answer`, so the test decides when the held request may go
  // on.
  const isHeld = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Holds back the lookup of 9000000012 only. `fallback` passes each request on to the handlers
  // registered earlier, so the bank still answers it.
  await page.route('**/middleware', async (route) => {
    if (route.request().postData()?.includes('9000000012@mapper')) await isHeld;
    await route.fallback();
  });
  await search.fill('9000000012');
  await search.fill('9000000034');
  await expect(unlisted).toContainText('9000000034');
  // Starts waiting before the answer is released, as it could otherwise arrive unnoticed. Once it
  // has finished, the row must still show the number typed last.
  const late = page.waitForResponse(
    (response) => !!response.request().postData()?.includes('9000000012@mapper'),
  );
  answer();
  await (await late).finished();
  await page.unroute('**/middleware');
  await expect(unlisted).toContainText('9000000034');
  await unlisted.getByRole('button').click();
  await accountsShown(page);
  await tap(page, 'Pay now');
  await expect(page.getByText('Please enter the amount.')).toBeVisible();
  await field(page, 'Amount').fill('25');
  // Reports success with nothing but a reference, so the payee's address on the result has to come
  // from what the app already knows.
  const incomplete = { ResponseCode: '0', Response: { 'ns2:RespPay': { Txn: { '@refId': '4711' } } } };
  desk.bank.orderFault(testId, 'UPIReqPay', { body: { out_msg: { Response: incomplete } } });
  // The second click comes before the first payment is answered, and the count below allows just
  // one request.
  await page.getByRole('button', { name: 'Pay now' }).dblclick();
  await expect(result(page)).toContainText('Transaction Completed');
  await expect(result(page)).toContainText('9000000034@sagar');
  expect(payments).toHaveLength(1);

  await tap(page, 'Done');
  await atHome(page);
  await openContacts(page);
  await tap(page, /Asha Rao/);
  await accountsShown(page);
  await field(page, 'Amount').fill('900');
  // Ends on `asharao@qzr`. The choice outlives the abandoned payment, as the next lookup names
  // that account as the payer, whereas the amount of 900 must be gone.
  for (const address of ['asha.savings@qzr', 'asharao@qzr']) await turnTo(page, 'payer', address);
  await pressBack(page);
  await expect(search).toBeVisible();
  // Changes the PIN on the phone from here on, which the bank then refuses.
  await onPhone(page, (phone) => Object.assign(phone, { upiPin: '000000' }));
  await tap(page, /Asha Rao/);
  await accountsShown(page);
  expect(contentsOf(asked, 'ReqValAdd').at(-1)).toMatchObject({ Payeraddr: 'asharao@qzr' });
  // An amount that the customer gave up isn't paid with the next tap.
  await expect(field(page, 'Amount')).toHaveValue('');
  await field(page, 'Amount').fill('25');
  await tap(page, 'Pay now');
  await expect(result(page)).toContainText('The UPI PIN is not correct.');

  // The network may write a number with its country code, and a refusal without a text has an empty record.
  await tap(page, 'Done');
  await atHome(page);
  await openContacts(page);
  // `919845012345` is 91 followed by the ten digits 9845012345, and the app has to take both for
  // the same number.
  const Resp = { '@result': 'SUCCESS', '@maskName': 'Asha', '@addr': 'asha@sagar', '@cmId': '919845012345' };
  const found = { ResponseCode: '0', Response: { 'ns2:RespValAdd': { Resp } } };
  desk.bank.orderFault(testId, 'UPIReqValAdd', { body: { out_msg: { Response: found } } });
  await tap(page, /Asha Rao/);
  await accountsShown(page);
  await field(page, 'Amount').fill('25');
  // The message is an object where a text belongs, so the app has to show a sentence of its own.
  const refused = { ResponseCode: '1', ResponseMessage: {} };
  desk.bank.orderFault(testId, 'UPIReqPay', { body: { out_msg: { Response: refused } } });
  await tap(page, 'Pay now');
  await expect(result(page)).toContainText('Please check the service.');
});

test('without access to the address book, the customer reads how to allow it', async ({ openApp }) => {
  const page = await openApp({ users: demoUser, device: 'ANDROID' });
  await logIn(page);
  await onPhone(page, (phone) => {
    // Replaces the phone's side of the search. It reports the denied permission through the
    // callback named in the request, not through its return value.
    globalThis.Android.contactSearchOperation = (request) => {
      phone.callApp(JSON.parse(String(request)).failureCallback, { errorMessage: 'Permissions Denied.' });
      return '';
    };
  });
  // `void` keeps `evaluate` from waiting for the result of `payContacts`, which may not settle
  // before the message is answered in the next step.
  await page.evaluate(() => void fernlight.app.payContacts());
  await read(page, /^Please allow Mavro to see your contacts/);
});
