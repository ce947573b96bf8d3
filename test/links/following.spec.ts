/*
 * These browser tests check how a payload from outside leads the customer on inside the app,
 * whether it comes by a link, a pushed notification or a tapped promotion. Action names travel as
 * base64, and the app keeps a waiting one in plain text in redirectFunctionStr, which the tests
 * poll. Tests that use Rates or Deposits need offerTwo() first, mostly through prepare(), because
 * it registers both actions and empties the page's `opened` list. Each of these actions notes its
 * name and the current screen there, so one comparison shows what opened, where, in which order
 * and how often.
 */
import type { Page } from '@playwright/test';
import type * as navigation from '../../src/shell/links/actions.ts';
import { delayBiometrics, demoUser, expect, holdAnswer, onPhone, test } from '../desk.ts';
import { letIn, message, onScreen, read, tap, typeLoginPin } from '../hands.ts';

const welcome = 'Welcome back!! Kindly login once to proceed further.';
const question = 'You will be logged out from the current session to proceed further.';

/**
 * Every field may be left out, as a sender may do. The sources translate them into the names of
 * their own channel, and `action` has to be encoded by the caller, so that a test can also send
 * text that isn't base64, such as '%%%'.
 */
interface Payload {
  action?: string;
  isPostLogin?: string;
  address?: string;
}

/** The ways in which a payload reaches the app. The promotion is one that the customer taps. */
const sources: Record<string, (page: Page, payload: Payload) => Promise<unknown>> = {
  link: (page, { action, isPostLogin }) => {
    // Spreading undefined adds no key. Passed on directly, a missing value would become the text
    // "undefined" in the query.
    const parameters = { ...(action && { RedirectTo: action }), ...(isPostLogin && { isPostLogin }) };
    // URLSearchParams also escapes the padding of base64: Rates is UmF0ZXM=, and the link carries
    // RedirectTo=UmF0ZXM%3D.
    const link = `https://app.mavro.example/?${new URLSearchParams(parameters)}`;
    return onPhone(page, (phone, address) => phone.openIntent(address), link);
  },
  push: (page, { action, isPostLogin, address }) => {
    // A new pushId for each call keeps the app from dropping a second notification as one that it
    // has already handled.
    const payload = {
      pushId: Math.random(),
      redirectFunction: action,
      isPostLogin,
      notificationUrl: address,
    };
    return onPhone(page, (phone, sent) => phone.push(sent), payload);
  },
  promotion: async (page, { action, isPostLogin, address }) => {
    const promoResp = { moduleRedirect: action, isPostLogin, redirectUrl: address };
    // The route has to stand before the promotion is tapped, and it answers one request only.
    // After that, requests reach the desk's bank again.
    await page.route(
      '**/middleware',
      (route) => {
        // The header of the request is sent back with a status added, so its other fields still
        // match what the app asked.
        const { fernlightHeader: header } = route.request().postDataJSON();
        return route.fulfill({
          json: { fernlightHeader: { ...header, status: 'success' }, fernlightBody: { promoResp } },
        });
      },
      { times: 1 },
    );
    // The handler is called directly with a row that is never put into the document, so the test
    // works on whichever screen the customer is.
    await page.evaluate(() => {
      globalThis.OffersImageList = [{ imageUrl: '/offers/gold.png' }];
      const row = document.createElement('li');
      row.setAttribute('rowno', '0');
      fernlight.app.PromotionDetails('OFFERFORYOU', row);
    });
  },
};

const base64 = (name: string) => Buffer.from(name).toString('base64');
const rates = base64('Rates');
const deposits = base64('Deposits');

async function prepare(page: Page): Promise<void> {
  await onScreen(page, 'Login');
  await offerTwo(page);
}

/** One action for everybody and one for customers who are logged in. */
async function offerTwo(page: Page): Promise<void> {
  // The module is taken from the page's own loader, because the actions must be registered in the
  // copy that the running app uses. The import at the top gives its type only.
  await page.evaluate(() => {
    const { offerActions } = loader.modules['./src/shell/links/actions.ts'] as typeof navigation;
    // The outer call fixes the name, the inner one reads the screen when the action runs. An
    // action registered on the login screen can therefore report "Deposits on LandingPage" later.
    const open = (name: string) => () => opened.push(`${name} on ${fernlight.data.scrid}`);
    globalThis.opened = [];
    offerActions({ Rates: open('Rates') }, { beforeLogin: true });
    offerActions({ Deposits: open('Deposits') });
  });
}

declare global {
  /** What has been opened, and where the customer was. */
  var opened: string[];
}

const openedActions = (page: Page) => page.evaluate(() => opened);

async function logIn(page: Page): Promise<void> {
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
}

// Each source gets its own test with the same steps, which build on one session: Rates opens at
// once, Deposits asks for a login, Deposits opens again without one, and Rates then needs a
// logout.
for (const [source, send] of Object.entries(sources)) {
  test(`a ${source} leads on before login, across a login and after it, once each`, async ({
    openApp,
    page,
  }) => {
    await openApp({ users: demoUser });
    await prepare(page);
    await send(page, { action: rates, isPostLogin: 'N' });
    await expect.poll(() => openedActions(page)).toEqual(['Rates on Login']);

    // Each action opens where it belongs, whatever the payload says or leaves out.
    await send(page, { action: deposits, isPostLogin: 'N' });
    await expect(message(page)).toHaveText(welcome);
    // The welcome message only tells the customer to log in. Deposits stays pending behind it and
    // opens when the dashboard is there.
    await page.locator('#popup_ok').click();
    await logIn(page);
    await expect.poll(() => openedActions(page)).toEqual(['Rates on Login', 'Deposits on LandingPage']);

    // The length is enough here, since the full list is compared at the end.
    await send(page, { action: deposits });
    await expect.poll(() => openedActions(page)).toHaveLength(3);

    await send(page, { action: rates });
    await expect(message(page)).toHaveText(question);
    // Cancelling has to drop the waiting name as well, or Rates would open at the next login
    // screen without being asked for.
    await page.locator('#popup_cancel').click();
    await expect.poll(() => page.evaluate(() => redirectFunctionStr)).toBe('');

    await send(page, { action: rates });
    await expect(message(page)).toHaveText(question);
    // The dashboard may only open while the question is shown.
    await page.evaluate(() => fernlight.app.followPendingAction());
    await page.locator('#popup_ok').click();
    // Rates comes last and on Login, so it opened after the logout. A fifth entry, or Rates on
    // LandingPage, would mean that the call made during the question had let it through.
    const all = ['Rates on Login', 'Deposits on LandingPage', 'Deposits on LandingPage', 'Rates on Login'];
    await expect.poll(() => openedActions(page)).toEqual(all);
  });
}

test('a customer who logs in before a link has opened is asked whether to log out for it', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await prepare(page);
  await page.clock.install();
  await sources.link(page, { action: rates });
  await expect.poll(() => page.evaluate(() => redirectFunctionStr)).toBe('');
  // The login has to fall before the clock is moved on. In the other order the link could still
  // open on the login screen, and no question would be due.
  await letIn(page);
  await page.clock.runFor(1500);
  await expect(message(page)).toHaveText(question);
  expect(await openedActions(page)).toEqual([]);
});

test('a link that asks for a logout opens after it, whatever else has led on by then', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await prepare(page);
  await logIn(page);
  await sources.link(page, { action: rates });
  await expect(message(page)).toHaveText(question);
  // Deposits needs no logout and opens while the question about Rates is still on show. It must
  // not take the place of Rates, which the OK below still has to find.
  await sources.push(page, { action: deposits });
  await expect.poll(() => openedActions(page)).toEqual(['Deposits on LandingPage']);
  await page.locator('#popup_ok').click();
  await expect.poll(() => openedActions(page)).toEqual(['Deposits on LandingPage', 'Rates on Login']);
});

test('a notification waits for the end of a session that the customer has ended', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await logIn(page);
  const answerBank = await holdAnswer(page, 'fernlightLogoutRequest');
  // The wait is set up before the logout starts, since a request that has already gone out would
  // be missed.
  const asked = page.waitForRequest((sent) => !!sent.postData()?.includes('logoutRequest'));
  await page.evaluate(() => fernlight.app.commonLogout());
  // From here the logout has been sent but not answered, which is the moment in which the
  // notification has to arrive.
  await asked;
  // The callback runs in the page, where the base64 helper of this file doesn't exist, so the
  // browser's btoa does the encoding.
  await onPhone(page, (phone) => phone.push({ pushId: 1, redirectFunction: btoa('manageDevices') }));
  answerBank();
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'ManageRegisteredDevices');
});

test('a link that starts the app leads on once the app listens', async ({ desk, page }, { testId }) => {
  // The page is opened directly, so that the link can be sent as soon as the document has loaded,
  // without first waiting for a screen.
  await page.goto(`${desk.address}/?${new URLSearchParams({ phone: testId, users: demoUser })}`);
  await sources.link(page, { action: base64('manageDevices') });
  await expect(message(page)).toHaveText(welcome);
});

test('a notification that starts a slow phone asks its user to log in', async ({ desk, page }, {
  testId,
}) => {
  // The delay has to be in place before the page loads, because it concerns the start of the app.
  await delayBiometrics(page);
  await page.goto(`${desk.address}/?${new URLSearchParams({ phone: testId, users: demoUser })}`);
  await sources.push(page, { action: base64('manageDevices') });
  await expect(message(page)).toHaveText(welcome);
});

test('a link during a registration waits for the login that follows', async ({ openApp, page }) => {
  await openApp();
  await tap(page, 'Register with your customer ID');
  await onScreen(page, 'RegisterNew');
  await sources.link(page, { action: base64('manageDevices') });
  await read(page, welcome);
  // The message has been read, yet the name is still kept and the registration is still on show:
  // the link neither interrupts the form nor gets lost.
  await expect.poll(() => page.evaluate(() => redirectFunctionStr)).toBe('manageDevices');
  await onScreen(page, 'RegisterNew');
});

test("a link doesn't wait for a partner's page, which the customer may have closed without a report", async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await prepare(page);
  // Nothing here closes the page or reports its end. A link that waited for such a report would
  // never open, and the poll below would time out.
  await page.evaluate(() => {
    const callbacks = { successCallback: '', failureCallback: '' };
    const request = {
      URL: '/terms',
      titleText: 'Terms',
      showAlert: 'NO',
      alertMsg: '',
      ...callbacks,
    } as const;
    fernlight.plugin.launchWebview(request);
  });
  await sources.link(page, { action: rates });
  await expect.poll(() => openedActions(page)).toEqual(['Rates on Login']);
});

test('what a payload names is looked up, never run, and only web pages open', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await prepare(page);
  // Leaves Deposits waiting for a login, so that the next steps can show which payloads keep it
  // and which replace it.
  await sources.push(page, { action: deposits });
  await page.locator('#popup_ok').click();

  // What can't be read changes nothing. An unknown name replaces what waited.
  await sources.link(page, { action: '%%%' });
  await expect.poll(() => page.evaluate(() => redirectFunctionStr)).toBe('Deposits');
  // The decoded text is a call in script. Taken as a name it matches no action, so Deposits is
  // dropped and nothing runs.
  await sources.push(page, { action: base64('fernlight.app.redirectURL("https://evil.example")') });
  await expect.poll(() => page.evaluate(() => redirectFunctionStr)).toBe('');
  // The parameters are broken JSON. The addresses sent afterwards show that the app carries on.
  await onPhone(page, (phone) => phone.callApp('fernlight.app.common.startNotificationCB', { params: '{' }));

  // Of these three only the http address opens. The first would write "script" to `opened` if it
  // were ever run.
  const addresses = ['javascript:opened.push("script")', 'intent://pay', 'http://mavro.example/gold'];
  for (const address of addresses) await sources.push(page, { address });
  // An action that can't be read, or isn't known, doesn't stop the address beside it from opening.
  await sources.push(page, { action: '%%%', address: 'https://mavro.example/silver' });
  await sources.promotion(page, { action: base64('Unknown'), address: 'https://mavro.example/offers' });
  await expect
    .poll(() => onPhone(page, (phone) => phone.opened))
    .toEqual(['http://mavro.example/gold', 'https://mavro.example/silver', 'https://mavro.example/offers']);
  // The empty list proves two things: the script address wasn't run, and Deposits didn't open
  // after it was replaced.
  await expect.poll(() => openedActions(page)).toEqual([]);
});

test('a notification counts once, and the bank hears that it was read', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await prepare(page);
  await page.clock.install();
  const reported: string[] = [];
  page.on('request', (request) => {
    // For requests other than POST, body is false, and the optional access below then yields
    // undefined.
    const body = request.method() === 'POST' && request.postDataJSON().fernlightBody;
    if (body?.pnStatusUpdate) reported.push(`${body.pnStatusUpdate.pushId} ${body.pnStatusUpdate.status}`);
  });
  // The second 7 is a repeat and is ignored, so three notifications open two addresses. The ids
  // come as a number and as text, and both forms are reported alike.
  for (const pushId of [7, 7, '8']) {
    await onPhone(
      page,
      (phone, id) => phone.push({ pushId: id, notificationUrl: 'https://a.example' }),
      pushId,
    );
  }
  await expect.poll(() => onPhone(page, (phone) => phone.opened)).toHaveLength(2);
  // The real time runs on as well.
  await page.clock.runFor(3000);
  // After about three seconds nothing has been reported. The further 7.5 seconds bring both
  // reports, in the order of arrival.
  expect(reported).toEqual([]);
  await page.clock.runFor(7500);
  await expect.poll(() => reported).toEqual(['7 R', '8 R']);
});

test('a notification that has only come leads nowhere, and asks nothing while the customer authorises', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await prepare(page);
  const notify = (isInForeground: boolean, redirectFunction = rates) =>
    onPhone(
      page,
      (phone, [isUsed, params]) => phone.callApp('fernlight.plugin.notify', 'News', isUsed, params),
      [isInForeground, JSON.stringify({ pushId: 5, redirectFunction })] as const,
    );
  // The app isn't in the foreground, so this one asks nothing and opens nothing.
  await notify(false);
  // An open dialog of class "sheet" stands for the customer's authorisation. While it is there,
  // questions have to wait.
  await page.evaluate(() => {
    const sheet = Object.assign(document.createElement('dialog'), { className: 'sheet', open: true });
    document.body.append(sheet);
  });
  await notify(true, deposits);
  // One question is enough for both.
  await notify(true);
  // Gives a question that came too early real time to appear before its absence is checked.
  await page.evaluate(() => new Promise((done) => setTimeout(done, 700)));
  await expect(message(page)).toHaveCount(0);
  expect(await openedActions(page)).toEqual([]);
  // Removing the sheet is enough to bring up the question. No further notification is needed.
  await page.evaluate(() => document.querySelector('dialog.sheet[open]')?.remove());
  await expect(message(page)).toHaveText('You have a new notification. Do you want to open it?');
  await page.locator('#popup_ok').click();
  // Deposits came before Rates, and the OK opens Rates alone. No second question follows for the
  // other.
  await expect.poll(() => openedActions(page)).toEqual(['Rates on Login']);
  await expect(message(page)).toHaveCount(0);
});

test('a notification that starts the app waits for the login screen', async ({ desk, openApp, page }, {
  testId,
}) => {
  // A promotion keeps the app on a screen before the login. It is ordered before the start, when
  // the app asks for the list.
  desk.bank.orderFault(testId, 'FetchPromotionList', { body: { promo1Arry: [{ image: '/gold.png' }] } });
  await page.clock.install();
  await openApp({ users: demoUser });
  const skip = page.getByRole('button', { name: 'Skip' });
  await expect(skip).toBeVisible();
  await expect.poll(() => page.evaluate(() => Qzr.addUser.UserList?.length)).toBe(1);
  // prepare() can't be used here, since it waits for the login screen, which must not be there
  // yet.
  await offerTwo(page);
  await sources.push(page, { action: rates, isPostLogin: 'N' });
  // Time alone must not open the action. Only leaving the promotion for the login screen does.
  await page.clock.runFor(1500);
  expect(await openedActions(page)).toEqual([]);
  await skip.click();
  await expect.poll(() => openedActions(page)).toEqual(['Rates on Login']);
});
