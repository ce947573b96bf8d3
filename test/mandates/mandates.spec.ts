/*
 * Takes the demo customer through cancelling NACH mandates in a single session of the app. Three
 * answers ordered from the bank first fill the list of cancelled mandates, to show how an empty
 * list and a refusal look. Then one mandate is cancelled and looked up on both lists, and a second
 * one is cancelled as well. The steps build on each other: the empty list at the end is right only
 * because both cancellations came before it.
 */
import { demoUser, expect, test } from '../desk.ts';
import { authorise, logIn, onScreen, open, pressBack, tap } from '../hands.ts';

test('a cancelled mandate moves to the list of cancelled ones', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'ServiceRequests');
  const openMandates = async () => {
    await tap(page, /^NACH mandate management/);
    await onScreen(page, 'NPCIMandateManagement');
  };
  await openMandates();
  // An ordered answer serves one opening of the list, so each round orders, opens and goes back.
  // The code VYL-ACTIONS-INFO counts as an empty list even with statusCode 1, while
  // VYL-ACTIONS-ERR shows the bank's own message.
  for (const [answer, text] of [
    [{ statusCode: '0', errorMessage: 'Success', CUSTOMERS: [] }, 'No Cancel Mandate Available'],
    [{ statusCode: '1', errorCode: 'VYL-ACTIONS-INFO' }, 'No Cancel Mandate Available'],
    [{ statusCode: '1', errorCode: 'VYL-ACTIONS-ERR', errorMessage: 'Come back later.' }, 'Come back later.'],
  ] as const) {
    desk.bank.orderFault(testId, 'NPCIViewCancelledMandateService', {
      body: { NPCICancelMandateRes: answer },
    });
    await tap(page, 'Cancelled mandates');
    await expect(page.getByText(text)).toBeVisible();
    await pressBack(page);
  }
  await tap(page, /^Mutual fund instalment.*5,000.00.*Quarterly/);
  await expect(page.locator('#mandateRows')).toContainText(
    'Account50100087654321Mandate typeCREATEAmount₹ 5,000.00FrequencyQuarterly',
  );
  await tap(page, 'Cancel mandate');
  await expect(page.locator('#auth_subject')).toHaveText('Cancel mandate');
  await authorise(page);
  await expect(page.getByText('Mandate cancellation request has been accepted successfully')).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText(/Mandate type\s*CANCEL/);
  await tap(page, 'Done');
  await onScreen(page, 'ServiceRequests');

  await openMandates();
  await expect(page.getByText('Life insurance premium')).toBeVisible();
  await expect(page.getByText('Mutual fund instalment')).toBeHidden();
  await tap(page, 'Cancelled mandates');
  await tap(page, /^Mutual fund instalment/);
  await expect(page.locator('#cancelledRows')).toContainText(/Reference number\s*NM7701/);
  // One step back leads from the details to the cancelled mandates, the second to the list where
  // the next mandate is tapped.
  await pressBack(page);
  await pressBack(page);

  // A customer who has left the result by a link returns to the list.
  await tap(page, /^Life insurance premium/);
  await tap(page, 'Cancel mandate');
  await authorise(page);
  await expect(page.getByText('Mandate cancellation request has been accepted successfully')).toBeVisible();
  await open(page, 'ViewTickets');
  // Back has to pass over the result of a cancellation that is already done. The list is empty by
  // now, as both mandates are cancelled.
  await pressBack(page);
  await onScreen(page, 'NPCIMandateManagement');
  await expect(page.getByText('No NACH Mandate Available')).toBeVisible();
});
