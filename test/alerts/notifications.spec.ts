/*
 * Browser tests of how pushed notifications are kept, counted, listed and shared out between the
 * users of one phone. Pushes enter through the simulated phone with `onPhone`. Their effect is
 * read from the bell's counter and the list or, for the rules about users, straight from
 * `keptNotifications` inside the page. That module is imported here for its types alone, so the
 * functions under test are the ones the running app has loaded.
 */
import type { Page } from '@playwright/test';
import type * as kept from '../../src/shell/links/keptNotifications.ts';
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
    // The payload names its target in Base64; this one has to lead to the screen that
    // `comeBackFromOffers` waits for.
    const redirectFunction = Buffer.from('Offers').toString('base64');
    const push = (text: string, isTapped: boolean, payload: object) =>
      onPhone(page, (phone, [sent, words, how]) => phone.push(sent, words, how), [
        { ...payload },
        text,
        { isTapped },
      ] as const);
    const notificationUrl = 'https://mavro.example/statement';
    await push('Your statement is ready', false, { pushId: 7, notificationUrl });
    await expect(count).toHaveText('1');
    await push('A new offer', false, { pushId: 8, redirectFunction });
    await expect(count).toHaveText('2');
    // Opened where the phone shows it, it needn't be read again.
    await push('Yet another offer', true, { pushId: 9, redirectFunction });
    await comeBackFromOffers(page);
    await atHome(page);
    await expect(count).toHaveText('2');

    await page.getByRole('button', { name: 'Notifications' }).click();
    const rows = page.locator('.pt-page-current .list-row');
    // The newest comes first. The negative lookahead fails if the row that was tapped on the phone
    // still ends in "New".
    await expect(rows).toHaveText([
      /^Yet another offer(?!.*New$)/,
      /^A new offer.*New$/,
      /^Your statement is ready.*New$/,
    ]);
    await rows.last().click();
    await expect(rows.last()).not.toContainText('New');
    await expect.poll(() => onPhone(page, (phone) => phone.opened)).toEqual([notificationUrl]);
    await rows.nth(1).click();
    await comeBackFromOffers(page);
    await onScreen(page, 'Notification');
    await tap(page, 'Back');
    await atHome(page);
    // With nothing unread the counter disappears instead of showing 0.
    await expect(count).toBeHidden();

    // A look at the list is enough.
    await push('Your statement is ready', false, { pushId: 10 });
    await expect(count).toHaveText('1');
    await page.getByRole('button', { name: 'Notifications' }).click();
    await expect(rows.first()).toContainText('New');
    // This one arrives while the list is open and must appear in it at once; leaving the list then
    // counts both as read.
    await push('Your card is on its way', false, { pushId: 11 });
    await expect(rows.first()).toContainText('Your card is on its way');
    await tap(page, 'Back');
    await atHome(page);
    await expect(count).toBeHidden();
  });
}

test('each user of a phone reads what has come since they logged in, and takes only that along', async ({
  openApp,
}) => {
  const page = await openApp({ users: `${demoUser},20456789:Ravi` });
  await onScreen(page, 'Login');
  const push = (pushId: number) => onPhone(page, (phone, id) => phone.push({ pushId: id }), pushId);
  // Switches the page to `custId` without a login and returns the ids of what that user may read,
  // or drops that user's notifications. Pushes that follow belong to whoever was switched to last,
  // so the order of calls in the test matters: 2 comes after Ravi's turn and is his, 3 comes after
  // Asha's and is hers.
  const notifications = (custId: string, isRemoved = false) =>
    page.evaluate(
      async ([id, isGone]) => {
        const path = './src/shell/links/keptNotifications.ts';
        const { dropNotifications, keptNotifications } = loader.modules[path] as typeof kept;
        if (isGone) return dropNotifications(id);
        Qzr.custDetails.userId = id;
        return (await keptNotifications())?.map((notification) => notification.id);
      },
      [custId, isRemoved] as const,
    );
  const [asha, ravi] = ['10234567', '20456789'];

  // As an earlier version of the app has left it: nobody has logged in since.
  await push(1);
  expect(await notifications(ravi)).toEqual([]);
  await push(2);
  expect(await notifications(asha)).toEqual(['1']);
  await push(3);
  expect(await notifications(ravi)).toEqual(['2']);
  await push(4);
  await notifications(ravi, true);
  await push(5);
  // The last one came for somebody who is gone.
  expect(await notifications(asha)).toEqual(['1', '3']);
  await push(6);
  expect(await notifications(asha)).toEqual(['1', '3', '6']);
});

test('a new user reads nothing of a removed one, even if nobody has logged in since an update', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await onPhone(page, (phone) => phone.push({ pushId: 1 }));
  const read = await page.evaluate(async (path) => {
    const { dropNotifications, keptNotifications, noteFirstUser } = loader.modules[path] as typeof kept;
    // The first user must be noted while the list still names one: push 1 then counts as theirs
    // and goes when they are dropped.
    await noteFirstUser();
    await dropNotifications(Qzr.addUser.UserList[0].custId);
    Qzr.addUser.UserList = [];
    Qzr.custDetails.userId = '20456789';
    return keptNotifications();
  }, './src/shell/links/keptNotifications.ts');
  expect(read).toEqual([]);
});

test('a notification is shown whatever a container writes as its time', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(async () => {
    for (const time of ['NULL', '1788600000000']) {
      // The time goes in twice, quoted as the first value and bare as the fourth, so the first
      // round stores a real NULL there. 1788600000000 is a moment on 5 September 2026.
      const values = `'${time}', '{}', 'Your card is on its way', ${time}, 'N'`;
      await fernlight.plugin.runSql('APPSDB', `INSERT INTO tb_notifications VALUES (${values})`);
    }
    fernlight.util.launchScreen('Notification', 9);
  });
  await expect(page.locator('.pt-page-current .list-row')).toHaveText([/5 Sep/, /on its way/]);
});
