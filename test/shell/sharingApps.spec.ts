/*
 * Exercises the step between the login PIN and the dashboard in which the RemoteShare answer names
 * apps that could show the screen to others, and the phone is asked which of them it has. Faults
 * are ordered from the desk's bank under the test's id before the PIN is typed, since typing it
 * sets the requests going. The tests cover a matching app, a phone without a usable answer,
 * requests that overlap, and a session that fails to begin.
 */
import { demoUser, expect, holdAnswer, onPhone, test } from '../desk.ts';
import { atHome, onScreen, passTimeUntil, read, typeLoginPin } from '../hands.ts';

for (const device of ['ANDROID', 'IOS'] as const) {
  test(`apps that could show the screen to others are named before the dashboard opens: ${device}`, async ({
    desk,
    openApp,
  }) => {
    // Names and ids are parallel lists. Only "far" is installed, the second id, so the alert must
    // show the second name and leave out "Near Desk".
    const apps = { ApplicationName: ['Near Desk', 'Far Desk'], AndriodBundleId: ['near', 'far'] };
    const body = { status: 'success', IsExist: 'NO', ...apps, IOSBundleId: apps.AndriodBundleId };
    desk.bank.orderFault(test.info().testId, 'RemoteShare', { body });
    const page = await openApp({ users: demoUser, device });
    await onPhone(page, (phone) => phone.installedApps.push('far'));
    await onScreen(page, 'Login');
    await typeLoginPin(page);
    const warning = page.locator('.pt-page-current #scr_RemoteShareAlert_main');
    await expect(warning).toContainText('Far Desk');
    await expect(warning).not.toContainText('Near Desk');
    await warning.getByRole('button', { name: 'Continue' }).click();
    await atHome(page);
  });
}

for (const answer of ['no clear', 'no']) {
  test(`the login goes on when the phone has ${answer} answer`, async ({ desk, openApp, page }, {
    testId,
  }) => {
    const body = { status: 'success', IsExist: 'NO', ApplicationName: 'Far Desk', IOSBundleId: 'far' };
    desk.bank.orderFault(testId, 'RemoteShare', { body });
    // The clock is replaced before the app loads, so that the app's own timers run on it and can
    // be moved forward.
    await page.clock.install();
    await openApp({ users: demoUser, device: 'IOS' });
    await onScreen(page, 'Login');
    await page.evaluate((isSilent) => {
      NSService.nativeServiceExt = (text) => {
        const { successCallback } = JSON.parse(text);
        // The handler is looked up by the last part of the callback's dotted path and gets an
        // empty object, in a later task as a real phone would answer. The silent phone never calls
        // it.
        if (!isSilent) setTimeout(() => fernlight.plugin.answers[successCallback.split('.').at(-1)]?.({}));
      };
    }, answer === 'no');
    await typeLoginPin(page);
    await passTimeUntil(page, 'LandingPage');
  });
}

test('what the dashboard needs is fetched while the bank still looks for such apps', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  const asked = page.waitForRequest((sent) => !!sent.postData()?.includes('GetNewUserPreferences'));
  await page.route('**/middleware', async (route) => {
    // Holds RemoteShare back until the preferences are requested. If the app asked for one after
    // the other, neither would move and the test would time out.
    if (route.request().postDataJSON()?.fernlightHeader?.interfaceId === 'RemoteShare') await asked;
    await route.fallback();
  });
  await typeLoginPin(page);
  await atHome(page);
});

test("a session that can't begin has ended when the customer can log in again", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  desk.bank.orderFault(testId, 'GetNewUserPreferences', 'unreachable');
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  const answer = await holdAnswer(page, 'RemoteShare');
  await typeLoginPin(page);
  await read(page, /technical issues/);
  await expect.poll(() => page.evaluate(() => fernlight.server.loginStatus)).toBe(false);
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  // The answer held since the first login is let go during the second, which must still reach the
  // dashboard.
  answer();
  await atHome(page);
});
