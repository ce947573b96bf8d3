import type { Page } from '@playwright/test';
import { expect, typeLoginPin } from '../desk.ts';

/** Logs the demo customer in and waits until the dashboard can be used. */
export async function logIn(page: Page): Promise<void> {
  // A busy machine takes its time to start the app.
  await page.locator('.pt-page-current #scr_Login_main').waitFor();
  await expect(page.locator('#vylloader')).toHaveClass(/dispnone/);
  await typeLoginPin(page);
  await atHome(page);
}

export async function atHome(page: Page): Promise<void> {
  await expect(page.locator('.pt-page-current #scr_LandingPage_main')).toBeVisible();
  await expect(page.locator('.rolepage')).toHaveCount(1);
  await expect(page.locator('#vylloader')).toHaveClass(/dispnone/);
  await expect(page.locator('#landing_savings_row_main_div .swiper-slide-active')).toBeVisible();
}
