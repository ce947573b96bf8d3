/*
 * Runs two older ways of managing billers from end to end: a screen with tabs whose changes need
 * authorising, and a pair of screens for the bank's own billers that don't. Each test records the
 * requests to one service while it works through the screens, then compares them by position. The
 * order of the steps therefore decides which request is which.
 */
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import { answer, authorise, fill, logIn, onScreen, open, pressBack, read, seeTitle, tap } from '../hands.ts';
import { choose, chooseBiller, openItem } from './hands.ts';

test('the screen with tabs adds a biller, and deletes it again from its details', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'HBDBBPSThreefactorAuth');
  await logIn(page);
  await openItem(page, 'Manage billers', 'ManageBillerBBPS');
  await open(page, 'ManageBillers');
  // A customer who has looked at one of their billers adds another all the same.
  await page.getByRole('tab', { name: 'Your billers' }).click();
  await tap(page, /HOME POWER/);
  await seeTitle(page, 'Delete Biller');
  await pressBack(page);
  await page.getByRole('tab', { name: 'New biller' }).click();
  await chooseBiller(page, 'Landline Postpaid', 'Tara Telephones');
  await fill(page, { 'Telephone Number': '08012345678', 'Nick Name': 'phone' });
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Biller Added Successfully' })).toBeVisible();
  await tap(page, 'Add a biller');
  await onScreen(page, 'ManageBillers');
  await page.getByRole('tab', { name: 'Your billers' }).click();
  await tap(page, /^Tara Telephones/);
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Biller Deleted Successfully' })).toBeVisible();
  // The recorder lists requests in the order they were sent, so the addition comes first and the
  // deletion second. The third deletion attempt further down isn't part of this pair yet.
  const [added, deleted] = sent.map(({ threeFactorAuthReq }) => threeFactorAuthReq);
  // The comparison is exact: the Account Number that was left blank must still be sent, with an
  // empty value.
  expect(added.BillDeskReqBody.authenticators).toEqual([
    { parameter_name: 'Telephone Number', value: '08012345678' },
    { parameter_name: 'Account Number', value: '' },
  ]);
  expect(deleted.BillDeskReqHeader.billeraccountid).toMatch(/^HBA/);
  expect(deleted).not.toHaveProperty('BillDeskReqBody');

  await tap(page, 'Done');
  await open(page, 'ManageBillers');
  await page.getByRole('tab', { name: 'Your billers' }).click();
  await tap(page, /HOME POWER/);
  await tap(page, 'Confirm');
  // This answer holds no status at all, so the app can't name an outcome; the message has to
  // mention the customer's billers instead.
  desk.bank.orderFault(testId, 'HBDBBPSThreefactorAuth', answered({ applnResponse: {} }));
  await authorise(page);
  await read(page, /your billers/);
});

test("one of the bank's own billers is added without a PIN, and deleted after a question", async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'AddBiller');
  await logIn(page);
  await openItem(page, 'Manage billers', 'ManageBillerBBPS');
  await open(page, 'AddBiller');
  await expect(page.getByRole('textbox', { name: 'Choose Biller' })).toHaveValue('Jeevan Life');
  await fill(page, {
    'Policy Number': '1234567',
    Address: '12/4, Temple Road #3',
    'Email Id': 'not one',
    'Nick Name': 'life',
  });
  await tap(page, 'Add biller');
  // A list of one text also demands that there is exactly one alert, so the other three fields
  // must pass as filled in.
  await expect(page.getByRole('alert')).toHaveText(['Please enter a valid Email Id.']);
  await fill(page, { 'Email Id': 'asha@sagar.in' });
  await tap(page, 'Add biller');
  await expect(page.getByRole('heading', { name: 'Successful' })).toBeVisible();
  // The nickname is typed as "life" and sent as "LIFE".
  expect(sent[0].Biller).toMatchObject({ billerId: 'LICIND', shortName: 'LIFE', AuthRef4: 'P' });
  // Its other categories come from the same list.
  await open(page, 'AddBiller');
  await choose(page, 'Category', 'Subscription', 'Sharada Magazine');
  await fill(page, { 'Reader Number': '7654321', 'Nick Name': 'paper' });
  await tap(page, 'Add biller');
  await seeTitle(page, 'Successful');
  // Position 1 also proves that the attempt with the wrong Email Id sent nothing; otherwise the
  // first biller would still be found here.
  expect(sent[1].Biller).toMatchObject({ billerId: 'SHAR', AuthRef1: '7654321' });
  await open(page, 'ViewBiller');
  await page.getByRole('button', { name: 'Delete' }).first().click();
  await answer(page, 'YES');
  await read(page, 'Biller Account ID HBA0000001 is deleted successfully.');
  await expect(page.getByText('HOME POWER')).toHaveCount(0);
});
