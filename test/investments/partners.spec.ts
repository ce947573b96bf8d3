import type { Page, Request } from '@playwright/test';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { answer, atHome, isReady, logIn, onScreen, partnerPage, read, typeMpin } from '../hands.ts';

const tapOnPage = (page: Page, button: string) =>
  partnerPage(page).getByRole('button', { name: button }).click();
const open = (page: Page, label: string) => page.evaluate((name) => fernlight.app.launchMenu(name), label);

test('a page of loans keeps the session alive, and the customer returns home when the loan is paid out', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const relayed = requestsTo(page, 'PreApprovedLoansWebviewCB');
  await logIn(page);
  await open(page, 'Pre-Approved Loans');
  await expect(partnerPage(page).getByRole('heading', { name: 'Loans' })).toBeVisible();
  await page.evaluate(() => {
    const { startTimer } = fernlight.plugin;
    fernlight.plugin.startTimer = (request) => {
      document.body.dataset.timer = 'restarted';
      startTimer(request);
    };
  });
  await tapOnPage(page, 'Go on working');
  await expect(page.locator('body')).toHaveAttribute('data-timer', 'restarted');
  const referenceNum = expect.stringMatching(/^PL/);
  const request = { response: 'HEARTBEAT', referenceNum, newApp: 'true' };
  expect(relayed).toEqual([{ PreApprovedLoansWebviewReq: request }]);
  await tapOnPage(page, 'Get the money');
  await expect
    .poll(() => page.evaluate(() => Qzr.AccountList.map(({ Productname }) => Productname)))
    .toContain('Personal Loan');
  await expect(page.locator('iframe')).toHaveCount(1);
  await tapOnPage(page, 'Log out');
  await expect(page.locator('iframe')).toHaveCount(0);
  await atHome(page);
  // Later reports from that page are ignored.
  await onPhone(page, (phone) =>
    phone.callApp('fernlight.app.common.fnPreAppLoansSuccess', { response: 'HEARTBEAT' }),
  );
  expect(relayed).toHaveLength(3);
});

test('a page that reports its end while the app opens the dashboard closes all the same', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'Pre-Approved Loans');
  await expect(partnerPage(page).getByRole('heading', { name: 'Loans' })).toBeVisible();
  const opening = await page.evaluate(() => fernlight.data.opening);
  await page.route('**/*', async (route) => {
    if (route.request().postData()?.includes('"LOGOUT"')) {
      await page.waitForFunction((before) => fernlight.data.opening !== before, opening);
    }
    await route.continue();
  });
  await onPhone(page, (phone) => {
    for (const response of ['DISBSUCCESS', 'LOGOUT']) {
      phone.callApp('fernlight.app.common.fnPreAppLoansSuccess', { response });
    }
  });
  await expect(page.locator('iframe')).toHaveCount(0);
  await atHome(page);
});

test('a customer who has closed a page stays on the new screen, whatever happens to its report', async ({
  openApp,
  desk,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'Pre-Approved Loans');
  const body = { PreApproveWebViewRes: { status: '1', ErrorMessage: 'The page has ended' } };
  desk.bank.orderFault(test.info().testId, 'PreApprovedLoansWebviewCB', { body });
  await page.route('**/*', async (route) => {
    if (route.request().postData()?.includes('"HEARTBEAT"')) {
      await page.waitForFunction(() => fernlight.data.scrid === 'InsuranceMenu');
    }
    await route.continue();
  });
  const isReport = (request: Request) => !!request.postData()?.includes('"HEARTBEAT"');
  const left = page.waitForRequest(isReport);
  const answered = page.waitForResponse((reply) => isReport(reply.request()));
  await tapOnPage(page, 'Go on working');
  await left;
  // The app behind the page doesn't wait for the answer.
  await isReady(page);
  await page.evaluate(() => {
    fernlight.plugin.closeWebview();
    fernlight.util.launchScreen('InsuranceMenu', 9);
  });
  await answered;
  await isReady(page);
  await onScreen(page, 'InsuranceMenu');
  await expect(page.locator('#popup_container')).toHaveCount(0);
});

test('funds and bonds ask for the MPIN if the bank requires it', async ({ openApp, desk }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'Sovereign Gold Bond');
  await onScreen(page, 'SovereignGoldBondsPIN');
  await typeMpin(page, '1111');
  await read(page, /Wrong Attempt 1 of 3/);
  await typeMpin(page);
  await expect(partnerPage(page).getByRole('heading', { name: 'Bonds' })).toBeVisible();
  await atHome(page);
  await tapOnPage(page, 'Finish');
  await expect(page.locator('iframe')).toHaveCount(0);
  await atHome(page);

  const funds = {
    posturl: '/partners/investments.html',
    enckey: 'key',
    webBrowserUrl: 'https://funds.example/',
  };
  const body = { status: 'success', statusCode: '0', response: funds };
  const order = (more: object) =>
    desk.bank.orderFault(test.info().testId, 'MutualFundInquiry', { body: { ...body, ...more } });
  order({ MUTUALFUNDENABLE2FACTOR: 'Y', dionPanStatus: 'true' });
  await open(page, 'Mutual Fund');
  await onScreen(page, 'MutualFundsTwoFA');
  await typeMpin(page);
  await expect(partnerPage(page).getByRole('heading', { name: 'Partner' })).toBeVisible();
  await atHome(page);
  // On Android the page has no button that closes it.
  await onPhone(page, (phone) => phone.pressBack());
  await expect(page.locator('iframe')).toHaveCount(0);
  order({ dionPanStatus: 'true' });
  await open(page, 'Mutual Fund');
  await tapOnPage(page, 'Finish');
  await atHome(page);

  // The customer is new to the partner.
  order({ dionPanStatus: 'false' });
  await open(page, 'Mutual Fund');
  await answer(page, 'No');
  await atHome(page);
  order({ dionPanStatus: 'false' });
  await open(page, 'Mutual Fund');
  await answer(page, 'Yes');
  await onScreen(page, 'Login');
  await expect.poll(() => onPhone(page, (phone) => phone.opened)).toEqual(['https://funds.example/']);
});

const good = { status: 'success', statusCode: '0' };
const unsafe = 'http://partner.example/';

test('without a safe page nothing opens, and the customer knows why', async ({ openApp, desk }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const invalid = 'Invalid Response Received';
  const unclear = /technical|sorry|try again/i;
  const token = { Status: '0', Response: { Code: 200, Data: { access_token: 'a' } } };
  for (const [label, service, body, text] of [
    [
      'Pre-Approved Loans',
      'preApprovedLoaninitcall',
      { PreApproveLoansRes: { ...good, response: {} } },
      invalid,
    ],
    [
      'Pre-Approved Loans',
      'preApprovedLoaninitcall',
      { PreApproveLoansRes: { ...good, response: { finalurl: unsafe } } },
      invalid,
    ],
    [
      'Pre-Approved Loans',
      'preApprovedLoaninitcall',
      { PreApproveLoansRes: { ...good, response: { finalurl: {} } } },
      invalid,
    ],
    ['Mutual Fund', 'MutualFundInquiry', { status: 'failure', errorMessage: 'Closed today' }, 'Closed today'],
    ['Mutual Fund', 'MutualFundInquiry', { ...good, MUTUALFUNDENABLE2FACTOR: 'Y' }, invalid],
    [
      'Sovereign Gold Bond',
      'SovereignGoldBondService',
      { ...good, SGBENABLE2FACTOR: 'Y', response: {} },
      invalid,
    ],
    [
      'Sovereign Gold Bond',
      'SovereignGoldBondService',
      { statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage: 'Sold out' },
      'Sold out',
    ],
    [
      'Rewards',
      'LoyltyRewardzWrapper',
      { ...token, Response: { Code: 401, Message: 'No token' } },
      'No token',
    ],
    ['Rewards', 'LoyltyRewardzWrapper', { Status: '1' }, unclear],
  ] as const) {
    desk.bank.orderFault(test.info().testId, service, { body });
    await open(page, label);
    await read(page, text);
    await atHome(page);
    await expect(page.locator('iframe')).toHaveCount(0);
  }
});

test('the rewards open for a customer known to the partner', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'LoyltyRewardzWrapper');
  await logIn(page);
  await page.evaluate(() => {
    Qzr.custDetails.mobNo = '919845012345';
  });
  await open(page, 'Rewards');
  await expect(partnerPage(page).getByRole('heading', { name: 'Rewards' })).toBeVisible();
  await expect(page.locator('iframe')).toHaveAttribute('src', /\?sso_token=second$/);
  // The tokens aren't kept anywhere.
  const kept = await page.evaluate(() => JSON.stringify(fernlight.data.scrdata));
  expect(kept).not.toMatch(/first|second/);
  expect(sent[1].LoyltyRequest).toEqual({
    InterfaceId: 'LoyltyRewardz_ValidateCustomer',
    EMAIL_ID: 'asha.rao@example.com',
    MOB_NO: '9845012345',
    USER_ID: '76543201',
    ACCESS_TOKEN: 'first',
  });
});
