/*
 * Follows the nominee of a deposit through addition, change and removal, then through refusals,
 * unanswered requests and records that change meanwhile. Adding and updating run from begin
 * through a form to confirm, while a removal goes from begin straight to the MPIN. The simulated
 * bank remembers each accepted request, so the labels that later steps look for depend on the
 * earlier ones. An answer ordered with orderFault serves one request and has to be ordered just
 * before the step that sends it.
 */
import type { Page, Route } from '@playwright/test';
import type { NamedNominee } from '../../src/bank/nominees.ts';
import { openAccount } from '../../standin/bank/ledger.ts';
import { nameNominee } from '../../standin/bank/services/nominees.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  enterDay,
  enterOtp,
  logIn,
  onScreen,
  pick,
  pressBack,
  read,
  seeTitle,
  tap,
  tick,
  typeMpin,
} from '../hands.ts';

/** Starts to change a deposit's nominee, up to the accepted OTP. */
async function begin(page: Page, deposit: string, change: string): Promise<void> {
  // The text is matched from the start of the deposit's button. A longer text such as
  // "50400099887766 ... No nominee yet" therefore also checks which nominee the list shows at that
  // moment.
  await tap(page, new RegExp(`^${deposit}`));
  await page.getByRole('dialog').getByRole('button', { name: change }).click();
  await enterOtp(page);
}

/**
 * Ends an addition or an update. A removal has no terms to accept and doesn't come through here.
 */
async function confirm(page: Page): Promise<void> {
  await tick(page.getByLabel('I accept the terms and conditions'));
  await tap(page, 'Confirm');
  await typeMpin(page);
}

test('a deposit gets a nominee, another one and none, and each request is on the list', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'SR_UpdateNominee', 'SR_RemoveNominee');
  await logIn(page);
  await page.evaluate(() => fernlight.app.launchMenu('Manage Nominee'));
  await onScreen(page, 'Nominee_View');

  await tap(page, /^50400099887766/);
  await page.getByRole('dialog').getByRole('button', { name: 'View details' }).click();
  await expect(page.locator('#nomineeRows')).toContainText('9 Mar 2014');
  await expect(page.locator('#guardianRows')).toContainText('Rohan Rao');
  await tap(page, 'Back');

  await begin(page, '50300055667788/1 Recurring Deposit No nominee yet', 'Add nominee');
  await onScreen(page, 'Nominee_Updation');
  await tick(page.getByLabel('New'));
  await page.locator('#nomineeName').fill('Arjun Rao');
  // This birthday makes the nominee a minor, which is why Proceed stops at the guardian's name
  // further down.
  await enterDay(page, 'nomineeBirth', '09-Mar-2020');
  await pick(page, 'nomineeRelation', 'Son');
  await page.locator('#nomineeLine1').fill('12 MG Road');
  await pick(page, 'nomineeState', 'Karnataka');
  await pick(page, 'nomineeCity', 'Mysuru');
  await page.locator('#nomineePin').fill('570001');
  // A second tap keeps what was entered.
  await page.getByLabel('New').click();
  await expect(page.locator('#nomineeName')).toHaveValue('Arjun Rao');
  await tap(page, 'Proceed');
  // A minor always needs a guardian.
  await expect(page.locator('#guardianName_error')).toHaveText('Please enter the valid Guardian Name.');

  const copy = page.getByLabel('Copy');
  // This record has no guardian's name and no cities, and it writes the states in its own way.
  // KARNATAKA is still recognised, so its cities can be picked. Mysore State matches no entry, so
  // the guardian's state stays empty and tapping the city asks for a state first.
  const minor = {
    nomineeId: 'N0',
    dateOfBirth: '2014-03-09 00:00:00.0',
    nomCountry: 'India',
    nomState: 'KARNATAKA',
    guardianState: 'Mysore State',
  };
  desk.bank.orderFault(testId, 'SR_GetNomineeDetails', { body: { Status: '0', Response: minor } });
  // The first pass gets the incomplete record above, the second the bank's usual one. Copy is
  // already chosen by then, and tapping it must open the choice of nominees once more.
  for (const guardian of ['', 'Rohan Rao']) {
    await copy.click();
    await page.getByRole('dialog').getByRole('button', { name: 'Kavya Rao' }).click();
    await expect(page.locator('#guardianName')).toBeVisible();
    await expect(page.locator('#guardianName')).toHaveValue(guardian);
    // Some records leave it out, or write it differently.
    for (const who of ['nominee', 'guardian']) {
      await expect(page.locator(`#${who}Country`)).toHaveValue('India');
      await expect(page.locator(`#${who}State`)).toHaveJSProperty('readOnly', true);
    }
    // The second record is complete, so there is nothing left to pick. The guardian's city checked
    // after the loop comes from that record.
    if (guardian) continue;
    await pick(page, 'nomineeCity', 'Mysuru');
    await page.locator('#guardianCity').click();
    await expect(page.locator('#guardianState_error')).toHaveText('Please Select State.');
  }
  await expect(page.locator('#guardianCity')).toHaveValue('Chennai');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(page.locator('#terms_error')).toHaveText('Please accept the Terms and Conditions.');
  await confirm(page);
  await expect(page.locator('#popup_content')).toContainText('Your request for Nominee Addition update');
  // Without exact, No would also match longer names that contain these letters, such as a
  // deposit's "No nominee yet". This button leads back to the list, while Yes leads to the
  // requests.
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await onScreen(page, 'Nominee_View');

  await begin(page, '50300055667788/1 Recurring Deposit Nominee: Kavya Rao', 'Update nominee');
  await onScreen(page, 'Nominee_Updation');
  await page.locator('#nomineeName').fill('Meera Rao');
  await enterDay(page, 'nomineeBirth', '09-Mar-1990');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Meera Rao');
  // The new nominee is an adult, so the guardian of the former one must not be carried over into
  // the order.
  await expect(page.locator('#orderRows')).not.toContainText('Guardian');
  await confirm(page);
  await expect(page.locator('#popup_content')).toContainText('Your request for Nominee Updation update');
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await onScreen(page, 'Nominee_View');

  await begin(page, '50300055667788/1 Recurring Deposit Nominee: Meera Rao', 'Delete nominee');
  await typeMpin(page);
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await onScreen(page, 'ViewTickets');
  for (const request of ['Nominee Addition', 'Nominee Updation', 'Nominee Removal']) {
    await expect(page.getByRole('button', { name: request })).toBeVisible();
  }
  // An addition sends an empty nomineeID even when the details were copied from an existing
  // nominee. An update and a removal name the nominee being replaced or removed. Birthdays travel
  // as eight digits, so 09-Mar-1990 becomes 19900309, and a removal sends no nominee at all.
  expect(
    sent.map(({ twoFactorAuthReq: { Request } }) => [Request.nomineeID, Request.nominee?.dateOfBirth]),
  ).toEqual([
    ['', '20140309'],
    ['N1', '19900309'],
    ['N3', undefined],
  ]);
});

test('a recently changed nominee stays, and an unanswered request is looked up', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const deposit = {
    customerAccountNo: '504',
    depositNo: null,
    nomineeId: 'N1',
    nomineeName: 'Kavya Rao',
    isAllow: 'No',
  };
  // Some of the bank's systems write an empty record for unknown details.
  const unnamed = { ...deposit, customerAccountNo: '505', nomineeId: {}, nomineeName: {} };
  // Lists two made-up deposits in place of the customer's own. An undefined updatePeriod
  // disappears when the answer is written as JSON, which is how the refusal without a number of
  // months comes about.
  const openNominees = async (updatePeriod?: string) => {
    const body = { appRes: { Status: '0', updatePeriod, Response: [deposit, unnamed] } };
    desk.bank.orderFault(testId, 'PostLoginWorkflowWrapper', { body });
    await page.evaluate(() => fernlight.app.SerReq.SR_GetNomineeMasterDetails());
    await onScreen(page, 'Nominee_View');
  };
  await openNominees();
  await expect(page.getByRole('button', { name: /^505/ })).toContainText('No nominee yet');
  const view = async () => {
    await tap(page, /^504/);
    await page.getByRole('dialog').getByRole('button', { name: 'View details' }).click();
  };
  // The details can be viewed even though isAllow is No.
  await view();
  await expect(page.locator('#nomineeRows')).toContainText('Kavya Rao');
  await tap(page, 'Back');
  for (const [period, text] of [
    [undefined, /another update request yet\./],
    ['6', /another update request within 6 month\(s\) from/],
  ] as const) {
    await openNominees(period);
    await tap(page, /^504/);
    await page.getByRole('dialog').getByRole('button', { name: 'Update nominee' }).click();
    await read(page, text);
  }
  // isAllow holds back an update but not a removal. When the bank stays silent, the outcome is
  // unknown, so the customer is sent to the list of requests instead of being told that it failed.
  desk.bank.orderFault(testId, 'SR_RemoveNominee', 'silence');
  await begin(page, '504', 'Delete nominee');
  await typeMpin(page);
  await read(page, /your requests/);
  await onScreen(page, 'ViewTickets');
  await pressBack(page);
  await onScreen(page, 'LandingPage');

  // Another deposit has another nominee.
  const phone = desk.bank.phone(testId);
  phone.ledger.unshift(openAccount('TD', '50600011112222/1', 'Fixed Deposit', 9000_00));
  nameNominee(phone, '50600011112222/1', { nomineeName: 'Rohan Rao' } as NamedNominee);
  await page.evaluate(() => fernlight.app.launchMenu('Manage Nominee'));
  await onScreen(page, 'Nominee_View');
  await begin(page, '50300055667788/1 Recurring Deposit No nominee yet', 'Add nominee');
  const name = page.locator('#nomineeName');
  // New empties the form before each copy, so a name left from the previous round can't pass for
  // the one just copied. The order matters as well: the last name is the one sent to the bank.
  for (const copied of ['Rohan Rao', 'Kavya Rao']) {
    await tick(page.getByLabel('New'));
    await expect(name).toHaveValue('');
    await tick(page.getByLabel('Copy'));
    await expect(page.getByRole('dialog').getByText(/^Of deposit/)).toHaveCount(2);
    await page.getByRole('dialog').getByRole('button', { name: copied }).click();
    await expect(name).toHaveValue(copied);
  }
  await tap(page, 'Proceed');
  // The silence swallows the answer but not the order: after going back, the list shows the copied
  // nominee.
  desk.bank.orderFault(testId, 'SR_UpdateNominee', 'silence');
  await confirm(page);
  await read(page, /your requests/);
  await onScreen(page, 'ViewTickets');
  await pressBack(page);
  await expect(page.getByRole('button', { name: /^503/ })).toContainText('Nominee: Kavya Rao');

  await begin(page, '50300055667788/1 Recurring Deposit Nominee: Kavya Rao', 'Update nominee');
  await page.locator('#nomineeName').fill('Meera Rao');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('50300055667788/1');
  // Holds the update back and resolves with its route, while other requests pass on to the earlier
  // handlers. It must be set up before confirm sends the update.
  const isHeld = new Promise<Route>((held) => {
    void page.route('**/middleware', async (route) => {
      if (route.request().postData()?.includes('SR_UpdateNominee')) held(route);
      else await route.fallback();
    });
  });
  await confirm(page);
  const order = await isHeld;
  // A link leads the customer elsewhere, and they are back at the list before the bank has answered.
  await page.evaluate(() => fernlight.util.launchScreen('Accounts', 9));
  await onScreen(page, 'Accounts');
  await pressBack(page);
  await onScreen(page, 'Nominee_View');
  // The bank gets the order only now, with the customer already at the list. The message must
  // still appear, and the list must show the new name without being opened again.
  await order.fallback();
  await read(page, /The bank has your request/);
  await expect(page.getByRole('button', { name: /^503/ })).toContainText('Nominee: Meera Rao');

  // By then, the bank's record of the nominee may have changed.
  const isNamed = async (nomineeName: string) => {
    const changed = { nomineeId: 'N1', nomineeName };
    desk.bank.orderFault(testId, 'SR_GetNomineeDetails', { body: { Status: '0', Response: changed } });
    await view();
    await expect(page.locator('#nomineeRows')).toContainText(nomineeName);
  };
  await isNamed('Kavya Menon');
  await openNominees();
  await isNamed('Kavya Pillai');

  // The only deposit has been closed at the branch since.
  await tap(page, 'Back');
  await begin(page, '504', 'Delete nominee');
  // The status says success, but statusCode 1 makes it a refusal. The login part is fine, so the
  // message is about the deposit and not about the MPIN.
  const applnResponse = { status: 'success', statusCode: '1', errorMessage: 'This deposit is closed.' };
  const refusal = { twoFactorAuthRes: { loginResponse: { status: 'true' }, applnResponse } };
  // The OTP is checked by the service that lists the nominees.
  await seeTitle(page, 'Enter MPIN');
  desk.bank.orderFault(testId, 'SR_RemoveNominee', { body: refusal });
  // This answer is meant for the list that is loaded again after the refusal. Ordered before the
  // MPIN screen, it would be used up by the check of the OTP.
  desk.bank.orderFault(testId, 'PostLoginWorkflowWrapper', { body: { appRes: { Status: '02' } } });
  await typeMpin(page);
  await read(page, 'This deposit is closed.');
  await seeTitle(page, 'No deposits');
});
