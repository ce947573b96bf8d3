import type { Page } from '@playwright/test';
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
    await onPhone(page, (phone, sent) => phone.push(sent, 'A new offer'), { pushId: 8, redirectFunction });
    await comeBackFromOffers(page);
    await atHome(page);
    await expect(count).toHaveText('2');

    await page.getByRole('button', { name: 'Notifications' }).click();
    const rows = page.locator('.pt-page-current .list-row');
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
