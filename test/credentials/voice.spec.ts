/*
 * Checks what the customer gets to see when the bank answers, refuses or fails a request about
 * voice login. The first two tests replace the plugin's transport with a fixed answer and then
 * call the app's functions directly. The last one lets the requests through and records them
 * instead.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn, onScreen } from '../hands.ts';
import { addScreen } from '../runtime/screens.ts';

/** The bank's next answer about the user's voice. */
const answerWith = (page: Page, status: string, body: object) =>
  page.evaluate(
    ([sent, reply]) => {
      // Replaces the transport for every later request, not just one, until the next call. The
      // outer status tells whether the request got through; the bank's own verdict is in the body.
      fernlight.plugin.carryRequest = ({ answered }) => answered?.({ status: sent, errors: [], body: reply });
    },
    [status, body] as const,
  );

test('the profile opens even if the bank refuses the voice, but not without an answer', async ({
  openApp,
}) => {
  const page = await openApp();
  await addScreen(page, 'ChangeDisplayName');
  // With void, evaluate returns at once instead of waiting for a call that may still be busy with
  // the dialog.
  const openProfile = () => page.evaluate(() => void fernlight.app.fetchVoiceAuthType('PROFILE'));

  const unknown = { status: 'success', statusCode: '0', EnrollStatus: 'R', errorMessage: 'Try again later' };
  await answerWith(page, 'success', unknown);
  await openProfile();
  await expect(page.getByRole('dialog')).toContainText('Try again later');
  await page.getByRole('button', { name: 'OK' }).click();

  // A refusal with an error code opens the profile, whereas the answer above, with statusCode '0'
  // and EnrollStatus 'R', only showed its message.
  await answerWith(page, 'success', { status: 'success', statusCode: '1', errorCode: 'VYL-ACTIONS-ERR' });
  await openProfile();
  await onScreen(page, 'ChangeDisplayName');
});

test('before login, the customer only reads of a missing network', async ({ openApp }) => {
  const page = await openApp();
  const ask = () => page.evaluate(() => fernlight.app.prefetchVoiceAuthType('SIGNUP'));
  const kept = () => page.evaluate(() => Qzr.preVoiceFetchList);

  await answerWith(page, 'success', { status: 'success', statusCode: '7' });
  await ask();
  // An answer with statusCode '7' is not kept, while the plain failure below is kept as it came.
  expect(await kept()).toBeUndefined();
  await answerWith(page, 'success', { status: 'failure' });
  await ask();
  await expect.poll(() => kept()).toEqual({ status: 'failure' });
  await expect(page.getByRole('dialog')).toBeHidden();

  await answerWith(page, 'servererror', {});
  await page.evaluate(() => void fernlight.app.prefetchVoiceAuthType('SIGNUP'));
  await expect(page.getByRole('dialog')).toContainText('Unable to connect');
});

test('every login screen tells the bank which biometrics the phone has', async ({ openApp, page }) => {
  // Has to listen before the app opens, or the request of the first login screen would be missed
  // and the count below would stay at one.
  const sent = requestsTo(page, 'VoiceService');
  await openApp({ users: demoUser, biometrics: 'TOUCHID' });
  await logIn(page);
  await page.evaluate(() => fernlight.app.timeoutlaunchscreen());
  await onScreen(page, 'Login');
  await expect.poll(() => sent.map(({ biotype }) => biotype)).toEqual(['TOUCHID', 'TOUCHID']);
});
