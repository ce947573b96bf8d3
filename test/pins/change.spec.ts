/*
 * Changes login PINs and MPINs through the app's screens and checks the messages, the requests
 * sent and what the bank holds afterwards. The tests set the bank's state for their own phone,
 * such as an expired or nearly locked PIN, then act as the customer would. Several go on after the
 * change, to a login or a transfer, because the new PIN has to work there. Others cover lost and
 * unclear answers and entries that must not be sent.
 */
import { demoUser, expect, isForgotten, requestsTo, test } from '../desk.ts';
import {
  alerts,
  answer,
  authorise,
  fillById,
  logIn,
  message,
  onScreen,
  read,
  tap,
  tick,
  turnTo,
  typeLoginPin,
} from '../hands.ts';
import { launch } from '../runtime/screens.ts';
import { openPayees } from '../transfers/form.ts';
import { typePins } from './hands.ts';

test('an expired login PIN is changed, and the new one logs in', async ({ desk, openApp, page }, {
  testId,
}) => {
  // The list fills while the test runs, so it is set up before the app opens and compared only at
  // the end.
  const sent = requestsTo(page, 'UserRegistration');
  desk.bank.phone(testId).loginPin.expired = true;
  await openApp({ users: `20456789:Ravi,${demoUser}` });
  await onScreen(page, 'Login');
  const inFront = page.locator('#userLogin_main_div .swiper-slide-active');
  // Ravi's card comes first, so Asha's has to be turned to. The later checks show that the app
  // stays on it.
  await page.locator('#userLogin_main_div .swiper').press('ArrowRight');
  await expect(inFront).toContainText('Asha');
  // The phone knows Ravi's finger, and he keeps his PIN.
  await page.evaluate(() => Object.assign(Qzr.addUser.FPTList[0], { TouchID: 'R' }));
  await typeLoginPin(page);
  await answer(page, 'Change');
  await onScreen(page, 'ChangePassword');
  await expect(page.getByRole('button', { name: 'Home' })).toBeHidden();
  // The order is the old PIN, the new one and its repetition.
  await typePins(page, ['135790', '715926', '715926']);
  await expect(page.locator('#Oldpass')).toHaveValue('');
  // The customer may leave the message unread.
  await expect(message(page)).toBeVisible();
  await isForgotten(page, '715926');
  await read(page, 'Your login PIN has been changed successfully');
  await onScreen(page, 'Login');
  // The change ends the session, so the customer has to log in with the new PIN.
  await expect.poll(() => page.evaluate(() => Qzr.custDetails.userId)).toBe('');
  // On another card, the PIN would count as a wrong one.
  await expect(inFront).toContainText('Asha');
  await typeLoginPin(page, '715926');
  await onScreen(page, 'LandingPage');
  await page.evaluate(() => fernlight.app.timeOut());
  await onScreen(page, 'Login');
  await expect(inFront).toContainText('Asha');
  // Exactly one request is expected, and it names Asha's number although Ravi is first in the
  // phone's list.
  expect(sent).toEqual([
    {
      userRegnReq: {
        userID: '10234567',
        newTpin: '715926',
        oldTpin: '135790',
        functionId: 'CHANGEPASS',
        isRetailUser: 'N',
      },
    },
  ]);
});

test('an expired MPIN is changed during a transfer, which then continues', async ({ desk, openApp, page }, {
  testId,
}) => {
  const { mpin, reminders } = desk.bank.phone(testId);
  // The MPIN reminder is shown at login. The one about the email address has to wait until the
  // MPIN has been changed.
  reminders.add('mpin').add('email');
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await expect(message(page)).toHaveText('Your MPIN expires in 5 days.');
  // The MPIN expires only now, after the login, so that the transfer is what runs into it.
  mpin.expired = true;
  await openPayees(page, 'To a payee at another bank');
  await tap(page, /Om Packaging/);
  await tick(page.getByRole('radio', { name: 'IMPS' }));
  await turnTo(page, 'fromAccount', '50100087654321');
  await fillById(page, { amt_Within: '250', desc_Within: 'Boxes' });
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await answer(page, 'Change');
  await onScreen(page, 'ChangePIN');
  // The wrong old MPIN costs one attempt and leaves the screen open. The correct one that follows
  // sets the count back, as the bank's record shows at the end.
  await typePins(page, ['1111', '8305', '8305']);
  await read(page, /Wrong Attempt 1 of 3/);
  await typePins(page, ['2468', '8305', '8305']);
  await expect(message(page)).toBeVisible();
  await isForgotten(page, '8305');
  await read(page, 'MPIN has been Successfully Changed');
  await onScreen(page, 'TransferOtherAcc');
  // Nothing is filled in again here: the form must have kept the payee, amount, account and remark
  // during the change.
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(
    /250\.00Pay toOm Packaging.*Pay from50100087654321PaymentIMPS.*RemarksBoxes/,
  );
  await launch(page, 'LandingPage');
  expect(mpin).toEqual({ pin: '8305', failures: 0, expired: false });
  // Nobody is asked to change it once more, so the next reminder comes.
  await expect(message(page)).toHaveText(/^Please verify the email address/);
});

test('a customer who must change an expired MPIN to renew their KYC can log out', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => fernlight.plugin.store('ENFREKYC', 'Y'));
  await launch(page, 'ChangePIN');
  await tap(page, 'Log out');
  await onScreen(page, 'Login');
});

test("an MPIN locked while changing it before login is unlocked on its user's card", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // With two failures on record, a single wrong entry is the third and locks the MPIN.
  Object.assign(desk.bank.phone(testId).mpin, { failures: 2, expired: true });
  await openApp({ users: `20456789:Ravi,${demoUser}` });
  await onScreen(page, 'Login');
  // Nobody is logged in, so the screen is told whose MPIN it changes. It is the user on the second
  // card, which must be in front afterwards.
  await page.evaluate(() => fernlight.util.launchScreen('ChangePIN', 9, { customerId: '10234567' }));
  await onScreen(page, 'ChangePIN');
  await typePins(page, ['1111', '8305', '8305']);
  await answer(page, 'Unlock');
  await onScreen(page, 'Login');
  await expect(page.getByRole('dialog', { name: 'Unlock your MPIN' })).toBeVisible();
  await expect(page.locator('#userLogin_main_div .swiper-slide-active')).toContainText('Asha');
});

test("invalid PINs aren't sent, and none stays in the page", async ({ openApp, page }) => {
  const sent = requestsTo(page, 'UserRegistration');
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  const mismatch = 'Verify Login PIN not matches with the new Login PIN.';
  // An entry consists of the PINs to type, followed by the messages to expect in that order. The
  // last one differs in its repetition and is also a digit short, so it brings two messages.
  const cases = {
    ChangePIN: [
      [['2468', '1212', '1212'], /repeats its digits/],
      [['2468', '8305', '8306'], /not the same/],
    ],
    ChangePassword: [
      [['135790', '715926', '715927'], mismatch],
      [['135790', '135790', '135790'], 'New Login PIN should not match with the old Login PIN.'],
      [['135790', '715926', '71592'], mismatch, 'Please enter a valid 6 digit Login PIN..'],
    ],
  } as const;
  for (const [screen, entries] of Object.entries(cases)) {
    await launch(page, screen);
    await onScreen(page, screen);
    // A run of digits such as 1234 is reported beside its box and not in a message, so it is
    // checked apart from the table.
    if (screen === 'ChangePIN') {
      await typePins(page, ['2468', '1234', '1234']);
      const flaw = 'Please enter a valid 4 digit new MPIN';
      await expect(alerts(page)).toHaveText(flaw);
      // Listing the boxes doesn't wait for them to appear, so the alert has to be seen first.
      const [box] = await page.locator('.pt-page-current [aria-invalid]').all();
      await expect(box).toHaveAccessibleDescription(new RegExp(flaw));
    }
    for (const [pins, ...texts] of entries) {
      await typePins(page, pins);
      for (const text of texts) await read(page, text);
      // The values are joined into one string, which is empty only if no input on the current
      // screen still holds a digit.
      const left = page
        .locator('.pt-page-current input')
        .evaluateAll((inputs) => inputs.map((input) => (input as HTMLInputElement).value).join(''));
      expect(await left).toBe('');
    }
  }
  expect(sent).toEqual([]);
});

test('after a change whose answer is lost, nobody is asked to send the old PIN again', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
  await launch(page, 'ChangePIN');
  await onScreen(page, 'ChangePIN');
  // The bank carries out the change but its answer never arrives: the next attempt succeeds with
  // 8305 as the old MPIN.
  desk.bank.orderFault(testId, 'UserRegistration', 'silence');
  await typePins(page, ['2468', '8305', '8305']);
  await read(page, /please try the new one first/);
  await typePins(page, ['8305', '6194', '6194']);
  await read(page, 'MPIN has been Successfully Changed');
  await onScreen(page, 'LandingPage');
});

test('a customer who logs in by fingerprint reads that they must show it again; an unclear answer changes nothing', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
  await page.evaluate(() => {
    // The entry starts as "R" and must read "Y" once the login PIN has been changed.
    Object.assign(Qzr.addUser.FPTList[0], { TouchID: 'R' });
  });
  await launch(page, 'ChangePassword');
  await onScreen(page, 'ChangePassword');
  // An answer without content counts neither as success nor as a wrong PIN. The screen stays, and
  // the same PINs can be typed again.
  desk.bank.orderFault(testId, 'UserRegistration', { body: {} });
  await typePins(page, ['135790', '715926', '715926']);
  await read(page, 'Unable to process your request. Please try again.');
  await typePins(page, ['135790', '715926', '715926']);
  await read(page, /Please Re-Authenticate your fingerprint while login\./);
  await onScreen(page, 'LandingPage');
  await expect.poll(() => page.evaluate(() => Qzr.addUser.FPTList[0].TouchID)).toBe('Y');
});

test('an MPIN is checked without changing it', async ({ desk, openApp, page }, { testId }) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
  const check = (pin: string) =>
    page.evaluate((typed) => {
      const { checkOwnMpin } = loader.modules[
        './src/shell/credentials/userRegistration.ts'
      ] as typeof import('../../src/shell/credentials/userRegistration.ts');
      // The function runs in the page with the app's own session, and the callback it asks for
      // does nothing here.
      return checkOwnMpin(typed, () => {});
    }, pin);
  expect(await check('1111')).toBe(false);
  await read(page, /Wrong Attempt 1 of 3/);
  expect(await check('2468')).toBe(true);
  // The correct MPIN was accepted, yet the bank still holds the same one.
  expect(desk.bank.phone(testId).mpin.pin).toBe('2468');
});
