import type { Page } from '@playwright/test';
import { expect } from '../desk.ts';

export const click = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

export const opened = (page: Page, screen: string) =>
  page.locator(`.pt-page-current #scr_${screen}_main`).waitFor();

/** Waits until the login screen takes a PIN. */
export async function openLogin(page: Page): Promise<void> {
  await opened(page, 'Login');
  await expect(page.locator('.rolepage')).toHaveCount(1);
  await expect(page.locator('#vylloader')).toHaveClass(/dispnone/);
}

/** Reads a message and closes it. */
export async function popup(page: Page, text: string): Promise<void> {
  await expect(page.locator('#popup_content')).toContainText(text);
  await page.locator('#popup_ok').click();
}

/** Types a PIN into each row of the screen and sends them. */
export async function typePins(page: Page, pins: readonly string[]): Promise<void> {
  for (const [index, pin] of pins.entries()) {
    await page.locator('.pt-page-current .pin-boxes').nth(index).locator('input').first().click();
    await page.keyboard.type(pin);
  }
  await page.locator('.pt-page-current .footer .button').click();
}
