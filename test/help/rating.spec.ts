/*
 * Drives the rating sheet in a browser, mostly as the step between confirming a logout and the
 * logout request itself. Tests order `template` as the bank's reply before logging in, start the
 * logout with `leaveApp`, then act on the sheet. An ordered reply serves one request, so it has to
 * be ordered again for another log-in. `sentTo` records the order in which ratings and logouts go
 * out, and has to be called before the step it is meant to observe.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { atHome, logIn, onScreen, open, read, tap, tick } from '../hands.ts';
import { addScreen } from '../runtime/screens.ts';

/**
 * The same service delivers the questions and receives the customer's reaction, so its requests
 * are told apart by the `Type` in their body.
 */
const service = 'FetchFeedbackTemplate';
const sheet = (page: Page) => page.getByRole('dialog', { name: 'Rate us' });

/** A bank that asks for a rating before the logout. */
const template = {
  Status: 'Success',
  Response: {
    templateId: 'T1',
    questionRequestList: [
      {
        ratingId: '5',
        questionId: 'Q5',
        questionDescription: 'What do you like?',
        optionsRequestList: [
          { optionId: 'A', optionDescription: 'Speed <b>' },
          { optionId: 'B', optionDescription: 'Looks' },
        ],
      },
    ],
  },
  FeedbackResponse: {
    FeedbackLogoutIsEnable: 'Y',
    FeedbackRateusIsEnable: 'Y',
    FeedbackIOSInAppRate: '',
    FeedbackAndroidInAppRate: '4,5',
  },
};

async function leaveApp(page: Page): Promise<void> {
  // `void` drops the result, so `evaluate` can't wait for a logout that is itself waiting for the
  // popup confirmed in the next step.
  await page.evaluate(() => void fernlight.app.qzrLogout());
  await page.locator('#popup_ok').click();
}

/** Ratings and logouts sent to the bank from now on. */
function sentTo(page: Page): string[] {
  // The array is returned empty and filled later by the listener, so callers keep this one array
  // and compare it after the action.
  const sent: string[] = [];
  page.on('request', (request) => {
    // A request without a body has no JSON to take apart, and the destructuring below would throw
    // on it.
    if (request.method() !== 'POST') return;
    const { fernlightHeader, fernlightBody } = request.postDataJSON();
    // A rating is recorded by its type, such as 'SUBMIT' or 'CANCEL'. Other requests count only if
    // their header mentions a logout, in upper or lower case.
    if (fernlightHeader?.interfaceId === service) sent.push(fernlightBody.Type);
    else if (/logout/i.test(JSON.stringify(fernlightHeader ?? {}))) sent.push('logout');
  });
  return sent;
}

/**
 * Looks at the current page only, so a login screen elsewhere in the document doesn't count. It
 * returns the assertion's promise, which callers have to await.
 */
const atLogin = (page: Page) => expect(page.locator('.pt-page-current #scr_Login_main')).toBeVisible();

test('a customer rates the app before the logout request is sent', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  desk.bank.orderFault(testId, service, { body: template });
  await logIn(page);
  // Listening starts after the log-in, so the request that fetched the questions is not among
  // those compared below.
  const [sent, ratings] = [sentTo(page), requestsTo(page, service)];
  await leaveApp(page);
  await tap(page, '4 stars');
  // No answer is ticked yet, so the sheet stays open with a message and the customer can still
  // change the stars.
  await tap(page, 'Submit');
  await expect(page.getByText('Please choose at least one answer.')).toBeVisible();
  await tap(page, '5 stars');
  await expect(sheet(page)).toContainText('5- Excellent');
  // The label is matched with its angle brackets, which proves that the bank's text is shown as
  // text and not parsed as markup.
  await tick(page.getByLabel('Speed <b>'));
  await page.getByLabel('Anything else?').fill('Très good, 10/10!');
  await tap(page, 'Submit');
  await expect(sheet(page)).toContainText("“è” can't be used here.");
  await page.getByLabel('Anything else?').fill('Very good, 10/10!');
  // The text has 17 characters, and 250 - 17 leaves 233.
  await expect(sheet(page)).toContainText('233 characters left');
  await tap(page, 'Submit');
  await expect(sheet(page)).toContainText('Thank you');
  // The sheet already says thanks, but the logout has not been sent: it waits until the customer
  // taps Done.
  expect(sent).toEqual(['SUBMIT']);
  // The comment loses its comma, slash and exclamation mark on the way, so '10/10!' arrives as
  // '1010'. The two flags show that the sheet was reached through the logout and not through the
  // menu.
  expect(ratings).toMatchObject([
    {
      Rating: 5,
      Comments: 'Very good 1010',
      TemplateId: 'T1',
      QuestionId: 'Q5',
      LogoutFeedBack: 'Y',
      RateusFeedback: 'N',
      OptionsReqList: [{ OptionId: 'A', OptionDescription: 'Speed <b>' }],
    },
  ]);
  await tap(page, 'Done');
  await atLogin(page);
  expect(sent).toEqual(['SUBMIT', 'logout']);
});

// The payment link arrives either while the logout popup is open or while the rating sheet is. In
// both cases it has to outlast the logout and lead to the payment screen.
for (const moment of ['before', 'after'] as const) {
  test(`a payment from another app, ${moment} the customer confirms the logout, is there after it`, async ({
    desk,
    openApp,
  }, { testId }) => {
    const page = await openApp({ users: demoUser });
    desk.bank.orderFault(testId, service, { body: template });
    await logIn(page);
    const payShop = () => onPhone(page, (phone) => phone.openIntent('upi://pay?pa=shop@mavro&pn=Shop&am=10'));
    // `leaveApp` can't be used here, because it confirms the popup at once and leaves no gap for
    // the 'before' case.
    await page.evaluate(() => void fernlight.app.qzrLogout());
    if (moment === 'before') await payShop();
    await page.locator('#popup_ok').click();
    await expect(sheet(page)).toContainText('Before you go');
    if (moment === 'after') await payShop();
    // The phone needs a second to switch to the app.
    await page.evaluate(() => new Promise((done) => setTimeout(done, 1200)));
    await tap(page, 'Not now');
    await onScreen(page, 'UPI_PaymentDetails');
  });
}

test("a customer who doesn't rate the app, or can't, is logged out all the same", async ({ desk, openApp }, {
  testId,
}) => {
  // Four rounds, each with a complete log-in and logout, need more than the usual time limit.
  test.slow();
  const page = await openApp({ users: demoUser });
  await addScreen(page, 'UpdatePersonalDetails_Dashboard');
  // Each way starts with the rating sheet open. The loop below checks the login screen after each
  // of them, so a way only has to get the customer past the sheet.
  const ways = [
    async () => {
      await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
      await tap(page, 'Not now');
      await atLogin(page);
      // The reminder's popup must not be left lying over the login screen.
      await expect(page.locator('#popup_container')).toHaveCount(0);
    },
    async () => {
      await onPhone(page, (phone) => phone.fireIdleTimer());
      await read(page, /Your session has ended/);
    },
    async () => {
      // The questions have arrived by now, so the silence hits the request that 'Not now' sends.
      desk.bank.orderFault(testId, service, 'silence');
      await tap(page, 'Not now');
    },
    async () => {
      // The status says 'Success' but the code is '1'. The customer is told of the failure and is
      // logged out regardless.
      desk.bank.orderFault(testId, service, { body: { Status: 'Success', StatusCode: '1' } });
      await tap(page, '5 stars');
      await tick(page.getByLabel('Looks'));
      await tap(page, 'Submit');
      await read(page, /Unable to submit your feedback/);
    },
  ];
  for (const leave of ways) {
    desk.bank.orderFault(testId, service, { body: template });
    await logIn(page);
    // A KYC that is due doesn't stop the logout either.
    const due = { status: 'success', statusCode: '0', mandatoryReKyc: 'Y' };
    desk.bank.orderFault(testId, 'ReKycAlert', { body: due });
    await page.evaluate(() => fernlight.plugin.store('ENFREKYC', 'Y'));
    await leaveApp(page);
    await leave();
    await atLogin(page);
  }
});

test("a bank that never answers doesn't stop the logout, and nobody else is logged out", async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // Timers started from here on follow the test's clock, so the app's waiting time can be skipped
  // below.
  await page.clock.install();
  // A handler that neither answers nor passes on a request leaves it pending for good. That
  // happens to the skipped rating only; `fallback` hands the others to the usual handlers.
  await page.route('**/middleware', (route) =>
    route.request().postData()?.includes('InAppSkip') ? undefined : route.fallback(),
  );
  // The first round ends at the login screen, from which the second can log in again. In the
  // second, the session is forgotten while the rating is still pending.
  for (const hasTimedOut of [false, true]) {
    desk.bank.orderFault(testId, service, { body: template });
    await logIn(page);
    const sent = sentTo(page);
    await leaveApp(page);
    await tap(page, 'Not now');
    await expect.poll(() => sent).toEqual(['CANCEL']);
    if (hasTimedOut) {
      // The module is taken from the running app's loader, so the call changes the state of that
      // app and not of a copy in the test.
      await page.evaluate(() => {
        const session = loader.modules[
          './src/shell/session/end.ts'
        ] as typeof import('../../src/shell/session/end.ts');
        session.forgetCustomer();
      });
    }
    // The 46 seconds go past the app's limit for the pending request, after which the logout
    // continues without an answer.
    await page.clock.runFor(46_000);
    await expect.poll(() => sent).toEqual(hasTimedOut ? ['CANCEL'] : ['CANCEL', 'logout']);
    if (!hasTimedOut) await atLogin(page);
  }
});

test('the side menu and the utilities open the rating once the bank has questions', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // The first fetch fails, so the questions have to be fetched again later. 'Easy to use' below is
  // not an answer from `template`.
  desk.bank.orderFault(testId, service, 'unreachable');
  await logIn(page);
  await open(page, 'Utilities');
  await tap(page, 'Feedback');
  await tap(page, '5 stars');
  await tick(page.getByLabel('Easy to use'));
  await tap(page, 'Submit');
  await expect(page.getByText('Thank you')).toBeVisible();
  await tap(page, 'Done');
  await onScreen(page, 'Utilities');

  await tap(page, 'Back');
  await atHome(page);
  await tap(page, 'Menu');
  await tap(page, 'Rate us');
  await expect(sheet(page)).toBeVisible();
  // Opened from the menu, the sheet only closes: the customer stays logged in and is back on the
  // home screen.
  await tap(page, 'Not now');
  await atHome(page);
  await expect(sheet(page)).toBeHidden();
});
