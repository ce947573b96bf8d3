/*
 * Follows a customer through the holidays of a state and then the Sunday branches, in one session.
 * Each search narrows a list on the page; the holidays then appear inside a framed web view, a
 * branch's hours as rows of the page itself. Unusable answers are ordered from desk.bank under the
 * test's id right before the tap that meets them, so an order and its tap belong together.
 */
import type { Page } from '@playwright/test';
import { expect, onPhone, test } from '../desk.ts';
import { onScreen, open, openService, pressBack, read, tap } from '../hands.ts';

/**
 * Keeps to visible rows of the current page, since other pages may have rows in the document too.
 */
const row = (page: Page, label: string) =>
  page.locator('.pt-page-current .summary-row:visible', { hasText: label }).locator('dd');

test('holidays are found by state, and Sunday branches by name', async ({ openApp, desk }) => {
  const page = await openService(openApp, 'Holiday Calendar', 'HolidayCalendar');
  const states = page.locator('#calendarList_list_div button:visible');
  const calendar = page.frameLocator('iframe[name=webview]').getByRole('heading');
  await tap(page, 'Kerala');
  await expect(calendar).toHaveText('Holidays in Kerala');
  await onPhone(page, (phone) => phone.leaveWebView());
  await page.getByLabel('Search states').fill('ka');
  await expect(states).toHaveCount(5);
  await page.getByLabel('Search states').fill('kar');
  // The click below names no state, so it needs a single match: Playwright refuses to click a
  // locator that matches several buttons.
  await expect(states).toHaveCount(1);
  await states.click();
  await expect(calendar).toHaveText('Holidays in Karnataka');
  await onPhone(page, (phone) => phone.leaveWebView());
  for (const [Response, text] of [
    ['', 'No response data.'],
    ['http://holidays.example/', 'Invalid Response Received'],
  ]) {
    desk.bank.orderFault(test.info().testId, 'HolidayCalendarDetails', {
      body: { OMBRINMOBRES: { Response } },
    });
    // The filter still holds, so this asks for Karnataka again in each round.
    await states.click();
    await read(page, text);
  }
  await pressBack(page);
  await onScreen(page, 'LandingPage');

  await open(page, 'Info_Corner');
  await tap(page, /^Branches open on Sundays/);
  await onScreen(page, 'SundayWorkBranch');
  await page.getByLabel('Search branches').fill('nagar');
  await tap(page, 'Chennai, T Nagar');
  await expect(row(page, 'Half days')).toHaveText('09:30 to 12:30');
  const branch = page.locator('#SunBrnDet_brnName');
  await branch.selectOption('Bengaluru, Jayanagar');
  await expect(row(page, 'Full days')).toHaveText('10:00 to 13:00 and 14:00 to 16:00');
  // The details on the page keep their name when those of another branch don't arrive.
  desk.bank.orderFault(test.info().testId, 'SundayWorkingBranchesDetails', { code: 'REX_0' });
  await branch.selectOption('Chennai, T Nagar');
  await read(page, /temporarily unavailable/);
  await expect(branch).toHaveValue('Bengaluru, Jayanagar');
  await tap(page, 'Search another branch');
  const nothing = page.getByText('Nothing found.');
  await page.getByLabel('Search branches').fill('xyz');
  await expect(nothing).toBeVisible();
  // Back closes the search first and uncovers the branch shown before; a second one leaves the
  // screen.
  await pressBack(page);
  await expect(row(page, 'Half days')).toBeVisible();
  // The next search starts with all branches.
  await tap(page, 'Search another branch');
  await expect(nothing).toHaveCount(0);
  await pressBack(page);
  await pressBack(page);
  await onScreen(page, 'Info_Corner');
});
