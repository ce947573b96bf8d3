/*
 * Takes a customer through opening a railway account, and another through getting back a lost
 * password and a lost user ID. Both tests start from openHub, collect the requests from the
 * beginning and compare them at the end with what was entered, as some values are changed on their
 * way. Going back from the order keeps the form, so a test can change one field and proceed again.
 */
import { expect, requestsTo, test } from '../desk.ts';
import { authorise, daysOffered, enterDay, onScreen, pick, pressBack, read, tap, tick } from '../hands.ts';
import { openHub } from './hands.ts';

test('a customer becomes a user of the railway, with an office elsewhere', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openHub(openApp);
  // Both kinds of request land in one list in the order they are sent, so the registration is its
  // last entry.
  const sent = requestsTo(page, 'IrctcUserRegnForgotPassThreefactor', 'IrctcCheckUserAvailability');

  // Some customers register on the railway's own page.
  const IRCTC_USERREGURL = '/partners/railway.html';
  const body = { statusCode: '2', IRCTC_USERREGURL, IRCTC_USERREGURL_CONTENT: 'Go to the railway?' };
  // The fault is used up by the first tap. It leads to the question about the railway's own page,
  // while the second tap below opens the app's form.
  desk.bank.orderFault(testId, 'IrctcUserRegistration', { body });
  await tap(page, /^New IRCTC account/);
  await read(page, 'Go to the railway?');
  await page.getByRole('button', { name: 'Close' }).first().click();
  const leave = page.getByRole('button', { name: 'Leave' });
  await leave.click();

  await tap(page, /^New IRCTC account/);
  await onScreen(page, 'IRCTC_NewRegistration');
  const userId = page.getByLabel('IRCTC user ID');
  // The first ID is too short, and the second is long enough but has a space. Both texts appear in
  // the form, while the taken ID 'xena' is refused in a message.
  const refusals = [
    ['as', 'User Id should be above 3 characters.'],
    ['as ha', 'Please enter valid User ID.'],
  ];
  for (const [typed, text] of refusals) {
    await userId.fill(typed);
    await tap(page, 'Verify');
    await expect(page.getByText(text)).toBeVisible();
  }
  await userId.fill('xena');
  await tap(page, 'Verify');
  await read(page, 'User Id not available');
  await userId.fill('asha88');
  await tap(page, 'Verify');
  await expect(page.getByRole('button', { name: 'Verified' })).toBeVisible();

  await page.getByLabel('Mobile number').fill('9999999999');
  await page.getByLabel('E-mail address').fill('asha@example.com');
  await page.getByLabel('First name').fill('Asha');
  await page.getByLabel('Last name').fill('Rao');
  // The second of the two values is the latest day on offer. It starts with its year, and only the
  // years are compared, so the check holds on any day of the year.
  const [, youngest] = await daysOffered(page, 'Enter_DOB');
  expect(new Date().getFullYear() - Number(youngest.slice(0, 4))).toBe(18);
  await enterDay(page, 'Enter_DOB', '14-Aug-1988');
  await page.getByLabel('Gender').selectOption('F');
  await page.getByLabel('Occupation').selectOption('Government');
  await page.getByLabel('Security question').selectOption({ index: 1 });
  await tick(page.getByLabel('My office'));
  for (const [part, pin, postOffice] of [
    ['Res', '570001', 'Select_res_pincode'],
    // Another place has other post offices.
    ['Res', '560001', 'Select_res_pincode'],
    ['Ofc', '570001', 'Select_ofc_pincode'],
  ]) {
    await page.locator(`#Enter_Address_${part}`).fill(`4 ${part}`);
    await page.locator(`#Enter_Street_${part}`).fill('MG Road');
    await page.locator(`#Enter_Pincode_${part}`).fill(pin);
    // In the second round, 'Fort' has already been picked for 570001, so the empty value proves
    // that a new PIN code drops the old choice.
    await expect(page.locator(`#${postOffice}`)).toHaveValue('');
    await pick(page, postOffice, 'Fort');
  }
  // The answer and the marital status are still empty, and one tap has to name both.
  await tap(page, 'Proceed');
  await expect(page.getByText('Please enter the answer.')).toBeVisible();
  await expect(page.getByText('Please select the marital status.')).toBeVisible();
  await tick(page.getByLabel('Married', { exact: true }));
  await page.getByLabel('Your answer').fill('Mrs Iyer');
  await tap(page, 'Proceed');
  // This message is a warning and no refusal, as the order still opens with the number.
  await read(page, 'Mobile number already used with another Account');
  await expect(page.locator('#orderRows')).toContainText('9999999999');
  await pressBack(page);
  // The number has 91 in front of its ten digits. The request at the end carries 9845012345.
  await page.getByLabel('Mobile number').fill('919845012345');
  await page.getByLabel('My office').uncheck();
  await tap(page, 'Proceed');
  // The pattern ends with the PIN code of the home, so no office address may follow it.
  await expect(page.locator('#orderRows')).toHaveText(/Home address.*BENGALURU 560001$/);
  await pressBack(page);
  // Ticking the box again brings back the office that was entered before, without typing it a
  // second time.
  await tick(page.getByLabel('My office'));
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('MYSURU Fort, MYSURU 570001');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.locator('#result_reason')).toHaveText(/^Welcome, Asha/);
  // Checks only the fields with a rule behind them: the post office is sent with its town, as
  // 'BENGALURU Fort', and 'N' says that the office doesn't share the home address.
  expect(sent.at(-1).threeFactorAuthReq).toMatchObject({
    Type: 'USERREGN',
    TXN_Module_Alias: 'IRCTCUSRREGN',
    Request: {
      UserName: 'asha88',
      securityAns: 'Mrs Iyer',
      martialStatus: 'M',
      postOffice: 'BENGALURU Fort',
      copyAddressResToOff: 'N',
      off_PinCode: '570001',
      off_LandlineNumber: '9845012345',
    },
  });
});

test('customers get back into their railway account', async ({ openApp, desk }, { testId }) => {
  const page = await openHub(openApp);
  const sent = requestsTo(page, 'IrctcUserRegnForgotPassThreefactor');
  const title = page.locator('#result_title');
  await tap(page, /^Forgot IRCTC/);
  await onScreen(page, 'IRCTC_ForgetPassword');
  await page.getByLabel('IRCTC user ID').fill('xena');
  await page.locator('#Enter_Email').fill('asha@example.com');
  await tap(page, 'Proceed');
  await read(page, 'No user was found with this user ID.');
  await page.getByLabel('IRCTC user ID').fill('asha88');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toHaveText(/asha88E-mail addressasha@example.com$/);
  await pressBack(page);
  await tick(page.getByLabel('Mobile', { exact: true }));
  await page.getByLabel('Mobile number').fill('919845012345');
  await tap(page, 'Proceed');
  // A string has to equal the whole text, so the e-mail address of the first attempt may not
  // appear beside the number, which has lost its 91.
  await expect(page.locator('#orderRows')).toHaveText('IRCTC user IDasha88Mobile number9845012345');
  await tap(page, 'Confirm');
  // The reply names an error, though its code means success.
  const applnResponse = { statusCode: '0', Response: { error: 'The number is not yours.' } };
  const transferresponse = { applnResponse };
  const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } };
  // Ordered just before authorise, so it meets the request for the password. The login succeeds,
  // and the error inside the reply alone decides.
  desk.bank.orderFault(testId, 'IrctcUserRegnForgotPassThreefactor', { body });
  await authorise(page);
  await expect(title).toHaveText('Password Retrieve Failed');
  await expect(page.locator('#result_reason')).toHaveText('The number is not yours.');

  await tap(page, 'Try again');
  // The screen replaces itself, so only its form shows that it has reopened.
  await expect(page.locator('#Enter_UserId')).toBeVisible();
  await onScreen(page, 'IRCTC_ForgetPassword');
  // The same screen also serves a lost user ID. This choice changes its title and brings other
  // fields, with an e-mail field of their own.
  await tick(page.getByLabel('User ID', { exact: true }));
  await expect(page.locator('#header_title')).toHaveText('Forgot UserID');
  await page.locator('#Enter_Email2').fill('asha@example.com');
  await enterDay(page, 'Enter_DOB', '14-Aug-1988');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(title).toHaveText('User ID Retrieved Successfully');
  // Each request carries only the fields of the chosen way, so the first has no trace of the
  // e-mail address typed before the switch to the mobile number.
  expect(
    sent.map(({ threeFactorAuthReq }) => [threeFactorAuthReq.TXN_Module_Alias, threeFactorAuthReq.Request]),
  ).toEqual([
    ['IRCTCFORGOTPASS', { userLoginId: 'asha88', mobile: '9845012345', otpType: 'M' }],
    ['IRCTCFORGOTUSERID', { email: 'asha@example.com', dob: '14-Aug-1988' }],
  ]);
});
