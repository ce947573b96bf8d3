/*
 * Plays whole errands of a customer on a phone, from the first tap to the text that confirms them.
 * The steps go through `Hands`, whose taps and reads ask the page again until the control or text
 * is there, so a test is mainly a list of steps without waits of its own. Most tests open a phone
 * for the demo user and log in first; the one that registers starts without a user. Errands that
 * need MPIN and OTP end in `authorise`, while registration takes its OTP from the SMS on the
 * phone.
 */
import type { Phone } from '../../standin/phone/index.ts';
import { demoMpin, demoUser, expect } from '../desk.ts';
import type { Hands } from './hands.ts';
import { logIn, test } from './phone.ts';

/** MPIN and OTP, once their panel is open. */
async function authorise(hands: Hands): Promise<void> {
  // `type` neither waits nor taps a field, so the panel has to be there before the MPIN is typed.
  await hands.read('Authorise');
  await hands.type(demoMpin);
  // Moves the typing from the MPIN to the OTP. An id is looked up among buttons, links and fields
  // only, so this one has to belong to such a control, whatever its name says.
  await hands.tap('#auth_otp_main_div_sec_row_div');
  await hands.type('12345678');
  await hands.tap('Submit');
}

test('a customer moves money between their accounts, and logs out', async ({ openPhone }) => {
  const hands = await openPhone(demoUser);
  await logIn(hands);
  await hands.tap('Fund Transfer');
  await hands.tap('Between your accounts');
  await hands.fill('Amount', '500');
  await hands.tap('Proceed');
  // The 500 typed above has to come back as an amount in rupees before it is confirmed.
  await hands.read('₹ 500.00');
  await hands.tap('Confirm');
  await authorise(hands);
  await hands.read('Payment Successful');
  await hands.tap('Done');
  await hands.tap('Menu');
  await hands.tap('Log out');
  // Waits for the question, because `run` below looks at the focus just once and doesn't try
  // again.
  await hands.read('Do you want to log out?');
  // The question has the focus, which only customers with a keyboard look for.
  expect(await hands.run(() => getComputedStyle(document.activeElement!).outlineStyle)).toBe('none');
  await hands.tap('Yes');
  await hands.read('Forgot');
});

test('a new customer registers with an OTP, and logs in with the PIN just set', async ({ openPhone }) => {
  // Without a user there is nobody to log in, so the test begins at registration.
  const hands = await openPhone();
  await hands.tap('Register with your customer ID');
  await hands.fill('Customer ID', '10234567');
  await hands.fill('Mobile number', '9845012345');
  await hands.fill('Nickname', 'Asha');
  await hands.tap('Continue');
  // The OTP is awaited before `fill` taps the field. `until` allows 40 seconds for the SMS.
  await hands.fill('OTP', await receivedOtp(hands));
  await hands.tap('Verify');
  await hands.tap('Next');
  await hands.tap('Internet banking');
  await hands.fill('Password', 'Monsoon88');
  await hands.tap('Verify');
  // The PIN is typed twice, and once more at the login below, which proves that it was kept.
  for (const box of ['#newPass1', '#rePass1']) await hands.fill(box, '715926');
  await hands.tap('Continue');
  for (const box of ['#MPin1', '#reMPin1']) await hands.fill(box, '8305');
  await hands.tap('Set MPIN');
  await hands.read('User Added Successfully!');
  await hands.tap('PROCEED TO LOGIN');
  // No button is tapped after the PIN: its last digit has to be enough to log in.
  await hands.fill('#loginPin_1', '715926');
  await hands.read('Fund Transfer');
});

test('a payee of another bank is found by branch, and added', async ({ openPhone }) => {
  const hands = await openPhone(demoUser);
  await logIn(hands);
  await hands.tap('Fund Transfer');
  await hands.tap('To a payee at another bank');
  await hands.tap('Add payee');
  await hands.fill('#Name_o', 'Kavya Reddy');
  await hands.fill('#NikName_o', 'Yoga');
  await hands.fill('#AccNo_o', '123456782');
  await hands.fill('#AccNoConf_o', '123456782');
  await hands.tap('Find');
  await hands.tap('Sagar Bank');
  await hands.tap('Kochi, Marine Drive');
  // The name has to be shown before the test goes on, so 'Proceed' isn't tapped ahead of it.
  await hands.read('Beneficiary Account Name : Kavya Reddy');
  await hands.tap('Proceed');
  await hands.tap('Confirm');
  await authorise(hands);
  await hands.read('Payee Added Successfully');
});

test('a bill is fetched from its biller and paid', async ({ openPhone }) => {
  const hands = await openPhone(demoUser);
  await logIn(hands);
  await hands.tap('Bill Payment (BBPS)');
  await hands.tap('Instant bill payment');
  await hands.tap('Category');
  await hands.tap('Electricity');
  await hands.tap('Choose Biller');
  await hands.tap('Kaveri Power Supply');
  await hands.fill('Consumer Number', '1234567890');
  await hands.tap('Get bill');
  // This tap also waits for the bill, since `findPlace` gives no place while the app is busy or
  // 'Proceed' is missing.
  await hands.tap('Proceed');
  await hands.tap('Confirm');
  await authorise(hands);
  await hands.read('Payment Successful');
});

test('a deposit is opened for a nominee, whose day of birth comes from the calendar', async ({
  openPhone,
}) => {
  const hands = await openPhone(demoUser);
  await logIn(hands);
  await hands.tap('Open TD');
  await hands.tap('Domestic');
  await hands.fill('Amount', '600');
  // `choose` compares the label of an option, not its value, so '12' is what the customer reads in
  // the list.
  await hands.choose('#months', '12');
  await hands.choose('#instruction', 'Close on Maturity');
  await hands.tap('Proceed');
  await hands.tap('Yes');
  await hands.tap('New');
  await hands.tap('OK');
  await hands.fill('#nomineeName', 'Arjun Rao');
  await hands.tap('#nomineeBirth');
  // The calendar's controls are found although they are in a shadow root, because `controlsIn`
  // looks there too. The year is chosen before the day; the month remains the one that the
  // calendar shows.
  await hands.choose('Year', '1990');
  await hands.tap('15');
  await hands.tap('#nomineeRelation');
  await hands.tap('Son');
  await hands.fill('#nomineeLine1', '12 MG Road');
  await hands.tap('#nomineeState');
  await hands.tap('Karnataka');
  await hands.tap('#nomineeCity');
  await hands.tap('Mysuru');
  await hands.fill('#nomineePin', '570001');
  await hands.tap('Next');
  await hands.tap('No, deduct the tax');
  await hands.tap('Next');
  await hands.tap('I accept the terms');
  await hands.tap('Confirm');
  await authorise(hands);
  await hands.read('Deposit opened');
});

test('a train is found between two stations, and its ticket is paid', async ({ openPhone }) => {
  const hands = await openPhone(demoUser);
  await logIn(hands);
  await hands.tap('Trains');
  for (const [end, station] of [
    ['From', 'BENGALURU CITY'],
    ['To', 'CHENNAI CENTRAL'],
  ]) {
    await hands.tap(end);
    await hands.fill('Station or its code', station);
    // A control whose whole name matches goes first, then one whose name starts with the text, so
    // a station is found even if more follows its name.
    await hands.tap(station);
  }
  await hands.tap('Search trains');
  await hands.tap('SL');
  const tomorrow = new Date(Date.now() + 24 * 60 * 60_000);
  // On a Monday this taps the control that starts with 'Tue, '. The day is reckoned by the clock
  // and time zone of the test run, not by those of the page.
  await hands.tap(`${tomorrow.toLocaleDateString('en', { weekday: 'short' })}, `);
  await hands.fill('IRCTC user ID', 'asha7');
  // The same name is tapped on one page after another. A tap waits while a page moves in and until
  // the control stands still, which keeps the second from landing on a page that is leaving.
  await hands.tap('Proceed');
  await hands.tap('Proceed');
  await hands.tap('Add a passenger');
  await hands.tap('Choose a saved passenger');
  await hands.tap('Lakshmi');
  await hands.tap('Save passenger');
  await hands.tap('Proceed');
  await hands.tap('Proceed');
  await hands.tap('Proceed');
  await hands.tap('Confirm');
  await authorise(hands);
  // The railway's own page, which isn't part of the app.
  await hands.until(() => {
    // `tap` searches only the page or sheet in front, and this frame is in a shadow root beside
    // the body, so a script has to reach it. Whatever is still missing on the way makes `pay`
    // falsy, and the page is asked again.
    const page = document.querySelector('html > aside')?.shadowRoot?.querySelector('iframe')?.contentDocument;
    const pay = page?.readyState === 'complete' && page.querySelector<HTMLElement>('[value=ISSUED]');
    if (!pay) return "The railway's page doesn't come";
    pay.click();
    // Any value but a text ends the waiting. A text here would have the button clicked again.
    return true;
  });
  await hands.read('Ticket Booked Successfully');
});

test('a chapter of the manual is read as a PDF', async ({ openPhone }) => {
  const hands = await openPhone(demoUser);
  await logIn(hands);
  // `void` drops what the function returns, so `run` has no value to bring back from the page.
  await hands.run(() => void fernlight.app.userManualpdfDownload());
  await hands.tap('Payments');
  await hands.tap('To payees');
  await hands.read('Page: 1 of 2');
});

/** The OTP in the last SMS. */
async function receivedOtp(hands: Hands): Promise<string> {
  // The text comes in an array, because `until` takes a bare text as the reason to go on waiting.
  const [text] = await hands.until(() => {
    const messages = (globalThis as unknown as { phone: Phone }).phone.receivedSms;
    return messages.length > 0 ? [messages[messages.length - 1].text] : 'There is no SMS';
  });
  // The first eight digits in a row are the OTP; an SMS without them makes the test fail here.
  return /\d{8}/.exec(text)![0];
}
