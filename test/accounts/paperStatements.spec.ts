/*
 * Takes a customer from paper statements to e-mailed ones, with a refusal at both steps. Stopping
 * the paper has to be authorised and comes first; registering for e-mails is a separate request,
 * so it can fail or be declined while the paper stays stopped. The end repeats the journey for a
 * customer without an e-mail address.
 */
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import { authorise, enterDay, logIn, onScreen, open, pressBack, read, tap, turnTo } from '../hands.ts';

test('a customer gives up paper statements and gets e-mails', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'PSDeregistrationThreefactorAuth', 'EstatementRegistration');
  await logIn(page);
  await open(page, 'ServiceRequests');
  const begin = async () => {
    await tap(page, /^Physical statement deregistration/);
    await onScreen(page, 'PhysicalStatmentDeregister');
  };
  await begin();
  await turnTo(page, 'account', '50100087654321');
  await tap(page, 'Stop paper statements');
  const refusal = { status: 'failure', statusCode: '1', errorMessage: 'Not today.' };
  desk.bank.orderFault(testId, 'PSDeregistrationThreefactorAuth', answered(refusal));
  await authorise(page);
  // After a refusal the form is still there, so the customer can tap again and authorise anew.
  await read(page, 'Not today.');
  await tap(page, 'Stop paper statements');
  await authorise(page);
  await read(page, 'Your statements no longer come by post.');
  await read(page, 'Would you like to get your statements by e-mail?');
  await tap(page, 'Proceed');
  // The start date and the frequency are both missing, one message for each.
  await expect(page.getByText('Please Enter the Correct Value')).toHaveCount(2);
  await enterDay(page, 'startDate', '01-Jan-2027');
  await page.locator('#frequency').selectOption('Quarterly');
  await tap(page, 'Proceed');
  // The texts of the rows run together without spaces, and the date is written out for reading.
  await expect(page.locator('#orderRows')).toHaveText(
    'Account50100087654321E-mail addressasha.rao@example.comStart date1 Jan 2027FrequencyQuarterly',
  );
  await pressBack(page);
  await expect(page.locator('#startDate')).toHaveValue('01-Jan-2027');
  await tap(page, 'Proceed');
  // The status says "success", but the code "1" comes with it, and the app must treat the answer
  // as a failure and show its message.
  desk.bank.orderFault(testId, 'EstatementRegistration', {
    body: { status: 'success', statusCode: '1', response: { StatusMessage: 'Please try later.' } },
  });
  await tap(page, 'Confirm');
  await expect(page.getByText('Please try later.')).toBeVisible();
  // The paper statements have stopped already.
  await tap(page, 'Try again');
  // "Try again" leads back to the filled-in form, not to stopping the paper a second time.
  await expect(page.locator('#startDate')).toHaveValue('01-Jan-2027');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(page.getByRole('heading', { name: 'E-Statement Registered Successfully' })).toBeVisible();
  // Without the refused first request there remain one to stop the paper and two to register, the
  // failed and the successful one. "Quarterly" travels as "Q".
  expect(sent.slice(1)).toMatchObject([
    { threeFactorAuthReq: { Request: { AccntNum: '50100087654321' }, srxnhxmd: 'PXL_SXT_3XF_AXN' } },
    { emailRegister: { AccntNum: '50100087654321' } },
    { emailRegister: { AccntNum: '50100087654321', frequency: 'Q', regdate: '01-Jan-2027' } },
  ]);
  await tap(page, 'Done');
  await onScreen(page, 'ServiceRequests');

  desk.bank.phone(testId).customer.email = '';
  for (const wish of ['NO', 'YES']) {
    await begin();
    // An account whose paper statements have stopped is no longer offered.
    await expect(page.locator('#account')).not.toContainText('50100087654321');
    await tap(page, 'Stop paper statements');
    await authorise(page);
    await read(page, 'Your statements no longer come by post.');
    await read(page, 'Would you like to get your statements by e-mail?', wish);
    // Accepting without an address leads to a hint instead of the form; either wish ends at the
    // service requests.
    if (wish === 'YES') await read(page, 'Please add your e-mail address in your profile first.');
    await onScreen(page, 'ServiceRequests');
  }
});
