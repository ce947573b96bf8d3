/*
 * Tests the login screen, from the start of the app to the session, registration or update that
 * follows. A typical test orders the bank's answers, opens the app with a list of stored users,
 * types a PIN and checks the screen, the requests and what is left behind. Answers are used in the
 * order in which they were placed, so they have to be ordered before the step that asks for them.
 * Where the order of replies matters, requests are held in a map or a list and released one at a
 * time. Some tests also reach into the app's modules and globals, where the screen doesn't show
 * the state.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdAnswer, isForgotten, onPhone, requestsTo, test } from '../desk.ts';
import { isAnswered, logIn, message, onScreen, open, read, tap, turnTo, typeLoginPin } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';
import { fingerprintState, setFingerprint } from './hands.ts';

/**
 * Only the type is imported. The running module is taken from the app's loader inside the browser,
 * so the test sees the state the app really uses.
 */
type Gate = typeof import('../../src/screens/login/shared/gate.ts');

/** The login screen waits for the bank, but not forever. */
async function passTimeUntilFree(page: Page): Promise<void> {
  // Each attempt moves the page's clock on by one second and then looks again. The clock must have
  // been installed before, or time would pass by itself. The short limit of 100 ms keeps a busy
  // screen from using up the attempt.
  await expect(async () => {
    await page.clock.runFor(1000);
    expect(await page.evaluate(() => fernlight.data.scrid)).toBe('Login');
    await expect(page.locator('#vylloader.dispnone')).toHaveCount(1, { timeout: 100 });
  }).toPass({ intervals: [50] });
}

/**
 * Reads the app's own note of the current screen, at the moment of the call.
 */
const screen = (page: Page) => page.evaluate(() => fernlight.data.scrid);

/** Interfaces of the requests sent by the phone, in order. */
function requestsOf(page: Page): string[] {
  // The list is returned while still empty and grows with each request, so callers have to ask for
  // it before the steps they want to observe.
  const sent: string[] = [];
  page.on('request', (request) => {
    // Pages, scripts and pictures are fetched without a body. Reading an interface from them would
    // fail.
    if (request.method() === 'POST') sent.push(request.postDataJSON().fernlightHeader.interfaceId);
  });
  return sent;
}

test('six digits lead to the dashboard with one login request', async ({ openApp, page }) => {
  const sent = requestsOf(page);
  await openApp({ users: demoUser });
  await addScreen(page, 'LandingPage');
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
  // The sixth digit sends the login by itself. A second request would count the same entry twice.
  expect(sent.filter((name) => name === 'fernlightReLoginRequest')).toHaveLength(1);
  const session = await page.evaluate(() => [Qzr.custDetails.custName, Qzr.AccountList.length]);
  expect(session).toEqual(['Asha Rao', 6]);
  // Copies what the browser has stored into one text, so that the PIN is found wherever it might
  // have been written.
  const traces = await page.evaluate(() => JSON.stringify({ ...localStorage }));
  expect(traces).not.toContain('135790');
  await isForgotten(page, '135790');
  // The session that has just begun must also react to the phone's report that nobody is using it.
  await onPhone(page, (phone) => phone.fireIdleTimer());
  await read(page, /the app was idle/);
});

test('customer data that the bank sends as numbers, or leaves out, is text in the app', async ({
  openApp,
  page,
}) => {
  // The pattern matches every address. Requests other than the login are handed on to the handlers
  // registered before.
  await page.route(/./, async (route) => {
    if (!route.request().postData()?.includes('fernlightReLoginRequest')) return route.fallback();
    const response = await route.fetch();
    // Rewrites the bank's real answer. "CUSTOMERID":"76543201" loses the quotes around its value
    // and becomes a number, the e-mail address becomes null, and the Aadhaar number an empty
    // object.
    const body = (await response.text())
      .replace(/"(CUSTOMERID|MOBILENUMBER|userId)":"(\d+)"/g, '"$1":$2')
      .replace(/"EMAILID":"[^"]+"/, '"EMAILID":null')
      .replace(/"AADHAARNUMBER":"[^"]*"/, '"AADHAARNUMBER":{}');
    return route.fulfill({ response, body });
  });
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
  const { custId, userId, mobNo, aadhaarNumber } = await page.evaluate(() => Qzr.custDetails);
  // The key for the customer's PINs is made from the first one.
  expect([custId, userId, mobNo, aadhaarNumber]).toEqual(['76543201', '10234567', '9845012345', '']);
  // A screen that displays the mobile number shows that the converted value is usable and not just
  // stored.
  await page.evaluate(() => fernlight.util.launchScreen('ChangeDisplayName', 9));
  await expect(page.locator('#cust_mobile')).toHaveText('9845012345');
});

/** Delays the scripts that the first screens don't need. Returns a function that lets them arrive. */
async function holdRestOfApp(page: Page): Promise<() => void> {
  // The promise hands out its resolver as soon as it is created, so the empty function is replaced
  // before it is returned.
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // The request for the script waits for the promise. Once the promise is resolved, later requests
  // for it pass without delay.
  await page.route('**/scripts/shared.js', async (route) => {
    await arrival;
    await route.continue();
  });
  return arrive;
}

test('a PIN typed before the rest of the app has arrived logs the customer in too', async ({ desk, page }, {
  testId,
}) => {
  // The script has to be held before the page is loaded, or it could arrive first.
  const arrive = await holdRestOfApp(page);
  await page.goto(`${desk.address}/?${new URLSearchParams({ phone: testId, users: demoUser })}`);
  await onScreen(page, 'Login');
  // The wait is set up before the PIN is typed, because the answer could otherwise come before
  // anyone listens.
  const isGranted = page.waitForResponse((reply) => !!reply.request().postData()?.includes('ReLoginRequest'));
  await typeLoginPin(page);
  // The bank has accepted the PIN while the rest of the app is still on its way. Releasing the
  // script earlier would test the ordinary case.
  await isGranted;
  arrive();
  await onScreen(page, 'LandingPage');
});

test("a service that hasn't arrived yet opens once, however often it is tapped", async ({ desk, page }, {
  testId,
}) => {
  const arrive = await holdRestOfApp(page);
  const sent = requestsOf(page);
  await page.goto(`${desk.address}/?${new URLSearchParams({ phone: testId, users: demoUser })}`);
  await onScreen(page, 'Login');
  // Both taps fall into the time when the service can't open yet. They have to be remembered as
  // one.
  await page.getByRole('button', { name: 'Recharge' }).dblclick();
  arrive();
  await onScreen(page, 'Pre_mobileRecharge');
  // The request of the opened screen shows how often it was opened: two openings would ask for the
  // billers twice.
  expect(sent.filter((name) => name === 'BillerFetchAPI')).toHaveLength(1);
});

test("the login stays busy if the bank's reply about the version and promotions arrives", async ({
  desk,
  page,
}, { testId }) => {
  const promo1Arry = [{ image: 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>' }];
  const AppDetailsRes = { status: 'success', PromotionImage: { promo1Arry } };
  desk.bank.orderFault(testId, 'PreLoginConsolidateService', { body: { AppDetailsRes } });
  // Keeps one function for each held request. Calling it lets that request go on to the bank.
  const release = new Map<string, () => Promise<void>>();
  const held = ['PreLoginConsolidateService', 'fernlightReLoginRequest'];
  await page.route('**/middleware', async (route) => {
    const { interfaceId } = route.request().postDataJSON()?.fernlightHeader ?? {};
    // The handler returns without answering, which leaves the request pending until its stored
    // function is called.
    if (held.includes(interfaceId)) release.set(interfaceId, () => route.fallback());
    else await route.fallback();
  });
  await page.goto(`${desk.address}/?${new URLSearchParams({ phone: testId, users: demoUser })}`);
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  // Both requests must be on their way before one is released. Otherwise the reply could arrive
  // before the login has begun.
  await expect.poll(() => release.size).toBe(2);
  await release.get('PreLoginConsolidateService')?.();
  // The mark shows that the app has dealt with the promotions. Before that, a busy screen would
  // say nothing about their effect.
  await expect.poll(() => page.evaluate(() => Qzr.promotions.loginpromotionCompleted)).toBe(true);
  await expect(page.locator('#vylloader:not(.dispnone)')).toBeVisible();
  await release.get('fernlightReLoginRequest')?.();
  await onScreen(page, 'LandingPage');
});

test('the login stays busy if the bank replies late whether the selected user may use the phone', async ({
  openApp,
  page,
}) => {
  const release = new Map<string, () => Promise<void>>();
  const held = ['PreLoginRegnDeregisteredDeviceCheck', 'fernlightReLoginRequest'];
  // The customer comes second in the list, so their card has to be selected before their PIN is of
  // use.
  await openApp({ users: `20456789:Ravi,${demoUser}` });
  await page.locator('.swiper-pagination-bullet').nth(1).dispatchEvent('click');
  await onScreen(page, 'Login');
  // Held only from here on, so that the checks made while the app starts are answered normally.
  await page.route('**/middleware', async (route) => {
    const { interfaceId } = route.request().postDataJSON()?.fernlightHeader ?? {};
    if (held.includes(interfaceId)) release.set(interfaceId, () => route.fallback());
    else await route.fallback();
  });
  // Opens the login screen anew, which makes it ask about the phone again, this time with the
  // request held.
  await page.evaluate(() => fernlight.app.timeoutlaunchscreen());
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await expect.poll(() => release.size).toBe(2);
  await release.get('PreLoginRegnDeregisteredDeviceCheck')?.();
  // Reads the result of the check from the module itself, since the screen has to look the same
  // before and after.
  const isChecked = () =>
    page.evaluate(() => (loader.modules['./src/screens/login/shared/gate.ts'] as Gate).gate.isChecked);
  await expect.poll(isChecked).toBe(true);
  // The reply to the check may end its own wait but not that of the login, which is still pending.
  await expect(page.locator('#vylloader:not(.dispnone)')).toBeVisible({ timeout: 1000 });
  await release.get('fernlightReLoginRequest')?.();
  await onScreen(page, 'LandingPage');
});

/** The bank's reply about a user whose SIM isn't the registered one. */
const otherSim = {
  status: 'success',
  ANDROIDSUBSCRIPTIONIDCHECKFLAG: 'N',
  ENFORCEREREGISTERFLAG: 'Y',
  ANDRIODENFORCEREREGISTERALERT: 'Please register again.',
};

test("the check of one user doesn't count for another selected during it", async ({ desk, page }, {
  testId,
}) => {
  const service = 'PreLoginRegnDeregisteredDeviceCheck';
  desk.bank.orderFault(testId, service, { body: otherSim });
  let release: (() => Promise<void>) | undefined;
  await page.route('**/middleware', async (route) => {
    const { interfaceId } = route.request().postDataJSON()?.fernlightHeader ?? {};
    // Holds only the first check, the one for the first user. Later ones pass, because a release
    // is stored by then.
    if (interfaceId === service && !release) release = () => route.fallback();
    else await route.fallback();
  });
  const users = `20456789:Ravi,${demoUser}`;
  await page.goto(`${desk.address}/?${new URLSearchParams({ phone: testId, users })}`);
  await expect.poll(() => release !== undefined).toBe(true);
  // The state is set while the first user's check is pending, so the end of the test can tell
  // whether the second user's login has touched it.
  await setFingerprint(page, 'Y');
  // The user changes while the bank's reply about the other one is still held. The reply released
  // next must not stop this login.
  await page.locator('.swiper-pagination-bullet').nth(1).dispatchEvent('click');
  await release?.();
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
  // The phone learns the finger of its first user only.
  expect(await fingerprintState(page)).toBe('Y');
});

test("a customer who allows access to the SIM after all gets in, even if the bank doesn't answer the check", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // The answer says that the SIM is another one. It would send the customer to a new registration
  // if it still counted after the later check.
  desk.bank.orderFault(testId, 'PreLoginRegnDeregisteredDeviceCheck', { body: otherSim });
  await openApp({ users: demoUser });
  await addScreen(page, 'LandingPage');
  await onScreen(page, 'Login');
  // From now on the simulated phone refuses to tell the app about its SIM.
  await onPhone(page, (phone) => {
    phone.simAccess = false;
  });
  // Changes the stored user and the answer about the app first and then runs the check again,
  // because the check has to meet the new values. The nickname now ends in Y, where a user brought
  // up to date by the start ends in N.
  await page.evaluate(async () => {
    const { runSql } = loader.modules['./src/bridge/sql.ts'] as typeof import('../../src/bridge/sql.ts');
    await runSql('QZRDB', "UPDATE tb_user_details SET nickName = 'Asha~ENC~Y'");
    inAppUpgrade = { AppDetailsRes: { ANDROIDSUBSCRIPTIONIDCHECKFLAG: 'Y' } };
    await (loader.modules['./src/screens/login/shared/gate.ts'] as Gate).checkPhone('swiper');
  });
  // The first try ends with the message about the denied permission. The customer stays on the
  // login screen and can type again.
  await typeLoginPin(page);
  await read(page, /permission is denied/);
  await onPhone(page, (phone) => {
    phone.simAccess = true;
  });
  // With the access allowed, the bank can't be reached for the check. That alone must not keep the
  // customer out.
  desk.bank.orderFault(testId, 'PreLoginRegnDeregisteredDeviceCheck', 'unreachable');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
});

test('a wrong PIN is counted, and the entry is empty for the next try', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page, '111111');
  await read(page, /Wrong Attempt 1 of 3/);
  // Both the field with the whole PIN and the box of the first digit have to be empty, or the next
  // digits would be added to old ones.
  await expect(page.locator('#loginPin')).toHaveValue('');
  await expect(page.locator('#loginPin_1')).toHaveValue('');
  await expect.poll(() => screen(page)).toBe('Login');
  await typeLoginPin(page);
  const today = new Date().toLocaleDateString('en-AE', { day: 'numeric', month: 'short' });
  // The correct PIN now opens the dashboard, which tells of the failed try. The pattern ends after
  // day and month, so a time may follow.
  await expect(page.locator('#last_Unsuccesfull')).toHaveText(new RegExp(`^Last Failed Login : +${today}`));
});

test("a refused PIN selects its user's card again", async ({ openApp, page }) => {
  await openApp({ users: `${demoUser},20456789:Ravi` });
  await onScreen(page, 'Login');
  // The refusal is held so that the other card can be selected before it arrives.
  const release = await holdAnswer(page, 'fernlightReLoginRequest');
  await typeLoginPin(page, '111111');
  // Moves to the second card, Ravi's. The refusal concerns Asha, so her card has to be in front
  // again when the customer types the next PIN.
  await page.evaluate(() => {
    if (myQZRSwiper1) myQZRSwiper1.slideTo(1);
  });
  release();
  await read(page, /Wrong Attempt 1 of 3/);
  await expect(page.locator('#userLogin_main_div .swiper-slide-active')).toContainText('Asha');
});

test("a phone that the bank has de-registered shows the bank's text and sends no login", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const body = { status: 'failure', errorMessage: 'This phone was removed from your profile.' };
  // The check comes before the login. Its refusal therefore has to stop the PIN from being sent at
  // all.
  desk.bank.orderFault(testId, 'PreLoginRegnDeregisteredDeviceCheck', { body });
  const sent = requestsOf(page);
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  // The customer reads the bank's own words, not a general text of the app.
  await expect(page.locator('#popup_content')).toContainText(body.errorMessage);
  expect(sent).not.toContain('fernlightReLoginRequest');
  await expect(page.locator('#loginPin')).toHaveValue('');
});

test('users stored by earlier versions are brought up to date and shown', async ({ openApp, page }) => {
  await openApp({ users: `${demoUser},20456789:Ravi` });
  await onScreen(page, 'Login');
  // Of the user's number, the last three digits stay readable: 10234567 is shown as XXXXX567.
  await expect(page.locator('.user-card')).toContainText([/Asha\s*XXXXX567/, /Ravi\s*XXXXX789/]);
  // Only an additional user can be removed.
  await expect(page.locator('.user-remove:visible')).toHaveCount(1);
  // Asks the database through the phone's bridge, which answers by calling a function by its name.
  // The function has to exist before the query starts. It serves success and failure alike, so the
  // promise settles either way.
  const stored = await page.evaluate(
    () =>
      new Promise<string>((resolve) => {
        Object.assign(fernlight.app, { taken: ({ sqlResult }: { sqlResult: string }) => resolve(sqlResult) });
        fernlight.plugin.executeSql({
          successCallback: 'fernlight.app.taken',
          failureCallback: 'fernlight.app.taken',
          id: 'QMR41T',
          databaseName: 'QZRDB',
          executeQuery: 'SELECT * FROM tb_user_details',
        });
      }),
  );
  // The names carry the mark of the new form, and the user's number can't be found in the stored
  // text as it was typed.
  expect(stored).toContain('Asha~ENC~N');
  expect(stored).toContain('Ravi~ENC~N');
  expect(stored).not.toContain('10234567');
});

type UpiOrder = typeof import('../../src/shell/users/upiOrder.ts');

/**
 * Writes a default UPI ID for the given customer through the app's own module, so that later steps
 * can tell whether it was kept or deleted.
 */
const keepUpiId = (page: Page, customerId: string) =>
  page.evaluate((id) => {
    const { keepUpiOrder } = loader.modules['./src/shell/users/upiOrder.ts'] as UpiOrder;
    return keepUpiOrder(id, ['asha@qzr']);
  }, customerId);

/**
 * Reads through the same module. A customer without an entry gives an empty list.
 */
const keptUpiIds = (page: Page, customerId: string) =>
  page.evaluate((id) => {
    const { readUpiOrder } = loader.modules['./src/shell/users/upiOrder.ts'] as UpiOrder;
    return readUpiOrder(id);
  }, customerId);

test('a phone with ten users takes another one only after the selected one is removed', async ({
  openApp,
  page,
}) => {
  // Makes the users 20456780 to 20456788, named Ravi 0 to Ravi 8. With the demo user they are ten,
  // the most a phone takes.
  const users = Array.from({ length: 9 }, (_, index) => `2045678${index}:Ravi ${index}`);
  const removed = requestsTo(page, 'RegnWorkFlowWrapper');
  await openApp({ users: [demoUser, ...users].join() });
  await onScreen(page, 'Login');
  await tap(page, 'Add another user');
  await read(page, /already has ten users/);
  await turnTo(page, 'userLogin_main_div', 'Ravi 0');
  // The removed user is neither the first nor the last, so a mistake about the position in the
  // list would show.
  await turnTo(page, 'userLogin_main_div', 'Ravi 1');
  await setFingerprint(page, 'R');
  await keepUpiId(page, '20456781');
  const remove = page.locator('.swiper-slide-active').getByRole('button', { name: 'Remove this user' });
  // "Cancel" comes first and must change nothing. After "OK", one request has been sent and nine
  // cards are left.
  for (const caption of ['Cancel', 'OK']) {
    await remove.click();
    await read(page, 'Do you want to remove the selected User?', caption);
  }
  await expect(page.locator('.user-card')).toHaveCount(9);
  await expect(page.locator('.user-card').filter({ hasText: 'Ravi 1' })).toHaveCount(0);
  // The comparison includes the length of the list, so the cancelled question has sent no request
  // of its own.
  expect(removed).toMatchObject([{ DeleteUserReq: { userID: '20456781' } }]);
  // The removed user's UPI ID goes with them, while the learned finger stays, because it belongs
  // to the first user, who is still there.
  expect(await keptUpiIds(page, '20456781')).toEqual([]);
  expect(await fingerprintState(page)).toBe('R');
  // With nine users left there is room for one more, and the same button now opens the
  // registration.
  await tap(page, 'Add another user');
  await onScreen(page, 'RegisterNew');
});

// The second way closes the message by opening another screen first. Its button is then pressed on
// the login screen instead of the registration.
for (const [way, isLed] of [
  ['after reading the message', false],
  ['after a link has closed the message', true],
] as const) {
  test(`a new user types the PIN against their own card: ${way}`, async ({ openApp, page }) => {
    await openApp({ users: demoUser });
    await onScreen(page, 'Login');
    await open(page, 'RegisterNew');
    // Puts the new user's details where the registration keeps them and starts the storing,
    // without going through the registration itself. The call isn't waited for. The message that
    // follows shows that it is done.
    await page.evaluate(() => {
      Object.assign(Qzr.regn, { custId: '20456789', nickName: 'Ravi' });
      void fernlight.app.common.storeUserDetailSqlite();
    });
    const proceed = page.getByRole('button', { name: 'PROCEED TO LOGIN' });
    await expect(proceed).toBeVisible();
    if (isLed) await page.evaluate(() => fernlight.util.launchScreen('Login', 10));
    await proceed.click();
    await onScreen(page, 'Login');
    await expect(page.locator('.user-card')).toHaveCount(2);
    // The card in front decides whose PIN is typed. It has to be the new user's, although the demo
    // user was there first.
    await expect(page.locator('#userLogin_main_div .swiper-slide-active')).toContainText('Ravi');
  });
}

test("the start doesn't wait for answers that never come", async ({ desk, openApp, page }, { testId }) => {
  for (const service of [
    'PreLoginConsolidateService',
    'PreLoginRegnDeregisteredDeviceCheck',
    'VoiceService',
  ]) {
    desk.bank.orderFault(testId, service, 'silence');
  }
  // The clock is taken over before the app starts, so that the app's own time limits run on it and
  // nine seconds pass at once.
  await page.clock.install();
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await page.clock.runFor(9000);
  await onScreen(page, 'Login');
});

test('the login works once the bank answers, whatever a bad line has lost at the start', async ({
  desk,
  openApp,
}, { testId }) => {
  for (const service of ['PreLoginConsolidateService', 'PreLoginRegnDeregisteredDeviceCheck']) {
    // Each silence swallows one request. The checks asked again at the login get their normal
    // answers.
    desk.bank.orderFault(testId, service, 'silence');
  }
  const page = await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
});

test("the bank's limits and the country apply to a session that began before they arrived", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // The limits differ from those in force, so that it can be seen whether the late reply has been
  // applied.
  const limits = { IdleSessionTimeout: '120', PriorAlertSessionTimeout: '90', SessionTime: '600000' };
  const AppDetailsRes = { status: 'success', EFRMCOUNTRYCODE: 'IN' };
  // The three replies that are going to be late, by service. The names also decide which requests
  // are held.
  const late: Record<string, object> = {
    PreLoginRegnDeregisteredDeviceCheck: { status: 'success', SessionTimeCount: '3', ...limits },
    PreLoginConsolidateService: { AppDetailsRes },
    FetchPromotionList: { promo1Arry: [], promo2Arry: [{ image: '/gold.png' }] },
  };
  for (const [service, body] of Object.entries(late)) desk.bank.orderFault(testId, service, { body });
  // A list instead of a map: requests are released in the order in which they came, and a repeated
  // one is kept too.
  const held: (() => Promise<void>)[] = [];
  await page.route('**/middleware', async (route) => {
    const { interfaceId } = route.request().postDataJSON()?.fernlightHeader ?? {};
    if (interfaceId in late) held.push(() => route.fallback());
    else await route.fallback();
  });
  await page.clock.install();
  await openApp({ users: demoUser });
  // Without the replies, the start ends only when its time limits have passed. The PIN can be
  // typed once the screen is free.
  await passTimeUntilFree(page);
  await typeLoginPin(page);
  // The session has begun before a single one of the replies is released.
  await expect.poll(() => page.evaluate(() => InLandingCrossed)).toBe(true);
  await page.evaluate(() => {
    // Replaces the timer's start with one that notes its two times. It has to be in place before
    // the replies arrive, since they are what restarts the timer.
    fernlight.plugin.startTimer = ({ appIdleTime, reminderTimeout }) =>
      Object.assign(globalThis, { timer: [appIdleTime, reminderTimeout] });
  });
  for (const release of held) await release();
  // One value for each effect of the late replies: the times of the idle timer, the mark for the
  // session's limit, the country in the header of requests and the number of promotions.
  const inForce = () =>
    page.evaluate(() => [
      (globalThis as unknown as { timer?: string[] }).timer,
      isTimeoutexceeddone,
      fernlight.server.getHeader('', '').countryShortName,
      Qzr.promotions.PromoResult?.promo2Arry?.length,
    ]);
  // 120 and 90 come from the late limits, "IN" from the reply about the version, and 1 from the
  // single promotion.
  await expect.poll(inForce).toEqual([['120', '90'], true, 'IN', 1]);
});

test('the app asks the bank about the version again if a session ended before the answer', async ({
  openApp,
  page,
}) => {
  let isSilent = true;
  await page.route('**/middleware', (route) => {
    const isCheck = route.request().postData()?.includes('PreLoginConsolidateService');
    // Returning nothing leaves the request open, as on a line that never answers. The handler
    // looks at the flag anew for each request.
    return isCheck && isSilent ? undefined : route.fallback();
  });
  await page.clock.install();
  await openApp({ users: demoUser });
  await passTimeUntilFree(page);
  await typeLoginPin(page);
  await expect.poll(() => page.evaluate(() => InLandingCrossed)).toBe(true);
  // The flag changes before the logout, because the login screen asks again as soon as it opens.
  isSilent = false;
  await page.evaluate(() => fernlight.app.commonLogout());
  await expect.poll(() => page.evaluate(() => isAppVersionCheckDone)).toBe(true);
});

// With no fault before it, the news of the update is the first answer. With "unreachable" before
// it, the first request fails and the news comes with the next one, when the login screen is
// already open.
for (const [speed, faults] of [
  ['at once', []],
  ['after the login screen has opened', ['unreachable']],
] as const) {
  test(`an outdated version only leads to the new one: known ${speed}`, async ({ desk, openApp, page }, {
    testId,
  }) => {
    const AppDetailsRes = {
      status: 'success',
      result: 'upgrade',
      appstoreUrl: 'https://store.example/',
      oldappversion: '1.0.0',
      newappversion: '1.1.0',
      whatsnewdata: [{ description: 'Larger letters' }, { description: 'A calmer dashboard' }],
    };
    // The order of the loop is the order of the answers, so the failure has to be placed first.
    for (const fault of [...faults, { body: { AppDetailsRes } }]) {
      desk.bank.orderFault(testId, 'PreLoginConsolidateService', fault);
    }
    const sent = requestsOf(page);
    await openApp({ users: demoUser });
    await onScreen(page, 'InApp_Upgrade');
    await expect(page.locator('#scr_InApp_Upgrade_main')).toContainText(
      /1\.0\.0.*1\.1\.0.*Larger letters.*A calmer dashboard/s,
    );
    // Neither a link, nor a payment request from another app, nor the back button may lead past
    // the update.
    await onPhone(page, (phone) => phone.openIntent('https://app.mavro.example/?RedirectTo=UmF0ZXM='));
    await onPhone(page, (phone) => phone.openIntent('upi://pay?pa=shop@qzr&pn=Shop'));
    await onPhone(page, (phone) => phone.pressBack());
    // Flows that were under way, such as a login, end there too.
    await page.evaluate(() => fernlight.util.launchScreen('LandingPage'));
    await onScreen(page, 'InApp_Upgrade');
    await onPhone(page, (phone) => {
      // Notes what the phone has opened at the moment the app closes. If the app closed first and
      // opened the store afterwards, the note would be empty.
      globalThis.Android.closeApplication = () => {
        document.body.dataset.openedBefore = phone.opened.join();
        return '';
      };
    });
    await page.getByRole('button', { name: 'Update Mavro' }).click();
    // A closed app can't open anything any more.
    await expect(page.locator('body')).toHaveAttribute('data-opened-before', AppDetailsRes.appstoreUrl);
    // The app stops before the check of the phone, since no login can follow.
    expect(sent).not.toContain('PreLoginRegnDeregisteredDeviceCheck');
  });
}

test('without the address of a store, the app stays open and names the new version', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  // No address has come from the bank here, so the app can only tell the customer where to look.
  await page.evaluate(() => fernlight.app.redirectAppToStore());
  await read(page, "You can find the new version in your phone's app store.");
  await onScreen(page, 'Login');
});

test("a phone that doesn't update the app automatically opens its store", async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await onPhone(page, (phone) => {
    // The phone answers each request for an automatic update with the failure callback, so the app
    // has to fall back on the store's address.
    NSService.nativeServiceExt = (request) => phone.callApp(JSON.parse(request).failureCallback);
    globalThis.inAppUpgradeFlag = 'Y';
    Qzr.app.appstoreUrl = 'https://store.example/';
    void fernlight.app.redirectAppToStore();
  });
  await expect.poll(() => onPhone(page, (phone) => phone.opened)).toEqual(['https://store.example/']);
});

test('a customer without accounts is logged out at the bank too', async ({ openApp, page }) => {
  await page.route(/./, async (route) => {
    if (!route.request().postData()?.includes('fernlightReLoginRequest')) return route.fallback();
    const response = await route.fetch();
    // Empties the list of accounts in the real answer. The login itself still succeeds, so the
    // bank has opened a session.
    const body = (await response.text()).replace(/"AccountDet":\[[^\]]*\]/, '"AccountDet":[]');
    return route.fulfill({ response, body });
  });
  const sent = requestsOf(page);
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await read(page, 'No active accounts available.');
  // The session at the bank has to be ended as well, although the customer never saw the
  // dashboard.
  await expect.poll(() => sent).toContain('fernlightLogoutRequest');
  await onScreen(page, 'Login');
});

test("a login answered while its screen closes leaves no PIN and doesn't get stuck", async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  // Two digits stay in the entry without sending a login, as that takes six.
  await page.locator('#loginPin_1').pressSequentially('13');
  // The script runs while the next screen loads and calls for the entry to be emptied at that
  // moment. It then notes what the field still holds. A failure in that call would keep the screen
  // from opening.
  const script = `fernlight.app.load_Elsewhere = () => {
    fernlight.app.refreshLoginCredentials();
    fernlight.app.left = document.querySelector('[name=loginPin]').value;
  };`;
  await addScreen(page, 'Elsewhere', { script });
  await launch(page, 'Elsewhere', 9);
  await onScreen(page, 'Elsewhere');
  expect(await page.evaluate(() => fernlight.app.left)).toBe('');
});

test("a session that can't begin leaves an empty entry for the next try", async ({ desk, openApp, page }, {
  testId,
}) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  // The PIN is right, but the request that follows the login fails. Ordered here, the failure
  // meets the session and not the start.
  desk.bank.orderFault(testId, 'GetNewUserPreferences', 'unreachable');
  await typeLoginPin(page);
  await page.locator('#popup_ok').click();
  // The full PIN is typed once more. Digits left from the first try would make this entry wrong.
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
});

test("a customer who hasn't arranged their dashboard yet gets in too", async ({ desk, openApp, page }, {
  testId,
}) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  // Two answers wait for the same service: first one with only a code, then a success without any
  // content. Neither may stop the login.
  desk.bank.orderFault(testId, 'GetNewUserPreferences', { code: 'VYL_FM_EX_038' });
  desk.bank.orderFault(testId, 'GetNewUserPreferences', { body: { Status: 'Success' } });
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
});

// The two cases differ in the flag for the SIM and in who else uses the phone. The rows under
// "left" are what has to remain of the list of users.
for (const { reason, verdict, users, left } of [
  { reason: 'SIM has changed', verdict: otherSim, users: demoUser, left: [] },
  {
    reason: 'registration has run out',
    verdict: { ...otherSim, ANDROIDSUBSCRIPTIONIDCHECKFLAG: 'Y' },
    users: `${demoUser},20456789:Ravi`,
    left: [{ nickName: 'Ravi', customerType: 'Y' }],
  },
]) {
  test(`a customer whose ${reason} registers again, with ${left.length} others on the phone`, async ({
    desk,
    openApp,
    page,
  }, { testId }) => {
    desk.bank.orderFault(testId, 'PreLoginRegnDeregisteredDeviceCheck', { body: verdict });
    await openApp({ users });
    await onScreen(page, 'Login');
    // Gives the first user both a learned finger and a UPI ID, because the two are treated
    // differently when that user leaves.
    await setFingerprint(page, 'R');
    await keepUpiId(page, '10234567');
    await typeLoginPin(page);
    await page.getByRole('button', { name: 'Re-register' }).click();
    // The question names the profile by its last digits. Only after the answer does the
    // registration open.
    await read(page, /de-register your profile XXXXX567/);
    await onScreen(page, 'RegisterNew');
    // Customers find their default UPI ID again, but the phone has to learn the next user's finger.
    expect(await keptUpiIds(page, '10234567')).toEqual(['asha@qzr']);
    expect(await fingerprintState(page)).toBe('N');
    // The comparison also checks the length, so the customer is gone from the list and Ravi is now
    // marked with "Y".
    expect(await page.evaluate(() => Qzr.addUser.UserList)).toMatchObject(left);
  });
}

test('nobody loses their profile while the bank takes no registrations', async ({ desk, openApp, page }, {
  testId,
}) => {
  desk.bank.orderFault(testId, 'PreLoginRegnDeregisteredDeviceCheck', { body: otherSim });
  // The bank can close a screen by name. This entry closes the registration and brings the text
  // for the customer.
  const BlockOutParam = [{ PARAM_NAME: 'RegisterNew', PARAM_VALUE: 'N', MESSAGE: 'Closed until Monday.' }];
  const body = { AppDetailsRes: { status: 'success', BlockOutParam } };
  desk.bank.orderFault(testId, 'PreLoginConsolidateService', { body });
  const sent = requestsOf(page);
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await page.getByRole('button', { name: 'Re-register' }).click();
  await read(page, 'Closed until Monday.');
  await onScreen(page, 'Login');
  // The deletion goes through this service. It must not be sent while the customer couldn't
  // register again afterwards.
  expect(sent).not.toContain('RegnWorkFlowWrapper');
});

test('a customer who registers the phone again can do nothing else until their profile is deleted', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // The reminder is set before the login, as it comes up once the session begins.
  desk.bank.phone(testId).reminders.add('register');
  await openApp({ users: `${demoUser},20456789:Ravi` });
  await logIn(page);
  await read(page, /Please register this phone again/, 'Re-register');
  // A customer who declines isn't asked again.
  await read(page, /de-register your profile XXXXX567/, 'Cancel');
  await open(page, 'Login');
  // The missing message counts only after the login screen has its answers. Looking earlier would
  // find none in any case.
  await isAnswered(page);
  await expect(message(page)).toHaveCount(0);

  await logIn(page);
  const release = new Map<string, () => Promise<void>>();
  const held = ['PreLoginRegnDeregisteredDeviceCheck', 'RegnWorkFlowWrapper'];
  // Set up after the second login, so the requests it catches are the ones caused by registering
  // again.
  await page.route('**/middleware', async (route) => {
    const { interfaceId } = route.request().postDataJSON()?.fernlightHeader ?? {};
    if (held.includes(interfaceId)) release.set(interfaceId, () => route.fallback());
    else await route.fallback();
  });
  // Both the new check of the phone and the deletion of the profile are now going to be held, each
  // in its own place in the map.
  await read(page, /Please register this phone again/, 'Re-register');
  await expect(message(page)).toContainText('de-register your profile XXXXX567');
  // A link can close the question.
  await page.evaluate(() => fernlight.util.launchScreen('Login'));
  await read(page, /de-register your profile XXXXX567/);
  // Confirming the question has sent the deletion, and the login screen behind it has sent its
  // check. Neither has been answered yet.
  await expect.poll(() => release.size).toBe(2);
  // The login screen's next request, sent once it no longer waits for the check.
  const sent = requestsOf(page);
  // The check is answered first on purpose: its end must not free the screen while the deletion is
  // still pending.
  await release.get('PreLoginRegnDeregisteredDeviceCheck')?.();
  await expect.poll(() => sent).toContain('PreLoginServices');
  await expect(page.locator('#vylloader:not(.dispnone)')).toBeVisible({ timeout: 1000 });
  // Only the answer to the deletion lets the registration open.
  await release.get('RegnWorkFlowWrapper')?.();
  await onScreen(page, 'RegisterNew');
});

test("requests name the country, even if the customer is faster than the phone's search for it", async ({
  openApp,
  page,
}) => {
  const address_components = [{ types: ['country'], short_name: 'IN' }];
  // Answers the search for an address in place of the map service, so the result is the same
  // wherever the test runs.
  await page.route('**/maps/geocode?*', (route) =>
    route.fulfill({ json: { status: 'OK', results: [{ address_components }] } }),
  );
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  // A handle keeps the returned object in the page. Its function couldn't be passed to the test as
  // plain data.
  const search = await page.evaluateHandle(() => {
    const { startGpsLocationListener: find } = globalThis.Android;
    const begun: unknown[] = [];
    // Notes the request instead of starting the search, which makes the phone slower than any
    // customer. The new length of the list serves as the textual reply.
    globalThis.Android.startGpsLocationListener = (request) => String(begun.push(request));
    globalThis.inAppUpgrade = { AppDetailsRes: { ...inAppUpgrade.AppDetailsRes, EFRMCOUNTRYCODE: 'Y' } };
    void fernlight.app.common.getCountryLocation();
    // Passes the noted requests on to the phone's real function, which then finds the place as
    // usual.
    return { end: () => begun.map((request) => find(request)) };
  });
  // The whole login takes place while the search is pending, so it must not depend on the country.
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
  await search.evaluate(({ end }) => void end());
  // Builds a header as for a request and reads the country from it, which shows that later
  // requests will carry the late result.
  const country = () => page.evaluate(() => fernlight.server.getHeader('', '').countryShortName);
  await expect.poll(country).toBe('IN');
});
