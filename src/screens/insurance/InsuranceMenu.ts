import type { Insurer } from '../../bank/login.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { isSafeAddress } from '../../shell/addresses.ts';
import { leaveForBrowser, partnerQuestion } from '../../shell/partners/openPage.ts';
import { insurances } from './shared/screens.ts';

export type ShownInsurer = Insurer & { standing: string };

export function InsuranceMenu_Shown(): void {
  const insurers = insurances.given() ?? [];
  fillList<ShownInsurer>(
    'insurers',
    insurers.map((insurer) => ({
      ...insurer,
      logoUrl: isSafeAddress(insurer.logoUrl) ? insurer.logoUrl : '',
      standing: hasPage(insurer) ? '' : 'Not open yet',
    })),
  );
}

const hasPage = ({ siteUrl = '' }: Partial<Insurer>): boolean => !['', '#'].includes(siteUrl);

export async function onClickInsurance(row: Element): Promise<void> {
  const insurer = recordOf<ShownInsurer | null>(row);
  if (!insurer || !hasPage(insurer)) return;
  await leaveForBrowser(insurer.siteUrl, { question: partnerQuestion() });
}
