/*
 * Takes one account through a move to another branch: from the branch details past the OTP,
 * through the form and its confirmation, to the MPIN and the list of requests. The form and the
 * confirmation are first submitted incomplete, so their messages appear before the missing parts
 * are filled in. Later steps build on what earlier ones left on the screen, so their order
 * matters. Recording of the orders starts before the form opens, and the comparison at the end
 * therefore also covers the refused attempts.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  addPicture,
  alerts,
  enterOtp,
  logIn,
  onScreen,
  open,
  pick,
  pressBack,
  read,
  tap,
  tick,
  typeMpin,
} from '../hands.ts';

test('an account is moved to another branch with a document, and the request is on the list', async ({
  openApp,
  desk,
}, { testId }) => {
  test.slow();
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const sent = requestsTo(page, 'ServiceReqTwofactorAuth');
  await open(page, 'HomeBranchDetails');
  await expect(page.locator('#branchRows')).toContainText('IFSCMAVR0000123');
  await page.evaluate(() => fernlight.app.launchAccountPorting());
  // A customer without the OTP returns to the previous screen.
  await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
  await pressBack(page);
  await onScreen(page, 'HomeBranchDetails');
  await page.evaluate(() => fernlight.app.launchAccountPorting());
  await enterOtp(page);
  await onScreen(page, 'BranchPorting_Request');

  // Both calls begin with three messages for missing fields, so the chooser has to be empty again
  // when it is opened a second time.
  const chooseBranch = async (state: string, city: string, branch: string) => {
    await page.locator('#SR_Branch').click();
    await tap(page, 'Choose this branch');
    for (const text of ['State', 'City', 'Branch']) {
      await expect(page.getByText(`Please choose the ${text}`)).toBeVisible();
    }
    await pick(page, 'SR_State', 'Tamil Nadu');
    await pick(page, 'SR_City', 'Chennai');
    await pick(page, 'SR_Branch1', 'Chennai, Mylapore');
    // A complete choice in Chennai comes first so that the change of state has something to clear.
    // Afterwards the state is set and just the city and the branch are reported missing.
    await pick(page, 'SR_State', state);
    await tap(page, 'Choose this branch');
    await expect(alerts(page)).toHaveText(['Please choose the City', 'Please choose the Branch']);
    await pick(page, 'SR_City', city);
    await pick(page, 'SR_Branch1', branch);
    await tap(page, 'Choose this branch');
    await expect(page.locator('#newBranch')).toBeVisible();
  };
  await page.locator('#SR_Accountno').click();
  const savings = page.locator('#picker').getByRole('button', { name: /^50/ });
  await expect(savings).toHaveCount(2);
  await savings.first().click();
  await expect(page.locator('#oldBranch')).toContainText('MG Road');
  // An account can't be moved without its current branch.
  desk.bank.orderFault(testId, 'BRN_BranchAddress', { body: [] });
  // The failed lookup has to empty both fields. Otherwise MG Road, found for the account before,
  // would stand beside this account. The fault is used up by then, so the same choice succeeds
  // next.
  await pick(page, 'SR_Accountno', '50100087654321');
  await read(page, /technical problem/);
  await expect(page.locator('#SR_Accountno')).toHaveValue('');
  await expect(page.locator('#oldBranch')).toBeEmpty();
  await pick(page, 'SR_Accountno', '50100087654321');
  await expect(page.locator('#oldBranch')).toContainText('Devaraja Market');
  // This is the branch that the account already has. That check comes before the one for the
  // document type, whose message must stay hidden.
  await chooseBranch('Karnataka', 'Mysuru', 'Mysuru, Devaraja Market');
  await tap(page, 'Proceed');
  await expect(page.getByText(/should not be same as Old branch/)).toBeVisible();
  await expect(page.getByText('Please choose document type.')).toBeHidden();
  await chooseBranch('Karnataka', 'Bengaluru', 'Bengaluru, Jayanagar');
  await tap(page, 'Proceed');
  for (const text of [
    'Please select either of two fields.',
    'Please enter the reason for branch porting',
    'Please choose document type.',
    'Please upload the document',
    'Please check the checkbox to continue',
  ]) {
    await expect(page.getByText(text)).toBeVisible();
  }
  await page.getByLabel('Reason').fill('I have moved');
  await tick(page.getByRole('radio', { name: 'Communication' }));
  await pick(page, 'doctype', 'Electricity bill');
  await addPicture(page, 'Front of the document');
  await tick(page.getByLabel(/^I request the bank/));
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(
    'Account50100087654321Current branchMysuru, Devaraja MarketNew branchBengaluru, Jayanagar',
  );
  await tap(page, 'Confirm');
  await expect(page.getByText(/^To proceed, please declare/)).toBeVisible();
  await tick(page.getByLabel(/^I declare that my mobile number/));
  await tap(page, 'Confirm');
  await typeMpin(page);
  await read(page, /Your request for Account porting update with Ref/);
  await onScreen(page, 'ViewTickets');
  await expect(page.getByText('Account Porting')).toBeVisible();
  // An array given to toMatchObject must have the same length, so this also proves that a single
  // order was sent.
  expect(sent).toMatchObject([
    {
      twoFactorAuthReq: {
        Request: {
          ServiceName: 'BRANCH_PORTING',
          srxfnxds: 'SXE_RXT_BXH_PXG_UXE',
          BranchCode: '456',
          Parameters: {
            AccNo: '50100087654321',
            NewBranchCode: '131',
            BranchName: 'Bengaluru, Jayanagar',
            File_Gen_ID: expect.stringMatching(/^DOC-/),
          },
        },
      },
    },
  ]);
});
