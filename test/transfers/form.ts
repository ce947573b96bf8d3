import type { Page } from '@playwright/test';
import { expect } from '../desk.ts';

/** Bodies of the requests to these services, in the order in which they leave. */
export function listen(page: Page, ...services: string[]) {
  // biome-ignore lint/suspicious/noExplicitAny: every service has a body of its own.
  const sent: any[] = [];
  page.on('request', (request) => {
    const { fernlightHeader, fernlightBody } = request.postDataJSON() ?? {};
    if (services.includes(fernlightHeader?.interfaceId)) sent.push(fernlightBody);
  });
  return sent;
}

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
  await expect(page.locator('#vylloader')).toHaveClass(/dispnone/);
}

/** Opens the payees from the menu of transfers. */
export async function openPayees(page: Page, entry: string): Promise<void> {
  await page.evaluate(() => fernlight.util.launchScreen('TransferMenu', 9));
  await tap(page, new RegExp(`^${entry}`));
  await expect(page.locator('.pt-page-current #scr_TransferPayeeList_main')).toBeVisible();
}

export const tap = (page: Page, name: string | RegExp) =>
  page.locator('.pt-page-current').getByRole('button', { name, exact: true }).click();

/** Enters MPIN and OTP, once the panel is open. */
export async function authorise(page: Page): Promise<void> {
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  await page.keyboard.type('2468');
  await page.locator('#auth_otp_main_div_sec_row_div').click();
  await page.keyboard.type('12345678');
  await tap(page, 'Submit');
}

/** Reads a message and closes it. */
export async function read(page: Page, text: string | RegExp): Promise<void> {
  await expect(page.locator('#popup_content')).toHaveText(text);
  await page.locator('#popup_ok').click();
}

/** Chooses from the list that a field opens. */
export async function pick(page: Page, field: string, choice: string): Promise<void> {
  await page.locator(`#${field}`).click();
  await page.getByRole('dialog').getByRole('button', { name: choice }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** Enters a day in place of the calendar. */
export const enterDay = (page: Page, field: string, day: string) =>
  page.locator(`#${field}`).evaluate((input: HTMLInputElement, text) => {
    input.value = text;
    input.dispatchEvent(new Event('change', { bubbles: true }));
  }, day);
