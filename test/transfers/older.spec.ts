/*
 * Covers the older transfer forms, where an order is proved with an OTP and a TPIN. The helpers
 * build on each other: openForm waits until the payees are loaded, order fills in the form and
 * submits the proof, and send also expects success. They leave the kind of payee and the remarks
 * to the caller, who has to set them before paying. The tests then look at the requests, the
 * balances or the history to see what really happened.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, receivedOtp, requestsTo, test } from '../desk.ts';
import { alerts, isReady, logIn, onScreen, open, pressBack, read, tap, tick } from '../hands.ts';

/**
 * Stops without checking the outcome, so that a test with a lost answer can use it too. The OTP is
 * fetched once the TPIN field is visible, after the order has been confirmed. The exact label
 * keeps OTP from matching a longer one that contains it.
 */
async function order(page: Page, payee: string): Promise<void> {
  await page.getByLabel('Pay to').selectOption({ label: payee });
  await page.getByLabel('Amount').fill('150');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(page.getByLabel('TPIN')).toBeVisible();
  await page.getByLabel('OTP', { exact: true }).fill(await receivedOtp(page));
  await page.getByLabel('TPIN').fill('2468');
  await tap(page, 'Submit');
}

async function send(page: Page, payee: string): Promise<void> {
  await order(page, payee);
  await expect(page.getByRole('heading', { name: 'Money sent' })).toBeVisible();
}

async function openForm(page: Page, screen: ScreenId): Promise<void> {
  await open(page, screen);
  // A single option means that the payees haven't arrived yet.
  await expect(page.locator('#payee option')).not.toHaveCount(1);
  await isReady(page);
}

test('IMPS sends money to an account or a mobile number, each with the details that the bank expects', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const orders = requestsTo(page, 'TransferIMPSAuth');
  // The menu is opened first so that there is a screen for Done to return to.
  await open(page, 'MMIDMenu');
  await openForm(page, 'TransferIMPS');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please enter the description.')).toBeVisible();
  await page.getByLabel('Remarks').fill('Rent');
  await send(page, 'Rent - 002101557832');
  await tap(page, 'Done');
  await onScreen(page, 'MMIDMenu');

  await openForm(page, 'TransferIMPS');
  await tick(page.getByLabel('A mobile number'));
  await page.getByLabel('Remarks').fill('Cake');
  await send(page, 'Arjun - 9845067890');
  const sent = orders.map(({ twoFactorAuthReq }) => twoFactorAuthReq);
  const common = { FromAcc: '50100012345678', FromAccType: 'SB', TranAmt: '150' };
  expect(sent).toMatchObject([
    { ...common, ToAcc: '002101557832', ToAccType: 'SB', Toifsc: 'SAGA0000214', TranType: 'P2A' },
    { ...common, ToAcc: '9845067890', ToMMID: '9123456', ToMobileNo: '9845067890', TranType: 'P2P' },
  ]);
  // A partial match ignores extra fields, so the ones that must be absent are checked separately.
  expect(sent[0]).not.toHaveProperty('ToMMID');
  expect(sent[1]).not.toHaveProperty('ToAccType');
});

test('the account that pays is not offered as payee, and another kind of payee starts the form again', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openForm(page, 'Transfer');
  const accounts = page.locator('#fromAccount .listcontainer');
  // Moving to the next account makes the first one available as payee, and moving back takes it
  // off the list again. Otherwise money could be sent from an account to itself.
  await accounts.press('ArrowRight');
  await expect(page.locator('#payee')).toContainText('50100012345678');
  await accounts.press('ArrowLeft');
  await expect(page.locator('#payee')).not.toContainText('50100012345678');
  await send(page, '50200011223344');
  // The amount of 150.00 leaves the first account, 1,000.00 to 850.00, and reaches the third,
  // 200.00 to 350.00. The second is untouched.
  expect(
    desk.bank
      .phone(testId)
      .ledger.map(({ balance }) => balance)
      .slice(0, 3),
  ).toEqual([850_00, 500_50, 350_00]);
  await openForm(page, 'Transfer');
  await page.getByLabel('Amount').fill('99');
  await tap(page, 'Proceed');
  await expect(alerts(page)).toHaveText(['Please select a payee.']);
  // Changing the kind of payee clears both the alert and the amount of 99.
  await tick(page.getByLabel('A payee at this bank'));
  await expect(alerts(page)).toHaveCount(0);
  await expect(page.getByLabel('Amount')).toHaveValue('');
  // The bank hasn't activated this payee yet.
  await expect(page.locator('#payee')).not.toContainText('Dance class');
  await send(page, 'Ravi - 50100033445566');
  await page.getByRole('button', { name: 'Add to favourites' }).click();
  await page.getByLabel('Nickname').fill('Lunch');
  await page.getByRole('button', { name: 'Save' }).click();
  await page.locator('#popup_ok').click();
  await page.evaluate(() => fernlight.util.launchScreen('Favourites', 9));
  await expect(page.getByText('Lunch')).toBeVisible();

  await openForm(page, 'Transfer');
  await expect(page.getByRole('button', { name: 'Add payee' })).toBeHidden();
  await tick(page.getByLabel('A payee at this bank'));
  await tap(page, 'Add payee');
  await onScreen(page, 'CreateBeneficiary');
});

test('if the answer is lost, the customer is led to the transfer in the history', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openForm(page, 'Transfer');
  // Only the answer is lost: the transfer is carried out, and the history shows it. Paying again
  // at this point would send the money twice.
  desk.bank.orderFault(testId, 'TransferAuth', 'silence');
  await order(page, '50100087654321');
  await read(page, /Please check your transfer history before you pay again/);
  await onScreen(page, 'TransferHistory');
  await tap(page, 'Show transfers');
  await expect(page.getByRole('button', { name: /^Savings.*150\.00/ })).toBeVisible();
});

test('payees with the same number at two banks are told apart, even if another account pays', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Rent and Shop share this account number and differ in their IFSC, so the number alone can't
  // identify a payee.
  const payee = { bentype: 'O', status: 'ACTIVE', benaccno: '002101557832', benacctype: 'SB' };
  const mobile = { bentype: 'M', status: 'ACTIVE', payeephno: '9845067890' };
  const tbMbAllpayee = [
    { ...payee, nickname: 'Rent', ifsc: 'SAGA0000214' },
    { ...payee, nickname: 'Shop', ifsc: 'NILA0000087' },
    { ...mobile, nickname: 'Cake', payeemmid: '9123000', bankname: 'Sagar Bank' },
    { ...mobile, nickname: 'Nobody', payeemmid: null },
  ];
  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  // Ordered after the login and before the form opens, so that the form gets these payees. The
  // last one has neither an MMID nor a bank and must not be offered.
  desk.bank.orderFault(deviceId, 'FetchAllPayee', { body: { tbMbAllpayee } });
  await openForm(page, 'TransferIMPS');
  await page.getByLabel('Pay to').selectOption({ label: 'Shop - 002101557832' });
  // Another paying account changes the list of payees, and the choice has to survive that. Matched
  // by number alone, it could slip to Rent, the first with this number; the IFSC in the order
  // shows that it is still Shop.
  await page.locator('#fromAccount .listcontainer').press('ArrowRight');
  await expect(page.locator('#fromAccount .swiper-slide-active')).toContainText('50100087654321');
  await page.getByLabel('Amount').fill('150');
  await page.getByLabel('Remarks').fill('Tea');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('NILA0000087');

  // A mobile number comes with an MMID or a bank, whose name is shown instead of its number.
  await pressBack(page);
  // Amount and remarks aren't typed again, so on this form they have to outlast the change to a
  // mobile number.
  await tick(page.getByLabel('A mobile number'));
  await expect(page.locator('#payee')).not.toContainText('Nobody');
  await page.getByLabel('Pay to').selectOption({ label: 'Cake - 9845067890' });
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('BankSagar Bank');
});
