/*
 * Checks the waiting times before another OTP can be requested, on a link with a separate timer
 * and on a button that counts in its caption. Playwright's clock replaces the page's timers: it is
 * installed before the app opens, stopped once the screen is there, and then moved by exact steps.
 * The countdown begins only after the stop, so no real time slips into the numbers.
 */
import type { Page } from '@playwright/test';
import { renderToString } from 'preact-render-to-string';
import { OtpWait } from '../../src/kit/countdown/OtpWait.tsx';
import { expect, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/** From now on only the test moves the clock, however slow the machine is. */
async function stopClock(page: Page): Promise<void> {
  // The time is read in the page because its clock is the one being paused. The target must lie
  // ahead of it, and the added minute leaves room for the time that passes until the call arrives.
  const now = await page.evaluate(() => Date.now());
  await page.clock.pauseAt(now + 60_000);
}

test('another OTP can be asked for after half a minute, twice; one countdown ends the other', async ({
  openApp,
  page,
}) => {
  await page.clock.install();
  await openApp();
  await addScreen(page, 'Pay', {
    body: renderToString(<OtpWait link="link" timer="timer" status="status" run="resend" />),
    script: `
      const { countDown, waitForOtp } = loader.modules['./src/kit/countdown/countdown.ts'];
      const { askForResend } = loader.modules['./src/kit/otpSheet/tries.ts'];
      const ids = { link: 'link', timer: 'timer', status: 'status' };
      fernlight.app.ticks = [];
      fernlight.app.resend = async () => {
        if (await askForResend()) waitForOtp(ids);
      };
      fernlight.app.begin = () => {
        countDown(5, (left) => fernlight.app.ticks.push(left));
        waitForOtp(ids);
      };`,
  });
  await launch(page, 'Pay');
  // Being attached is enough here; the link needn't be visible before the wait for an OTP begins.
  await page.locator('#link').waitFor({ state: 'attached' });
  await stopClock(page);
  await page.evaluate(() => fernlight.app.begin());
  const [link, timer, status] = ['#link', '#timer', '#status'].map((id) => page.locator(id));
  // The first round is started by begin, the next two by the click that ends the round before.
  // Each takes 31 seconds: 30 shows after one, 1 after thirty, and the timer goes at the next. The
  // third click meets the limit instead of a new wait.
  for (const resends of [0, 1, 2]) {
    await expect(status).toHaveText('Waiting for OTP..');
    await page.clock.runFor(1000);
    await expect(timer).toHaveText('30');
    await page.clock.runFor(29_000);
    await expect(timer).toHaveText('1');
    await expect(link).toBeHidden();
    await page.clock.runFor(1000);
    await expect(timer).toBeHidden();
    await expect(status).toHaveText('OTP is valid for 2 mins.');
    await link.click();
    if (resends === 2) await expect(page.locator('#popup_content')).toContainText('Maximum limit');
  }
  // The countdown of 5 was replaced by waitForOtp in the same call, before its first tick, so it
  // never reported a number.
  await expect.poll(() => page.evaluate(() => fernlight.app.ticks)).toEqual([]);
});

test('a button that asks for another OTP counts in its own caption', async ({ openApp, page }) => {
  await page.clock.install();
  await openApp();
  await addScreen(page, 'Pin', {
    body: '<button id="again">Re-Generate</button>',
    script: `
      const { waitOnButton } = loader.modules['./src/kit/countdown/countdown.ts'];
      fernlight.app.begin = () => waitOnButton('again', 'Re-Generate');`,
  });
  await launch(page, 'Pin');
  const button = page.locator('#again');
  await button.waitFor();
  await stopClock(page);
  await page.evaluate(() => fernlight.app.begin());
  await expect(button).toBeDisabled();
  await page.clock.runFor(1000);
  await expect(button).toHaveText('Re-Generate (30)');
  // The phone sleeps, and wakes up a little before the end.
  await page.clock.fastForward(25_000);
  // The jump of 25 seconds doesn't run each tick on its way, yet the caption goes from 30 to 5.
  // The count must follow the clock, not the number of ticks.
  await expect(button).toHaveText('Re-Generate (5)');
  await page.clock.runFor(5000);
  await expect(button).toHaveText('Re-Generate');
  await expect(button).toBeEnabled();
});
