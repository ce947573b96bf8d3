import type { Page } from '@playwright/test';
import { expect } from '../desk.ts';
import { isReady, onScreen, open, tap } from '../hands.ts';

/** Opens the form for a transfer between own accounts, from the menu. */
export async function openForm(page: Page): Promise<void> {
  await page.evaluate(() => {
    fernlight.util.store('TRANSFERBACK', 'TransferMenu');
    fernlight.util.launchScreen('TransferOwnAcc', 9);
  });
  await formIsReady(page);
}

export async function formIsReady(page: Page): Promise<void> {
  await expect(page.locator('#toAccount .swiper-slide-active')).toBeVisible();
  await isReady(page);
}

/** Opens the payees from the menu of transfers. */
export async function openPayees(page: Page, entry: string): Promise<void> {
  await open(page, 'TransferMenu');
  await tap(page, new RegExp(`^${entry}`));
  await onScreen(page, 'TransferPayeeList');
}
