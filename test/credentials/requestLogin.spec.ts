/*
 * Calls the app's `logIn` inside the page and checks which SIMs a login shows, when it is stopped,
 * and that its PIN stays out of the browser's storage. `openWithUser` has to come before `logIn`:
 * it stores the user and replaces `carryRequest`, so that logins end up in `fernlight.app.logins`
 * while other requests go their usual way. The last test does without it, because it needs the
 * bank's real answers to wrong PINs.
 */
import type { Page } from '@playwright/test';
import { expect, onPhone, test } from '../desk.ts';

type UserStore = typeof import('../../src/shell/users/userStore.ts');
type Login = typeof import('../../src/screens/login/shared/login.ts');

/** A phone with one user, and a server that records the logins it gets. */
async function openWithUser(page: Page, withSim: boolean): Promise<void> {
  await page.waitForFunction(() => isAppVersionCheckDone);
  // If the app found the user while starting, it would open the login screen in the middle of this login.
  await expect(page.locator('#signup_options')).toBeVisible();
  await page.evaluate(async (isChecked) => {
    // Unless the bank says otherwise, a login must show the SIMs.
    inAppUpgrade = {};
    const store = loader.modules['./src/shell/users/userStore.ts'] as UserStore;
    await store.createUserTable();
    // The flag is the opposite of the parameter: `withSim` true gives `isWithoutSim` false, the
    // case in which the login has to name its SIMs.
    Qzr.regn.isWithoutSim = !isChecked;
    await store.storeUser({ custId: '90012345', nickName: 'Home' });
    fernlight.app.logins = [];
    // A second call in the same page wraps the first wrapper. A login is still recorded once,
    // because it stops in the outer one.
    const { carryRequest } = fernlight.plugin;
    fernlight.plugin.carryRequest = (request) => {
      const { loginRequest } = request.body;
      if (!loginRequest) carryRequest(request);
      else {
        const { subscriptionId = '' } = request.header;
        fernlight.app.logins.push([loginRequest.userId, loginRequest.pin, subscriptionId]);
      }
    };
  }, withSim);
}

const logIn = (page: Page, id = '90012345') =>
  page.evaluate((custId) => {
    // `logIn` is given the index 0, so the list is replaced by one that has the wanted user in
    // that place.
    Object.assign(Qzr.addUser, { UserList: [{ custId, usrImg: '' }] });
    const { logIn } = loader.modules['./src/screens/login/shared/login.ts'] as Login;
    void logIn(0, { pin: '482193' });
  }, id);

const logins = (page: Page) => page.evaluate(() => fernlight.app.logins);

/** Where a PIN could be left behind. */
const leftBehind = (page: Page) =>
  page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));

test('a login shows the SIMs of the phone if the user was registered with one of them', async ({
  openApp,
}) => {
  const page = await openApp();
  await onPhone(page, (phone) => {
    const [sim] = phone.sims;
    phone.sims = [
      { ...sim, subscriptionId: '3' },
      { ...sim, subscriptionId: '7' },
    ];
  });
  await openWithUser(page, true);
  await logIn(page);
  await expect.poll(() => logins(page)).toEqual([['90012345', '482193', '3,7']]);
  // The header of another interface gets no subscription IDs, even though this user's login has
  // just shown them.
  const other = { interfaceId: 'Customer360_Req' };
  expect(await page.evaluate((header) => fernlight.app.common.getSubscriptionIdStr(header), other)).toBe('');

  await openWithUser(page, false);
  await logIn(page);
  await expect.poll(() => logins(page)).toEqual([['90012345', '482193', '']]);
});

test("a login that must show a SIM but can't is stopped, and leaves no PIN", async ({ openApp }) => {
  const page = await openApp();
  await openWithUser(page, true);
  await onPhone(page, (phone) => {
    phone.simAccess = false;
  });
  await logIn(page);
  await expect(page.getByRole('dialog')).toContainText('Phone and SMS permission is denied');
  expect(await leftBehind(page)).not.toContain('482193');
  await page.getByRole('button', { name: 'OK' }).click();

  // The list in the page names this ID, but the phone's user table doesn't have it. The login ends
  // with a different message, and again no request may be sent.
  await logIn(page, '722222');
  await expect(page.getByRole('dialog')).toContainText('technical problem');
  expect(await leftBehind(page)).not.toContain('482193');
  await expect.poll(() => logins(page)).toEqual([]);
});

test('the bank counts wrong PINs, the app explains them, and none is left behind', async ({ openApp }) => {
  const page = await openApp();
  const logged: string[] = [];
  page.on('console', (message) => logged.push(message.text()));
  await page.evaluate(async () => {
    const store = loader.modules['./src/shell/users/userStore.ts'] as UserStore;
    await store.createUserTable();
    await store.storeUser({ custId: '10234567', nickName: 'Home' });
  });
  // The bank keeps its count from one login to the next, so the order matters: the third wrong PIN
  // reaches the limit and is reported as a lock.
  for (const explanation of ['Wrong Attempt 1 of 3', 'Wrong Attempt 2 of 3', 'locked for 30 Mins']) {
    await logIn(page, '10234567');
    await expect(page.getByRole('dialog')).toContainText(explanation);
    // `last()` picks one button however many the dialog has; without it, Playwright refuses to
    // click when several match.
    await page.getByRole('dialog').getByRole('button').last().click();
  }
  expect(logged.join()).not.toContain('482193');
  expect(await leftBehind(page)).not.toContain('482193');
});
