/*
 * Covers what happens as a customer arrives on the dashboard: a due KYC, a greeting, the watch
 * over the session and answers that come at a bad moment. The tests prepare the app's globals or
 * order the bank's answers first, then launch the screen, because the app looks at them on
 * arrival. The last two runs control the order of events by holding requests back and releasing
 * them by hand.
 */
import { demoUser, expect, holdBack, test } from '../desk.ts';
import { atHome, logIn, message, onScreen, open, pressBack, read, tap } from '../hands.ts';
import { launch } from '../runtime/screens.ts';

test('only a KYC that the bank still requires keeps a customer from the dashboard', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  const says = (mandatoryReKyc: string) => ({
    body: { status: 'success', statusCode: '0', mandatoryReKyc },
  });
  // Marks the KYC as due on the phone. The bank's final 'N' must change it, as the last line of
  // the test checks.
  await page.evaluate(() => fernlight.util.store('ENFREKYC', 'Y'));
  for (const [answer, screen] of [
    // After a lost answer, the next visit asks again.
    ['unreachable', 'LandingPage'],
    [says('Y'), 'Digital_ReKYC'],
    [says('N'), 'LandingPage'],
  ] as const) {
    // The order of the rounds matters: the lost answer leaves the question open, 'Y' leads to the
    // KYC, and 'N' settles it.
    desk.bank.orderFault(deviceId, 'ReKycAlert', answer);
    // Reset in every round, or the value from the first visit would still be true when the KYC
    // screen keeps the customer away.
    await page.evaluate(() => {
      InLandingCrossed = false;
    });
    await launch(page, 'LandingPage', 9);
    await expect(page.locator(`.pt-page-current #scr_${screen}_main`)).toBeVisible();
    await expect.poll(() => page.evaluate(() => InLandingCrossed)).toBe(screen === 'LandingPage');
  }
  await expect.poll(() => page.evaluate(() => fernlight.plugin.retrieve('ENFREKYC'))).toBe('N');
});

test("a KYC that is due locks nobody out if it can't begin", async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await launch(page, 'Settings');
  await page.evaluate(() => {
    // The two lists go by position: the message 'Back at 6 pm.' belongs to the second screen. Both
    // screens are blocked while the KYC is mandatory, so neither way into it is open.
    Object.assign(Qzr, {
      blocklistpage: ['Digital_ReKYC', 'UpdatePersonalDetails_Dashboard'],
      blocklistmsg: ['', 'Back at 6 pm.'],
      mandateREKYC: { isReKycMandatory: 'Y' },
    });
    const path = './src/screens/login/shared/login.ts';
    void (loader.modules[path] as typeof import('../../src/screens/login/shared/login.ts')).openFirstScreen();
  });
  await atHome(page);
  // A customer who asks for the KYC reads why it can't begin.
  await page.evaluate(() => void fernlight.app.completeReKycNavigationScreen());
  await read(page, 'Back at 6 pm.');
});

test('the customer is greeted with their picture, and a long session is watched from the first visit', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // All of this must be in place before the dashboard is launched again, since it is shown or
  // started on arrival.
  await page.evaluate(() => {
    Qzr.deRegCheckforLoginpin = { SessionTime: '600000', SessionTimeCount: '3' };
    Qzr.regn.usrImg = 'styles/QZR/img/info.png';
    Qzr.alert.message = 'Closed on Sunday.';
  });
  await launch(page, 'LandingPage', 9);
  await atHome(page);
  await expect(page.locator('#landing_userImage')).toHaveAttribute('src', /info\.png$/);
  await expect(page.locator('#landing_welcometxt')).toHaveText('Asha Rao');
  await tap(page, 'A message from your bank');
  await expect(page.getByText('Closed on Sunday.')).toBeVisible();
  await pressBack(page);
  await expect.poll(() => page.evaluate(() => isTimeoutexceeddone)).toBe(true);
  // The message is closed by now, so this press reaches the dashboard and asks about logging out.
  await page.evaluate(() => backPressed());
  await expect(page.locator('#popup_content')).toContainText('log out');
});

for (const [screen, service] of [
  ['LandingPage', 'SearchMasterService'],
  ['MyAccounts', 'MiniStatement'],
] as const) {
  test(`an earlier answer may reach ${screen} while it is opening again`, async ({ openApp, page }) => {
    const held: (() => void)[] = [];
    // Each held request leaves its release function in the list and waits until a test calls it.
    const hold = () => new Promise<void>((goOn) => held.push(goOn));
    await holdBack(page, service, hold);
    await openApp({ users: demoUser });
    await logIn(page);
    await open(page, screen);
    await open(page, 'Settings');
    // Takes the held answers out and empties the list, so that the count below refers to the
    // screen's page alone.
    const answers = held.splice(0);
    await page.route(`**/${screen}_*.html`, (route) => hold().then(() => route.continue()));
    await page.evaluate((id) => fernlight.util.launchScreen(id, 10), screen);
    await expect.poll(() => held.length).toBe(1);
    // The earlier answers arrive while the screen's own page is still held, which is the moment
    // under test. Released in the other order, they would meet a finished screen.
    for (const answer of answers) answer();
    // Zero means that no call is pending, so the answers have been dealt with before the page may
    // load.
    await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);
    held[0]();
    await onScreen(page, screen);
    await expect(message(page)).toBeHidden();
  });
}
