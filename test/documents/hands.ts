/*
 * Opens a screen by way of Services, waiting until it is shown, and takes the recorded requests of
 * older services apart for comparison.
 */
import type { Page } from '@playwright/test';
import { onScreen, open, tap } from '../hands.ts';

export async function openFromServices(page: Page, label: string, screen: string): Promise<void> {
  await open(page, 'Services');
  await tap(page, label);
  await onScreen(page, screen);
}

/** The requests to older services, without their envelopes. */
export const unwrap = (sent: Record<string, unknown>[]) =>
  sent.map((body) => (body.getOMBRINMOBAPPDetails as { OMBRINEREQUEST: object }).OMBRINEREQUEST);
