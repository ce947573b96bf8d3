/*
 * Plays a customer in the hub of service requests: its badges, its checks before a service opens,
 * the claim portal, and grievances from raising to follow-up. Each test logs in and orders the
 * bank's unusual replies under its own test id. An ordered reply serves one request, so it has to
 * be ordered before the tap or screen that asks, and the next request gets the usual answer.
 * Recorded requests show what really left the app.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { atHome, enterOtp, isReady, logIn, onScreen, open, read, tap } from '../hands.ts';

async function openHub(page: Page): Promise<void> {
  await logIn(page);
  await open(page, 'Services');
  await tap(page, /^Service requests/);
  await onScreen(page, 'ServiceRequests');
}

test('the hub marks new services, asks for an OTP before a statement, and returns to the services', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // The bank writes the name in capitals and the hub shows Form 15G/H, so the badge must be
  // matched without regard to case. The reply has to be ordered before the hub opens.
  const ModuleNewBadgeInitRes = { statusCode: '0', response: [{ NewBadge: 'FORM 15G/H' }] };
  desk.bank.orderFault(testId, 'ModuleNewBadgeInit', { body: { ModuleNewBadgeInitRes } });
  await openHub(page);
  await expect(page.locator('.newbadge')).toHaveCount(1);
  await expect(page.getByRole('button', { name: /^Form 15G\/H.*New$/ })).toBeVisible();

  // The customer looks at an earlier request that is in the way.
  const earlier = { Status: '1', ErrorMessage: 'You have asked for this already.' };
  // Status 1 stops the service and leads to the earlier tickets; the same kind of reply with
  // Status 0 further down is just news, and the service goes on to the OTP.
  desk.bank.orderFault(testId, 'PostLoginWorkflowWrapper', { body: { appRes: earlier } });
  await tap(page, /^Branch porting/);
  await read(page, /^You have asked for this already/);
  await isReady(page);
  await onScreen(page, 'ViewTickets');
  await tap(page, 'Back');
  await onScreen(page, 'ServiceRequests');

  // The flag is changed in the page's own customer record and no reply is ordered, so that record
  // must be enough to stop the service.
  await page.evaluate(() => Object.assign(Qzr.custDetails, { kycCompliant: 'N' }));
  await tap(page, /^Branch porting/);
  await read(page, 'Branch porting is allowed only for KYC verified customers');

  const appRes = { Status: '0', ErrorMessage: 'The first one this year is free.' };
  desk.bank.orderFault(testId, 'PostLoginWorkflowWrapper', { body: { appRes } });
  // Blocked services stay blocked if the bank can't say anything about them.
  await page.evaluate(() => Qzr.blocklistpage.push('ForexRates'));
  desk.bank.orderFault(testId, 'FetchQZRBlockOutParam', { body: { status: 'failure' } });
  await tap(page, /^Account statement request/);
  await read(page, 'The first one this year is free.');
  await enterOtp(page);
  await expect(page.locator('#accountData .swiper-slide-active')).toBeVisible();
  // Exactly the entry pushed above must remain: the failed reply may neither empty the list nor
  // add to it.
  await expect.poll(() => page.evaluate(() => Qzr.blocklistpage)).toEqual(['ForexRates']);
  await tap(page, 'Back');
  await onScreen(page, 'ServiceRequests');
  await tap(page, 'Back');
  await onScreen(page, 'Services');
});

test('a claim opens in the browser, and only at a safe address; the portal reports through the bank', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const relayed = requestsTo(page, 'DigitalChannelRequestWebviewCB');
  await openHub(page);
  const report = (response: string) =>
    onPhone(
      page,
      (phone, one) => phone.callApp('fernlight.app.common.ODRWebViewCB', { response: one }),
      response,
    );
  // The status says success, but an address with the javascript scheme is refused. The reference
  // number of this reply is still kept: C7 goes out with the report below.
  const portal = { Status: 'success', url: 'javascript:alert(1)', referenceNum: 'C7' };
  desk.bank.orderFault(testId, 'DigitalChannelRequestInit', { body: portal });
  await tap(page, /^Digital channel claim/);
  await read(page, 'Invalid Response Received');
  await report('HEARTBEAT');
  await expect
    .poll(() => relayed)
    .toEqual([{ DigitalChannelWebviewReq: { response: 'HEARTBEAT', referenceNum: 'C7' } }]);
  await onScreen(page, 'ServiceRequests');

  const question = /redirected to our Webportal .* logged out here\.$/;
  await tap(page, /^Digital channel claim/);
  await read(page, question, 'No');
  await atHome(page);
  await expect.poll(() => onPhone(page, (phone) => phone.opened)).toEqual([]);

  // Declining leads home and not back to the hub, so the hub is opened anew.
  await open(page, 'ServiceRequests');
  await tap(page, /^Digital channel claim/);
  await read(page, question, 'Yes');
  const portalPage = page.frameLocator('iframe[name=webview]');
  await portalPage.getByRole('button', { name: 'Log out' }).click();
  await expect(page.locator('iframe')).toHaveCount(0);
  await atHome(page);
  // What the closed page still reports mustn't lead the customer anywhere.
  const { length } = relayed;
  await report('HEARTBEAT');
  await isReady(page);
  // The recorded list keeps growing, so its length was taken as a number before the report.
  // Comparing after isReady gives a wrongly relayed report time to show up.
  expect(relayed).toHaveLength(length);
});

test("an order whose answer is lost isn't offered again if the bank can't be reached", async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await openHub(page);
  await tap(page, /^Raise grievance/);
  await page.getByLabel('What is it about?').selectOption({ index: 1 });
  await page.getByLabel('What happened?').fill('It was taken twice.');
  await tap(page, 'Proceed');
  // Both replies are ordered before the confirmation, because the app asks for the grievances by
  // itself once the answer to the order is lost. With those out of reach too, it must go home and
  // not back to the order, where Confirm could send it twice.
  desk.bank.orderFault(testId, 'RaiseNewGrievanceTicket', 'silence');
  desk.bank.orderFault(testId, 'RaiseGrievanceInitValidator', 'unreachable');
  await tap(page, 'Confirm');
  await read(page, /your grievances/);
  await read(page, /^Unable to connect/);
  await atHome(page);
});

test('a first grievance raised from the empty list appears there', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const RaiseGrievanceInitRes = { statusCode: '0', response: {} };
  // The empty record means no grievances yet. It serves the first load, so the list after Done can
  // show the new one. It names no kinds either, so Loans must come from elsewhere.
  desk.bank.orderFault(testId, 'RaiseGrievanceInitValidator', { body: { RaiseGrievanceInitRes } });
  await page.evaluate(() => fernlight.app.common.GrievanceTicket('FETCH'));
  await tap(page, 'Raise one');
  await page.getByLabel('What is it about?').selectOption('Loans');
  await page.getByLabel('What happened?').fill('It was taken twice.');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await tap(page, 'Done');
  await onScreen(page, 'CheckGrievanceStatus');
  await expect(page.getByRole('button', { name: /^Loans/ })).toBeVisible();
});

test('a grievance is raised, asked about and followed; it is sent once', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const raised = requestsTo(page, 'RaiseNewGrievanceTicket');
  await openHub(page);
  // The bank may use one code for several kinds, and pad it with blanks.
  const data = ['Cards', 'Loans'].map((TIER1_DESC) => ({ TIER1_CODE: 'T1 ', TIER1_DESC }));
  // Both kinds share the code, so the description alone tells them apart: choosing Loans must send
  // Loans.
  const RaiseGrievanceInitRes = { statusCode: '0', response: { data } };
  desk.bank.orderFault(testId, 'RaiseGrievanceInitValidator', { body: { RaiseGrievanceInitRes } });
  await tap(page, /^Raise grievance/);
  await onScreen(page, 'RaiseNewGrievance');
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText([
    'Please Select Tier type',
    'Please enter valid Tier Description.',
  ]);
  await page.getByLabel('What is it about?').selectOption('Loans');
  await page.getByLabel('What happened?').fill('My <b>instalment</b> was taken twice.');
  await tap(page, 'Proceed');
  // Labels and values run together because the text of neighbouring elements is joined without
  // blanks. The tags must appear as typed, and would be missing here if the page took them for
  // markup.
  await expect(page.locator('#orderRows')).toContainText('AboutLoansWhat happenedMy <b>instalment</b>');
  const refusal = { NewGrievanceRaisedRes: { statusCode: '1', errorMessage: 'Not today.' } };
  desk.bank.orderFault(testId, 'RaiseNewGrievanceTicket', { body: refusal });
  await tap(page, 'Confirm');
  await read(page, 'Not today.');
  desk.bank.orderFault(testId, 'RaiseNewGrievanceTicket', 'silence');
  await tap(page, 'Confirm');
  await read(page, /your grievances/);
  await onScreen(page, 'CheckGrievanceStatus');
  const remarks = 'My <b>instalment</b> was taken twice.';
  const grievance = { NewGrievanceRaisedReq: { tier: 'T1 ', tierDesc: 'Loans', remarks } };
  // The refused order and the lost one are alike, with the trailing blank of the code kept as the
  // bank sent it. A third entry would mean that the app had repeated the lost order.
  expect(raised).toEqual([grievance, grievance]);

  await tap(page, /^Loans/);
  await expect(page.locator('#grievanceRows')).toContainText('My <b>instalment</b> was taken twice.');
  await expect(page.locator('#grievanceRows')).toContainText('Our answer-');
  await tap(page, 'History');
  await expect(page.getByText('No questions yet')).toBeVisible();
  await tap(page, 'Back');
  await tap(page, 'Ask about it');
  for (const [query, text] of [
    ['', 'Please Enter Update Query.'],
    ['When?', "Please Enter valid Update Query. “?” can't be used here."],
  ]) {
    await page.getByLabel('Your message').fill(query);
    await tap(page, 'Send');
    await expect(page.getByRole('alert')).toHaveText(text);
  }
  await page.getByLabel('Your message').fill('When do I hear from you');
  // A refusal comes in three forms: a status code, a rejected status beside a code of 0, and a
  // general failure with a differently spelt message field. After each the typed message stays, so
  // the loop and the Send after it fill in nothing.
  for (const body of [
    { GrievanceStatusRes: { statusCode: '1', errorMessage: 'It is closed.' } },
    { GrievanceStatusRes: { statusCode: '0', status: 'rejected', errorMessage: 'It is closed.' } },
    { status: 'failure', errormessage: 'It is closed.' },
  ]) {
    desk.bank.orderFault(testId, 'RaiseGrievanceSendQuery', { body });
    await tap(page, 'Send');
    await read(page, 'It is closed.');
  }
  await tap(page, 'Send');
  await read(page, /^We have your question/);
  await onScreen(page, 'ServiceRequests');
  await tap(page, /^View grievance status/);
  await tap(page, /^Loans/);
  await tap(page, 'History');
  await expect(page.getByText('When do I hear from you')).toBeVisible();
  await tap(page, 'Back');
  await tap(page, 'Ask about it');
  await page.getByLabel('Your message').fill('Is anybody there');
  // Two steps back lead from the message to the grievance and on to the list. The unsent text must
  // not turn up under the next grievance.
  for (let step = 0; step < 2; step += 1) await tap(page, 'Back');
  await tap(page, /^Cards and ATMs/);
  await expect(page.locator('#grievanceRows')).toContainText('GR20771Reference numberREF20771StatusClosed');
  await tap(page, 'Ask about it');
  await expect(page.getByLabel('Your message')).toHaveValue('');
  await tap(page, 'Back');
  await tap(page, 'History');
  await expect(page.getByText('No questions yet')).toBeVisible();
});
