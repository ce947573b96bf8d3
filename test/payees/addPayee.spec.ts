/*
 * Takes the form for a new payee from the first complaints through the summary in #orderRows and
 * the authorisation to the result. The tests open the app afresh and log in; orderFault, under the
 * test's own testId, changes an answer of the bank and has to be called before the step that sends
 * the request. An order is used up by one request, so the same tap can fail once and then succeed.
 * Where the messages themselves matter, requestsTo collects them in an array from before the
 * login, and the test compares that array at the end.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdBack, requestsTo, test } from '../desk.ts';
import { authorise, fillById, isReady, logIn, onScreen, open, read, tap, tick } from '../hands.ts';

/**
 * Goes straight to the form without passing the list. The kind is W for this bank, O for another
 * bank and M for a mobile number; it ends the id of the form and, in lower case, ids of fields
 * such as Name_w. With paid, the fields are filled from a payment.
 */
async function openForm(page: Page, kind: 'W' | 'O' | 'M', paid?: object): Promise<void> {
  await page.evaluate((given) => fernlight.util.launchScreen('CreateBeneficiary', 9, given), { kind, paid });
  await expect(page.locator(`.pt-page-current #form_${kind}`)).toBeVisible();
  await isReady(page);
}

const kavya = { Name_o: 'Kavya Reddy', NikName_o: 'Yoga', AccNo_o: '123456782', AccNoConf_o: '123456782' };

test('a payee at another bank is found by branch, added, and waits to be activated', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(page, 'BenefValidation', 'AddPayeeThreefactorAuth');
  await logIn(page);
  await open(page, 'TransferPayeeList');
  await expect(page.getByText('Ravi Menon')).toBeVisible();
  // The form opens for the kind of payee on the list.
  await page.getByRole('tab', { name: 'Other banks' }).click();
  await tap(page, 'Add payee');
  await onScreen(page, 'CreateBeneficiary');
  // Three mistakes at once: 'rent' differs from a known nickname, Rent, just by its capital, the
  // second number is 1 instead of 123456782, and the IFSC is left empty. The alerts have to come
  // in the order given below.
  await fillById(page, { ...kavya, NikName_o: 'rent', AccNoConf_o: '1' });
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText([
    'You already have a payee with this nickname',
    'The account numbers do not match',
    'Please enter IFSC Code',
  ]);
  await fillById(page, { ...kavya, Name_o: 'Kavya Rao', AccNo_o: '1234 56782' });
  // This order waits until a branch is chosen, and that happens in the second search: the first
  // Find meets the refused GetBank and gets no further than its message.
  desk.bank.orderFault(testId, 'GetIFSC', { body: [] });
  // A bank that refuses has been reached: the customer's network is no reason.
  desk.bank.orderFault(testId, 'GetBank', { code: 'REX_0' });
  await tap(page, 'Find');
  await read(page, /temporarily unavailable/);
  await tap(page, 'Find');
  await tap(page, 'Sagar Bank');
  await tap(page, 'Kochi, Marine Drive');
  await read(page, 'No IFSC was found for this branch.');
  await tap(page, 'Find');
  await tap(page, 'Nila Gramin Bank');
  await expect(page.getByRole('dialog', { name: 'Select Branch' })).toBeVisible();
  // Back leads from the branches to the banks and doesn't close the whole search, so another bank
  // can be tapped without a new Find.
  await page.evaluate(() => backPressed?.());
  await tap(page, 'Sagar Bank');
  await tap(page, 'Kochi, Marine Drive');
  await expect(page.getByText('Beneficiary Account Name : Kavya Reddy')).toBeInViewport();
  // The account type arrives together with the name, so the customer can't change it any more. The
  // summary then shows Savings, which is sent as SB.
  await expect(page.locator('#Benef_o')).toBeDisabled();
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(/Kavya Rao.*Kavya Reddy.*Savings.*SAGA0000214/);
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payee Added Successfully' })).toBeVisible();
  await expect(page.getByText('Payee will be activated in 1 minute')).toBeVisible();
  const added = { bentype: 'O', benaccno: '123456782', benacctype: 'SB', branchname: 'Kochi, Marine Drive' };
  // toMatchObject allows further properties in a message, but the array must have exactly these
  // two entries in this order. So the Proceed that met three complaints must have sent nothing,
  // and the account number typed as 1234 56782 must have lost its space.
  expect(sent).toMatchObject([
    { BenefAdditionVal: { custId: '76543201', bentype: 'O', transtype: 'OTHERS' } },
    { threeFactorAuthReq: { ...added, activationtime: expect.any(String), TXN_Module_Alias: 'PAYEE_ADD' } },
  ]);
  await tap(page, 'Done');
  await expect(page.locator('.pt-page-current .list-row:visible').last()).toHaveText(/Yoga.*Inactive/);
  await tap(page, /Yoga/);
  await read(page, 'Payee Inactive');
});

test('if the answer is lost, the list shows the new payee, whatever was searched for before', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'ViewBeneficiary');
  await page.getByRole('tab', { name: 'Other banks' }).click();
  // This search is still in the box when the form opens. Were it in force after the return, the
  // new row would be filtered out and the last check would fail.
  await page.getByRole('searchbox').fill('meera');
  await tap(page, 'Add payee');
  await fillById(page, { ...kavya, ifscCode: 'SAGA0000214' });
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // Ordered after Confirm, because the message goes out with the authorisation. The bank carries
  // it out and just doesn't answer, which is why the list can show the payee.
  desk.bank.orderFault(testId, 'AddPayeeThreefactorAuth', 'silence');
  await authorise(page);
  await read(page, /your list of payees/);
  await expect(page.locator('.pt-page-current .list-row:visible').last()).toHaveText(/Yoga.*Inactive/);
});

test("a payee of this bank has an account that exists, isn't a payee yet, and is not the customer's own", async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'ViewBeneficiary');
  await openForm(page, 'W');
  const enter = async (account: string) => {
    await fillById(page, { Name_w: 'Ravi', NikName_w: 'Brother', AccNo_w: account, AccNoConf_w: account });
    await tap(page, 'Proceed');
  };
  await enter('12');
  await read(page, 'Invalid/Ineligible account');
  await enter('50100087654321');
  await read(page, 'Adding own account as Payee is not allowed');
  await enter('50100033445566');
  const isKnown = 'You already have a payee with this account number';
  await expect(page.getByRole('alert')).toHaveText(isKnown);
  await page.locator('#Benef_w').selectOption('Current');
  const body = { response: 'failure', error: 'No more payees today.' };
  desk.bank.orderFault(testId, 'BenefValidation', { body });
  await enter('50100099999999');
  await read(page, body.error);
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(/50100099999999.*Current/);
  await page.evaluate(() => backPressed?.());
  await expect(page.locator('#NikName_w')).toHaveValue('Brother');

  // Another bank may have an account with the same number.
  await openForm(page, 'O');
  // With SAGA0000214 this number belongs to a known payee and counts as a duplicate. With
  // NILA0000087 the same digits pass, so the check has to compare the bank as well as the number.
  const account = { ...kavya, AccNo_o: '002101557832', AccNoConf_o: '002101557832' };
  await fillById(page, { ...account, ifscCode: 'SAGA0000214' });
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText(isKnown);
  await fillById(page, { ifscCode: 'NILA0000087' });
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Nila Gramin Bank');
});

test('a name that comes late is not shown for another account', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openForm(page, 'O');
  let answerFirst = () => {};
  const held = new Promise<void>((resolve) => {
    answerFirst = resolve;
  });
  const asked: string[] = [];
  await page.route('**/*', async (route) => {
    // The route also sees requests without a body, for which postDataJSON gives null; hence the
    // fallbacks. The first name search alone waits for held. Each request has to be continued in
    // the end, since one that isn't would hang.
    const { BenefNameSearch } = route.request().postDataJSON()?.fernlightBody ?? {};
    if (BenefNameSearch) asked.push(BenefNameSearch.BenAccountNo);
    if (BenefNameSearch && asked.length === 1) await held;
    await route.continue();
  });
  await fillById(page, { ...kavya, ifscCode: 'SAGA0000214' });
  await expect.poll(() => asked).toHaveLength(1);
  await fillById(page, { AccNo_o: '123456783', AccNoConf_o: '123456783' });
  await expect(page.getByText('Beneficiary Account Name : Imran Sheikh')).toBeVisible();
  // The wait starts before the release, or the answer could slip by unnoticed. It is picked out by
  // the old number in its request, and finished makes sure that its body is in before the name is
  // checked again.
  const late = page.waitForResponse(
    (response) => response.request().postData()?.includes('123456782') ?? false,
  );
  answerFirst();
  await (await late).finished();
  await expect(page.getByText('Beneficiary Account Name : Imran Sheikh')).toBeVisible();
  await fillById(page, { AccNo_o: '' });
  await expect(page.getByText('Beneficiary Account Name')).toBeHidden();

  // The kind of account that comes with the name counts, even if the bank is checking the payee by then.
  const body = { statusCode: '0', BeneficiaryName: 'Kavya Reddy', AccTypeDesc: 'Current' };
  desk.bank.orderFault(testId, 'BenfNameSearchCustomImpl', { body });
  // The two holds fix an order that could otherwise vary: Proceed sends BenefValidation, which
  // lets the name through, and the name on the screen lets the answer to BenefValidation through.
  // So the account becomes Current while the check is still running. This wait has to begin before
  // Proceed.
  const isChecking = page.waitForRequest((request) => !!request.postData()?.includes('BenefValidation'));
  await holdBack(page, 'BenfNameSearchCustomImpl', () => isChecking);
  const name = page.getByText('Beneficiary Account Name : Kavya Reddy');
  await holdBack(page, 'BenefValidation', () => expect(name).toBeVisible());
  await fillById(page, { AccNo_o: '123456783' });
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(/Kavya Reddy.*Current/);
  // It doesn't count for the next account.
  await page.evaluate(() => backPressed?.());
  await fillById(page, { AccNo_o: '' });
  await expect(page.locator('#Benef_o')).toHaveValue('SB');
});

test('a payee by mobile number has an MMID or a bank', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(page, 'BenefValidation', 'AddPayeeThreefactorAuth');
  await logIn(page);
  // Both have the same mobile number. A payee added by bank also has an MMID in the records:
  // 9456000 is what the last message below carries once Nila Gramin Bank has been chosen.
  const known = ['9123456', '9456000'].map((payeemmid) => ({
    bentype: 'M',
    payeephno: '9845067890',
    payeemmid,
  }));
  desk.bank.orderFault(testId, 'FetchAllPayee', { body: { tbMbAllpayee: known } });
  await open(page, 'ViewBeneficiary');
  await openForm(page, 'M');
  await fillById(page, {
    Name_m: 'Arjun',
    NikName_m: 'Cousin',
    MobileNo_m: '98450',
    benificiaryNumber_m: '12345678',
  });
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText([
    'Please enter valid mobile number',
    'Please enter a valid 7 digit Payee MMID',
  ]);
  await fillById(page, { MobileNo_m: '9845067890', benificiaryNumber_m: '9123456' });
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText(['You already have a payee with this MMID']);
  // The same person may have another account.
  await fillById(page, { benificiaryNumber_m: '9123457' });
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('9123457');
  // Empties the very array that requestsTo fills, so the check already sent for 9123457 isn't
  // counted at the end. A new array would not receive the later messages.
  sent.length = 0;
  await page.evaluate(() => backPressed?.());
  const holder = page.getByText('Beneficiary Account Name : Arjun Rao');
  await expect(holder).toBeVisible();
  await tick(page.getByRole('radio', { name: 'Bank' }));
  await expect(holder).toBeHidden();
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert').last()).toHaveText('Please Select Bank Name.');
  await fillById(page, { MobileNo_m: '9845067890' });
  await page.getByLabel('Bank', { exact: true }).last().click();
  await tap(page, 'Nila Gramin Bank');
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText(
    'You already have a payee with this mobile number and bank',
  );
  desk.bank.orderFault(testId, 'BenfNameSearchCustomImpl', { code: 'REX_0' });
  // The 0 in front is dropped: 09845011111 is sent as 9845011111, and the result shows it as
  // xxxxxx1111.
  await fillById(page, { MobileNo_m: '09845011111' });
  await tap(page, 'Proceed');
  await expect(page.getByText('Please validate Beneficiary Name')).toBeVisible();
  // A payee that the bank has added counts as added, whatever the code.
  const applnResponse = { status: 'success', statusCode: '7', sucessmessage: {} };
  const body = {
    threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse: { applnResponse } },
  };
  desk.bank.orderFault(testId, 'AddPayeeThreefactorAuth', { body });
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByText('Payee will be activated in 3 hours')).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText(/xxxxxx1111.*Nila Gramin Bank/);
  expect(sent).toMatchObject([
    { BenefAdditionVal: { bentype: 'M', impsmmidtype: 'IMPS BankName' } },
    { threeFactorAuthReq: { payeephno: '9845011111', payeemmid: '9456000' } },
  ]);

  const Blockout = { Blockout: 'Y', BlockoutMessage: 'IMPS rests until 6.' };
  desk.bank.orderFault(testId, 'FetchIMPSBankName', { body: Blockout });
  await openForm(page, 'M', { payeeName: 'Arjun' });
  await read(page, 'IMPS rests until 6.');
  await expect(page.locator('#form_W')).toBeVisible();
  // A payee added here instead is another person.
  await expect(page.locator('#Name_w')).toHaveValue('');
  // Details taken over from a payment can be locked with inert, as #findIfsc is in the next test.
  // The account type of this new payee has to stay open.
  await expect(page.locator('#Benef_w')).not.toHaveAttribute('inert');
});

test('a payee who has just been paid can be added once, with the same details', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const paid = { payeeName: 'Kavya', ToAccNo: '123456782', ToAccType: 'CA', ifsc: 'SAGA0000214' };
  await openForm(page, 'O', paid);
  await expect(page.locator('#AccNoConf_o')).toHaveValue('123456782');
  await expect(page.locator('#findIfsc')).toHaveAttribute('inert');
  await expect(page.getByText('Beneficiary Account Name : Kavya Reddy')).toBeVisible();
  await open(page, 'LandingPage');
  // Opened again without paid, the form must not remember the account from the time before.
  await openForm(page, 'O');
  await expect(page.locator('#AccNo_o')).toHaveValue('');
  await openForm(page, 'M', { payeeName: 'Arjun', payeemobileno: '9845011111', payeemmid: '9123456' });
  await expect(page.locator('#MobileNo_m')).toHaveValue('9845011111');
  await expect(page.locator('#benificiaryNumber_m')).toHaveValue('9123456');
});
