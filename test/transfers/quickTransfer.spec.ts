/*
 * Pays accounts the customer has typed in rather than saved: in this bank, in another bank by IFSC
 * code, and by mobile number through IMPS. The tests follow an order from the form to the result
 * page and on to the payee form, and check the requests, the balances and the fields carried over.
 * openForm starts a test on a form whose limit has arrived, while ordered faults and held-back
 * answers decide which reply the page gets and when. Ids ending in _w, _o and _m belong to the
 * three kinds in that order.
 */
import type { Page } from '@playwright/test';
import { answered, demoUser, expect, holdBack, requestsTo, test } from '../desk.ts';
import {
  authorise,
  fillById,
  isAnswered,
  isReady,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  seeTitle,
  tap,
  tick,
  turnTo,
} from '../hands.ts';

async function openForm(page: Page): Promise<void> {
  await open(page, 'TransferMenu');
  await tap(page, /^Quick transfer/);
  await onScreen(page, 'QuickTransfer');
  // The limit comes from the bank, so this wait keeps a test from filling the form before that
  // answer is in.
  await expect(page.locator('#ftLimit')).toContainText('₹ 50,000.00 per transaction');
}

const money = { amt_Within: '250', desc_Within: 'Class' };
const kavya = { Name_o: 'Kavya Reddy', AccNo_o: '123456782', AccNoConf_o: '123456782' };

test('an account in another bank is paid at once, and its holder added afterwards', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(
    page,
    'FundTransferVal',
    'ThreeFactorAuth_ValidateTransferIMPS',
    'DownloadShareInit',
  );
  await logIn(page);
  await openForm(page);
  await page.getByRole('tab', { name: 'IMPS-MMID' }).click();
  await tick(page.getByRole('radio', { name: 'Bank' }));
  await page.getByRole('tab', { name: 'Other banks' }).click();
  const imps = page.getByRole('radio', { name: 'IMPS' });
  // Limits depend on the payee, so the payee comes first.
  await imps.click();
  await expect(page.locator('#ifscCode_error')).toHaveText('Please enter valid IFSC CODE');
  await expect(imps).not.toBeChecked();
  // The payee's bank is asked for the name once, with the limits.
  const name = page.getByText('Beneficiary Account Name : Kavya Reddy');
  const lookedUp = requestsTo(page, 'BenfNameSearchCustomImpl');
  // A mistake in the account number is shown before anything else is typed.
  await fillById(page, { AccNo_o: kavya.AccNo_o, AccNoConf_o: '1' });
  // Leaving the confirmation field is enough to have it compared; nothing has to be sent or typed
  // further on.
  await page.locator('#ifscCode').focus();
  await expect(page.locator('#AccNoConf_o_error')).toHaveText(/does not matches/);
  await fillById(page, { AccNo_o: kavya.AccNo_o, AccNoConf_o: kavya.AccNo_o, ifscCode: 'saga0000214' });
  await expect(name).toBeHidden();
  await tick(imps);
  await expect(name).toBeVisible();
  await expect(page.locator('#Benef_o')).toBeDisabled();
  // The name was shown without a single look-up request, so it came with the limits of the ticked
  // type.
  expect(lookedUp).toEqual([]);
  await page.locator('#Name_o').fill(kavya.Name_o);
  await fillById(page, money);
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(
    /123456782.*Sagar Bank.*SAGA0000214.*₹\s5.00 \+ GST/,
  );
  await tap(page, 'Confirm');
  // Ordered before authorise, which sends the request it answers. This fault is spent on the first
  // try, so the second reaches the bank.
  const refusal = answered({ status: 'failure', error: 'transfer failed' });
  desk.bank.orderFault(testId, 'ThreeFactorAuth_ValidateTransferIMPS', refusal);
  await authorise(page);
  // The customer needn't type the whole account again.
  await tap(page, 'Try again');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  // 1,000.00 − 250.00 − 5.00 − 0.90 GST on the charge = 744.10. The refused try has cost nothing.
  expect(desk.bank.phone(testId).ledger[0].balance).toBe(744_10);
  await tap(page, 'Share');
  // Five requests: validation and authorisation of the refused try, the same pair again, and the
  // receipt. slice(2) below drops the refused pair. They are polled for, since the receipt is
  // requested some time after the tap.
  await expect.poll(() => sent).toHaveLength(5);
  expect(sent.slice(2)).toMatchObject([
    { FundsTransfer: { transactionType: 'QUICK_IFSC', impsFlowType: 'IMPS BankName' } },
    {
      threeFactorAuthReq: {
        ToAcc: '123456782',
        Toifsc: 'SAGA0000214',
        TranType: 'P2A',
        payeeName: 'Kavya Reddy',
        serviceTypeInterface: 'IMPS',
        TXN_Module_Alias: 'TRANSFER_QUICK_IMPS',
      },
    },
    { TranscationType: 'O', OtherBankName: 'Sagar Bank' },
  ]);
  await tap(page, 'Add payee');
  await expect(page.locator('#NikName_o')).toBeVisible();
  await expect(page.locator('#AccNo_o')).toHaveValue('123456782');
});

test('the limits of one kind of payment never appear on the form for another', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'TransferMenu');
  const others = page.getByRole('tab', { name: /Other bank/ });
  const isTurned = () => expect(others).toHaveAttribute('aria-selected', 'true');
  // The wait is set up before the tap that causes the answer and awaited afterwards; set up later,
  // it could miss the answer and hang.
  const limits = page.waitForResponse((reply) => !!reply.request().postData()?.includes('FetchFTLimit'));
  // Keeps the first form's limits back until the tab for other banks is selected, so they arrive
  // at a form they don't belong to.
  await holdBack(page, 'FetchFTLimit', isTurned);
  await tap(page, /^Quick transfer/);
  await others.click();
  await limits;
  await isReady(page);
  // Other banks have no limits before a payee is given, so the field must be empty. The two waits
  // above matter: an empty field proves nothing until the late answer is in.
  await expect(page.locator('#ftLimit')).toBeEmpty();
});

test("an account holder's name stays with the form that asked for it", async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const lookedUp = requestsTo(page, 'BenfNameSearchCustomImpl');
  const paid = requestsTo(page, 'ThreeFactorAuth_ValidateTransaction');
  await logIn(page);
  await openForm(page);
  await page.getByRole('tab', { name: /Other bank/ }).click();
  await fillById(page, { ...kavya, ifscCode: 'SAGA0000214' });
  // Others shares its option value with savings accounts, so the check after the failed look-up
  // compares the option's text; the value couldn't tell whether the selection had jumped.
  await page.locator('#Benef_o').selectOption('Others');
  desk.bank.orderFault(testId, 'BenfNameSearchCustomImpl', { code: 'REX_0' });
  await tap(page, 'Check name');
  await isAnswered(page);
  // Savings accounts have the same code.
  await expect(page.locator('#Benef_o option:checked')).toHaveText('Others');
  await tap(page, 'Check name');
  await expect(page.getByText('Beneficiary Account Name : Kavya Reddy')).toBeVisible();
  const account = { Type: 'Other', BenAccountNo: '123456782', SelectedAcctNo: '50100012345678' };
  expect(lookedUp.at(-1)).toMatchObject({ BenefNameSearch: account });
  // A new form for an account in this bank: the name found above must not follow the customer into
  // its confirmation.
  await openForm(page);
  await fillById(page, {
    Name_w: 'Ravi',
    AccNo_w: '50100033445566',
    AccNoConf_w: '50100033445566',
    ...money,
  });
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('50100033445566');
  await expect(page.locator('#orderRows')).not.toContainText('Kavya');

  await pressBack(page);
  await expect(page.locator('#AccNo_w')).toHaveValue('50100033445566');
  await expect(page.locator('#AccNo_w')).toBeVisible();
  await turnTo(page, 'QuickTxnFromAccListRow', '50100087654321');
  await page.locator('#Benef_w').selectOption('Current');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Payment Successful');
  // The second account had 500.50 and pays 250.00 without a charge, which leaves 250.50.
  expect(desk.bank.phone(testId).ledger[1].balance).toBe(250_50);
  expect(paid).toMatchObject([{ threeFactorAuthReq: { ToAcc: '50100033445566', ToAccType: 'CA' } }]);
  await tap(page, 'Add payee');
  await expect(page.locator('#AccNo_w')).toHaveValue('50100033445566');
  await expect(page.locator('#Benef_w')).toHaveValue('CA');
});

test('the kind of account that comes with its limits counts; a new transfer begins empty', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ThreeFactorAuth_ValidateTransferNEFT_RTGS');
  await logIn(page);
  await openForm(page);
  await page.getByRole('tab', { name: 'Other banks' }).click();
  // Neither this name nor the kind selected next agrees with the bank. Ticking RTGS brings the
  // bank's own data: Kavya Rao becomes Kavya Reddy, and Current goes out as SB, with the field
  // locked against a change.
  await fillById(page, { ...kavya, Name_o: 'Kavya Rao', ifscCode: 'SAGA0000214', ...money });
  await page.locator('#Benef_o').selectOption('Current');
  await tick(page.getByRole('radio', { name: 'RTGS' }));
  await expect(page.locator('#Benef_o')).toBeDisabled();
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Account holderKavya Reddy');
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Payment Successful');
  const order = { ToAccType: 'SB', TXN_Module_Alias: 'TRANSFER_QUICK_RTGS' };
  expect(sent).toMatchObject([{ threeFactorAuthReq: order }]);
  await tap(page, 'New transfer');
  await onScreen(page, 'QuickTransfer');
  await expect(page.locator('#amt_Within')).toHaveValue('');
});

test('a mobile number is paid by the number of its bank', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(page, 'ThreeFactorAuth_ValidateTransferIMPS');
  await logIn(page);
  await openForm(page);
  // The banks' names haven't arrived.
  desk.bank.orderFault(testId, 'FetchIMPSBankName', { code: 'REX_0' });
  // Two banks share one name and differ in NBIN alone, so a page that looked the bank up by name
  // could pay through the wrong one. The last button must give 9456000.
  const IMPSBankName = ['9789000', '9456000'].map((NBIN) => ({ NBIN, BANK_NAM: 'Nila Gramin Bank' }));
  // Faults for one service are used in the order they were given: the first query fails, the next
  // one gets these banks.
  desk.bank.orderFault(testId, 'FetchIMPSBankName', { body: { IMPSBankName } });
  await page.getByRole('tab', { name: 'IMPS-MMID' }).click();
  await expect(page.locator('#ftLimit')).toContainText('₹ 10,000.00 per transaction');
  await tick(page.getByRole('radio', { name: 'Bank' }));
  await fillById(page, { Name_m: 'Divya', MobileNo_m: '9847011224', ...money });
  await page.locator('#bankMMID').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Nila Gramin Bank' }).last().click();
  await expect(page.getByText(/^Beneficiary Account Name/)).toBeVisible();
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(/9847011224.*Nila Gramin Bank/);
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  expect(sent).toMatchObject([
    {
      threeFactorAuthReq: {
        ToMMID: '9456000',
        ToMobileNo: '9847011224',
        TXN_Module_Alias: 'TRANSFER_QUICK_MMID',
      },
    },
  ]);
  await tap(page, 'Add payee');
  // The order carried the bank's number, but the payee form needs its name, so both must have been
  // kept.
  await expect(page.locator('#bankMMID')).toHaveValue('Nila Gramin Bank');
  await expect(page.locator('#MobileNo_m')).toHaveValue('9847011224');
  await pressBack(page);
  await onScreen(page, 'ViewBeneficiary');
});

test('only an account that exists and accepts payments reaches the confirmation', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openForm(page);
  // The lists belong together by index: the page at a place is closed with the message at the same
  // place. Here the form is already open, so the block is met when the tab is tapped.
  await page.evaluate(() =>
    Object.assign(Qzr, { blocklistpage: ['QuickMMID'], blocklistmsg: ['IMPS rests.'] }),
  );
  const enter = async (account: string) => {
    await fillById(page, { Name_w: 'Ravi', AccNo_w: account, AccNoConf_w: account, ...money });
    await tap(page, 'Proceed');
  };
  await enter('50100012345678');
  await expect(page.locator('#AccNo_w_error')).toHaveText(
    'Please enter valid account number other than from account.',
  );
  await enter('12');
  await read(page, 'Invalid/Ineligible account');
  await page.getByRole('tab', { name: 'IMPS-MMID' }).click();
  await read(page, 'IMPS rests.');
  // The refused account is cleared.
  await expect(page.locator('#AccNo_w')).toHaveValue('');
  await expect(page.locator('#Name_w')).toHaveValue('Ravi');

  await page.getByRole('tab', { name: 'Other banks' }).click();
  await fillById(page, { ...kavya, ifscCode: 'SAGA0000214', ...money });
  await tick(page.getByRole('radio', { name: 'RTGS' }));
  await expect(page.locator('#ftCharges')).toContainText('25.00');
  // For another account, the customer selects again.
  await fillById(page, kavya);
  // kavya holds the same numbers as before; typing them again is enough to drop the payment type
  // and its charge.
  await expect(page.locator('#ftCharges')).toHaveText('');
  // A network closes after the customer has selected it.
  for (const type of ['RTGS', 'NEFT']) {
    await tick(page.getByRole('radio', { name: type }));
    await expect(page.locator('#payTypeText')).toContainText(`through ${type}`);
    // blockOutParam 'N' closes the network although Status says success. It is ordered after the
    // type has been taken in, so it meets the request sent by Proceed.
    const Response = { blockOutParam: 'N', blockOutMsg: `${type} opens at 8.` };
    desk.bank.orderFault(testId, 'NEFT_RTGS_BlockOut', { body: { Status: 'success', Response } });
    await tap(page, 'Proceed');
    await read(page, Response.blockOutMsg);
  }
  await expect(page.locator('#orderRows')).toBeHidden();
  // Another payee begins without a payment type.
  await page.getByRole('tab', { name: 'This bank' }).click();
  await page.getByRole('tab', { name: 'Other banks' }).click();
  await expect(page.locator('#AccNo_o')).toHaveValue('');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please select a payment type.')).toBeVisible();

  // The form of the first kind stays closed too.
  await page.evaluate(() =>
    Object.assign(Qzr, {
      blocklistpage: ['QuickWITHIN', 'QuickMMID'],
      blocklistmsg: ['Closed.', 'IMPS rests.'],
    }),
  );
  // Closed from the start this time: the first refusal comes on opening, the second on changing
  // the tab, and neither may uncover the fields of the first kind.
  await open(page, 'TransferMenu');
  await tap(page, /^Quick transfer/);
  await read(page, 'Closed.');
  await page.getByRole('tab', { name: 'IMPS-MMID' }).click();
  await read(page, 'IMPS rests.');
  await expect(page.locator('#AccNo_w')).toBeHidden();
});
