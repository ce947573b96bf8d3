import type { Page } from '@playwright/test';
import { bankNow } from '../../src/runtime/formats/bankNow.ts';
import { receivedOtp } from '../desk.ts';
import { onScreen, tap } from '../hands.ts';

/** Registers the demo customer from the first screen to the step after the right OTP. */
export async function startRegistration(page: Page): Promise<void> {
  await tap(page, 'Register with your customer ID');
  await page.getByLabel('Customer ID').fill('10234567');
  await page.getByLabel('Mobile number').fill('9845012345');
  await page.getByLabel('Nickname').fill('Asha');
  await tap(page, 'Continue');
  await page.getByLabel('OTP', { exact: true }).waitFor();
  await page.getByLabel('OTP', { exact: true }).fill(await receivedOtp(page));
  await page.locator('dialog[open] .footer .button').click();
}

/** The same on a phone without the registered SIM, up to the ways to activate it. */
export async function startWithoutSim(page: Page): Promise<void> {
  await startRegistration(page);
  await onScreen(page, 'RegisteredMobileNumberCheck');
  await tap(page, 'No, it is not');
  await onScreen(page, 'RegistrationActivateDevice');
}

/** Whether a login must show that the registered SIM is in the phone. */
export const showsSim = (page: Page) => page.evaluate(() => Qzr.addUser.UserList[0].isSubscription);

/** Shows the bank a debit card; any will do with the right PIN. */
export async function proveWithCard(page: Page, atmPin = '1357'): Promise<void> {
  await page.getByLabel('Debit card number').click();
  // The number, the month and the year, as printed on the card: it is valid until the end of this year.
  await page.keyboard.type(`411111111111111112${bankNow().getFullYear() % 100}`);
  await typeAtmPin(page, atmPin);
}

export async function typeAtmPin(page: Page, atmPin = '1357'): Promise<void> {
  await tap(page, 'Next');
  await page.locator('#atmPin1').click();
  await page.keyboard.type(atmPin);
}
