/*
 * Describes two bank services: one brings the financial years for interest certificates, the other
 * a certificate for a range of dates. Each pairs a service name with a says function that turns
 * the answer into a success or the bank's reason.
 */
import { allOf, type BankFile, codes, meant, type Reason, reasonOf, remarkOf, statuses } from './answers.ts';
import type { UserId } from './ids.ts';
import type { Service } from './service.ts';

export interface CertificateYears {
  /** "Y" when the customer chooses one of several. */
  paramvalue: string;
  response: { Financial_Year: string }[];
  /** Day and month, "01/04/", to which the first and the second year of "2025-2026" belong. */
  FromDate: string;
  ToDate: string;
}

interface Answer extends Reason {
  statusCode: string;
  status?: string;
  /** "1" beside a remark for the customer. */
  Status?: string;
}

export const fetchCertificateYears: Service<{ custId: UserId }, Answer & CertificateYears> = {
  name: 'ICFinancialYearcall',
  says({ response, statusCode, status, ...answer }) {
    const isGood = allOf(meant(statusCode, codes), meant(status, statuses)) === 'success';
    // An empty list is truthy and still passes; a missing response or a bad code falls through to
    // the remark.
    return response && isGood ? { verdict: 'success' } : remarkOf(answer);
  },
};

export interface DepositInterest {
  AcctBranch: string;
  AcctNoDepNo: string;
  PrincAmt: string;
  IntAmt: string;
  TaxAmt: string;
  BaseRatTDS: string;
  AccrAmt: string;
}

interface InterestCertificate extends BankFile, Reason {
  ESTCertificateResponse?: { Response?: { TDSCertificateDetails?: DepositInterest[] } };
}

export const fetchCertificate: Service<
  { FromDate: string; ToDate: string },
  Answer & { FinalResponse?: InterestCertificate }
> = {
  name: 'InterestCertificate_InitValidator',
  // The certificate's remark is spread last, so it wins over the outer reason where both set the
  // same key.
  says: ({ FinalResponse: certificate, ...answer }) =>
    certificate && meant(answer.statusCode, codes) === 'success'
      ? { verdict: 'success' }
      : { ...reasonOf(answer), ...remarkOf(certificate) },
};
