import type { Page } from '@playwright/test';
import { expect, onPhone } from '../desk.ts';
import { onScreen } from '../hands.ts';

/** Opens UPI as the dashboard's tile does. */
export const enterUpi = (page: Page) => page.evaluate(() => void fernlight.app.launchUPIMenu());

/** Opens UPI Home for a customer who is logged in, and waits for their accounts. */
export async function openUpiHome(page: Page): Promise<void> {
  await enterUpi(page);
  await onScreen(page, 'UPI_Menu');
  await expect(page.getByText('asha@qzr')).toBeVisible();
}

type Launches = typeof import('../../src/screens/upi/shared/launches.ts');

/** The payment that waits for the login, or until UPI is ready. */
export const waitingPayment = (page: Page) =>
  page.evaluate(() => (loader.modules['./src/screens/upi/shared/launches.ts'] as Launches).waitingPayment());

/** Another app asks for a payment, but the app hasn't begun to open it yet. */
export const letPaymentWait = (page: Page) =>
  page.evaluate(() => {
    const launches = loader.modules['./src/screens/upi/shared/launches.ts'] as Launches;
    launches.letPaymentWait({ payeeAddr: 'stores@sagar' });
  });

export const field = (page: Page, label: string) =>
  page.locator('.pt-page-current').locator(page.getByLabel(label)).filter({ visible: true }).first();
export const result = (page: Page) => page.locator('.view[data-view=result]:not(.dispnone)');

/** What requests to the UPI server hold in their envelopes. */
export const contentsOf = (requests: Record<string, unknown>[], node: string): unknown[] =>
  requests.map(({ inputVariables }) => (inputVariables as { in_msg: Record<string, unknown> }).in_msg[node]);

/** Waits until a form shows the accounts. Before that, its page is still moving in. */
export const accountsShown = (page: Page): Promise<void> =>
  expect(page.locator('.pt-page-current .chooser li').first()).toContainText('@qzr');

/** Types the PIN into the pad that has stayed open. It may still be opening. */
export async function typeUpiPin(page: Page): Promise<void> {
  await expect.poll(() => onPhone(page, ({ typeUpiPin }) => Boolean(typeUpiPin))).toBe(true);
  await onPhone(page, ({ typeUpiPin }) => typeUpiPin?.());
}
