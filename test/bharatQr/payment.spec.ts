/*
 * Tests paying a shop by Bharat QR code, from reading the code to the requests that reach the
 * bank. `codeOf` builds codes, which either go straight to `readMerchant` or are held before the
 * simulated camera by `scan`. The browser tests then pay with a card after login or with an MPIN
 * before it, and compare what was sent with the shared `payment` record. Faults ordered from the
 * simulated bank stand in for refusals and missing answers; each must be ordered before the step
 * that sends the request.
 */
import type { Page } from '@playwright/test';
import { readMerchant } from '../../src/screens/bharatQr/shared/merchant.ts';
import { answered, demoUser, expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import { authorise, fill, logIn, onScreen, open, pressBack, read, tap } from '../hands.ts';

/** The code of a shop; fields can be added and replaced. */
function codeOf(fields: Record<string, string> = {}): string {
  const all = {
    '00': '01',
    '02': '4038011234567890',
    '52': '5411',
    '53': '356',
    '59': 'Nandini Stores',
    '60': 'Bengaluru',
    ...fields,
  };
  // Each field becomes its number, a two-digit length and the value: "Nandini Stores" has 14
  // characters, giving `5914Nandini Stores`. The sort is needed because JavaScript lists keys like
  // '52' before '00' and '02', whatever order they were written in. Values must stay below 100
  // characters to fit the length.
  return Object.entries(all)
    .sort(([one], [other]) => Number(one) - Number(other))
    .map(([number, value]) => number + String(value.length).padStart(2, '0') + value)
    .join('');
}

test('only the whole code of a shop that takes cards in rupees is read', () => {
  expect(readMerchant(codeOf({ '54': '1250.5' }))).toEqual({
    merchantId: '4038011234567890',
    merchantName: 'Nandini Stores',
    merchantAmount: '1250.5',
    merchantIdVal: 'Bengaluru',
    merchantData: codeOf({ '54': '1250.5' }),
  });
  // Field 02 is present but empty here, so the number has to come from field 06.
  expect(readMerchant(codeOf({ '02': '', '06': '6100' }))).toMatchObject({
    merchantId: '6100',
    merchantAmount: '',
  });
  // An amount that isn't a plain positive number doesn't spoil the code: the shop is still read,
  // only without an amount.
  for (const amount of ['0.00', '-5', '1e3']) {
    expect(readMerchant(codeOf({ '54': amount }))?.merchantAmount, amount).toBe('');
  }
  // Cutting the last character leaves field 60 with 8 of the 9 characters it announces. The other
  // codes are empty, of another kind, in currency 840 instead of 356, or without any card number
  // of the shop.
  const others = ['', 'upi://pay?pa=stores@sagar', codeOf().slice(0, -1), codeOf({ '53': '840' })];
  for (const code of [...others, codeOf({ '02': '' })]) expect(readMerchant(code), code).toBeUndefined();
});

const scan = async (page: Page, code: string): Promise<void> => {
  await onScreen(page, 'BQR_Scanner');
  // The code is shown only once the phone reports that it is scanning, as the screen can be there
  // before the camera is.
  await expect.poll(() => onPhone(page, (phone) => phone.isScanning)).toBe(true);
  await onPhone(page, (phone, text) => phone.showCode(text), code);
};

const card = (page: Page, number: string) =>
  page.getByRole('dialog').getByRole('button', { name: number }).click();

const openCards = (page: Page) => page.locator('.pt-page-current #card').click();

test('a shop is paid from the account behind a card, and the payment can be seen afterwards', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // Both services share one list in the order of sending, so after a payment `at(-2)` is the check
  // of the transfer and `at(-1)` the payment itself.
  const sent = requestsTo(page, 'FundTransferVal', 'ThreeFactorAuth_BQRPayment');
  await logIn(page);
  await page.evaluate(() => {
    Qzr.AccountList[1].RelationType = 'GUR';
    fernlight.app.launchBQRScanner();
  });
  await scan(page, 'upi://pay?pa=stores@sagar');
  await read(page, /not a Bharat QR code/);
  await scan(page, codeOf({ '54': '1250.5' }));
  await onScreen(page, 'BQR_Payment');
  // An amount that comes with the code can't be changed by the customer; 1250.5 is shown as
  // 1,250.50.
  await expect(page.getByLabel('Amount')).toBeDisabled();
  await expect(page.getByLabel('Amount')).toHaveValue('1,250.50');
  await page.getByLabel('Description (optional)').fill('<rice>');
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText([
    'Please Select Card No.',
    "Please enter the valid description. “< >” can't be used here.",
  ]);

  await openCards(page);
  // One belongs to somebody else's account, the other to one that the customer may not pay from alone.
  for (const barred of ['5264XXXXXXXX1122', '4363XXXXXXXX8765']) {
    await card(page, barred);
    await read(page, 'QR Payment is not allowed for this Card.');
  }
  await card(page, '6521XXXXXXXX4321');
  await fill(page, { 'Description (optional)': 'Rice' });
  await tap(page, 'Proceed');
  // The bill of 1,250.50 is more than the 1,000.00 in the account. The next code asks for exactly
  // 1,000.00, which must pass.
  await read(page, 'Insufficient Balance in your account');
  await onPhone(page, (phone) => phone.pressBack());

  await page.evaluate(() => fernlight.app.launchBQRScanner());
  // Field 62 is none of those that `readMerchant` returns separately; it is here to show that
  // `merchantData` carries the code to the bank unaltered.
  const bill = codeOf({ '54': '1000', '62': '0103B17' });
  await scan(page, bill);
  await onScreen(page, 'BQR_Payment');
  await openCards(page);
  await card(page, '6521XXXXXXXX4321');
  await fill(page, { 'Description (optional)': 'Rice' });
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Available balance₹ 1,000.00');
  await onPhone(page, (phone) => phone.pressBack());
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  const refusal = answered({ status: 'failure', error: 'transfer failed' });
  // The fault answers one request only, so the second try below gets through. The balance stays at
  // 1,000.00 after the refusal and falls to 0.00 after the success.
  desk.bank.orderFault(testId, 'ThreeFactorAuth_BQRPayment', refusal);
  await authorise(page);
  await expect(page.locator('#result_rows')).toContainText('Available balance₹ 1,000.00');
  await tap(page, 'Try again');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Succesful' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText('Available balance₹ 0.00');
  await tap(page, 'Done');
  await onScreen(page, 'LandingPage');
  expect(sent.at(-2).FundsTransfer).toEqual({
    custId: '10234567',
    fromAcctNum: '50100012345678',
    fromprodcode: '012',
    toAcctNum: '4038011234567890',
    toprodcode: '012',
    tranAmount: '1000.00',
    channel: 'MOBILE',
    transactionType: 'BQRPAYMENT',
  });
  // `payment` is declared further down, which works because this body runs only after the whole
  // module has been evaluated. The values after the spread replace those that differ once the
  // customer has logged in.
  expect(sent.at(-1).threeFactorAuthReq).toMatchObject({
    ...payment,
    CustId: '76543201',
    merchantData: bill,
    TranAmt: '1000.00',
    TXN_Module_Alias: 'BHARAT_QR_PAYMENT',
    TXN_Amt: '1000.00',
  });

  await page.evaluate(() => fernlight.app.launchBQRScanner());
  await onScreen(page, 'BQR_Scanner');
  await tap(page, 'Latest payment');
  await expect(page.getByRole('dialog')).toContainText('Nandini Stores');
  await onPhone(page, (phone) => phone.pressBack());
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'BQR_Scanner');
  await tap(page, 'Home');
  await onScreen(page, 'LandingPage');
  // Leaving by Home must also switch the camera off, which may happen a little after the screen
  // has changed.
  await expect.poll(() => onPhone(page, (phone) => phone.isScanning)).toBe(false);
});

test('the latest payment shows its date, whatever date format the phone uses', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // The time is a string of milliseconds. Months count from 0, so 2 is March.
  const transaction = {
    beneficiaryName: 'Nandini Stores',
    time: String(new Date(2024, 2, 5, 15, 5).getTime()),
  };
  const body = { out_msg: { result: { transaction } } };
  desk.bank.orderFault(testId, 'BQRTransactionStatement', { body });
  await open(page, 'BQR_TransactionHistory');
  await expect(page.getByRole('dialog')).toContainText('3:05pm on 5 Mar 2024');
  // An empty record stands for a text that the bank doesn't have.
  const exception = { ErrorMessage: {} };
  desk.bank.orderFault(testId, 'BQRTransactionStatement', { body: { out_msg: { exception } } });
  await open(page, 'BQR_TransactionHistory');
  await read(page, /technical problem/);
});

/**
 * What a payment of 250 with the first card sends before login; the tests spread it and replace
 * what differs. The card number is sent in full, though the dialog masks its middle digits.
 */
const payment = {
  CustId: '10234567',
  UserId: '10234567',
  MobileNo: '9845012345',
  FromAcc: '50100012345678',
  FromAccType: 'SB',
  ToAcc: '123',
  ToAccType: '10',
  TranAmt: '250.00',
  TranType: 'OWN',
  Remarks: 'Rice',
  merchantId: '4038011234567890',
  merchantName: 'Nandini Stores',
  cardNo: '6521500000004321',
  merchantData: codeOf(),
  cardType: 'Rupay',
  tips: 0,
};

test('before login, every payment needs its own MPIN, and no way out keeps it', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ThreeFactorAuth_PreLoginServices', 'BQRAuth');
  // The defaults make a value that was never set look the same as one that was cleared.
  const kept = () => page.evaluate(() => [Qzr.prelogin.mPin ?? '', Qzr.prelogin.custAccount ?? []]);
  const unlock = async () => {
    await onScreen(page, 'Pre_BQRMerchantDetails');
    await fill(page, { Amount: '250' });
    await tap(page, 'Proceed');
    await authorise(page);
    await onScreen(page, 'Pre_BQRPayment');
  };
  // Pays from the shop's details to the end, starting with a fresh MPIN. `unlock` always enters
  // 250, so any other amount is a change on the payment screen and needs a second authorisation.
  const pay = async (amount = '250') => {
    await unlock();
    await openCards(page);
    await card(page, '4363XXXXXXXX8765');
    await fill(page, { Amount: amount, 'Description (optional)': 'Rice' });
    await tap(page, 'Proceed');
    // The OTP was asked for another amount.
    if (amount !== '250') await authorise(page);
    await tap(page, 'Confirm');
  };
  await onScreen(page, 'Login');
  await tap(page, 'More');
  await onScreen(page, 'ContactUs_New');
  await tap(page, /^Scan & Pay/);
  await onScreen(page, 'Pre_scanPayMenu');
  await tap(page, /^UPI QR code/);
  await onScreen(page, 'UPI_QRScanner');
  await pressBack(page);
  await onScreen(page, 'Pre_scanPayMenu');
  await pressBack(page);
  await onScreen(page, 'ContactUs_New');
  await tap(page, /^Scan & Pay/);
  await onScreen(page, 'Pre_scanPayMenu');
  await tap(page, /^Bharat QR/);
  await scan(page, codeOf());

  await unlock();
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'Pre_scanPayMenu');
  // Going back after the MPIN was entered must forget both the MPIN and the accounts it unlocked.
  expect(await kept()).toEqual(['', []]);

  await tap(page, /^Bharat QR/);
  await scan(page, codeOf());
  const refusal = { twoFactorAuthRes: { error: 'The shop is closed.' } };
  desk.bank.orderFault(testId, 'BQRAuth', { body: refusal });
  await pay('300');
  await read(page, 'The shop is closed.');
  // `pay('300')` authorises twice, first for 250 and then for 300. The later request is the last
  // but one, just before the payment.
  expect(sent.at(-2).threeFactorAuthReq.TXN_Amt).toBe('300.00');
  await onScreen(page, 'Pre_BQRMerchantDetails');
  await expect(page.getByRole('textbox', { name: 'Amount' })).toHaveValue('300.00');
  await pay();
  await expect(page.getByRole('heading', { name: 'Payment Succesfull' })).toBeVisible();
  expect((await kept())[0]).toBe('');
  expect(sent.at(-2).threeFactorAuthReq).toMatchObject({
    userId: '10234567',
    functionId: 'VALIDATETPINACCDETS',
    TXN_Module_Alias: 'PRE_BHARAT_QR_PAYMENT',
    TXN_Amt: '250.00',
  });
  // The VISA card pays from the second account, so account, card number and card type must all
  // change together.
  const second = { FromAcc: '50100087654321', cardNo: '4363900000008765', cardType: 'VISA' };
  expect(sent.at(-1)).toEqual({ twoFactorAuthReq: { PinNo: '2468', ...payment, ...second } });

  await tap(page, 'Done');
  await onScreen(page, 'Pre_scanPayMenu');
  await tap(page, /^Bharat QR/);
  await scan(page, codeOf());
  // Without an answer nobody knows whether the money has left. The customer is told to look at the
  // balance and lands on the login screen, not on a form that invites another payment.
  desk.bank.orderFault(testId, 'BQRAuth', 'silence');
  await pay('245');
  await read(page, /your balance after the next login/);
  await onScreen(page, 'Login');
  expect(await kept()).toEqual(['', []]);

  // The next one is refused, but the customer has logged in by then.
  await open(page, 'BQR_Scanner');
  await scan(page, codeOf());
  desk.bank.orderFault(testId, 'BQRAuth', { code: 'REX_0' });
  const refuse = await holdAnswer(page, 'BQRAuth');
  await pay('5');
  // The request must be on its way before the customer leaves the screen; `refuse` then releases
  // its answer only after the login.
  await expect.poll(() => sent.at(-1)).toHaveProperty('twoFactorAuthReq');
  await open(page, 'Login');
  await logIn(page);
  refuse();
  await read(page, /try again/);
});
