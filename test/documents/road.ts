/*
 * Moves through the app by its buttons and popups, and waits for each screen to settle before the
 * next step.
 */
import type { Page } from '@playwright/test';
import { expect } from '../desk.ts';

export const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/**
 * The screen has settled once it is the current one, no second page is left over from the change,
 * and the loader is hidden.
 */
export async function onScreen(page: Page, id: string): Promise<void> {
  await expect(page.locator(`.pt-page-current #scr_${id}_main`)).toBeVisible();
  await expect(page.locator('.rolepage')).toHaveCount(1);
  await expect(page.locator('#vylloader')).toHaveClass(/dispnone/);
}

/**
 * The answer is the selector of the button to click, not its label.
 */
export async function read(page: Page, text: string, answer = '#popup_ok'): Promise<void> {
  await expect(page.locator('#popup_content')).toContainText(text);
  await page.locator(answer).click();
}

export async function openFromServices(page: Page, label: string, screen: string): Promise<void> {
  await page.evaluate(() => fernlight.util.launchScreen('Services', 9));
  await onScreen(page, 'Services');
  await tap(page, label);
  await onScreen(page, screen);
}

/** What older services were asked, out of the envelopes. */
export const unwrap = (sent: Record<string, unknown>[]) =>
  sent.map((body) => (body.getOMBRINMOBAPPDetails as { OMBRINEREQUEST: object }).OMBRINEREQUEST);
