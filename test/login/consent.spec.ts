/*
 * Logs the same customer in three times to follow the rules for safe payments. At first the bank
 * has no rules to show, then they are shown and agreed to, and at last they no longer appear. Each
 * round has to end with a logout, because the next one begins at the login screen.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { atHome, onScreen, tap, typeLoginPin } from '../hands.ts';

test('every login shows the rules for safe payments until the customer agrees, whatever fails', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const answers = requestsTo(page, 'UpdateSecurityConsent');
  desk.bank.phone(testId).customer.owesConsent = 'Y';
  const begin = async () => {
    await onScreen(page, 'Login');
    await typeLoginPin(page);
  };
  const end = async () => {
    await atHome(page);
    await page.evaluate(() => fernlight.app.commonLogout());
  };

  // The bank answers that it has no rules available, so this login must lead straight home
  // although the consent is still owed.
  const nothing = { statusCode: '0', Languages: [], DPSPaymentSecurityConsentAvail: 'N' };
  desk.bank.orderFault(testId, 'UpdateSecurityConsent', { body: { DPSConsentRes: nothing } });
  await begin();
  await end();

  await begin();
  await onScreen(page, 'DigitalPaymentSecurity');
  await expect(page.getByText('The bank never asks for your PIN')).toBeVisible();
  await page.getByLabel('Language').selectOption('हिंदी');
  await expect(page.getByText('स्क्रीन कभी साझा न करें')).toHaveAttribute('lang', 'hi');
  // The agreement gets no answer at all, and the customer still has to reach the dashboard.
  desk.bank.orderFault(testId, 'UpdateSecurityConsent', 'silence');
  await tap(page, 'I agree');
  await end();
  expect(answers.at(-1)).toEqual({ DPSCONSENTReq: { Type: 'UPDATE', Consent: 'Y' } });

  await begin();
  await atHome(page);
  // Each of the three logins asks once, and the agreement itself is the fourth request.
  expect(answers).toHaveLength(4);
});
