import { test as base, type Page } from '@playwright/test';
import { type Desk, openDesk } from '../standin/bank/server';

export { expect } from '@playwright/test';

/** How a test wants its phone. Every test has one of its own. */
interface PhoneOptions {
  device?: 'ANDROID' | 'IOS';
  language?: 'en' | 'hi';
}

interface Fixtures {
  /** Opens the app on a fresh phone and waits for its first screen. */
  openApp(options?: PhoneOptions): Promise<Page>;
}

export const test = base.extend<Fixtures, { desk: Desk }>({
  desk: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the pattern.
    async ({}, use) => {
      const desk = await openDesk(0);
      await use(desk);
      desk.server.close();
    },
    { scope: 'worker' },
  ],
  openApp: async ({ desk, page }, use, testInfo) => {
    await use(async (options = {}) => {
      const address = new URLSearchParams({ phone: testInfo.testId, ...options });
      await page.goto(`${desk.address}/?${address}`);
      await page.locator('.pt-page-current .rolepage').waitFor();
      return page;
    });
  },
});
