import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';

/** The financial years that have a certificate. */
export interface CertificateYears {
  /** "Y" when the customer chooses one of several. */
  paramvalue: string;
  response: CertificateYear[];
  /** Day and month, "01/04/", to which the first and the second year of "2025-2026" belong. */
  FromDate: string;
  ToDate: string;
}

interface CertificateYear {
  Financial_Year: string;
}

/** The interest certificate opens with the years that it can be had for. */
async function ICFinancialYearcall(): Promise<void> {
  reportTap('interest_certificate');
  const reply = await callBank('ICFinancialYearcall', { custId: Qzr.custDetails.userId }, { paint: true });
  if (!reply) return;
  const { response, paramvalue, FromDate, ToDate, statusCode, status } = reply;
  if (response && statusCode === '0' && status === 'success') {
    Qzr.InterstCertificateDetails = { response, paramvalue, FromDate, ToDate };
    fernlight.util.launchScreen('Interest_Certificate', 9);
  } else if (response && reply.Status === '1') await tell('PLQ-INFO-001', reply.ErrorMessage);
  else if (status === 'failure' && reply.errorMessage) await tell('PLQ-INFO-001', reply.errorMessage);
  else await tell('PLQ-NETWORKERROR');
}

publish(fernlight.app, { DepositMenu: { ICFinancialYearcall } });
