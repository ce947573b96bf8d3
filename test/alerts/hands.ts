import type { Page } from '@playwright/test';
import type { Phone } from '../../standin/bank/phone.ts';
import { onScreen, open, tap } from '../hands.ts';

export async function openFromServices(page: Page, label: string | RegExp, screen: string): Promise<void> {
  await open(page, 'Services');
  await tap(page, label);
  await onScreen(page, screen);
}

/** From now on, neither the bank nor the app knows an e-mail address of the customer. */
export async function loseEmail(page: Page, { customer }: Phone): Promise<void> {
  customer.email = '';
  await page.evaluate(() => Object.assign(Qzr.custDetails, { eMail: '' }));
}

/** The requests to older services, without their envelopes. */
export const unwrap = (sent: Record<string, unknown>[]) =>
  sent.map((body) => (body.getOMBRINMOBAPPDetails as { OMBRINEREQUEST: object }).OMBRINEREQUEST);
