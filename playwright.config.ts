import { defineConfig } from '@playwright/test';
import './standin/bank/clock.ts';
import type { DeskOptions } from './test/desk.ts';
import { findChromium } from './tools/chromium.mjs';

export default defineConfig<DeskOptions>({
  testDir: 'test',
  testIgnore: '**/test/engines/**',
  fullyParallel: true,
  // A test waits more than it works, for the app as for the bank.
  workers: '100%',
  forbidOnly: !!process.env.CI,
  // A busy machine may be late with a movement or a picture; a fault comes back every time.
  retries: process.env.CI ? 2 : 0,
  reporter: 'list',
  // Long enough for a machine that does much else.
  timeout: 60_000,
  expect: { timeout: 15_000 },
  use: {
    // Shorter than the whole test: a control that can't be used is then named, with the line and the reason.
    actionTimeout: 30_000,
    viewport: { width: 360, height: 640 },
    hasTouch: true,
    timezoneId: 'Asia/Kolkata',
    // Half of a test's time would be pages that move. What is about movements asks for them.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: { executablePath: findChromium() },
  },
  projects: [
    { name: 'Android' },
    {
      // Where money moves, an iPhone must read the bank's older replies as well.
      name: 'iPhone',
      testMatch:
        /test\/(bharatQr|billers|contacts|deposits|loans|recharges|tollTags|transfers|upi)\/.*\.spec\.tsx?$/,
      use: { device: 'IOS', forms: 'older' },
    },
  ],
});
