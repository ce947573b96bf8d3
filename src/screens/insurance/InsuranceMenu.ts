/*
 * Prepares the insurers given to the screen for display, and leaves for the page of the one that
 * is tapped. An insurer without a page stays in the list with a notice, but a tap on it does
 * nothing.
 */
import type { Insurer } from '../../bank/login.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { isSafeAddress } from '../../shell/links/addresses.ts';
import { leaveForBrowser, partnerQuestion } from '../../shell/partners/openPage.ts';
import { insurances } from './shared/screens.ts';

export function InsuranceMenu_Shown(): void {
  fillList('insurers', (insurances.given() ?? []).map(shownInsurer));
}

export type ShownInsurer = ReturnType<typeof shownInsurer>;

const shownInsurer = (insurer: Insurer) => ({
  ...insurer,
  logoUrl: isSafeAddress(insurer.logoUrl) ? insurer.logoUrl : '',
  standing: hasPage(insurer) ? '' : 'Not open yet',
});

/**
 * A missing address, an empty one and '#' all count as having no page.
 */
const hasPage = ({ siteUrl = '' }: Partial<Insurer>): boolean => !['', '#'].includes(siteUrl);

export async function onClickInsurance(row: Element): Promise<void> {
  const insurer = recordOf<ShownInsurer | null>(row);
  if (!insurer || !hasPage(insurer)) return;
  await leaveForBrowser(insurer.siteUrl, { question: partnerQuestion() });
}
