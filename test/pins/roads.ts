import type { Page } from '@playwright/test';

/** Types a PIN into each row of the screen and sends them. */
export async function typePins(page: Page, pins: readonly string[]): Promise<void> {
  for (const [index, pin] of pins.entries()) {
    await page.locator('.pt-page-current .pin-boxes').nth(index).locator('input').first().click();
    await page.keyboard.type(pin);
  }
  await page.locator('.pt-page-current .footer .button').click();
}
