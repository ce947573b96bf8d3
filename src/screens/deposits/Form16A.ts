/*
 * Offers the last three completed financial years and fetches the bank's certificate for the
 * chosen one.
 */
import { fetchTaxCertificate } from '../../bank/tax.ts';
import { fillSelect } from '../../kit/field/values.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { saveAndOpen } from '../../shell/documents/bankFiles.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { beginOfYear } from './shared/financialYear.ts';

/** A year's certificate is issued once the year is over. */
export function Form16A_Shown(): void {
  const begun = beginOfYear();
  // With 2025 as the year begun, the choices are 2024-2025, 2023-2024 and 2022-2023.
  fillSelect(
    'year',
    [1, 2, 3].map((ago) => `${begun - ago}-${begun - ago + 1}`),
  );
}

export async function downloadForm16A(): Promise<void> {
  // The option's text is the data: "2024-2025" gives 01/04/2024 to 31/03/2025.
  const [first, second] = typedIn('year').split('-');
  const request = { FromDate: `01/04/${first}`, ToDate: `31/03/${second}` };
  const certificate = await callBank(fetchTaxCertificate, request);
  if (certificate) await saveAndOpen(certificate.FinalResponse, 'pdf');
}
