/*
 * Renews a KYC through the app, against the bank of the test desk. Each test sets what the
 * customer owes before login and then goes through the Aadhaar OTP; the first two go on to the
 * choice of addresses and the final order. Refusals are ordered ahead of the call they should
 * meet. The outcome is read from the screens and, in the first test, also from the requests sent.
 */
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  answer,
  atHome,
  authorise,
  enterOtp,
  logIn,
  onScreen,
  pick,
  pressBack,
  read,
  tap,
  tick,
  typeLoginPin,
} from '../hands.ts';

test('a KYC is renewed with an Aadhaar OTP and a new address', async ({ desk, openApp, page }, {
  testId,
}) => {
  Object.assign(desk.bank.phone(testId).customer, { owesKyc: 'DUE', communicationAddress: '' });
  await openApp({ users: demoUser });
  // Both lists must exist before login, as they collect requests from here on.
  const choices = requestsTo(page, 'DigitalReKYCInitCall');
  const orders = requestsTo(page, 'ReKycThreefactorAuth');
  await logIn(page);
  await answer(page, 'Renew now');
  await onScreen(page, 'Digital_ReKYC');

  const number = page.locator('#reKycAadhaar');
  await expect(number).toHaveText('23xxxxxxxx24');
  await tap(page, 'Show the whole Aadhaar number');
  await enterOtp(page);
  await expect(number).toHaveText('234567890124');
  await tap(page, 'Proceed');
  // Revealing the number doesn't last: Proceed masks it again and asks for an OTP of its own.
  await expect(number).toHaveText('23xxxxxxxx24');
  await enterOtp(page, '12345');
  await expect(page.getByText('Please enter a valid OTP.')).toBeVisible();
  await enterOtp(page, '654321');

  await expect(page.getByText('7, Lake View Road, Ulsoor').first()).toBeVisible();
  // Nobody can confirm a missing address.
  await expect(page.getByText(/^Communication Address with Bank Records/)).toBeHidden();
  await tick(page.getByLabel(/^Address with Aadhaar/));
  await tick(page.getByLabel('Another address'));
  // The declaration goes with the address that the customer has given up.
  await tick(page.getByLabel(/^I declare that I can receive/));
  await tick(page.getByLabel(/^Communication Address with Aadhaar/));
  await tick(page.getByLabel('Another address'));
  await tap(page, 'Proceed');
  await expect(page.getByText('Kindly accept the declaration to continue')).toBeVisible();
  await page.getByLabel('Address', { exact: true }).fill('#21, Beach Road');
  await pick(page, 'ownAddressState', 'Karnataka');
  await pick(page, 'ownAddressCity', 'Mysuru');
  await page.locator('#ownAddressPin').fill('570001');
  await tap(page, 'Proceed');
  await tick(page.getByLabel(/^I declare that I can receive/));
  // The address for letters is independent of the home address.
  await tick(page.getByLabel(/^Address with Bank Records/));
  await tick(page.getByLabel(/^Address with Aadhaar/));
  await tap(page, 'Proceed');
  await expect(page.getByText('#21, Beach Road Karnataka Mysuru 570001')).toBeVisible();
  await tap(page, 'Confirm');
  await expect(page.getByText('Please check the checkbox to continue')).toBeVisible();
  await tick(page.getByLabel(/^I request the bank/));
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Digital Re-KYC is Successful' })).toBeVisible();
  await expect(page.getByText('KYC20461')).toBeVisible();
  // The last call holds the final choices: Aadhaar for the permanent address and the customer's
  // own entry for letters, although other options were ticked on the way.
  expect(choices.at(-1)).toMatchObject({
    FROMCONSENT: 'Y',
    mode: 'PERMANENT_COMMUNICATION',
    RefNumber: 'KYC1',
    PerAddrType: 'As_per_Aadhaar',
    ComAddrType: 'Self_Declaration',
  });
  // Matching against an array also checks its length, so the Confirm without the ticked request
  // must have sent no order.
  expect(orders).toMatchObject([
    {
      threeFactorAuthReq: {
        Request: { RefNumber: 'KYC1', Parameters: { City: expect.any(String), ZipCode: '570001' } },
        TXN_Module_Alias: 'REKYC',
      },
    },
  ]);
  await tap(page, 'Done');
  await atHome(page);
  await expect(page.getByRole('button', { name: 'Renew it now' })).toBeHidden();
  // The renewal must reach the customer's record: the menu now turns down another one, and the
  // profile shows the new address.
  await page.evaluate(() => fernlight.app.launchMenu('Digital Re-KYC'));
  await read(page, 'You are already KYC Compliant Customer.');
  await tap(page, /^Asha Rao/);
  await onScreen(page, 'ChangeDisplayName');
  await expect(page.getByText('#21, Beach Road Karnataka Mysuru 570001')).toBeVisible();
});

test('each address is renewed from where the customer has selected it', async ({ desk, openApp, page }, {
  testId,
}) => {
  desk.bank.phone(testId).customer.owesKyc = 'DUE';
  await openApp({ users: demoUser });
  await logIn(page);
  await answer(page, 'Renew now');
  await onScreen(page, 'Digital_ReKYC');
  await tap(page, 'Proceed');
  await enterOtp(page, '654321');
  const rows = page.locator('#orderRows');
  await tick(page.getByLabel(/^Address with Aadhaar/));
  await tap(page, 'Proceed');
  // Only the permanent address was switched to Aadhaar, so the communication address stays at 12
  // MG Road.
  await expect(rows).toHaveText(/Communication address\s*12 MG Road.*Permanent address\s*7, Lake View/);
  await pressBack(page);
  await tick(page.getByLabel(/^Address with Bank Records/));
  await tick(page.getByLabel(/^Communication Address with Aadhaar/));
  // Runs twice, before and after the refusal. The rows expect the same addresses although none is
  // ticked again, so the choice must outlive Try again and a new OTP. Only the request to the bank
  // is ticked each time.
  const order = async () => {
    await tap(page, 'Proceed');
    await expect(rows).toHaveText(/Communication address\s*7, Lake View.*Permanent address\s*4 Temple/);
    await tick(page.getByLabel(/^I request the bank/));
    await tap(page, 'Confirm');
    await authorise(page);
  };
  // The status says success but the code is 1, which makes it a refusal. It meets the first order
  // only; the second goes through.
  const refusal = { status: 'success', statusCode: '1', errorMessage: 'Not today.', response: {} };
  desk.bank.orderFault(testId, 'ReKycThreefactorAuth', answered(refusal));
  await order();
  await tap(page, 'Try again');
  await tap(page, 'Proceed');
  await enterOtp(page, '654321');
  await order();
  await expect(page.getByRole('heading', { name: 'Digital Re-KYC is Successful' })).toBeVisible();
});

test("a customer who must renew their KYC can continue if the Aadhaar number can't be used", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const { bank } = desk;
  bank.phone(testId).customer.owesKyc = 'MANDATORY';
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  // Ordered before the PIN is typed, since the login itself leads to this call when the renewal is
  // mandatory.
  bank.orderFault(testId, 'DigitalReKYCInitCall', {
    body: { DigitalRekycInitRes: { statusCode: '1', errorMessage: 'Not by Aadhaar today.' } },
  });
  await typeLoginPin(page);
  await read(page, 'Not by Aadhaar today.');
  await onScreen(page, 'UpdatePersonalDetails_Dashboard');
  await answer(page, 'Proceed');

  // No ends at Login, so it comes last; another round after it would need a new login.
  for (const [choice, screen] of [
    ['Yes', 'UpdatePersonalDetails_Dashboard'],
    ['No', 'Login'],
  ] as const) {
    await page.evaluate(() => fernlight.app.Digital_RekycInitCall());
    await onScreen(page, 'Digital_ReKYC');
    await tap(page, 'Proceed');
    await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
    // Set only once the OTP field is there, so that it meets the call made with the OTP and not
    // one that came before.
    bank.orderFault(testId, 'AadhaarServices', {
      body: {
        result: 'failure',
        actionPrompt: 'Your mobile number differs. Renew with documents?',
        errortype: 'MOBILE_NUMBER_MISMATCH',
      },
    });
    await enterOtp(page, '654321');
    await read(page, /Renew with documents\?/, choice);
    await onScreen(page, screen);
  }
});
