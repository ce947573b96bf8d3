/*
 * Logs in and opens the debit card menu, then lets tests turn to another card or flip a switch of
 * the current page.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, type OpenApp } from '../desk.ts';
import { isReady, logIn, onScreen, tap } from '../hands.ts';

/** Opens the customer's debit cards from the dashboard: a RuPay card ending 4321 and a virtual one ending 8765. */
export async function openCards(openApp: OpenApp): Promise<Page> {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await tap(page, 'Debit Card');
  await onScreen(page, 'DebitCardMenu');
  await expect(page.locator('#debit_card_carousel_main_div .swiper-slide-active')).toContainText('4321');
  return page;
}

export async function turnTo(page: Page, digits: string): Promise<void> {
  const front = page.locator('#debit_card_carousel_main_div .swiper-slide-active');
  await expect(front).toBeVisible();
  await isReady(page);
  // There are two cards: 8765 lies to the right, and other digits are taken to lie to the left.
  await page.locator('#debitCards_list_div').press(digits === '8765' ? 'ArrowRight' : 'ArrowLeft');
  await expect(front).toContainText(digits);
}

/**
 * Ends with the click and doesn't check the state, since a question or the MPIN may come first.
 */
export const flip = (page: Page, name: string | RegExp) =>
  page.locator('.pt-page-current').getByRole('switch', { name }).click();
