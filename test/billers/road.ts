/*
 * Moves a page from the dashboard into the bill payments and fills in the forms there. Opening an
 * item and choosing from a list wait until the app has settled, so the next step can follow at
 * once.
 */
import type { Page } from '@playwright/test';
import { expect } from '../desk.ts';
import { tap } from '../transfers/form.ts';

/**
 * A single .rolepage means that the screen being left is gone. Without that check and the
 * loader's, a tap could hit the old screen or the cover.
 */
export const arrived = async (page: Page, screen: string): Promise<void> => {
  await expect(page.locator(`.pt-page-current #scr_${screen}_main`)).toBeVisible();
  await expect(page.locator('.rolepage')).toHaveCount(1);
  await expect(page.locator('#vylloader')).toHaveClass(/dispnone/);
};

/** Comes to an item of the bill payments from the dashboard, as a customer does. */
export async function openItem(page: Page, item: string, screen: string): Promise<void> {
  await page.evaluate(() => fernlight.app.launchPayBills());
  await arrived(page, 'UtilityBillPayment');
  await tap(page, new RegExp(`^${item}`));
  await arrived(page, screen);
}

/** Chooses from the list that a field opens. */
export async function choose(page: Page, field: string, name: string): Promise<void> {
  await page.locator('.pt-page-current').getByRole('textbox', { name: field, exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name, exact: true }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.locator('#vylloader')).toHaveClass(/dispnone/);
}

export async function chooseBiller(page: Page, category: string, name: string): Promise<void> {
  await choose(page, 'Category', category);
  await choose(page, 'Choose Biller', name);
}

/**
 * Replaces what a field holds. Labels must match exactly, and just the current screen is searched.
 */
export async function fill(page: Page, values: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(values)) {
    await page.locator('.pt-page-current').getByLabel(name, { exact: true }).fill(value);
  }
}
