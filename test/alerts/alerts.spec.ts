/*
 * Reads, changes and ends the alerts of an account, with lost answers and refusals along the way.
 * Reading and changing go through the same service, so recording starts after the readings that
 * shouldn't count. The first test works through changes to one account. The second moves between
 * accounts and checks which one the form starts with and what it offers where no alerts exist.
 */
import { demoUser, expect, onPhone, requestsTo, test, unwrap } from '../desk.ts';
import { atHome, isReady, logIn, onScreen, openFromServices, read, tap, tick } from '../hands.ts';

test('the alerts of an account are shown, changed above their minimum amount, and ended', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // The lost answer is queued before the step that asks for it and affects one request, so the
  // attempt after it succeeds.
  const loseAnswer = () => desk.bank.orderFault(testId, 'AlertRegistrationEnquiry', 'unreachable');
  const tryAgain = async () => {
    await read(page, /Unable to connect/);
    await tap(page, 'Try again');
  };
  loseAnswer();
  await openFromServices(page, 'Alerts', 'AlertRegistration');
  await tryAgain();
  await expect(page.locator('#alerts')).toContainText('Weekly, by SMS and e-mail');
  await expect(page.locator('#alerts')).toContainText('10,000.00, by SMS');
  loseAnswer();
  await tap(page, 'Change alerts');
  await onScreen(page, 'AlertDeRegistration');
  await tryAgain();
  await expect(page.locator('#paramDeb')).toBeVisible();
  const sent = requestsTo(page, 'AlertRegistrationEnquiry');

  // Changing the minimum amount of an alert that is off changes nothing.
  await page.locator('#paramDeb').fill('7000');
  await tap(page, 'Submit');
  await read(page, /No Alerts registration has been made\./);
  // An amount counts once its alert is on. The one for money in is on already, so this tick makes
  // both amounts subject to the minimum.
  await tick(page.locator('#emailDeb1'));
  for (const amount of ['#paramDeb', '#paramCred']) {
    // 4999.99 is just below the minimum and is refused, which also empties the field. Exactly 5000
    // is accepted.
    await page.locator(amount).fill('4999.99');
    await tap(page, 'Submit');
    await read(page, 'Amount Should be minimum ₹5,000.00');
    await expect(page.locator(amount)).toHaveValue('');
    await page.locator(amount).fill('5000');
  }
  expect(sent).toHaveLength(0);

  await page.locator('#smsCred1').uncheck();
  const refusal = { OMBRINMOBRES: { Response: 'Not today.' } };
  // After the refusal the form keeps its values, so the second tap sends the same change. The
  // refused one is sent[0], which is why the comparison starts at 1.
  desk.bank.orderFault(testId, 'AlertRegistrationEnquiry', { body: refusal });
  await tap(page, 'Submit');
  await read(page, 'Not today.');
  await tap(page, 'Submit');
  await read(page, 'Alert maintenance for the selected account has been submitted successfully.');
  // The comparison covers all fields. With its SMS off, Credit becomes None and its amount 0.00,
  // although 5000 was typed, while the untouched balance alert is sent along with its old values.
  expect(sent.slice(1)).toEqual([
    {
      getOMBRINMOBAPPDetails: {
        OMBRINEREQUEST: {
          SERVICE_ID: '0031',
          SERVICE_TYPE: null,
          SERVICE_DESCRIPTION: null,
          DATETIMESTAMP: null,
          Option: 'alertreq',
          Custid: '76543201',
          selAcct: '50100012345678',
          Module: '1',
          Debit: 'EMAIL',
          Credit: 'None',
          bal: 'BOTH',
          frq: 'WEEKLY',
          CRED: '0.00',
          DEB: '5000.00',
        },
      },
    },
  ]);
  // Restoring the old alerts is a change, too.
  await tick(page.locator('#smsCred1'));
  await page.locator('#emailDeb1').uncheck();
  await tap(page, 'Submit');
  await read(page, 'Alert maintenance for the selected account has been submitted successfully.');
  await page.locator('#paramBal').selectOption('Monthly');
  await tap(page, 'Submit');
  await read(page, 'Alert maintenance for the selected account has been submitted successfully.');
  await tap(page, 'Back');
  await onScreen(page, 'AlertRegistration');
  // The amount for money in is now 5,000.00, not the earlier 10,000.00: the typed value stayed in
  // the form while the alert was off.
  await expect(page.locator('#alerts')).toHaveText(
    /Monthly, by SMS and e-mail.*5,000.00, by SMSMoney spentNo alerts/,
  );
});

test('the account passed on is used once, and one without alerts can get some', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const cards = page.locator('#FromAccRow .swiper-slide');
  await openFromServices(page, 'Alerts', 'AlertRegistration');
  await expect(cards).toHaveCount(3);
  await isReady(page);
  await expect(page.locator('#alerts')).toContainText('Weekly');
  desk.bank.orderFault(testId, 'AlertRegistrationEnquiry', 'unreachable');
  // When the second account's answer is lost, the alerts of the first must disappear, or they
  // would seem to belong to the second.
  await page.locator('#FromAccRow .swiper').press('ArrowRight');
  await read(page, /Unable to connect/);
  await expect(page.locator('#alerts')).not.toContainText('Weekly');
  await tap(page, 'Try again');
  await tap(page, 'Change alerts');
  await onScreen(page, 'AlertDeRegistration');
  // Coming from the alerts of one account, the form shows that account alone. The later visit
  // through a notification shows all three again, so the account passed on isn't kept.
  await expect(cards).toHaveCount(1);
  await read(page, /This account has no alerts yet\./, 'NO');
  await onScreen(page, 'AlertRegistration');
  await expect(page.locator('#FromAccRow .swiper-slide-active')).toContainText('50100087654321');
  await tap(page, 'Home');
  await atHome(page);

  await onPhone(page, (phone) => phone.push({ pushId: 1, redirectFunction: btoa('AlertDeRegistration') }));
  await onScreen(page, 'AlertDeRegistration');
  await expect(cards).toHaveCount(3);
  await isReady(page);
  // This error code is another way for the bank to say that there are no alerts. It leads to the
  // same offer, with an empty form and 5,000.00 as the amount.
  desk.bank.orderFault(testId, 'AlertRegistrationEnquiry', { code: 'VYL_FM_EX_038' });
  await page.locator('#FromAccRow .swiper').press('ArrowRight');
  await read(page, /This account has no alerts yet\./);
  await expect(page.locator('#smsBal1')).not.toBeChecked();
  await expect(page.locator('#paramCred')).toHaveValue('5,000.00');
  await page.locator('#FromAccRow .swiper').press('ArrowRight');
  await read(page, /This account has no alerts yet\./);
  await tick(page.locator('#smsBal1'));
  const sent = requestsTo(page, 'AlertRegistrationEnquiry');
  await tap(page, 'Submit');
  await read(page, /submitted successfully/);
  // A single tick is enough for a first registration. The frequency wasn't touched, so DAILY is
  // what the form starts with.
  expect(unwrap(sent)).toMatchObject([{ selAcct: '50200011223344', bal: 'SMS', frq: 'DAILY' }]);
});
