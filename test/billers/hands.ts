import type { Page } from '@playwright/test';
import { expect } from '../desk.ts';
import { isReady, onScreen, tap } from '../hands.ts';

/** Opens an item of the bill payments from the dashboard, as a customer does. */
export async function openItem(page: Page, item: string, screen: string): Promise<void> {
  await page.evaluate(() => fernlight.app.launchPayBills());
  await onScreen(page, 'UtilityBillPayment');
  await tap(page, new RegExp(`^${item}`));
  await onScreen(page, screen);
}

/** Selects from the list that a field opens, and from those that follow it. */
export async function choose(page: Page, field: string, ...names: string[]): Promise<void> {
  await page.locator('.pt-page-current').getByRole('textbox', { name: field, exact: true }).click();
  for (const name of names) await page.getByRole('dialog').getByRole('button', { name, exact: true }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await isReady(page);
}

export async function chooseBiller(page: Page, category: string, name: string): Promise<void> {
  await choose(page, 'Category', category);
  await choose(page, 'Choose Biller', name);
}
