/*
 * Opens the page for pre-approved loans inside the app and checks how the app treats the reports
 * that page sends. A report goes from the frame to the app, which relays it to the bank and then
 * restarts the idle timer, loads the accounts again or closes the frame. The first test takes
 * these steps one after another. The other two delay a relayed report until the app has moved on,
 * to show that a late answer neither keeps the frame open nor disturbs the next screen.
 */
import type { Page, Request } from '@playwright/test';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { atHome, isReady, logIn, onScreen, partnerPage } from '../hands.ts';

/**
 * The button belongs to the page in the frame, so it has to be looked for there and not in the
 * app's own document.
 */
const tapOnPage = (page: Page, button: string) =>
  partnerPage(page).getByRole('button', { name: button }).click();

const open = (page: Page, label: string) => page.evaluate((name) => fernlight.app.launchMenu(name), label);

test('a page of loans keeps the session alive, and the customer returns home when the loan is paid out', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  // Collects from the start, since the last step counts the requests of the whole test.
  const relayed = requestsTo(page, 'PreApprovedLoansWebviewCB');
  await logIn(page);
  await open(page, 'Pre-Approved Loans');
  await expect(partnerPage(page).getByRole('heading', { name: 'Loans' })).toBeVisible();
  // Wraps the timer's start so that a restart leaves a mark on the body, and then calls the real
  // one. It is installed after the page has opened, so the start of the session can't set the
  // mark.
  await page.evaluate(() => {
    const { startTimer } = fernlight.plugin;
    fernlight.plugin.startTimer = (request) => {
      document.body.dataset.timer = 'restarted';
      startTimer(request);
    };
  });
  await tapOnPage(page, 'Go on working');
  await expect(page.locator('body')).toHaveAttribute('data-timer', 'restarted');
  // The reference differs from run to run, so only its beginning is fixed.
  const referenceNum = expect.stringMatching(/^PL/);
  const request = { response: 'HEARTBEAT', referenceNum, newApp: 'true' };
  expect(relayed).toEqual([{ PreApprovedLoansWebviewReq: request }]);
  await tapOnPage(page, 'Get the money');
  // The paid-out loan shows up among the accounts while the frame stays open. Only the page's own
  // logout closes it.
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
  // The three are the heartbeat, the payout and the logout. The heartbeat sent after the frame was
  // closed adds no fourth.
  expect(relayed).toHaveLength(3);
});

test('a page that reports its end while the app opens the dashboard closes all the same', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'Pre-Approved Loans');
  await expect(partnerPage(page).getByRole('heading', { name: 'Loans' })).toBeVisible();
  // Remembers which opening of a screen is current. Once the value differs, the app has begun to
  // open another one.
  const opening = await page.evaluate(() => fernlight.data.opening);
  // Holds back the logout report until the dashboard has begun to open, so that its answer arrives
  // in the middle of that change of screens. Other requests pass at once.
  await page.route('**/*', async (route) => {
    if (route.request().postData()?.includes('"LOGOUT"')) {
      await page.waitForFunction((before) => fernlight.data.opening !== before, opening);
    }
    await route.continue();
  });
  // Both reports are made in one go, so the second arrives before the app has finished with the
  // first.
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
  // The heartbeat reaches the bank only after the customer is on the new screen, which makes its
  // bad answer arrive too late to matter.
  await page.route('**/*', async (route) => {
    if (route.request().postData()?.includes('"HEARTBEAT"')) {
      await page.waitForFunction(() => fernlight.data.scrid === 'InsuranceMenu');
    }
    await route.continue();
  });
  const isReport = (request: Request) => !!request.postData()?.includes('"HEARTBEAT"');
  // Both waits begin before the tap. Set up later, they could miss a request that has already gone
  // out.
  const left = page.waitForRequest(isReport);
  const answered = page.waitForResponse((reply) => isReport(reply.request()));
  await tapOnPage(page, 'Go on working');
  await left;
  // The app behind the page doesn't wait for the answer.
  await isReady(page);
  // Closes the page and opens another screen in one step, while the report is still held. That new
  // screen is what sets the report free.
  await page.evaluate(() => {
    fernlight.plugin.closeWebview();
    fernlight.util.launchScreen('InsuranceMenu', 9);
  });
  // Without waiting for the answer, the missing message below would prove nothing, as the app
  // might not have seen the error yet.
  await answered;
  await isReady(page);
  await onScreen(page, 'InsuranceMenu');
  await expect(page.locator('#popup_container')).toHaveCount(0);
});
