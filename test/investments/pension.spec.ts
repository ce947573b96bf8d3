/*
 * Checks that each pension page opens in the phone's browser once the notice is accepted, and that
 * the customer is then logged out.
 */
import type { Page } from '@playwright/test';
import { expect, onPhone, test } from '../desk.ts';
import { logIn, onScreen, openService, tap } from '../hands.ts';

const opened = (page: Page) => onPhone(page, (phone) => phone.opened);

test('both pages of the pension system open after its notice', async ({ openApp }) => {
  const page = await openService(openApp, 'National Pension System', 'National_Pension_System');
  for (const [label, address] of [
    ['Registration', 'https://pension.example/register'],
    ['Subsequent Contribution', 'https://pension.example/contribute'],
  ]) {
    await tap(page, new RegExp(`^${label}`));
    await page.getByRole('dialog').getByRole('button', { name: 'Proceed' }).click();
    await onScreen(page, 'Login');
    // Addresses pile up over both rounds, so only the last one belongs to this round.
    expect((await opened(page)).at(-1)).toBe(address);
    // The first visit ended the session, so the second needs a new log-in.
    if (label !== 'Registration') continue;
    await logIn(page);
    await page.evaluate(() => fernlight.app.launchMenu('National Pension System'));
    await onScreen(page, 'National_Pension_System');
  }
});
