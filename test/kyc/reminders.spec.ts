/*
 * Checks the messages that a customer gets after login: which come, in what order, how often, and
 * where their buttons lead. The tests choose them through the reminders and the customer's record
 * on the desk's phone, before the login that should show them. As read takes the expected text and
 * the button to press, a chain of such calls also fixes the order. Tests with several logins call
 * commonLogout in between and build on what the earlier login has left behind.
 */
import type { CalendarDate } from 'cally';
import type { Fault } from '../../standin/bank/bank.ts';
import { daysFromNow, inDays } from '../../standin/bank/days.ts';
import { takenCalls } from '../../standin/bank/services/videoCalls.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  atHome,
  authorise,
  enterDay,
  isReady,
  logIn,
  message,
  onScreen,
  open,
  pick,
  pressBack,
  read,
  tap,
  typeLoginPin,
} from '../hands.ts';

// The bank's times are marked for customers abroad.
test.use({ timezoneId: 'Asia/Kathmandu' });

const later = 'Remind me later';

test('reminders come one at a time, and only once in a login', async ({ desk, openApp, page }, {
  testId,
}) => {
  const phone = desk.bank.phone(testId);
  // With the KYC below, six things are due, but only five messages come: the two PINs share one.
  phone.reminders = new Set(['register', 'loginPin', 'mpin', 'videoKyc', 'email']);
  phone.customer.owesKyc = 'DUE';
  await openApp({ users: demoUser });
  const kept = () => page.evaluate(() => fernlight.plugin.retrieve('QZRBothExpriyPriorMsg'));
  // The notice about the PINs is kept on the phone before login. Waiting for it stops the login
  // from overtaking it.
  await expect.poll(kept).toContain('expire');
  await logIn(page);
  // A customer who leaves before answering is asked again.
  await expect(message(page)).toHaveText(/Please register this phone again\./);
  await open(page, 'Settings');
  await pressBack(page);
  await read(page, /Please register this phone again\./, 'Not now');
  await read(page, 'Your login PIN and your MPIN expire in 5 days.', later);
  await read(page, 'Complete your KYC with a short video call.', later);
  await read(page, /Your KYC is due for renewal\./, later);
  await read(
    page,
    'Please verify the email address you have registered with us - asha.rao@example.com',
    later,
  );
  await expect(message(page)).toBeHidden();
  // Putting off the message doesn't hide the task: the home screen still offers the renewal.
  await expect(page.getByRole('button', { name: 'Renew it now' })).toBeVisible();

  await tap(page, 'Settings');
  // Coming home by another route must not start the chain again within the same login.
  await page.evaluate(() => fernlight.app.gCommonHome());
  await atHome(page);
  await expect(message(page)).toBeHidden();
});

test('a reminder leaves no traces, wherever the customer goes from it', async ({ desk, openApp, page }, {
  testId,
}) => {
  desk.bank.phone(testId).customer.owesKyc = 'DUE';
  await openApp({ users: demoUser });
  await logIn(page);
  await read(page, /Your KYC is due for renewal\./, 'Renew now');
  await onScreen(page, 'Digital_ReKYC');
  // Back from the renewal goes home, and the profile must then work as if no reminder had been
  // there: Back from the details leads to the profile screen that opened them.
  await pressBack(page);
  await atHome(page);
  await tap(page, 'Menu');
  await tap(page, 'Profile');
  await onScreen(page, 'ChangeDisplayName');
  await tap(page, /^Update personal details/);
  await onScreen(page, 'UpdatePersonalDetails_Dashboard');
  await pressBack(page);
  await onScreen(page, 'ChangeDisplayName');

  await page.evaluate(() => fernlight.app.commonLogout());
  await logIn(page);
  await expect(message(page)).toHaveText(/Your KYC is due for renewal\./);
  await open(page, 'Settings');
  await expect(message(page)).toBeHidden();
  // A reminder closed by a link returns.
  await pressBack(page);
  await expect(message(page)).toHaveText(/Your KYC is due for renewal\./);

  // A reminder that can't open its screen doesn't limit which details can be changed.
  await page.evaluate(() => fernlight.app.commonLogout());
  await logIn(page);
  desk.bank.orderFault(testId, 'DigitalReKYCInitCall', {
    body: { DigitalRekycInitRes: { statusCode: '1', errorMessage: 'Not by Aadhaar today.' } },
  });
  await read(page, /Your KYC is due for renewal\./, 'Renew now');
  await read(page, 'Not by Aadhaar today.');
  await open(page, 'ServiceRequests');
  await tap(page, /^Update personal details/);
  await onScreen(page, 'UpdatePersonalDetails_Dashboard');
  // The customer still finds e-mail among the details, although a failed renewal came first in
  // this login.
  await expect(page.getByRole('button', { name: /^E-mail/ })).toBeVisible();
});

test('each customer gets the MPIN notice once a day, and no reminder replaces it', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const phone = desk.bank.phone(testId);
  phone.reminders = new Set(['mpin', 'email']);
  // Saved before the first login, to be put back when the second customer takes over.
  const { lastLogin } = phone;
  await openApp({ users: `${demoUser},20456789:Ravi` });
  const isKept = () => page.evaluate(() => fernlight.plugin.retrieve('QZRRetailExpriyPriorMsg') !== '');
  await expect.poll(isKept).toBe(true);
  await logIn(page);
  await expect(message(page)).toHaveText('Your MPIN expires in 5 days.');
  await open(page, 'Settings');
  await pressBack(page);
  await read(page, 'Your MPIN expires in 5 days.', later);
  await read(page, /Please verify the email address/, later);
  await page.evaluate(() => fernlight.app.commonLogout());
  await onScreen(page, 'Login');
  await expect.poll(isKept).toBe(true);
  await logIn(page);
  // Same customer, same day: the MPIN notice has been shown, and although the e-mail reminder is
  // still in the set, it doesn't fill the gap.
  await expect(message(page)).toBeHidden();

  await page.evaluate(() => fernlight.app.commonLogout());
  await onScreen(page, 'Login');
  // The desk's phone now answers as the second customer. With the old lastLogin back, the first
  // customer's logins don't count against them.
  phone.customer.id = '20456789';
  phone.lastLogin = lastLogin;
  // If a link opens another screen, the notice waits until the customer returns.
  await page.evaluate(() => {
    globalThis.redirectFunctionStr = 'Calculator';
  });
  // Moves to the second customer's slide. The notice is waited for again before the PIN is typed,
  // as it belongs to the customer in front.
  await page.locator('#userLogin_main_div .swiper').press('ArrowRight');
  await expect(page.locator('#userLogin_main_div .swiper-slide-active')).toContainText('Ravi');
  await expect.poll(isKept).toBe(true);
  await typeLoginPin(page);
  await onScreen(page, 'Calculator');
  await pressBack(page);
  await read(page, 'Your MPIN expires in 5 days.', 'Change now');
  await onScreen(page, 'ChangePIN');
  // The login PIN notice comes on the same day as the MPIN notice, so the daily limit of the one
  // doesn't hold back the other. Its button leads to a different screen.
  phone.reminders = new Set(['loginPin']);
  await page.evaluate(() => fernlight.app.commonLogout());
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await read(page, 'Your login PIN expires in 5 days.', 'Change now');
  await onScreen(page, 'ChangePassword');
});

test('an e-mail address counts as verified after the right OTP; a second wrong one ends the check', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  desk.bank.phone(testId).reminders.add('email');
  await openApp({ users: demoUser });
  const sent = requestsTo(page, 'EmailCheck');
  await logIn(page);
  await read(page, /Please verify the email address/, 'Verify');
  const field = page.getByLabel('OTP', { exact: true });
  const mistype = async (refusal: string) => {
    await field.fill('00000000');
    await tap(page, 'Verify');
    await read(page, refusal);
  };
  // Counts the OTPs sent: the first comes with the screen and two more are asked for, as the third
  // round skips the resend. Requests of another type are left out of the count.
  for (const count of [1, 2, 3]) {
    await expect.poll(() => sent.filter(({ Request }) => Request?.type === 'OTPGEN').length).toBe(count);
    await expect(page.getByText('Please enter the OTP sent to asha.rao@example.com')).toBeVisible();
    if (count < 3) await page.evaluate(() => fernlight.app.resendOtp());
  }
  // Even the last OTP may be mistyped once.
  await mistype('Incorrect OTP. Kindly regenerate OTP and try again');
  await field.fill('12345678');
  await tap(page, 'Verify');
  await read(page, 'Your email address was successfully verified.');
  expect(sent.at(-1)).toMatchObject({
    Request: { emailId: 'asha.rao@example.com', type: 'OTPVALIDATE', OTP_Service: 'Email_Authentication' },
  });
  await expect.poll(() => page.evaluate(() => Qzr.EmailVerifyStatus)).toBe('Y');

  await page.evaluate(() => fernlight.app.commonLogout());
  // Added again so that the next login asks. The mistake made in the earlier login doesn't count
  // here: the first wrong code gets the milder text, and only the second ends the check.
  desk.bank.phone(testId).reminders.add('email');
  await logIn(page);
  await read(page, /Please verify the email address/, 'Verify');
  await mistype('Incorrect OTP. Kindly regenerate OTP and try again');
  await mistype('Maximum number of OTP validation exceeded.Operation has been cancelled.');
});

test('a customer without an e-mail address is led to where they can add one', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const phone = desk.bank.phone(testId);
  phone.reminders.add('email');
  phone.customer.email = '';
  await openApp({ users: demoUser });
  await logIn(page);
  // With no address on record the text differs and the button is Update, as there is nothing to
  // verify.
  await read(page, /^We don't have a registered email address for you/, 'Update');
  await onScreen(page, 'UpdatePersonalDetails_Dashboard');
});

test('another reminder follows if the bank refuses a call, but not if the request fails', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  desk.bank.phone(testId).reminders = new Set(['videoKyc', 'email']);
  await openApp({ users: demoUser });
  // Logs in and runs into the given fault on the way to a booking, then closes whatever message
  // that brings. Its text isn't checked; what matters to the callers is whether the e-mail
  // reminder follows.
  const failToBook = async (fault: Fault) => {
    await logIn(page);
    desk.bank.orderFault(testId, 'VKYCGetTimeSlotService', fault);
    await read(page, 'Complete your KYC with a short video call.', 'Book a call');
    await page.locator('#popup_ok').click();
    await isReady(page);
  };
  // Here the request itself fails and the chain ends. In the second round the bank does answer,
  // with code 1, and the next reminder comes.
  await failToBook({ code: 'X' });
  await expect(message(page)).toBeHidden();

  await page.evaluate(() => fernlight.app.commonLogout());
  await failToBook({ body: { VkycGetTimeSlotRes: { statusCode: '1' } } });
  await expect(message(page)).toHaveText(/Please verify the email address/);
});

test('a video call is booked for a free time of the selected day; if that is taken, the others are fetched again', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  desk.bank.phone(testId).reminders.add('videoKyc');
  await openApp({ users: demoUser });
  const sent = requestsTo(page, 'VkycCustomerInterestThreefactorAuth');
  await logIn(page);
  // Message code 2 in an otherwise good answer makes the app ask first. Cancel must leave the
  // customer on the home screen.
  const response = { messageCode: '2', message: 'You have had a call. Do you want another?' };
  const VkycGetTimeSlotRes = { statusCode: '0', response };
  desk.bank.orderFault(testId, 'VKYCGetTimeSlotService', { body: { VkycGetTimeSlotRes } });
  await read(page, 'Complete your KYC with a short video call.', 'Book a call');
  await read(page, response.message, 'Cancel');
  await isReady(page);
  await onScreen(page, 'LandingPage');
  await page.evaluate(() => fernlight.app.launchMenu('V-KYC'));
  await tap(page, 'Choose a time');
  const day = page.locator('#Appoint_Date');
  await day.click();
  // The coming Sunday, which the calendar must not offer: on a Wednesday 7 - 3 gives 4 days, and
  // on a Sunday 7 - 0 gives the one after.
  const sunday = inDays(7 - new Date().getDay(), 'yyyy-MM-dd');
  const isClosed = (calendar: InstanceType<typeof CalendarDate>, date: string) =>
    calendar.isDateDisallowed?.(new Date(date));
  expect(await page.locator('calendar-date').evaluate(isClosed, sunday)).toBe(true);
  await page.locator('button[part~="day"]:not([disabled], [aria-disabled="true"])').first().click();
  await expect(day).not.toHaveValue('');
  await page.locator('.time-slot').first().click();
  // Three days ahead, or four if that would be a Sunday.
  const other = daysFromNow(3).getDay() === 0 ? 4 : 3;
  await enterDay(page, 'Appoint_Date', inDays(other, 'dd-MMM-yyyy'));
  // A new day drops the time selected for the old one, so there is nothing to book yet.
  await expect(page.getByRole('button', { name: 'Book the call' })).toBeHidden();
  await tap(page, '14:00 - 14:30 IST');
  await tap(page, 'Book the call');
  await expect(page.getByText('Please Select a Language.')).toBeVisible();
  await pick(page, 'Language_vkyc', 'Kannada');
  // The time is taken only after the page has listed it, so the customer can still select it and
  // the booking is what gets refused.
  takenCalls(desk.bank.phone(testId)).add(`${inDays(other, 'yyyy-MM-dd')}, 14:00 - 14:30`);
  const book = async (time: string) => {
    await tap(page, 'Book the call');
    await expect(page.locator('#orderRows')).toHaveText(new RegExp(`Time\\s*${time}\\s*Language\\s*Kannada`));
    await tap(page, 'Confirm');
    await authorise(page);
  };
  await book('14:00 - 14:30 IST');
  await expect(page.getByText('Somebody else has this time.')).toBeVisible();
  // Counting starts after the refusal, so the single call is the one that Try again makes.
  const asked = requestsTo(page, 'VKYCGetTimeSlotService');
  await tap(page, 'Try again');
  await expect(page.locator('.time-slot:visible')).toHaveCount(2);
  const [first] = await page.locator('.time-slot').allInnerTexts();
  await tap(page, first);
  expect(asked).toHaveLength(1);
  await book(first);
  await expect(page.getByRole('heading', { name: 'Video call booked' })).toBeVisible();
  // The first entry is the refused booking. The other must carry the time without the IST mark
  // that the page shows, and the language as KN.
  expect(sent.slice(1)).toMatchObject([
    {
      threeFactorAuthReq: {
        Request: {
          ScheduleDate: inDays(other, 'yyyy-MM-dd'),
          ScheduleTime: first.replace(' IST', ''),
          KycCustomerType: 'Full KYC',
          Language: 'KN',
        },
        TXN_Module_Alias: 'VKYC_BOOKING',
      },
    },
  ]);
  await tap(page, 'Done');
  await atHome(page);
  await expect(message(page)).toBeHidden();
});
