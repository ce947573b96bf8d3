import type { Page } from '@playwright/test';
import { expect, onPhone } from '../desk.ts';

export const shown = (page: Page, screen: string) =>
  page.locator(`.pt-page-current #scr_${screen}_main`).waitFor();

/** Opens UPI as the dashboard's tile does. */
export const enterUpi = (page: Page) => page.evaluate(() => fernlight.app.launchUPIMenu());

/** Opens the UPI home of a customer who is logged in, and waits for her accounts. */
export async function openUpiHome(page: Page): Promise<void> {
  await enterUpi(page);
  await shown(page, 'UPI_Menu');
  await expect(page.getByText('asha@qzr')).toBeVisible();
}

/** The app's message box, which is read and closed. */
export async function readMessage(page: Page, text: string | RegExp): Promise<void> {
  const box = page.locator('#popup_container');
  await expect(box).toContainText(text);
  await box.getByRole('button', { name: 'OK' }).click();
  await expect(box).toBeHidden();
}

/** Controls that the customer sees now. */
export const tap = (page: Page, name: string | RegExp): Promise<void> =>
  page.locator('.pt-page-current').getByRole('button', { name }).filter({ visible: true }).first().click();
export const field = (page: Page, label: string) =>
  page.locator('.pt-page-current').getByLabel(label).filter({ visible: true }).first();
export const result = (page: Page) => page.locator('.view[data-view=result]:not(.dispnone)');

/** What requests to the UPI server hold in their envelopes. */
export const contentsOf = (requests: Record<string, unknown>[], node: string): unknown[] =>
  requests.map(({ inputVariables }) => (inputVariables as { in_msg: Record<string, unknown> }).in_msg[node]);

/** A form can be used once it shows the accounts; until then its page is still on the way. */
export const accountsShown = (page: Page): Promise<void> =>
  expect(page.locator('.pt-page-current .chooser li').first()).toContainText('@qzr');

/** The phone's back key, which the app doesn't hear while a page moves. */
export async function goBack(page: Page, screen: string): Promise<void> {
  const isThere = page.locator(`.pt-page-current #scr_${screen}_main`);
  await expect(async () => {
    if (!(await isThere.isVisible())) await onPhone(page, (phone) => phone.pressBack());
    await expect(isThere).toBeVisible({ timeout: 1000 });
  }).toPass();
}
