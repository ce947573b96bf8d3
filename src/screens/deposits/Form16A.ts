import { fetchTaxCertificate } from '../../bank/tax.ts';
import { fillSelect } from '../../kit/field/values.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { callBank } from '../../shell/callBank.ts';
import { saveAndOpen } from '../../shell/documents/bankFiles.ts';

/** A year's certificate is issued once the year is over, at the end of March. */
function pastYears(now = bankNow()): string[] {
  const current = now.getFullYear() - (now.getMonth() < 3 ? 1 : 0);
  return [1, 2, 3].map((ago) => `${current - ago}-${current - ago + 1}`);
}

export function Form16A_Shown(): void {
  fillSelect('year', pastYears());
}

export async function downloadForm16A(): Promise<void> {
  const [first, second] = typedIn('year').split('-');
  const request = { FromDate: `01/04/${first}`, ToDate: `31/03/${second}` };
  const certificate = await callBank(fetchTaxCertificate, request);
  if (certificate) await saveAndOpen(certificate.FinalResponse, 'pdf');
}
