/*
 * Checks how the app answers a refused MPIN or login PIN. The first test feeds bank records to
 * `explainFailure` and compares the text and the remedy. The others hand such records to the
 * failure handlers in a running app and follow the dialog that comes up. For the table of screens,
 * the IDs and the login state have to be set in the page before the handler is called, because the
 * next screen depends on them.
 */
import type { CredentialFailure } from '../../src/bank/authorisation.ts';
import { type Credential, explainFailure } from '../../src/shell/credentials/failureTable.ts';
import { expect, test } from '../desk.ts';
import { changeGiven, letIn } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const expired = 'Password has expired, Please change your password';
const inactive = 'User is either Locked or not active';

test('each failure has its explanation', () => {
  // The bank's message counts more than its numbers: an expired or inactive credential gets its
  // own text even at 3 of 3. The lock time is in seconds and changes its unit only beyond one
  // whole larger unit: 90 / 60 gives 1.5 Mins, 3600 stays 60 Mins, 7200 becomes 2 Hrs, 86400 stays
  // 24 Hrs and 172800 becomes 2 Days.
  const cases: [Credential, CredentialFailure, text: RegExp, remedy?: string][] = [
    ['mpin', { FailCount: '1', Nooffailedcounts: '3' }, /^Wrong Attempt 1 of 3 <\/br>Invalid MPIN\. Please/],
    ['mpin', { FailCount: '3', Nooffailedcounts: '3' }, /3 of 3 .* locked due to 3 consecutive/, 'unlock'],
    // The bank doesn't count every refusal.
    ['mpin', { errMsgs: 'Invalid credentials' }, /^Invalid MPIN\. Please/],
    ['mpin', { FailCount: '', Nooffailedcounts: '' }, /^Invalid MPIN\. Please/],
    // As text "10" would come before "9".
    ['mpin', { FailCount: '10', Nooffailedcounts: '9' }, /^Your MPIN has been locked\. Do you/, 'unlock'],
    [
      'mpin',
      { errMsgs: expired, FailCount: '3', Nooffailedcounts: '3' },
      /^Your MPIN has either expired/,
      'change',
    ],
    ['mpin', { errMsgs: 'VYL_DM_034', actErrorMsg: 'Visit your branch' }, /^Visit your branch$/],
    ['loginPin', { errMsgs: inactive, FailCount: '3', Nooffailedcounts: '3' }, /contact Administrator/],
    ['loginPin', { FailCount: '3', Nooffailedcounts: '3' }, /has been locked due to 3/, 'unlock'],
    ...[
      ['90', '1.5 Mins'],
      ['3600', '60 Mins'],
      ['7200', '2 Hrs'],
      ['86400', '24 Hrs'],
      ['172800', '2 Days'],
    ].map(([timeforUserGetLock, time]): [Credential, CredentialFailure, RegExp, string] => [
      'loginPin',
      { FailCount: '3', Nooffailedcounts: '3', timeforUserGetLock },
      new RegExp(`locked for ${time} due to 3`),
      'unlock',
    ]),
  ];
  for (const [credential, failure, text, remedy] of cases) {
    const explanation = explainFailure(credential, failure);
    expect(explanation.notice[1], JSON.stringify(failure)).toMatch(text);
    // A case without a remedy expects undefined here, so an offer too many fails as well.
    expect(explanation.remedy).toBe(remedy);
  }
});

const locked = { FailCount: '3', Nooffailedcounts: '3', timeforUserGetLock: '1800' };

// Besides the named fields, a case has either `given` or `unlock`, which end up in `handed`. In
// `unlock`, type 1 belongs to the MPIN, 2 to the login PIN and 0 to a customer who cancels;
// `sliderIndex` 1 is the place of 90012345 in the `UserList` set below, counted from 0.
for (const { name, screen, handler, failure, answer, opens, ...handed } of [
  {
    name: 'a locked MPIN is unlocked on the login screen',
    screen: 'Transfer',
    handler: 'mpinFailureHandle',
    failure: locked,
    answer: 'Unlock',
    opens: 'Login',
    unlock: { customerId: '90012345', sliderIndex: 1, unlockType: 1 },
  },
  {
    name: 'a locked MPIN that stays locked ends a transaction',
    screen: 'Transfer',
    handler: 'mpinFailureHandle',
    failure: locked,
    answer: 'Cancel',
    opens: 'LandingPage',
    unlock: { unlockType: 0 },
  },
  {
    name: 'a locked MPIN that stays locked ends a payment before login',
    screen: 'Pre_mobileRecharge',
    handler: 'mpinFailureHandle',
    failure: locked,
    answer: 'Cancel',
    opens: 'Login',
    unlock: { unlockType: 0 },
  },
  {
    name: 'the payer changes an expired MPIN',
    screen: 'Pre_mobileRecharge',
    handler: 'mpinFailureHandle',
    failure: { errMsgs: expired },
    answer: 'Change',
    opens: 'ChangePIN',
    given: { customerId: '811111', hasInterrupted: true },
  },
  {
    name: 'a locked login PIN is unlocked on the login screen',
    screen: 'ChangePassword',
    handler: 'loginPinFailureHandle',
    failure: locked,
    answer: 'Unlock',
    opens: 'Login',
    unlock: { customerId: '90012345', sliderIndex: 1, unlockType: 2 },
  },
] as const) {
  test(name, async ({ openApp }) => {
    const page = await openApp();
    // By then the app has read the phone's users.
    await page.getByRole('button', { name: 'Register with your customer ID' }).waitFor();
    for (const id of new Set([screen, opens])) await addScreen(page, id);
    // Screens whose name begins with `Pre_` are used before login, so only the others need a
    // customer who has been let in.
    const isBeforeLogin = screen.startsWith('Pre_');
    if (!isBeforeLogin) await letIn(page);
    await launch(page, screen);
    await page.locator(`#scr_${screen}_main`).waitFor();
    await page.evaluate(
      ([handle, record, beforeLogin]) => {
        // The page has none of the screen's content, and so doesn't declare it.
        fernlight.data.beforeLogin = beforeLogin;
        Object.assign(Qzr.addUser, { UserList: [{ custId: '811111' }, { custId: '90012345' }] });
        // The two IDs differ so that the result shows which one was used: 90012345 comes back in
        // `unlock` after login, and 811111 in what the change of an expired MPIN is given before
        // it.
        Qzr.custDetails.userId = '90012345';
        Qzr.prelogin.custId = '811111';
        fernlight.app.common[handle](record, 'Transfer.emptied');
      },
      [handler, failure, isBeforeLogin] as const,
    );
    await page.getByRole('button', { name: answer }).click();
    await page.locator(`.pt-page-current #scr_${opens}_main`).waitFor();
    // `given` must match in full, but `unlock` only in the fields that the case names: after
    // Cancel that is `unlockType` alone.
    if ('given' in handed) expect(await changeGiven(page, {})).toEqual(handed.given);
    else await expect.poll(() => page.evaluate(() => Qzr.unlock)).toMatchObject(handed.unlock);
  });
}

test('a customer who is still registering reads that their MPIN is locked, and is offered nothing', async ({
  openApp,
}) => {
  const page = await openApp();
  await page.evaluate(() => {
    // More failures than the limit are a lock too, so a test for equal counts wouldn't be enough.
    const locked = { FailCount: '4', Nooffailedcounts: '3' };
    void fernlight.app.common.mpinFailureHandle(locked, '');
  });
  await expect(page.locator('#popup_content')).toHaveText('Your MPIN has been locked.');
  await expect(page.getByRole('dialog').getByRole('button')).toHaveCount(1);
});

test('a wrong MPIN empties the entry once the customer has read why', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    fernlight.app.Transfer = { emptied: () => document.body.classList.add('emptied') };
    // The second argument is the path of a function under `fernlight.app`. It must not run while
    // the dialog is open, so the class is checked both before and after OK.
    fernlight.app.common.mpinFailureHandle({ FailCount: '1', Nooffailedcounts: '3' }, 'Transfer.emptied');
  });
  await expect(page.getByRole('dialog')).toContainText('Wrong Attempt 1 of 3');
  await expect(page.locator('body')).not.toHaveClass(/emptied/);
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.locator('body')).toHaveClass(/emptied/);
});
