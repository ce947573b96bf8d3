/*
 * Asks the bank for which years a certificate exists and opens the certificate screen with the
 * reply. Menus reach it by name under `DepositMenu`.
 */
import { fetchCertificateYears } from '../../../bank/certificates.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { interestCertificate } from './screens.ts';

/** Opens the interest certificate with the years available. */
async function ICFinancialYearcall(): Promise<void> {
  // Reported before the request, so a tap counts even if the bank doesn't answer.
  reportTap('interest_certificate');
  const reply = await callBank(fetchCertificateYears, { custId: Qzr.custDetails.userId });
  // Without a reply the customer stays on the current page.
  if (reply) interestCertificate.open(reply);
}

publish(fernlight.app, { DepositMenu: { ICFinancialYearcall } });
