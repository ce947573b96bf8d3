/*
 * Sets up a repeated transfer on the form for own accounts and checks what it asks for beyond a
 * single payment: a frequency, two dates and accepted terms. The bank's consent is fetched
 * separately through SIAddInitServiceValidator, so the second test times that answer, once after
 * the form has been left and once without delay. In the first test requests are collected from
 * before the login, which lets it prove that nothing went out too early.
 */
import { demoUser, expect, holdBack, requestsTo, test } from '../desk.ts';
import { authorise, logIn, open, read, tap } from '../hands.ts';
import { openForm } from './form.ts';

test('a transfer is repeated once the customer has given its dates and accepted the terms', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(page, 'ThreeFactorAuth_GenerateOTP', 'StandingInstructionThreefactorAuth');
  await logIn(page);
  await openForm(page);
  await page.locator('#amt_Within').fill('1000.50');
  await page.locator('#desc_Within').fill('For a single payment');
  await page.getByText('Setup Standing Instruction').click();
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText([
    'Please Select the Frequency',
    'Please Enter the First Execution Date',
    'Please Enter the Expiry Date',
  ]);
  // Remarks belong to a single payment, so choosing an instruction empties them.
  await expect(page.locator('#desc_Within')).toHaveValue('');
  await page.locator('#SI_frequency').selectOption('Monthly');
  const proceedUntil = async (day: string) => {
    // As the calendar does it.
    await page.evaluate((expiry) => {
      // The values are set without input events, so the form has to read the fields when Proceed
      // is tapped.
      const [from, to] = ['SI_firrst_exec', 'SI_expiry'].map((id) => document.getElementById(id)!);
      Object.assign(from, { value: '05-Jan-2027' });
      Object.assign(to, { value: expiry });
    }, day);
    await tap(page, 'Proceed');
  };
  // The start stays 05-Jan-2027: the same day and an earlier one are refused, and the next day,
  // 06-Jan, is the shortest span accepted.
  await proceedUntil('05-Jan-2027');
  await read(page, 'First Execution date and Expiry Date is not to be same');
  await proceedUntil('31-Dec-2026');
  await read(page, 'Expiry date should be greater than First Execution date');
  await proceedUntil('06-Jan-2027');

  await tap(page, 'Confirm');
  await expect(page.getByRole('alert')).toHaveText('Please check the Terms and Conditions to continue');
  await expect(page.getByRole('alert')).toBeInViewport();
  expect(sent).toEqual([]);
  await page.getByLabel('I accept').click();
  await tap(page, 'Confirm');
  const applnResponse = { status: 'failure', statusCode: '1', errorMessage: 'Please try later.' };
  desk.bank.orderFault(testId, 'StandingInstructionThreefactorAuth', {
    body: { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse: { applnResponse } } },
  });
  await authorise(page);
  await expect(page.getByText('Please try later.')).toBeVisible();
  // The panel must not have asked for what looks like a single payment.
  await expect(page.locator('#auth_subject')).toHaveText(/^₹\s1,000\.50 to \d+, monthly$/);
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();

  await openForm(page);
  await page.locator('#amt_Within').fill('1000.50');
  await page.getByText('Setup Standing Instruction').click();
  await page.locator('#SI_frequency').selectOption('Monthly');
  await proceedUntil('06-Jan-2027');
  await page.getByLabel('I accept').click();
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Standing Instruction added' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText(/Reference numberSI\d+.*Monthly/);
  await expect(page.getByRole('button', { name: 'Add to favourites' })).toBeHidden();
  // Each of the two authorisations sends a pair: the OTP request and the order. The refused one
  // counts too.
  expect(sent).toHaveLength(4);
  for (const { threeFactorAuthReq } of sent) {
    // 1000.50 goes out as 1000.5, without the last zero, and Monthly as 2; the OTP request must
    // describe the same instruction as the order.
    expect(threeFactorAuthReq).toMatchObject({
      Request: {
        amount: '1000.5',
        frequency: '2',
        instrStartDate: '05-Jan-2027',
        instrEndDate: '06-Jan-2027',
        codMntAction: 'a',
      },
      fromTransfer: 'OWN',
    });
  }
});

test("without the bank's consent the customer can only pay now, and its answer never stops a payment", async ({
  openApp,
  desk,
}, { testId }) => {
  const answer = { statusCode: '1', response: {}, negativeRelationType: ['SOW'] };
  const refuse = () =>
    desk.bank.orderFault(testId, 'SIAddInitServiceValidator', { body: { SIAddServiceRes: answer } });
  const page = await openApp({ users: demoUser });
  await logIn(page);
  refuse();
  // holdBack gets an arrow that looks isConfirmed up when it runs, so replacing the variable
  // further down changes what is waited for. Passing isConfirmed itself would tie the wait to this
  // first check.
  let isConfirmed = () => expect(page.getByRole('heading', { name: 'Confirm transfer' })).toBeVisible();
  await holdBack(page, 'SIAddInitServiceValidator', () => isConfirmed());
  const late = page.waitForResponse((reply) => !!reply.request().postData()?.includes('SIAddInitService'));
  await openForm(page);
  await page.locator('#amt_Within').fill('100');
  await tap(page, 'Proceed');
  // The refusal has reached a page that is already past the form, and the payment must still go
  // on.
  await late;
  await tap(page, 'Confirm');
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();

  // From here the answer is let through at once. The first refusal is used up, so another is
  // ordered.
  isConfirmed = async () => {};
  refuse();
  await open(page, 'TransferOwnAcc');
  await read(page, 'Two or more Accounts are required to carry out this transaction.');
  await expect(page.getByText('Setup Standing Instruction')).toBeHidden();
});
