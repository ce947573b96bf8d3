/*
 * Checks two things a customer can do with MMIDs, generate or cancel one for an account and choose
 * a default account, and how the app reads the bank's verdicts. The first two tests run in the app
 * and order refusals and lost answers under the id of the device, which they have to ask the page
 * for first. The last test needs no page: it hands answers straight to `changeDefaultAccount`.
 */
import { changeDefaultAccount } from '../../src/bank/mmid.ts';
import { demoUser, expect, test } from '../desk.ts';
import { answer, atHome, logIn, onScreen, open, read, tap, turnTo } from '../hands.ts';

test('an MMID belongs to its account until it is cancelled, even if the answer was lost', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await tap(page, 'IMPS and MMID');
  await onScreen(page, 'MMIDMenu');
  await tap(page, /^Generate MMID/);
  await onScreen(page, 'MMIDGenerate');
  await turnTo(page, 'FromAccRow', '50100087654321');
  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  const refusal = { result: { ResponseCode: '91', ResponseDesc: 'Not today.' } };
  desk.bank.orderFault(deviceId, 'GenerateMMID', { body: refusal });
  await tap(page, 'Generate MMID');
  await read(page, 'Not today.');
  // The refusal was good for one request, so the same tap succeeds now.
  await tap(page, 'Generate MMID');
  await read(page, 'Your MMID :9211321');
  await expect(page.locator('#mmid')).toHaveText('9211321');
  // Moving to the next account and back shows that the number is kept for its own account and
  // isn't just left standing on the screen.
  await page.locator('#FromAccRow .listcontainer').press('ArrowRight');
  await expect(page.getByText('No MMID for this account')).toBeVisible();
  await page.locator('#FromAccRow .listcontainer').press('ArrowLeft');
  await expect(page.locator('#mmid')).toHaveText('9211321');

  // Cancelling uses the GenerateMMID service too. Its answer gets lost here, yet the cancellation
  // has taken place, so the app tells the customer to check and then shows the account without an
  // MMID.
  desk.bank.orderFault(deviceId, 'GenerateMMID', 'silence');
  await tap(page, 'Cancel MMID');
  await read(page, /check your MMID/);
  await expect(page.getByText('No MMID for this account')).toBeVisible();
  await tap(page, 'Back');
  await onScreen(page, 'MMIDMenu');
  await tap(page, 'Back');
  await atHome(page);
});

test('the default account is set once, shown and removed, and fetched again if an answer is lost', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  // Without the current default, the screen can't be used: closing the message leads back to
  // ManageMMID, and opening it again makes a new request.
  desk.bank.orderFault(deviceId, 'IMPSMMIDMaintenance', 'unreachable');
  await open(page, 'ManageMMID');
  await open(page, 'SetMMIDAccount');
  await page.locator('#popup_ok').click();
  await onScreen(page, 'ManageMMID');
  await open(page, 'SetMMIDAccount');
  const refusal = { ErrorCode: '91', ErrorMessage: 'FAILURE', ReplyText: 'Account is frozen' };
  // The second entry orders no fault, so the bank answers by itself. Both outcomes return to
  // ManageMMID, and the screen is opened again for the next step.
  for (const [text, fault] of [
    ['Account is frozen', { body: { status: '0', response: refusal } }],
    ['The default MMID account has been set successfully'],
  ] as const) {
    await turnTo(page, 'FromAccRow', '50100087654321');
    if (fault) desk.bank.orderFault(deviceId, 'IMPSMMIDMaintenance', fault);
    await tap(page, 'Set as default');
    await answer(page, 'Yes');
    await read(page, text);
    await onScreen(page, 'ManageMMID');
    await open(page, 'SetMMIDAccount');
  }
  await expect(page.locator('#defaultAccount')).toHaveText('50100087654321');
  await tap(page, 'Remove');
  await answer(page, 'Yes');
  await read(page, /has been removed/);
  await expect(page.getByRole('button', { name: 'Set as default' })).toBeVisible();

  // No account is chosen this time, so the one already selected is sent. The bank has set it
  // although its answer was lost. The expected number differs from the earlier default, so an old
  // value left on the screen wouldn't pass.
  desk.bank.orderFault(deviceId, 'IMPSMMIDMaintenance', 'silence');
  await tap(page, 'Set as default');
  await answer(page, 'Yes');
  await page.locator('#popup_ok').click();
  await expect(page.locator('#defaultAccount')).toHaveText('50100012345678');
});

test('the bank has several ways to say why a default account stays as it is', () => {
  const processed = (ErrorCode: string, ErrorMessage: string, ReplyText = '') => ({
    status: '0',
    response: { ErrorCode, ErrorMessage, ReplyText },
  });
  // Both '0' and '00' mean success, in whatever case the message is written. For a failure the
  // bank's ReplyText is shown unchanged if there is one. Without it, 'TECHNICAL ERROR' gets a text
  // of its own, and an empty message or a bare status 1 gets the general one. An undefined reason
  // stands for success.
  const cases: [answer: ReturnType<typeof processed> | { status: string }, reason: RegExp | undefined][] = [
    [processed('0', 'SUCCESS'), undefined],
    [processed('00', 'Success'), undefined],
    [processed('91', 'FAILURE', 'Account is frozen'), /^Account is frozen$/],
    [processed('91', 'TECHNICAL ERROR'), /^We are facing some technical/],
    [processed('91', ''), /^Failed to process/],
    [{ status: '1' }, /^Failed to process/],
  ];
  for (const [answer, reason] of cases) {
    const expected = reason
      ? { verdict: 'failure', reason: expect.stringMatching(reason) }
      : { verdict: 'success' };
    expect(changeDefaultAccount.says!(answer)).toEqual(expected);
  }
});
