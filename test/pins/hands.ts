import type { Page } from '@playwright/test';
import { typeKeys } from '../hands.ts';

/** Types a PIN into each row of the screen and sends them. */
export async function typePins(page: Page, pins: readonly string[]): Promise<void> {
  for (const [index, pin] of pins.entries()) {
    await page.locator('.pt-page-current .pin-boxes').nth(index).locator('input').first().click();
    await typeKeys(page, pin);
  }
  await page.locator('.pt-page-current .footer .button').click();
}
