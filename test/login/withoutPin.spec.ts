/*
 * Tests login by fingerprint, face or voice, and the ways back to the PIN when these fail. A
 * simulated phone decides what the app gets to see: its biometrics, whether it recognises the
 * customer and whether it answers at all. The tests change that state between steps, then check
 * the screen, the app's stored state and the login requests that went out. Timeouts run on the
 * page's simulated clock, which has to be installed before the timers it should control are
 * started.
 */
import type { Page } from '@playwright/test';
import { delayBiometrics, demoUser, expect, isForgotten, onPhone, test } from '../desk.ts';
import { logIn, message, onScreen, open, read, typeLoginPin } from '../hands.ts';
import { setFingerprint } from './hands.ts';

/** The login requests sent by the phone, and the names of all its requests. */
function requestsOf(page: Page) {
  // The listener goes on filling both lists after the function has returned, so it must be called
  // before the requests that matter are sent.
  const logins: Record<string, unknown>[] = [];
  const names: string[] = [];
  page.on('request', (request) => {
    // A request without a body has no JSON to take apart, and the next line would throw on it.
    if (request.method() !== 'POST') return;
    const { fernlightHeader, fernlightBody } = request.postDataJSON();
    names.push(fernlightHeader.interfaceId);
    if (fernlightBody.loginRequest) logins.push(fernlightBody.loginRequest);
  });
  return { logins, names };
}

/**
 * The dashboard must lie inside the current page; one that is merely present in the document
 * doesn't count.
 */
const dashboard = (page: Page) => page.locator('.pt-page-current #scr_LandingPage_main');
const fingerprint = (page: Page) => page.getByRole('button', { name: 'Log in with your fingerprint' });

for (const { device, biometrics, button, report } of [
  { device: 'ANDROID', biometrics: 'TOUCHID', button: 'fingerprint', report: 'UpdateFingerPrint' },
  { device: 'IOS', biometrics: 'FACEID', button: 'face', report: 'UpdateFaceID' },
] as const) {
  test(`a customer who has agreed logs in with their ${button} at the next start`, async ({
    openApp,
    page,
  }) => {
    const { logins, names } = requestsOf(page);
    await openApp({ device, biometrics, users: demoUser });
    await onScreen(page, 'Login');
    const control = page.getByRole('button', { name: `Log in with your ${button}` });
    await control.click();
    await page.getByRole('button', { name: 'Yes' }).click();
    await typeLoginPin(page);
    await expect(dashboard(page)).toBeVisible();
    expect(names).toContain(report);
    // The PIN typed above must not remain in the browser's storage or in the app's global state,
    // even though the phone can log in without it from now on.
    const traces = await page.evaluate(() =>
      JSON.stringify([{ ...localStorage }, Qzr, fernlight.data.scrdata]),
    );
    expect(traces).not.toContain('135790');
    await isForgotten(page, '135790');

    // A reload starts the app again but keeps the browser's storage. This time one click reaches
    // the dashboard, with no question and no PIN.
    await page.reload();
    await onScreen(page, 'Login');
    await control.click();
    await expect(dashboard(page)).toBeVisible();
    expect(logins.at(-1)).toMatchObject({ pin: '', isBiometric: 'Y' });
  });
}

test('an iPhone that is slow to name its biometrics still knows the face', async ({ openApp, page }) => {
  // The delay has to be in place before the app starts and asks the phone.
  await delayBiometrics(page);
  await openApp({ device: 'IOS', biometrics: 'FACEID', users: demoUser });
  await onScreen(page, 'Login');
  await expect.poll(() => page.evaluate(() => Qzr.addUser.FaceIDList.length)).toBe(1);
});

test('an iPhone on which faces are set up while the app runs offers login by face', async ({
  openApp,
  page,
}) => {
  await openApp({ device: 'IOS', biometrics: 'NOTCONFIGURED', users: demoUser });
  await onScreen(page, 'Login');
  await onPhone(page, (phone) => {
    phone.biometrics = 'FACEID';
  });
  // Leaving the login screen and coming back lets the app notice the face that was set up after
  // its start.
  await open(page, 'ContactUs');
  await open(page, 'Login');
  await page.getByRole('button', { name: 'Log in with your face' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await typeLoginPin(page);
  await expect(dashboard(page)).toBeVisible();
  expect(await page.evaluate(() => Qzr.addUser.FaceIDList)).toEqual([{ FACEID: 'R', FaceIDFailCount: 0 }]);
});

test('after three unrecognised fingers the customer needs the PIN, which enables the finger again', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await setFingerprint(page, 'R');
  // The phone refuses every finger from here on, so a single click runs into the limit and the
  // button is disabled.
  await onPhone(page, (phone) => {
    phone.recognised = false;
  });
  await fingerprint(page).click();
  await read(page, 'Your fingerprint not recognized. Please try with Login pin.');
  await expect(fingerprint(page)).toBeDisabled();
  await logIn(page);
  await page.evaluate(() => fernlight.app.commonLogout());
  await onScreen(page, 'Login');
  await onPhone(page, (phone) => {
    phone.recognised = true;
  });
  // The click waits for an enabled button, so it would time out if the PIN login had not lifted
  // the block.
  await fingerprint(page).click();
  await expect(dashboard(page)).toBeVisible();
});

test('a changed PIN switches the fingerprint off until the customer agrees again', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await setFingerprint(page, 'Y');
  await typeLoginPin(page);
  await expect(dashboard(page)).toBeVisible();
  // The bank's PIN changes after the phone has learnt the old one, so the next login by finger
  // uses an outdated PIN. The first click brings the explanation, the second asks for consent
  // again instead of logging in.
  desk.bank.phone(testId).loginPin.pin = '246813';

  await page.reload();
  await onScreen(page, 'Login');
  await fingerprint(page).click();
  await read(page, /Your Login credentials has been changed recently/);
  await fingerprint(page).click();
  await expect(message(page)).toContainText('If you wish to enable your Finger print');
});

// Leaving the prompt counts as a refusal: no message appears and the state becomes N. If the
// finger fails or none is set up, a message appears and the state is still Y.
for (const { prompt, said, state } of [
  { prompt: { leavesPrompt: true }, said: undefined, state: 'N' },
  { prompt: { recognised: false }, said: 'Failed to login with Finger print.', state: 'Y' },
  {
    prompt: { biometrics: 'NOTCONFIGURED' },
    said: 'No Fingerprint ID found. Please add FingerPrint in your device.',
    state: 'Y',
  },
] as const) {
  test(`a login continues if the phone can't learn the finger: ${Object.keys(prompt)}`, async ({
    openApp,
    page,
  }) => {
    await openApp({ users: demoUser });
    await onScreen(page, 'Login');
    await setFingerprint(page, 'Y');
    await onPhone(page, (phone, change) => Object.assign(phone, change), prompt);
    await typeLoginPin(page);
    if (said) {
      await expect(message(page)).toContainText(said);
      await page.locator('#popup_ok').click();
    }
    await expect(dashboard(page)).toBeVisible();
    await expect.poll(() => page.evaluate(() => Qzr.addUser.FPTList[0].TouchID)).toBe(state);
  });
}

for (const way of ['throws', 'never answers']) {
  test(`a login continues if the phone ${way} when it should learn the finger`, async ({ openApp, page }) => {
    await openApp({ users: demoUser });
    await onScreen(page, 'Login');
    await setFingerprint(page, 'Y');
    await page.clock.install();
    // The result is kept and not awaited here, because it resolves only once the app asks the
    // phone to store the PIN, which happens after the login below.
    const asked = page.evaluate(
      (fails) =>
        new Promise<void>((resolve) => {
          globalThis.Android.storeCredentialSecurely = () => {
            resolve();
            if (fails) throw new Error('Out of order');
            // Returning without calling back leaves the app waiting, which is the case where the
            // phone never answers.
            return '';
          };
        }),
      way === 'throws',
    );
    await typeLoginPin(page);
    // The clock may move only after the phone has been asked; otherwise the app's wait would not
    // have begun.
    await asked;
    if (way === 'never answers') {
      // The customer may still be at the phone's prompt.
      await page.clock.fastForward('01:50');
      await expect(message(page)).toBeHidden();
      // Together with the 110 seconds above this makes two minutes, by which time the app has
      // given up waiting.
      await page.clock.fastForward('00:10');
    }
    await read(page, /Fingerprint not recognized/);
    await expect(dashboard(page)).toBeVisible();
  });
}

test('only the first user has a fingerprint; the bank checks every selected user', async ({
  openApp,
  page,
}) => {
  const checked: string[] = [];
  page.on('request', (request) => {
    const device = request.method() === 'POST' && request.postDataJSON().fernlightBody.DeregisteredDevice;
    if (device) checked.push(device.userid);
  });
  await openApp({ users: `${demoUser},20456789:Ravi` });
  await onScreen(page, 'Login');
  await expect(fingerprint(page)).toBeVisible();
  const users = page.getByRole('region', { name: 'Users of this phone' });
  // Two digits are an unfinished PIN. Moving the promotions with the arrow key must leave them
  // alone, while selecting another user must clear them.
  await page.locator('#loginPin_1').pressSequentially('13');
  await page.locator('#promo_row_main_div .swiper').press('ArrowRight');
  await expect(page.locator('#loginPin')).toHaveValue('13');
  await users.getByRole('button', { name: 'Ravi' }).click();
  await expect(fingerprint(page)).toBeHidden();
  await expect(page.locator('#loginPin')).toHaveValue('');
  await onScreen(page, 'Login');
  await users.getByRole('button', { name: 'Asha' }).click();
  await expect(fingerprint(page)).toBeVisible();
  await onScreen(page, 'Login');
  // The first user appears twice: once for the opening of the screen and again when selected after
  // Ravi, so an earlier check isn't reused.
  expect(checked).toEqual(['10234567', '20456789', '10234567']);
});

/**
 * The text contains markup on purpose. The tests look for it with its tags, so it is found only if
 * the page shows them as plain characters.
 */
const knownVoice = {
  status: 'success',
  statusCode: '0',
  isVoiceEnable: 'Y',
  VoiceActiveStatus: 'A',
  EnrollStatus: 'R',
  VoiceData: 'Blue boats leave at <b>dawn</b>',
};

test('a customer reads a text aloud and is logged in by voice', async ({ desk, openApp, page }, {
  testId,
}) => {
  desk.bank.orderFault(testId, 'VoiceService', { body: knownVoice });
  const { logins } = requestsOf(page);
  await page.clock.install();
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  const voice = page.getByRole('button', { name: 'Log in with your voice' });

  await voice.click();
  await expect(page.getByText(knownVoice.VoiceData)).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  // Eleven seconds would have been enough to finish the recording, as the second attempt shows, so
  // an empty list means that closing the text cancelled the login.
  await page.clock.runFor(11_000);
  expect(logins).toHaveLength(0);

  // A double tap is faster than the microphone.
  await voice.evaluate((button: HTMLButtonElement) => {
    button.click();
    button.click();
  });
  await expect(page.getByText(knownVoice.VoiceData)).toBeVisible();
  await page.clock.runFor(11_000);
  await expect(dashboard(page)).toBeVisible();
  // The comparison also fixes the length of the list, so the two clicks must lead to exactly one
  // login.
  expect(logins).toMatchObject([{ pin: '', isVoiceBiometric: 'Y', VoiceAuthType: 'V' }]);
  // The name consists of 2222, the user id 10234567, then 20 to 32 more digits.
  expect(logins[0].VoiceBiometricFilename).toMatch(/^222210234567\d{20,32}\.wav$/);
});

for (const moment of ['during the text', 'before the text']) {
  test(`no recording stays on a slow phone if a link opens another screen ${moment}`, async ({
    desk,
    openApp,
    page,
  }, { testId }) => {
    desk.bank.orderFault(testId, 'VoiceService', { body: knownVoice });
    await openApp({ users: demoUser });
    await onScreen(page, 'Login');
    await page.evaluate(() => {
      const { plugin } = fernlight;
      // Each answer of the phone reaches the app a second late, so the phone can already be
      // recording while the app doesn't know it yet.
      plugin.answers = new Proxy(plugin.answers, {
        get: (answers, name: string) => (reply: unknown) => setTimeout(() => answers[name]?.(reply), 1000),
      });
    });
    await page.getByRole('button', { name: 'Log in with your voice' }).click();
    const voice = () => onPhone(page, (phone) => phone.voice);
    // Short intervals catch the start of the recording within that second. Without the wait for
    // the text below, the screen changes before the app has heard of the recording.
    await expect.poll(voice, { intervals: [50] }).toBe('recording');
    if (moment === 'during the text') await expect(page.getByText(knownVoice.VoiceData)).toBeVisible();
    // The void keeps the evaluation from waiting for whatever the launch returns.
    await page.evaluate(() => void fernlight.util.launchScreen('LocatorMenu', 9));
    await onScreen(page, 'LocatorMenu');
    // Screens that wait for an OTP do this.
    await page.evaluate(() => clearInterval(Qzr.otpinterval));
    await expect.poll(voice).toBe('');
  });
}

test('after three refused logins the customer needs the PIN', async ({ desk, openApp, page }, { testId }) => {
  desk.bank.orderFault(testId, 'VoiceService', { body: knownVoice });
  const refusal = {
    loginResponse: { status: 'false', voiceRes: 'N', actErrorMsg: 'We did not know your voice.' },
  };
  await page.clock.install();
  await openApp({ users: demoUser, device: 'IOS' });
  await onScreen(page, 'Login');
  // Wrong PINs count as well.
  for (const text of [/Wrong Attempt 1 of 3/, /Wrong Attempt 2 of 3/]) {
    await typeLoginPin(page, '111111');
    await read(page, text);
  }
  // The refusal is set only now, so that the two wrong PINs get the bank's usual answer. They
  // count one and two, and the refused voice makes three.
  desk.bank.orderFault(testId, 'fernlightReLoginRequest', { body: refusal });
  const voice = page.getByRole('button', { name: 'Log in with your voice' });
  await voice.click();
  await expect(page.getByText(knownVoice.VoiceData)).toBeVisible();
  await page.clock.runFor(11_000);
  await read(page, 'We did not know your voice.');
  await read(page, /Your voice authentication failure limit has reached\./);
  await voice.click();
  await expect(message(page)).toHaveText('Kindly enter your login PIN to authenticate your voice.');
});

test("nobody gets in by the first user's finger while another card is selected", async ({
  openApp,
  page,
}) => {
  const { logins } = requestsOf(page);
  await openApp({ biometrics: 'TOUCHID', users: `${demoUser},20456789:Ravi` });
  await onScreen(page, 'Login');
  // The finger belongs to the first user, and the second card is selected only afterwards.
  await setFingerprint(page, 'R');
  await page.locator('.swiper-pagination-bullet').nth(1).click();
  // The login screen opens again with the second user's card, once on each side of the document.
  for (const side of [1, 2]) {
    await page.evaluate(() => fernlight.app.timeoutlaunchscreen());
    await onScreen(page, 'Login');
    await expect(page.locator('#userLogin_main_div .swiper-slide-active'), `opening ${side}`).toContainText(
      'Ravi',
    );
    await expect(page.locator('#login_biometrics'), `opening ${side}`).toBeHidden();
  }
  // This calls the login directly, since its button is hidden while Ravi's card is selected.
  await page.evaluate(() => fernlight.app.Login.RegisteredLogin());
  await page.locator('.swiper-pagination-bullet').nth(0).click();
  await fingerprint(page).click();
  await expect(dashboard(page)).toBeVisible();
  // A single entry, for the first user, proves that the direct call sent no login and only the
  // click on the first card did.
  expect(logins).toMatchObject([{ userId: '10234567' }]);
});
