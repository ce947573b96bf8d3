import type { Page } from '@playwright/test';
import { demoUser, expect, type OpenApp, onPhone, receivedOtp } from '../desk.ts';
import { addPicture, isReady, logIn, onScreen, tap } from '../hands.ts';

/** Logs in and opens the toll tags from the dashboard. */
export async function openTags(openApp: OpenApp): Promise<Page> {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => fernlight.app.launchMenu('FasTag'));
  await onScreen(page, 'FASTagHome');
  return page;
}

/** Opens the OTP form of the toll tags from the login screen, and has the OTP sent. */
export async function askTagOtp(openApp: OpenApp): Promise<Page> {
  const page = await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await sendTagOtp(page);
  return page;
}

export async function sendTagOtp(page: Page, mobile = '9845012345'): Promise<void> {
  const received = await onPhone(page, (phone) => phone.receivedSms.length);
  await page.evaluate(() => fernlight.app.preFastag());
  await onScreen(page, 'PreFASTagOTP');
  await page.getByLabel('Vehicle number').fill('KA 01 MJ-4021');
  await page.getByLabel('Mobile number').fill(mobile);
  await tap(page, 'Continue');
  await expect.poll(() => onPhone(page, (phone) => phone.receivedSms.length)).toBeGreaterThan(received);
  await page.getByLabel('OTP', { exact: true }).fill(await receivedOtp(page));
}

/** Opens the toll tags without a login. */
export async function openTagsBeforeLogin(openApp: OpenApp): Promise<Page> {
  const page = await askTagOtp(openApp);
  await tap(page, 'Verify');
  await onScreen(page, 'PreFASTagHome');
  return page;
}

/** Opens a service from the menu of the home. */
export async function openTagService(page: Page, name: string): Promise<void> {
  await tap(page, 'FASTag services');
  await tap(page, name);
  await isReady(page);
}

/** From the home to the form that recharges a vehicle's tag. */
export async function chooseVehicle(page: Page, number: string): Promise<void> {
  await tap(page, 'Recharge');
  await tap(page, new RegExp(`^${number}`));
  await expect(page.getByText(/^Max\. ₹/)).toBeVisible();
  await isReady(page);
}

export const vehiclePictures = [
  'Registration certificate, front',
  'Registration certificate, back',
  'Vehicle',
];

export async function addPictures(page: Page, fields: string[]): Promise<void> {
  for (const field of fields) await addPicture(page, field);
}
