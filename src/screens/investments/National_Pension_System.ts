/*
 * Opens a pension page in two steps that are joined by `address`: the tap stores the address and
 * shows the notice, then the notice's button closes it and leaves for the browser.
 */
import type { PensionPages } from '../../bank/investments.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { reportTap } from '../../shell/analytics.ts';
import { leaveForBrowser } from '../../shell/partners/openPage.ts';
import { pensions } from './shared/screens.ts';

const pages = {
  registration: { event: 'protean_registration', address: 'NPSREG_PROTEAN_URL' },
  contribution: { event: 'protean_subsequent_contribution', address: 'NPSSUBSEQ_PROTEAN_URL' },
} satisfies Record<string, { event: string; address: keyof PensionPages }>;

let address: string | undefined;

export function listClickprotean(name: keyof typeof pages): void {
  const page = pages[name];
  reportTap(page.event);
  // Overwritten by each tap, with undefined if the screen was given no pages.
  address = pensions.given()?.[page.address];
  openSheet('proteanNotice');
}

export async function redirectNPSurl(): Promise<void> {
  closeSheet('proteanNotice');
  await leaveForBrowser(address);
}
