/*
 * Tests the profile screen from end to end: what it shows of the customer, what can be changed
 * there, and what stays behind on the phone or in memory. The tests log in, reach the screen
 * through openProfile, and call onProfile whenever they return to it, because it waits until the
 * details have been filled in. Results are checked in up to three places: on the screen, in the
 * page's own Qzr data and in the requests that were sent. Bank faults are ordered before the tap
 * that triggers the request.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, isForgotten, onPhone, receivedOtp, requestsTo, test } from '../desk.ts';
import {
  answer,
  atHome,
  choosePicture,
  isReady,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  tap,
  turnTo,
} from '../hands.ts';
import { typePins } from '../pins/hands.ts';

async function openProfile(page: Page): Promise<void> {
  await tap(page, 'Menu');
  await tap(page, 'Profile');
  await onProfile(page);
}

/**
 * Waits for a part of the customer's address and not just for the screen, since the address
 * arrives with the bank's details. Without this, a test could act on rows that are still empty.
 */
async function onProfile(page: Page): Promise<void> {
  await onScreen(page, 'ChangeDisplayName');
  await expect(page.getByText('MG Road')).toBeVisible();
  await isReady(page);
}

/**
 * The button keeps this accessible name whatever nickname it displays, so it can be found again
 * after a rename and its text compared.
 */
const nickname = (page: Page) => page.getByRole('button', { name: 'Change your nickname' });

async function rename(page: Page, name: string): Promise<void> {
  await page.getByLabel('Nickname', { exact: true }).fill(name);
  await tap(page, 'Save');
}

async function changePicture(page: Page): Promise<void> {
  await tap(page, 'Change your picture');
  await choosePicture(page, page.getByRole('button', { name: 'Choose from the gallery' }));
}

test('nickname and picture are kept on the phone, where the login screen shows them', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // Ravi comes first in the list, so the login screen has to be turned to Asha before she logs in.
  await openApp({ users: `20456789:Ravi,${demoUser}` });
  await onScreen(page, 'Login');
  await turnTo(page, 'userLogin_main_div', 'Asha');
  await logIn(page);
  await openProfile(page);
  await expect(page.locator('#cust_name')).toHaveText('Asha Rao');
  await nickname(page).click();
  for (const [name, text] of [
    ['', 'Please enter the Nickname.'],
    ['A', 'Please enter the valid Nickname.'],
    ['A~B', "Please enter the valid Nickname. “~” can't be used here."],
  ]) {
    await rename(page, name);
    // The match must be exact, because the second message is also the beginning of the third.
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  }
  // Capitals make no difference: RAVI collides with the other user's Ravi.
  await rename(page, 'RAVI');
  await read(page, 'Nick name is already registered with other existing user.');
  await rename(page, 'Sea breeze');
  await expect(nickname(page)).toContainText('Sea breeze');

  // The bank never answers this upload, so the new picture must be neither shown nor kept in regn.
  desk.bank.orderFault(testId, 'UpdateUserProfilePic', 'silence');
  await changePicture(page);
  await read(page, 'Failed to update user image');
  await expect(page.locator('#mainProfile_image')).not.toHaveAttribute('src');
  await expect.poll(() => page.evaluate(() => Qzr.regn.usrImg)).toBe('');
  await changePicture(page);
  // The letters iVBOR are how the signature of a PNG file begins in base64, so this proves that
  // real image data was kept. Polling is needed because a plain read of the page's data wouldn't
  // wait for the upload.
  await expect.poll(() => page.evaluate(() => Qzr.regn.usrImg)).toMatch(/^data:image\/png;base64,iVBOR/);
  await onProfile(page);
  await expect(page.locator('#mainProfile_image')).toHaveAttribute('src', /^data:image\/png/);

  // A timeout returns to the login screen within the running page, while a reload starts the page
  // afresh. The second round therefore shows that name and picture are stored on the phone.
  for (const end of [() => page.evaluate(() => fernlight.app.timeoutlaunchscreen()), () => page.reload()]) {
    await end();
    await onScreen(page, 'Login');
    const cards = page.locator('.user-card');
    await expect(cards.locator('h2')).toHaveText(['Ravi', 'Sea breeze']);
    await expect(cards.nth(1).locator('.user-picture')).toHaveAttribute('src', /^data:image\/png/);
  }

  await turnTo(page, 'userLogin_main_div', 'Sea breeze');
  await logIn(page);
  await openProfile(page);
  await expect(page.locator('#mainProfile_image')).toHaveAttribute('src', /^data:image\/png/);
  await tap(page, 'Change your picture');
  await tap(page, 'Remove the picture');
  await expect(page.locator('#mainProfile_image')).not.toHaveAttribute('src');
  await expect.poll(() => page.evaluate(() => Qzr.regn.usrImg)).toBe('');
});

test('a whole number is shown after an OTP, until the customer hides it or leaves the screen', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await logIn(page);
  // Other screens fetch the customer's details without the Aadhaar number.
  await open(page, 'UpdatePersonalDetails_Dashboard');
  await open(page, 'LandingPage');
  await openProfile(page);
  await expect(page.locator('#scr_ChangeDisplayName_main .summary').first()).toHaveText(
    /^Customer ID\s*76xxxx01\s*Mobile number\s*9845012345\s*E-mail\s*asha\.rao@example\.com\s*PAN\s*ABxxxxxx4F/,
  );
  for (const row of [/^Communication address\s*12 MG Road/, /^Permanent address\s*4 Temple Street/]) {
    await expect(page.locator('.summary-row').filter({ hasText: row })).toBeVisible();
  }
  // Both numbers start out masked. These locators are looked up again at each check, so they
  // follow the text as it changes.
  const [aadhaar, ckyc] = [page.locator('#myProfile_AadhaarNo'), page.locator('#myProfile_CKYCNo')];
  await expect(aadhaar).toHaveText('XXXXXXXX0124');
  await expect(ckyc).toHaveText('XXxxx8901');

  // Listening starts once the profile is open, so the list holds just what showing the numbers
  // sends.
  const sent = requestsTo(page, 'PostLoginWorkflowWrapper');
  for (const [name, number, shown] of [
    ['Aadhaar number', aadhaar, '234567890124'],
    ['CKYC number', ckyc, '50012345678901'],
  ] as const) {
    await tap(page, `Show the whole ${name}`);
    const field = page.getByLabel('OTP', { exact: true });
    await expect(field).toBeVisible();
    // Seven digits are refused by the form itself. No request for them appears in the list checked
    // below.
    await field.fill('1234567');
    await tap(page, 'Verify');
    await expect(page.getByText('Please enter a valid OTP.')).toBeVisible();
    await field.fill(await receivedOtp(page));
    await tap(page, 'Verify');
    await expect(number).toHaveText(shown);
  }
  // Each number takes two requests, one to get the OTP and one to verify it, which makes four. An
  // array in toMatchObject must also agree in length, so a request for the seven digits would fail
  // here.
  expect(sent).toMatchObject(
    ['AADHARDISPLAY', 'AADHARDISPLAY', 'CKYC', 'CKYC'].map((ServiceName) => ({
      AadharDisplay: 'Y',
      TXN_Module_Alias: ServiceName,
      Request: { ServiceName, mobileNo: '+91 9845012345' },
    })),
  );
  // Hiding one number leaves the other one open.
  await tap(page, 'Hide the Aadhaar number');
  await expect(aadhaar).toHaveText('XXXXXXXX0124');
  await expect(ckyc).toHaveText('50012345678901');
  await tap(page, /^Change MPIN/);
  await onScreen(page, 'ChangePIN');
  // One PIN goes into each row from the top, and the last two rows must agree.
  await typePins(page, ['2468', '8305', '8305']);
  await read(page, 'MPIN has been Successfully Changed');
  await onProfile(page);
  // The CKYC number was never hidden by hand. Leaving for another screen and coming back has
  // masked it.
  await expect(ckyc).toHaveText('XXxxx8901');
  await tap(page, 'Back');
  await atHome(page);
});

// Declares one test for each kind of biometrics, with the device that offers it.
for (const { biometrics, device, name, off } of [
  {
    biometrics: 'TOUCHID',
    device: 'ANDROID',
    name: 'Fingerprint',
    off: 'Fingerprint authentication disabled successfully.',
  },
  { biometrics: 'FACEID', device: 'IOS', name: 'Face ID', off: 'Face ID Disabled Successfully' },
] as const) {
  test(`${name} is switched on with the next login by PIN, and off at once`, async ({ openApp, page }) => {
    // Both names are listened for, so the same test body serves either device.
    const reports = requestsTo(page, 'UpdateFingerPrint', 'UpdateFaceID');
    await openApp({ users: demoUser, biometrics, device });
    await logIn(page);
    // The customer's name opens the profile too, with the same switches.
    await page.locator('#landing_welcometxt').click();
    await onProfile(page);
    const control = page.getByRole('switch', { name });
    await expect(page.getByRole('switch')).toHaveCount(2);
    // The click alone changes nothing: the switch waits for the answer to the question. YES leads
    // to the login screen, and the switch is on only after the PIN has been typed there.
    await control.click();
    await expect(control).not.toBeChecked();
    await answer(page, 'NO');
    await control.click();
    await answer(page, 'YES');
    await onScreen(page, 'Login');
    await logIn(page);
    await openProfile(page);
    await expect(control).toBeChecked();
    await control.click();
    await answer(page, 'NO');
    await expect(control).toBeChecked();
    await control.click();
    await answer(page, 'YES');
    await read(page, off);
    await expect(control).not.toBeChecked();
    // A report carries its facts under one of two keys, depending on the device.
    const facts = reports.map(({ fingerPrint, faceID }) => fingerPrint ?? faceID);
    // Each pair joins enabled and registered. YN is the request to switch on, YR follows the
    // login, and NN switches off. The list is compared as a whole, so a report sent after a NO
    // would fail the test.
    expect(facts.map(({ enabled, registered }) => enabled + registered)).toEqual(['YN', 'YR', 'NN']);
  });
}

test("a voice is enrolled only after a complete recording; the switch shows the bank's state", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // The clock must be replaced before the app opens, so that the countdown of the recording runs
  // on it and the test needn't wait in real time.
  await page.clock.install();
  await openApp({ users: demoUser });
  await logIn(page);
  await openProfile(page);
  // Collected from here on, so whatever the profile asked while opening doesn't disturb the empty
  // list expected below.
  const sent = requestsTo(page, 'VoiceService');
  const control = page.getByRole('switch', { name: 'Voice' });
  const start = async () => {
    await control.click();
    await answer(page, 'YES');
    await read(page, /Speak at least 20 sec/);
    await expect(page.getByText('Your Voice is Listening...')).toBeVisible();
  };

  await start();
  await page.clock.runFor(1000);
  await expect(page.getByText('00.20')).toBeVisible();
  await tap(page, 'Close');
  // Thirty seconds are more than the 21 that complete a recording below. That nothing was sent
  // shows that closing the sheet really ends it.
  await page.clock.runFor(30_000);
  expect(sent).toEqual([]);

  // The recording is complete this time, but the bank refuses it. The customer reads the bank's
  // own words, and the switch stays off.
  const refusal = { status: 'failure', voiceRes: { EnrollResponse: 'There was too much noise.' } };
  desk.bank.orderFault(testId, 'VoiceService', { body: refusal });
  await start();
  await page.clock.runFor(21_000);
  await read(page, 'There was too much noise.');
  await expect(control).not.toBeChecked();

  await start();
  await page.clock.runFor(21_000);
  await read(page, /Voice registration has been completed successfully\./);
  await expect(control).toBeChecked();
  // The refused recording was sent as an enrolment too, so the last one is the one that succeeded.
  const enrolment = sent.filter(({ VoiceAuthType }) => VoiceAuthType === 'R').at(-1)!;
  // The digits at the end vary, so only the form of the name is checked.
  expect(enrolment.VoiceBiometricFilename).toMatch(/^222210234567\d{20,32}\.wav$/);

  await control.click();
  await answer(page, 'YES');
  await read(page, 'Voice authentication disabled successfully');
  // A visit to another screen makes the profile show the state anew, and the voice must still be
  // off.
  await tap(page, /^Personalize/);
  await onScreen(page, 'NewPersonalize');
  await isReady(page);
  await tap(page, 'Back');
  await onProfile(page);
  await expect(control).not.toBeChecked();
  // The bank has the voice already, so switching it on again takes no recording, only a request of
  // type A.
  await control.click();
  await answer(page, 'YES');
  await expect(control).toBeChecked();
  expect(sent).toContainEqual({ VoiceAuthType: 'A' });

  // The new status is lost. The bank still knows the voice.
  const done = { status: 'success', statusCode: '0', VoiceActiveStatus: 'D' };
  // The first fault reports success for switching off without the bank having done it, and the
  // second cuts off the VoiceService request after that.
  desk.bank.orderFault(testId, 'VoiceService', { body: done });
  desk.bank.orderFault(testId, 'VoiceService', 'unreachable');
  await control.click();
  await answer(page, 'YES');
  await read(page, 'Voice authentication disabled successfully');
  await control.click();
  await answer(page, 'YES');
  await expect(control).toBeChecked();
});

test('a customer without PAN and Aadhaar number, or too young, reads what they can do', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await logIn(page);
  // Missing values come in two shapes, null for the PAN and empty objects for the Aadhaar numbers.
  // The fault has to be ordered before the profile opens and fetches them.
  const CustDemoResp = {
    CUST_MOB_PHONE: '919845012345',
    CUST_TEMPORARYADDRESS: '12 MG Road',
    CUST_IT_NUM: null,
  };
  const AadharResponse = { AADHAR_NUMBER: {}, MASKED_AADHAR_NUMBER: {} };
  desk.bank.orderFault(testId, 'CustomerDemographicsImpl', { body: { CustDemoResp, AadharResponse } });
  await openProfile(page);
  await expect(page.getByText('Aadhaar number', { exact: true })).toBeHidden();
  for (const renewal of [/^Digital Re-KYC/, /^Update Re-KYC/]) {
    await tap(page, renewal);
    await read(page, 'You are already KYC Compliant Customer.');
  }
  // Changes the details in the running page: Re-KYC is now due, but the customer is a child and
  // has no Aadhaar number. Each of the two rows then gives its own reason.
  await page.evaluate(() => {
    Object.assign(Qzr.custDetails, { rekyc: 'Y', aadhaarNumber: '', DateofBirth: '14-08-2015' });
  });
  await tap(page, /^Update personal details/);
  await read(page, 'Minor customers are not allowed for Profile updation');
  await tap(page, /^Digital Re-KYC/);
  await read(page, /You are not eligible for digital Re KYC/);
  await onScreen(page, 'UpdatePersonalDetails_Dashboard');
});

test('only the first user of a phone logs in without a PIN', async ({ openApp, page }) => {
  await openApp({ users: `20456789:Ravi,${demoUser}` });
  await onScreen(page, 'Login');
  // Ravi has a picture, and has agreed that the phone learns his finger.
  await page.evaluate(() => {
    // Ravi is the first entry of both lists. His picture and his consent must neither show up in
    // Asha's profile nor be changed by her visit.
    Qzr.addUser.UserList[0].usrImg = 'data:image/png;base64,iVBOR';
    Qzr.addUser.FPTList[0].TouchID = 'Y';
  });
  await page.getByRole('button', { name: 'Asha' }).click();
  await logIn(page);
  await openProfile(page);
  await expect(page.getByText('Log in without your PIN')).toBeHidden();
  await expect(nickname(page)).toContainText('Asha');
  await expect(page.locator('#mainProfile_image')).not.toHaveAttribute('src');
  expect(await page.evaluate(() => Qzr.addUser.FPTList[0].TouchID)).toBe('Y');
  await onPhone(page, (phone) => phone.pressBack());
  await atHome(page);
});

test('the rows of the profile open their pages, and a mail goes to the colleague who was tapped', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openProfile(page);
  for (const [row, screen] of [
    [/^Change login PIN/, 'ChangePassword'],
    [/^Manage registered devices/, 'ManageRegisteredDevices'],
    [/^Account details/, 'AccountDetailsSharing'],
    [/^Home branch details/, 'HomeBranchDetails'],
  ] as const) {
    await tap(page, row);
    await onScreen(page, screen);
    // This row opens a mail and no other screen, so a single step back still returns to the
    // profile.
    if (screen === 'HomeBranchDetails') await tap(page, /^Service desk/);
    if (screen === 'ManageRegisteredDevices') {
      // From the list, the customer returns to what else they can do with their phones.
      const list = page.getByRole('button', { name: /View registered devices/ });
      // The list replaces the button within the same screen. The first step back restores the
      // button, and the one after the if block leaves for the profile.
      await list.click();
      await expect(list).toBeHidden();
      await pressBack(page);
      await expect(list).toBeVisible();
    }
    await pressBack(page);
    await onProfile(page);
  }
  // Comparing the whole list shows that none of the other rows opened anything outside the app.
  expect(await onPhone(page, (phone) => phone.opened)).toEqual([
    'mgroad@mavro.example: QZR Customer Care Support',
  ]);
});

test('after a logout, no page has left anything about the customer in memory', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Each of these screens gets the chance to keep something about the customer before the logout.
  for (const screen of [
    'ChangeDisplayName',
    'UpdatePersonalDetails_Dashboard',
    'AccountDetailsSharing',
  ] as const) {
    await open(page, screen);
  }
  // The address must be read before the logout. The check for an @ makes sure that the search at
  // the end looks for a real value, as it would prove nothing otherwise.
  const email = await page.evaluate(() => Qzr.custDetails.eMail);
  expect(email).toContain('@');
  await page.evaluate(() => fernlight.app.commonLogout());
  await onScreen(page, 'Login');
  await isForgotten(page, email);
});
