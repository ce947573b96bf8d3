/*
 * Checks what becomes of notifications that are pushed to the phone. The first test, run for both
 * kinds of device, follows them through the bell's counter, the list and the screen that one of
 * them leads to. The second works without a login: it calls the app's own modules to register and
 * remove users, and reads the kept notifications as each of them.
 */
import type { Page } from '@playwright/test';
import type * as kept from '../../src/shell/links/keptNotifications.ts';
import type * as userStore from '../../src/shell/users/userStore.ts';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { atHome, logIn, onScreen, tap } from '../hands.ts';

async function comeBackFromOffers(page: Page): Promise<void> {
  await onScreen(page, 'Landing_Offers');
  await tap(page, 'Back');
}

for (const device of ['ANDROID', 'IOS'] as const) {
  test(`the bell counts what hasn't been read, and a notification leads on (${device})`, async ({
    openApp,
  }) => {
    const page = await openApp({ users: demoUser, device });
    await logIn(page);
    const count = page.locator('#notification_count');
    await expect(count).toBeHidden();
    await onPhone(page, (phone) => phone.push({ pushId: 7 }, 'Your statement is ready'));
    await expect(count).toHaveText('1');
    const redirectFunction = Buffer.from('Offers').toString('base64');
    // Unlike the first notification, this one names a destination, encoded in Base64, and the app
    // goes there without a tap on the page. Having led somewhere doesn't make it read, so the
    // counter goes up to 2.
    await onPhone(page, (phone, sent) => phone.push(sent, 'A new offer'), { pushId: 8, redirectFunction });
    await comeBackFromOffers(page);
    await atHome(page);
    await expect(count).toHaveText('2');

    await page.getByRole('button', { name: 'Notifications' }).click();
    const rows = page.locator('.pt-page-current .list-row');
    // The newest comes first. The older one has no destination, so tapping it only takes its mark
    // away and the list stays open for the next tap.
    await expect(rows).toHaveText([/^A new offer.*New$/, /^Your statement is ready.*New$/]);
    await rows.last().click();
    await expect(rows.last()).not.toContainText('New');
    await rows.first().click();
    await comeBackFromOffers(page);
    await onScreen(page, 'Notification');
    await tap(page, 'Back');
    await atHome(page);
    await expect(count).toBeHidden();
  });
}

test('a user of the phone reads what has come since they were registered, and takes it along', async ({
  openApp,
}) => {
  const page = await openApp();
  const push = (pushId: number) => onPhone(page, (phone, id) => phone.push({ pushId: id }), pushId);
  const change = (what: 'storeUser' | 'removeUser', custId: string) =>
    page.evaluate(
      ([name, id]) => {
        const users = loader.modules['./src/shell/users/userStore.ts'] as typeof userStore;
        if (name === 'removeUser') return users.removeUser(id);
        return users.storeUser({ custId: id, nickName: id, usrImg: '', customerType: 'N' });
      },
      [what, custId],
    );
  const readBy = (custId: string) =>
    page.evaluate(async (id) => {
      // The reader is whoever's id is in `custDetails`, so it has to be set before the call, and
      // it stays set afterwards. Ids that were pushed as numbers come back as strings.
      const path = './src/shell/links/keptNotifications.ts';
      const { keptNotifications } = loader.modules[path] as typeof kept;
      Qzr.custDetails.userId = id;
      return (await keptNotifications())?.map((notification) => notification.id);
    }, custId);

  await change('storeUser', 'Asha');
  await push(1);
  await change('storeUser', 'Ravi');
  expect(await readBy('Ravi')).toEqual([]);
  await push(2);
  await change('storeUser', 'Meera');
  // Each user sees what arrived after they were registered: the first user both, the second only
  // number 2, and the third nothing yet.
  expect([await readBy('Asha'), await readBy('Ravi'), await readBy('Meera')]).toEqual([
    ['1', '2'],
    ['2'],
    [],
  ]);
  await change('removeUser', 'Ravi');
  await push(3);
  // Number 2 came while the second user was the latest to be registered, and it goes with them,
  // even for the first user. Number 1 is older than that and stays.
  expect([await readBy('Asha'), await readBy('Meera')]).toEqual([['1', '3'], ['3']]);
});
