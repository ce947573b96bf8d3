import type { Page } from '@playwright/test';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { letIn, logIn as logInHome, onScreen } from '../hands.ts';

/** The shell as after a login, with the bank's part of logout and session check only noted. */
async function logIn(page: Page, sessionIsValid = true): Promise<void> {
  await letIn(page);
  await page.evaluate((valid) => {
    const { app, data, plugin, server } = fernlight;
    // Put on globalThis so that later calls of evaluate, which share no variables with this one,
    // can reach the same list.
    const asked: string[] = [];
    Object.assign(globalThis, { asked });
    const errors = [{ errorCode: 'X', errorMessage: 'A valid session does not exist...' }];
    server.logout = () => asked.push('logout');
    // Answers at once, so no network time lies between a button and its effect. Whether the
    // session is still valid is fixed at login.
    plugin.carryRequest = ({ name, answered }) => {
      asked.push(name);
      answered?.({ status: valid ? 'success' : 'failure', errors: valid ? [] : errors, body: {} });
    };
    // No screen is loaded, but scrid has to follow, as the shell would otherwise believe that it
    // is still on the old one.
    fernlight.util.launchScreen = (id) => {
      asked.push(id);
      data.scrid = id;
    };
    data.scrid = 'LandingPage';
    Object.assign(Qzr.custDetails, { custId: '1000001', custName: 'Asha' });
    // Stands for data that an area adds to Qzr on its own; the time-out has to remove it too.
    Object.assign(Qzr, { cardOfAnArea: '4111' });
    app.startidletimeout();
  }, sessionIsValid);
}

const asked = (page: Page) => page.evaluate(() => (globalThis as unknown as { asked: string[] }).asked);

const answer = (page: Page, how: 'ok' | 'cancel' | 'escape') =>
  how === 'escape' ? page.keyboard.press('Escape') : page.locator(`#popup_${how}`).click();

test('the idle reminder keeps the session, ends it, or finds that it is gone', async ({ openApp }) => {
  // The lists show the order of events. OK asks the bank, and if the session is gone Login
  // follows; Cancel logs out without asking.
  for (const [valid, button, expected] of [
    [true, 'ok', ['UPISessionCheck']],
    [true, 'cancel', ['logout']],
    // The key that closes a message must not close the session.
    [true, 'escape', ['UPISessionCheck']],
    [false, 'ok', ['UPISessionCheck', 'Login']],
  ] as const) {
    const page = await openApp();
    await logIn(page, valid);
    await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
    await expect(page.locator('#popup_content')).toContainText('about to expire soon');
    // The caption has a no-break space on either side, which belongs to the value.
    await expect(page.locator('#popup_ok')).toHaveValue('\u00a0Continue\u00a0');
    await answer(page, button);
    await expect.poll(() => asked(page)).toEqual(expected);
  }
});

test('a message that the reminder covers is still there to be read; none outlives the session', async ({
  openApp,
}) => {
  const page = await openApp();
  await logIn(page);
  const text = page.locator('#popup_content');
  const outcome = 'Your account is frozen.';
  await page.evaluate((said) => {
    const { asked } = globalThis as unknown as { asked: string[] };
    // Two requests have the same to say.
    for (const who of ['one', 'other']) {
      // Code and text are the same, but each call has its own follow-up, and neither may be lost.
      fernlight.util.displayMessage('PLQ-INFORMATION', said, () => asked.push(who));
    }
  }, outcome);
  await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
  await expect(text).toContainText('about to expire soon');
  await answer(page, 'ok');
  await expect(text).toHaveText(outcome);
  await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
  // The first OK answers the second reminder, the next one the message under it. That single OK
  // closes the message for both requests, so "one" and "other" are noted together.
  await answer(page, 'ok');
  await answer(page, 'ok');
  await expect(page.locator('#popup_container')).toHaveCount(0);
  await expect.poll(() => asked(page)).toEqual(['UPISessionCheck', 'UPISessionCheck', 'one', 'other']);

  await page.evaluate((said) => fernlight.util.displayMessage('PLQ-INFORMATION', said), outcome);
  await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
  // The time-out comes while a reminder covers a message. One OK has to leave no box at all, so
  // both of them went with the session.
  await onPhone(page, (phone) => phone.fireIdleTimer());
  await expect(text).toContainText('Your session has ended');
  await answer(page, 'ok');
  await expect(page.locator('#popup_container')).toHaveCount(0);
});

test('an idle time-out leads to the login screen and leaves nothing of the customer', async ({ openApp }) => {
  const page = await openApp();
  await logIn(page);
  // The phone goes on watching after a reminder.
  await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
  await answer(page, 'ok');
  await onPhone(page, (phone) => phone.fireIdleTimer());
  await expect(page.locator('#popup_content')).toContainText('Your session has ended');
  await expect.poll(() => asked(page)).toEqual(['UPISessionCheck', 'Login']);
  // The name is emptied, while the member that an area added is gone altogether.
  await expect
    .poll(() => page.evaluate(() => [Qzr.custDetails.custName, 'cardOfAnArea' in Qzr]))
    .toEqual(['', false]);
});

test('a long session is interrupted at fixed times and ends after the last', async ({
  openApp,
  page: phone,
}) => {
  // Installed before the app opens, so that the timers it sets use this clock from the start.
  await phone.clock.install();
  const page = await openApp();
  await logIn(page);
  await page.evaluate(() => {
    // A limit of 0 sets no interruption: after a second there must still be no message.
    Object.assign(globalThis, { isTimeoutexceed: '0', isTimeoutexceedCount: '3' });
    fernlight.app.appUtilitiesInit();
  });
  await page.clock.runFor(1000);
  await page.evaluate(() => {
    // The bank sends both as text.
    Object.assign(globalThis, { isTimeoutexceed: '60000', isTimeoutexceedCount: '3' });
    // Setting up the page twice must not start two timers, or a second message would turn up
    // between the expected ones.
    fernlight.app.appUtilitiesInit();
    fernlight.app.appUtilitiesInit();
  });
  // A count of 3 means three interruptions 60,000 ms apart: a question, a warning and the end.
  // Only the OK to the third one logs out.
  for (const text of [
    "Click 'YES' to continue using it",
    'logged out in the next timeout',
    'maximum limit',
  ]) {
    // Before the clock moves on, the last box must be closed and no new one may have come early.
    await expect(page.locator('#popup_container')).toHaveCount(0);
    await page.clock.runFor(60_000);
    await expect(page.locator('#popup_content')).toContainText(text);
    await answer(page, 'ok');
  }
  await expect.poll(() => asked(page)).toEqual(['logout']);
});

test('NO to the first interruption logs out at once', async ({ openApp, page: phone }) => {
  await phone.clock.install();
  const page = await openApp();
  await logIn(page);
  await page.evaluate(() => {
    // Here both are numbers, while the test above uses text; the limit has to work with either.
    Object.assign(globalThis, { isTimeoutexceed: 60000, isTimeoutexceedCount: 3 });
    fernlight.app.appUtilitiesInit();
  });
  await page.clock.runFor(60_000);
  await answer(page, 'cancel');
  await expect.poll(() => asked(page)).toEqual(['logout']);
  // 200 seconds are more than three intervals, so an interruption that was still planned would
  // show up by now.
  await page.clock.runFor(200_000);
  await expect(page.locator('#popup_container')).toHaveCount(0);
});

// In the first case there is no connection, in the second the phone itself answers with an error.
// Neither may keep the customer logged in.
for (const [reason, fault] of [
  ['the bank cannot be reached', 'unreachable'],
  ['the phone refuses to send the logout', { text: '{"errorCode":"VYL-CNT-230"}' }],
] as const) {
  test(`the limit of a long session holds when ${reason}`, async ({ openApp, desk }) => {
    const page = await openApp({ users: demoUser });
    await logInHome(page);
    desk.bank.orderFault(test.info().testId, 'fernlightLogoutRequest', fault);
    await page.evaluate(() => fernlight.app.timeoutexceed(false));
    // Only the refusal by the phone shows a message, which has to be closed before the login
    // screen is checked.
    if (fault !== 'unreachable') await answer(page, 'ok');
    await onScreen(page, 'Login');
    await expect
      .poll(() => page.evaluate(() => [fernlight.server.loginStatus, Qzr.custDetails.custName]))
      .toEqual([false, '']);
  });
}

test('"Continue" counts at once, and when the phone refuses to ask the bank about the session', async ({
  openApp,
  desk,
}) => {
  const page = await openApp({ users: demoUser });
  await logInHome(page);
  desk.bank.orderFault(test.info().testId, 'UPISessionCheck', { text: '{"errorCode":"VYL-CNT-230"}' });
  // The state is read in the same run as the call, before a later answer can change it. Counting
  // must therefore start without waiting for the bank, and the loader must already be hidden
  // again.
  const state = await page.evaluate(() => {
    let isCounting = false;
    fernlight.plugin.startTimer = () => {
      isCounting = true;
    };
    fernlight.app.idleSessionExtendCB(true);
    return { isCounting, isBusy: document.querySelector('#vylloader.dispnone') === null };
  });
  expect(state).toEqual({ isCounting: true, isBusy: false });
  // The refused check is reported, but it is no proof that the session is gone, so the customer
  // stays on the landing page.
  await answer(page, 'ok');
  await onScreen(page, 'LandingPage');
});
