/*
 * Pays payees at other banks by IMPS, NEFT or RTGS, and checks which of these can be chosen, what
 * they cost and whose name is shown. Choosing a type comes first, because limits, charges and the
 * name check depend on it. Two tests start from the payee list through openForm; the last one
 * starts the screen directly with a favourite. Balances in the ledger are in hundredths of a rupee
 * and show whether charge and tax were taken.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdAnswer, requestsTo, test } from '../desk.ts';
import { authorise, isAnswered, logIn, read, seeTitle, tap, tick } from '../hands.ts';
import { openPayees } from './form.ts';

const payType = (page: Page, name: string) => page.getByRole('radio', { name });

/**
 * Waits for the paying account to be shown before a test touches the form.
 */
async function openForm(page: Page, payee: RegExp): Promise<void> {
  await openPayees(page, 'To a payee at another bank');
  await tap(page, payee);
  await expect(page.locator('#fromAccount .swiper-slide-active')).toBeVisible();
}

test('IMPS leaves at once, and the other bank may confirm it later', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(
    page,
    'FundTransferVal',
    'ThreeFactorAuth_ValidateTransferIMPS',
    'DownloadShareInit',
    'Favorite_New',
  );
  await logIn(page);
  await openForm(page, /Om Packaging/);
  await tick(payType(page, 'IMPS'));
  await page.locator('#amt_Within').fill('250');
  await tap(page, 'Proceed');
  // The balance allows for the charge and its tax: 1,000.00 less 250.00, 5.00 and 0.90 GST leaves
  // 744.10. The ledger must agree with it after the payment.
  await expect(page.locator('#orderRows')).toContainText(
    /NILA0000087.*PaymentIMPS.*₹\s5.00 \+ GST.*after this transfer₹\s744.10/,
  );
  await tap(page, 'Confirm');
  await expect(page.getByText(/^₹\s250.00 to Om Packaging Private Limited$/)).toBeVisible();
  await authorise(page);
  // With IMPS to another bank the money has left, but the payment is called initiated and not yet
  // successful.
  await expect(page.getByRole('heading', { name: 'Payment Initiated' })).toBeVisible();
  expect(desk.bank.phone(testId).ledger[0].balance).toBe(744_10);
  await tap(page, 'Share');
  await expect.poll(() => sent).toHaveLength(3);
  await tap(page, 'Add to favourites');
  await page.getByLabel('Nickname').fill('Supplies');
  await tap(page, 'Save');
  await read(page, 'Saved to your favourites.');
  const bank = { field2: 'Nila Gramin Bank', field3: 'NILA0000087' };
  // This kind of favourite keeps the bank's name in field2 and the IFSC in field3.
  expect(sent).toMatchObject([
    { FundsTransfer: { transactionType: 'IMPS_IFSC' } },
    {
      threeFactorAuthReq: {
        ToAcc: '771900456210',
        Toifsc: 'NILA0000087',
        Fromifsc: 'MAVR0000123',
        TranType: 'P2A',
        TXN_Module_Alias: 'TRANSFER_OTHER_BANK_IMPS',
      },
    },
    { TranscationType: 'O', OtherBankName: 'Nila Gramin Bank' },
    { tbMbFavourite: { moduletype: 'IMPS_IFSC', toaccount: '771900456210', ...bank } },
  ]);
});

test('only an open payment type can be chosen', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openForm(page, /Meera Nair/);
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert').first()).toHaveText('Please select a payment type.');
  await tap(page, 'Check name');
  await read(page, 'Please select a payment type.');

  // Replaces the next answer about whether NEFT is open, so it is called again before each
  // attempt.
  const neftAnswers = (body: object) => desk.bank.orderFault(testId, 'NEFT_RTGS_BlockOut', { body });
  neftAnswers({ Status: 'success', Response: { blockOutParam: 'N', blockOutMsg: '' } });
  // A plain click, since the radio button must not end up checked when the network is closed.
  await payType(page, 'NEFT').click();
  await read(page, 'Service is temporarily down. Please try after sometime.');
  await expect(payType(page, 'NEFT')).not.toBeChecked();
  await tick(payType(page, 'RTGS'));
  await expect(page.getByText('settled to the payee instantly').first()).toBeVisible();
  neftAnswers({ Status: 'failure', ErrorMessage: 'NEFT opens at 8.' });
  await payType(page, 'NEFT').click();
  await read(page, 'NEFT opens at 8.');
  // A refused type must leave the earlier choice in place, or the customer would be without one.
  await expect(payType(page, 'RTGS')).toBeChecked();
  await page.evaluate(() => Object.assign(Qzr, { blocklistpage: ['IMPS'], blocklistmsg: ['IMPS rests.'] }));
  await payType(page, 'IMPS').click();
  await read(page, 'IMPS rests.');
  await expect(payType(page, 'RTGS')).toBeChecked();
  // Lifts the block, because IMPS is chosen further down.
  await page.evaluate(() => {
    Qzr.blocklistpage = [];
  });

  await expect(page.locator('#ftLimit')).toContainText('4,80,000.00 per transaction');
  const charges = page.locator('#ftCharges');
  // The charge is looked up when the amount loses the focus, hence the step to the description. It
  // rises from 25.00 for 100 to 50.00 for 200000.
  for (const [amount, charge] of [
    ['100', '25.00'],
    ['200000', '50.00'],
  ]) {
    await page.locator('#amt_Within').fill(amount);
    await page.locator('#desc_Within').focus();
    await expect(charges).toHaveText(`Charges applicable up to Rs. ${charge} with added GST`);
  }
  // The charge for an amount that the customer has removed comes late.
  const answerLate = await holdAnswer(page, 'GetFTCharges');
  for (const amount of ['100', '']) {
    await page.locator('#amt_Within').fill(amount);
    await page.locator('#desc_Within').focus();
  }
  await expect(charges).toHaveText('');
  answerLate();
  await isAnswered(page);
  // Checked again after the late answer has arrived: it belongs to an amount that is gone and must
  // not be shown.
  await expect(charges).toHaveText('');

  // The same request brings the limits and the name, with the name in the second entry. A list of
  // one entry therefore means that no name was found.
  desk.bank.orderFault(testId, 'FetchFTLimit', { body: [{}] });
  await tap(page, 'Check name');
  await read(page, 'Unable to retrieve beneficiary details.');
  await tap(page, 'Check name');
  await expect(page.getByRole('status').filter({ hasText: 'In the name of Meera Nair' })).toBeVisible();
  // Selecting another type looks up limits and name again.
  await tick(payType(page, 'IMPS'));
  await expect(page.getByText('In the name of')).toBeHidden();
  const BenfNameSearchRes = { statusCode: '0', BeneficiaryName: 'Imran Sheikh' };
  desk.bank.orderFault(testId, 'FetchFTLimit', { body: [{}, { BenfNameSearchRes }] });
  await tap(page, 'Check name');
  await page.locator('#amt_Within').fill('100');
  await tap(page, 'Proceed');
  // The order shows the name that the bank gave, even though the payee was saved as Meera Nair.
  await expect(page.locator('#orderRows')).toContainText('Account holderImran Sheikh');
});

test('a favourite brings its payee, amount and payment type, also on a phone with a decimal comma', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'FundTransferVal');
  await logIn(page);
  // Set before the screen is started, so that the form formats 120.5 as 120,50 from the beginning.
  await page.evaluate(() => Object.assign(fernlight.user, { decimalseperator: ',', thousandseperator: '.' }));
  await page.evaluate(() => {
    const payee = {
      toaccount: '771900456210',
      field1: 'Om Packaging Private Limited',
      field2: 'Nila Gramin Bank',
      field3: 'NILA0000087',
    };
    const favourite = { ...payee, moduletype: 'RTGS', fromaccount: '50100087654321', amount: 120.5 };
    fernlight.util.launchScreen('TransferOtherAcc', 9, { favourite });
  });
  // Nobody tapped a payment type: the text for RTGS shows that the favourite has selected it.
  await expect(page.getByText('settled to the payee instantly').first()).toBeVisible();
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(
    /₹\s120,50.*Om Packaging.*NILA0000087.*RTGS.*₹\s25,00/,
  );
  expect(sent).toMatchObject([
    { FundsTransfer: { fromAcctNum: '50100087654321', toAcctNum: '771900456210', transactionType: 'RTGS' } },
  ]);
  await tap(page, 'Confirm');
  await authorise(page);
  // The second account had 500.50. Less 120.50, the charge of 25.00 and 4.50 tax, it keeps 350.50,
  // so the decimal comma hasn't changed the amount.
  await seeTitle(page, 'Payment Successful');
  // With the charge and its tax.
  expect(desk.bank.phone(testId).ledger[1].balance).toBe(350_50);
  const receipts = requestsTo(page, 'DownloadShareInit');
  await tap(page, 'Download');
  await expect.poll(() => receipts).toMatchObject([{ Type: 'D', TranscationType: 'O' }]);
});
