import type { Page } from '@playwright/test';
import { areas, isBeforeLogin, openersOf } from './areas.ts';
import { demoUser, expect, onPhone, test } from './desk.ts';
import { isReady, logIn } from './hands.ts';

/** Only their buttons lead on. */
const withoutBack = ['RemoteShareAlert', 'DigitalPaymentSecurity', 'InApp_Upgrade'];

/** Where the customer is: the screen, its view in front, and what stands over it. */
const place = (page: Page) =>
  page.evaluate(() => {
    const views = [...document.querySelectorAll('.pt-page-current .view:not(.dispnone)')];
    const sheets = [...document.querySelectorAll('dialog[open]')];
    return [fernlight.data.scrid, ...views.map((view) => view.getAttribute('data-view')), ...sheets].join(
      ' ',
    );
  });

/** Reads what the screen says until it says no more. */
async function readMessages(page: Page): Promise<void> {
  const box = page.locator('#popup_container');
  await expect(async () => {
    await isReady(page);
    if (await box.isVisible()) await box.getByRole('button').last().click();
    await expect(box).toBeHidden({ timeout: 200 });
  }).toPass();
}

for (const [area, ids] of areas) {
  test(`the screens of ${area} open without an error, are free and can be left`, async ({ openApp }) => {
    test.setTimeout(20_000 + ids.length * 10_000);
    const openers = await openersOf(area);
    const page = await openApp({ users: demoUser });
    // The pictures of a map come from outside.
    const nothing = '<svg xmlns="http://www.w3.org/2000/svg"/>';
    await page.route(/\/\/tile\./, (route) => route.fulfill({ contentType: 'image/svg+xml', body: nothing }));
    if (!isBeforeLogin(area)) await logIn(page);
    // A screen may show what the bank has said about this version.
    await expect.poll(() => page.evaluate(() => isAppVersionCheckDone)).toBe(true);
    let current = '';
    const faults: string[] = [];
    page.on('console', (message) => {
      if (message.type() === 'error') faults.push(`${current}: ${message.text().split('\n')[0]}`);
    });
    page.on('pageerror', ({ message }) => faults.push(`${current}: ${message}`));

    for (const id of ids) {
      current = id;
      const given = openers[id] && (await page.evaluate(openers[id]));
      await page.evaluate(([screen, what]) => fernlight.util.launchScreen(screen, 9, what), [
        id,
        given,
      ] as const);
      try {
        await isReady(page);
        await readMessages(page);
        const before = await place(page);
        if (!before.startsWith(id) || withoutBack.includes(id)) continue;
        await expect(async () => {
          await onPhone(page, (phone) => phone.pressBack());
          await expect.poll(() => place(page), { timeout: 500 }).not.toBe(before);
        }, 'The back key does something').toPass({ timeout: 10_000 });
      } catch (error) {
        faults.push(`${id}: ${(error as Error).message.split('\n')[0]}`);
      }
    }
    expect(faults).toEqual([]);
  });
}
