/*
 * Drives account opening from the sign-up screen against a bank whose replies are ordered per
 * test. Replies ordered for a service are used up in order, so each trip through the page first
 * orders a good start and then the answer to its end. Refusals at the start come first, then
 * endings that refuse or confirm nothing, and last an undisturbed trip that must show no message.
 */
import { expect, onPhone, requestsTo, test } from '../desk.ts';
import { answer, isReady, message, read } from '../hands.ts';

test('customers read why a new account is refused, and are never invited to open a second one', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const service = 'AosServices';
  const sent = requestsTo(page, service);
  await openApp();
  const begin = async () => {
    // The void keeps page.evaluate from waiting for the call, as the popup has to be answered with
    // YES while it runs.
    await page.evaluate(() => void fernlight.app.signup.callGetAOSTokenconfirmation('SignUp'));
    await answer(page, 'YES');
  };
  const why = 'Accounts can be opened from 8 am to 8 pm.';
  const refusals = [
    { statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage: why },
    { status: 'failure', errorcode: 'VYL-ACTIONS-ERR', errormessage: why },
  ];
  for (const body of refusals) {
    desk.bank.orderFault(testId, service, { body });
    await begin();
    await read(page, why);
  }
  // Emptied in place, because requestsTo goes on adding to this same array. The first two entries
  // compared at the end are then the start and end of the first complete trip.
  sent.length = 0;

  const heading = page.getByRole('heading', { name: 'Mavro Account Opening' });
  const report = (reached: object) =>
    onPhone(page, (phone, one) => phone.callApp('fernlight.app.signup.openAosWebViewSCB', one), reached);
  /** Goes through the page of a new account, which reports until its end. */
  const apply = async () => {
    await begin();
    await expect(heading).toBeVisible();
    await report({ URL: 'https://accounts.mavro.example/details' });
    await expect(heading).toBeVisible();
    // Only this report, with its response, may close the page; the one for details must leave it
    // open.
    await report({ URL: 'https://accounts.mavro.example/finished', response: 'param1=sealed' });
    await expect(heading).toBeHidden();
  };
  const journey = { body: { uniqueRefNo: 'A7', url: 'https://accounts.mavro.example/start' } };
  const doubt = "Your new account isn't confirmed yet. Please call customer care before you apply again.";
  const cases = [
    ...refusals.map((body) => [{ body }, why] as const),
    [{ body: { statusCode: '1' } }, doubt],
    [{ body: {} }, doubt],
    [{ code: 'REX_0' }, doubt],
    ['silence', doubt],
  ] as const;
  for (const [fault, text] of cases) {
    desk.bank.orderFault(testId, service, journey);
    desk.bank.orderFault(testId, service, fault);
    await apply();
    await read(page, text);
  }
  desk.bank.orderFault(testId, service, journey);
  desk.bank.orderFault(testId, service, { text: '{"errorCode":"VYL-CNT-230"}' });
  await apply();
  await read(page, /could not be sent securely/);
  await read(page, doubt);
  await apply();
  await isReady(page);
  await expect(message(page)).toBeHidden();
  expect(sent.slice(0, 2)).toEqual([
    { tbMbAosReg: { actioncode: '0' } },
    { tbMbAosReg: { actioncode: '1', uniqueRefNo: 'A7', encryptedString: 'param1=sealed' } },
  ]);
});
