/*
 * Crosses the places where a customer can be with the ways in which a session can end. For each
 * device and place one test logs in, goes there, ends the session and checks with hasEnded that
 * the login screen is alone, then does the same for the next way. staysOutside then tries calls
 * and links from outside that must not lead back in. Further tests cover logins that fail after
 * the PIN was accepted and a logout whose remains arrive late.
 */
import type { Page } from '@playwright/test';
import type { Desk } from '../../standin/bank/server.ts';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { atHome, isReady, logIn, onScreen, pressBack, read, seeTitle, tap, typeLoginPin } from '../hands.ts';
import { openForm } from '../transfers/form.ts';

/** Where customers can be when their session ends, each with something that they have begun there. */
const places: Record<string, (page: Page) => Promise<void>> = {
  async form(page) {
    await openForm(page);
    await page.locator('#amt_Within').fill('100');
  },
  async panel(page) {
    // Starts from the filled form, since the panel opens on top of it.
    await places.form(page);
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
    await seeTitle(page, 'Authorise');
  },
  async sheet(page) {
    await page.evaluate(() => fernlight.app.launchMenu('Manage Nominee'));
    await tap(page, /No nominee yet/);
    await page.getByRole('dialog').getByRole('button', { name: 'Add nominee' }).click();
    await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
  },
  async scanner(page) {
    await page.evaluate(() => fernlight.util.launchScreen('UPI_QRScanner', 9));
    // The camera belongs to the phone, so the phone is asked and not the page.
    await expect.poll(() => onPhone(page, (phone) => phone.isScanning)).toBe(true);
  },
  async "partner's page"(page) {
    await page.evaluate(() => {
      const { openPartnerPage } = loader.modules[
        './src/shell/partners/openPage.ts'
      ] as typeof import('../../src/shell/partners/openPage.ts');
      return openPartnerPage({ address: '/terms', title: 'Partner', reports: 'fernlight.app.CCMURLSuccess' });
    });
    await seeTitle(page, 'Partner');
  },
};

/**
 * phone is the id of the running test, under which the bank keeps the faults ordered for it.
 */
type End = (page: Page, bank: Desk['bank'], phone: string) => Promise<unknown>;

const ends: Record<string, End> = {
  async 'idle time-out'(page) {
    // Without an argument the timer reports the time-out itself, not the reminder before it.
    await onPhone(page, (phone) => phone.fireIdleTimer());
    await page.getByRole('button', { name: 'OK' }).click();
  },
  logout: (page) => page.evaluate(() => fernlight.app.commonLogout()),
  async 'expired session'(page, bank, phone) {
    // The fault has to be ordered first; the request that follows is there only to receive it.
    bank.orderFault(phone, 'Customer360', { code: 'VYL-SMS-EX-003' });
    await page.evaluate(() =>
      fernlight.server.callServer('Customer360_Req', '', 'N', '{}', 'N', '', true, null),
    );
    await page.getByRole('button', { name: 'OK' }).click();
  },
  'long session': (page) => page.evaluate(() => fernlight.app.timeoutexceed(false)),
  async link(page) {
    await page.evaluate(() => {
      const { offerActions } = loader.modules[
        './src/shell/links/actions.ts'
      ] as typeof import('../../src/shell/links/actions.ts');
      offerActions({ Rates: () => console.info('Rates') }, { beforeLogin: true });
    });
    // Listening starts before the link is opened, since an event that has already passed is not
    // seen by waitForEvent.
    const opened = page.waitForEvent('console', (message) => message.text() === 'Rates');
    await onPhone(page, (phone) => phone.openIntent(`https://a.example/?RedirectTo=${btoa('Rates')}`));
    // The question waits until the customer can see it.
    await page.evaluate(() => fernlight.plugin.closeWebview());
    await page.getByRole('button', { name: 'YES' }).click();
    // If the customer logs in before it leads on, as only a test can, the question comes again.
    await opened;
  },
  async Unlock(page) {
    const locked = { FailCount: '3', Nooffailedcounts: '3' };
    await page.evaluate((failure) => void fernlight.app.common.mpinFailureHandle(failure, ''), locked);
    await page.getByRole('button', { name: 'Unlock' }).click();
    await expect(page.locator('#unlockMPin_modal_main_div')).toBeVisible();
    await isReady(page);
    // Leaves the dialog for unlocking without using it, so that the login screen is free for the
    // checks.
    await page.keyboard.press('Escape');
  },
  async 'way to a partner, with a lost logout'(page, bank, phone) {
    // The logout never reaches the bank, and the session on the phone must end all the same.
    bank.orderFault(phone, 'fernlightLogoutRequest', 'unreachable');
    await page.evaluate(() => {
      const { leaveForBrowser } = loader.modules[
        './src/shell/partners/openPage.ts'
      ] as typeof import('../../src/shell/partners/openPage.ts');
      void leaveForBrowser('https://funds.example/');
    });
  },
};

/** Only the login screen is there, and nothing of the session goes on behind it. */
async function hasEnded(page: Page): Promise<void> {
  await onScreen(page, 'Login');
  // Covers what lies over a screen or inside it: open dialogs and embedded pages.
  await expect(page.locator('dialog[open], iframe')).toHaveCount(0);
  expect(await onPhone(page, (phone) => phone.isScanning)).toBe(false);
  // An SMS that comes after the end must not be read any more, so the stored OTP below has to stay
  // empty.
  await onPhone(page, (phone) => phone.receiveSms('MAVROB', 'The OTP is 87654321'));
  const left = await page.evaluate(() => [
    fernlight.server.loginStatus,
    Qzr.custDetails.custName,
    fernlight.plugin.retrieve('AUTOREADOTPVALUE'),
  ]);
  expect(left).toEqual([false, '', '']);
}

/** None of the ways that once led past the PIN does. */
async function staysOutside(page: Page): Promise<void> {
  // Both can come late, from a timer or from a partner's page, when there is no session left.
  await page.evaluate(() => {
    fernlight.app.gCommonHome();
    fernlight.app.CCMURLSuccess({ response: 'late' });
  });
  await onScreen(page, 'Login');
  await onPhone(page, (phone) => phone.orderFromPortal('Flights', '100'));
  await read(page, /Kindly login/);
  // A payment link may open its screen without a login, but going back from there must lead to the
  // login screen and not into the app.
  await onPhone(page, (phone) => phone.openIntent('upi://pay?pa=shop@mavro&pn=Shop&am=10'));
  await onScreen(page, 'UPI_PaymentDetails');
  await pressBack(page);
  await onScreen(page, 'Login');
}

for (const device of ['ANDROID', 'IOS'] as const) {
  for (const [place, open] of Object.entries(places)) {
    test(`every end of a session closes a ${place} and leaves the login screen alone (${device})`, async ({
      desk,
      openApp,
    }, { testId }) => {
      // One test goes through seven ends, each with its own login, so it needs more time.
      test.setTimeout(90_000);
      const page = await openApp({ users: demoUser, device });
      // The rounds share one running app, so each login also has to cope with what the end before
      // it left behind.
      for (const [name, end] of Object.entries(ends)) {
        await test.step(name, async () => {
          await logIn(page);
          await open(page);
          await end(page, desk.bank, testId);
          await hasEnded(page);
        });
      }
      await staysOutside(page);
    });
  }
}

// In all three the PIN is accepted and the failure comes after it. The last answer grants the
// login and names a user, but holds no account.
for (const [reason, service, fault] of [
  ['the preferences are lost', 'GetNewUserPreferences', 'unreachable'],
  ['it has expired', 'GetNewUserPreferences', { code: 'VYL-SMS-EX-003' }],
  [
    'the customer has no account',
    'fernlightReLoginRequest',
    { body: { loginResponse: { status: 'true', userId: '10234567' } } },
  ],
] as const) {
  test(`a login that is granted ends again when ${reason}`, async ({ desk, openApp, page }, { testId }) => {
    await openApp({ users: demoUser });
    await onScreen(page, 'Login');
    // Ordered before the PIN is typed, because the requests follow it at once.
    desk.bank.orderFault(testId, service, fault);
    await typeLoginPin(page);
    await page.getByRole('button', { name: 'OK' }).click();
    await hasEnded(page);
    await staysOutside(page);
  });
}

test('what is left of a logout takes nothing from the next customer', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  // The handle keeps pointing to the same object in the page, so the request that is written into
  // it later can be read from it.
  const answer = await page.evaluateHandle(() => {
    const late: { request?: string } = {};
    const { refreshServerNonce } = Android;
    Android.refreshServerNonce = (request) => {
      late.request = String(request);
      // Catches a single call and puts the real function back, so the second login is served as
      // usual. The caught request stays without an answer.
      Object.assign(Android, { refreshServerNonce });
      return '';
    };
    return late;
  });
  await page.evaluate(() => fernlight.app.commonLogout());
  await onScreen(page, 'Login');
  await logIn(page);
  // Only now, with the next customer logged in, is the request of the old logout carried out.
  await answer.evaluate(({ request }) => Android.refreshServerNonce(request));
  await page.evaluate(() => fernlight.app.gCommonHome());
  await atHome(page);
  // Home and the name are both still there, so the late answer has not ended the new session.
  expect(await page.evaluate(() => Qzr.custDetails.custName)).toBe('Asha Rao');
});
