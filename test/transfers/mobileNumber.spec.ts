/*
 * Pays payees who are known by mobile number and MMID instead of an account number, once from the
 * payee list and once from a favourite. Both tests go from the form to the order summary, confirm,
 * authorise and look at the result, and then compare the requests sent with the details the bank
 * needs. Faults replace single answers of the bank, so they are ordered right before the step that
 * asks for them or before the app opens.
 */
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import { authorise, fillById, logIn, onScreen, tap } from '../hands.ts';
import { openPayees } from './form.ts';

test('a payee is paid by mobile number and MMID', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  // The requests are collected in the order they are sent, which is why the expected list further
  // down follows the steps of the test.
  const sent = requestsTo(
    page,
    'FundTransferVal',
    'ThreeFactorAuth_ValidateTransferIMPS',
    'Favorite_New',
    'DownloadShareInit',
  );
  await logIn(page);
  await openPayees(page, 'To a mobile number');
  await tap(page, /Arjun Rao/);
  await onScreen(page, 'TransferImpsMmid');
  await expect(page.getByText('9845067890 · 9123456')).toBeVisible();
  await expect(page.locator('#ftLimit')).toContainText('2,00,000.00 per transaction');
  await page.locator('#amt_Within').fill('250');
  await tap(page, 'Proceed');
  await expect(page.locator('#desc_Within_error')).toHaveText('Please enter the valid description.');
  await page.locator('#desc_Within').fill('Tickets');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(
    /₹\s250.00.*Pay toArjunMobile number.*xxxxxx7890.*MMID9123456.*after this transfer₹\s750.00/,
  );
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  // The ledger counts in hundredths of a rupee: 1,000.00 less 250.00 leaves 750.00, with no charge
  // taken.
  expect(desk.bank.phone(testId).ledger[0].balance).toBe(750_00);
  await tap(page, 'Share');
  // Check, payment and receipt make three. Waiting for the count keeps the favourite from being
  // saved before the receipt has been requested.
  await expect.poll(() => sent).toHaveLength(3);
  await tap(page, 'Add to favourites');
  await expect(page.getByLabel('Nickname')).toBeFocused();
  await page.getByLabel('Nickname').fill('Tickets');
  await tap(page, 'Save');
  await expect.poll(() => sent).toHaveLength(4);
  // There is no account number, so toAcctNum is empty. In the favourite, toaccount holds the MMID
  // and field3 the mobile number.
  expect(sent).toMatchObject([
    { FundsTransfer: { toAcctNum: '', transactionType: 'IMPS_MMID' } },
    {
      threeFactorAuthReq: {
        ToAccType: 'SB',
        ToMMID: '9123456',
        ToMobileNo: '9845067890',
        TranType: 'P2P',
        payeeName: 'Arjun',
        TXN_Module_Alias: 'TRANSFER_IMPS_MMID_TRANSFER',
      },
    },
    { TranscationType: 'M' },
    { tbMbFavourite: { moduletype: 'MMID', toaccount: '9123456', field3: '9845067890' } },
  ]);
});

test("the number of a payee's bank is sent, and its name is shown", async ({ openApp, desk }, { testId }) => {
  // Another payee with the same bank.
  const ids = { custid: '76543201', fromaccount: '50100012345678', toaccount: '9123000' };
  const other = { ...ids, moduletype: 'MMID', field3: '9880011122', amount: 75, nickname: 'Vikram' };
  desk.bank.orderFault(testId, 'Favorite_Query', { body: { tbMbFavourite: [other] } });
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(page, 'ThreeFactorAuth_ValidateTransferIMPS');
  await logIn(page);
  desk.bank.orderFault(testId, 'GetFTCharges', { body: { charge: '5' } });
  await page.evaluate(async () => {
    // The bank names are awaited before the screen starts, so that they are there when the order
    // is shown.
    await fernlight.app.FetchImpsBankNameViewPayee();
    const payee = { moduletype: 'MMID', toaccount: '9123000', field1: 'Divya Pillai', field3: '9847011223' };
    // The account that it was paid from is no longer there.
    const favourite = { ...payee, fromaccount: '50100000000000', amount: 75 };
    // The favourite names an account the customer doesn't have. The form must fall back to
    // 50100012345678, which both orders are checked for.
    fernlight.util.launchScreen('TransferImpsMmid', 9, { favourite });
  });
  await expect(page.locator('#amt_Within')).toHaveValue('75.00');
  await expect(page.locator('#ftCharges')).toHaveText('Charges applicable up to Rs. 5.00 with added GST');
  await page.locator('#desc_Within').fill('Lunch');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // A pending status that comes with an error has to end as a failed payment, from which the
  // customer can try again.
  const refusal = answered({ status: 'pending', error: 'transfer failed' });
  desk.bank.orderFault(testId, 'ThreeFactorAuth_ValidateTransferIMPS', refusal);
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Failed' })).toBeVisible();
  await tap(page, 'Try again');
  await fillById(page, { amt_Within: '75', desc_Within: 'Lunch' });
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(/BankSagar Bank.*Pay from50100012345678/);
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  // The stored favourite has the same MMID but another mobile number, so it must not be taken for
  // this payee.
  await expect(page.getByRole('button', { name: 'Add to favourites' })).toBeVisible();
  const order = { threeFactorAuthReq: { ToMMID: '9123000', FromAcc: '50100012345678' } };
  expect(sent).toMatchObject([order, order]);
});
