/*
 * Pays a payee at the same bank through the forms, and compares what the app posts with what was
 * entered. The first test goes from the search through the payment to a favourite, and opens a
 * second transfer from it; the other sets up a monthly instruction. Both store their setting and
 * begin recording requests before the login.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { authorise, changeGiven, logIn, read, tap } from '../hands.ts';
import { openPayees } from './form.ts';

test('a payee of the bank is paid, saved as a favourite and paid again', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(page, 'FundTransferVal', 'ThreeFactorAuth_ValidateTransaction');
  await logIn(page);
  await openPayees(page, 'To a payee at this bank');
  await page.locator('#payeeList_search').fill('ravi');
  await tap(page, /Ravi Menon/);
  // Moves on to the next account. The order below is therefore paid from 50100087654321, while the
  // standing instruction, where nothing is swiped, goes out from 50100012345678.
  await page.locator('#fromAccount .swiper').press('ArrowRight');
  await expect(page.locator('#ftLimit')).toContainText('3,00,000.00 per transaction');
  await page.locator('#amt_Within').fill('250');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(/₹\s250.00.*Ravi Menon.*50100033445566.*Remarks-/);
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  const account = { FromAcc: '50100087654321', ToAcc: '50100033445566', ToAccType: 'SB' };
  // An array must match in length and order too: one validation, then one order, and no repeats.
  // Further properties in the requests are allowed.
  expect(sent).toMatchObject([
    { FundsTransfer: { transactionType: 'WITHIN', toAcctNum: account.ToAcc, tranAmount: '250' } },
    {
      threeFactorAuthReq: {
        ...account,
        TranType: 'WITHIN',
        TXN_Module_Alias: 'TRANSFER_WITHIN_QZR_TRANSFER',
      },
    },
  ]);
  // The balance is in hundredths, so 250.00 is 25050, with the separator where the decimal point
  // would be.
  expect(desk.bank.phone(testId).ledger[1].balance).toBe(250_50);
  await tap(page, 'Add to favourites');
  await page.getByLabel('Nickname').fill('Lunch');
  await tap(page, 'Save');
  await read(page, 'Saved to your favourites.');
  await tap(page, 'New transfer');
  // The search was for the payee who has been paid.
  await expect(page.getByText('Dance class')).toBeVisible();

  // The functions come from the page's own loader, and the import after "as" gives only their
  // types. The favourites are fetched first because the list is then read without waiting.
  await page.evaluate(async () => {
    const { fetchFavourites, savedFavourites } = loader.modules[
      './src/kit/favourites/favourites.ts'
    ] as typeof import('../../src/kit/favourites/favourites.ts');
    await fetchFavourites();
    const [favourite] = savedFavourites();
    fernlight.util.launchScreen('TransferWithin', 9, { favourite });
  });
  await expect(page.locator('#amt_Within')).toHaveValue('250.00');
  await expect(page.locator('#BEN_NAME')).toHaveText('Ravi Menon');
  // The payee's account may belong to the customer.
  await changeGiven(page, { payee: { payeeName: 'Ravi Menon', benacc: account.FromAcc } });
  // The payee now has the number of the account that was paid from above, so a message has to come
  // up instead of the confirmation.
  await tap(page, 'Proceed');
  await read(page, 'From account number and To account number should not be the same.');
});

test('a payee can be paid by standing instruction', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(page, 'StandingInstructionThreefactorAuth');
  await logIn(page);
  await openPayees(page, 'To a payee at this bank');
  await tap(page, /Ravi Menon/);
  await page.getByText('Setup Standing Instruction').click();
  await page.locator('#SI_frequency').selectOption('Monthly');
  await page.evaluate(() => {
    // Not every phone writes dates like the bank.
    fernlight.user.dateformat = 'dd/MM/yyyy';
    const [from, to] = ['SI_firrst_exec', 'SI_expiry'].map((id) => document.getElementById(id)!);
    // Day and month are both below 13, so mixing them up would raise no error. Read as dd/MM/yyyy,
    // 05/01/2027 must reach the bank as 05-Jan-2027, not as 01-May-2027.
    Object.assign(from, { value: '05/01/2027' });
    Object.assign(to, { value: '05/06/2027' });
  });
  await page.locator('#amt_Within').fill('1000');
  await tap(page, 'Proceed');
  await page.getByLabel('I accept').click();
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Standing Instruction added' })).toBeVisible();
  await expect(page.locator('#result_rows')).not.toContainText('Reference number');
  const instruction = {
    beneficiaryAccountId: '50100033445566',
    accountId: '50100012345678',
    amount: '1000',
    instrStartDate: '05-Jan-2027',
    instrEndDate: '05-Jun-2027',
  };
  expect(sent).toMatchObject([{ threeFactorAuthReq: { Request: instruction, fromTransfer: 'WITHIN' } }]);
});
