import {
  type Answer,
  type BankFile,
  codes,
  given,
  meant,
  reasonOf,
  remarkOf,
  statuses,
  technical,
  verdictOf,
  vouchedReasonOf,
} from './answers.ts';
import type { OrderService, Said, Service } from './service.ts';

/** The bank's record of a customer who declares that no tax is due on their interest. */
export interface Assessee {
  nameOfAssessee: string;
  panOfAssessee: string;
  dateofBirth: string;
  status: string;
  currentFinYear: string;
  residentialStatus: string;
  emailId: string;
  commAddress: string;
  BranchCode: string;
}

export const fetchAssessee: Service<
  { form15GHServiceReq: { Type: 'INIT' }; srxfnxds: 'NCN_3B0_AFC_DZB'; appVersion: string },
  { form15GHServiceRes: Answer & { response: Assessee } }
> = {
  name: 'PostLoginWorkflowWrapper',
  callId: '',
  says: ({ form15GHServiceRes: answer }) => ({
    verdict: answer.response && meant(answer.statusCode, codes, 'failure'),
    ...vouchedReasonOf(answer),
  }),
};

/** A deposit that the form would cover. */
export interface TaxedDeposit {
  TDaccountNumber: string;
  DepositNumber: string;
  DepositStartDate: string;
  MaturityDate: string;
  PrincipalAmount: string;
}

/** What the bank says of the year before the form is filed. */
export interface TaxInquiry {
  FormInquiryResponse: { TdsInquiryArray?: { TdsInquiry?: TaxedDeposit[] } };
  TotalIncome: string;
  ExemptLimit: string;
  WaivedFrom: string;
  WaivedTo: string;
}

export const inquireTax: Service<
  {
    form15GHServiceReq: {
      Type: 'INQUIRY';
      txnBranch: string;
      exemptionType: '15G' | '15H';
      financialYear: string;
    };
    srxfnxds: 'FXM_1X5_IXQ_AXN';
    appVersion: string;
  },
  { form15GHServiceRes: Answer & { status: string; response: TaxInquiry } }
> = {
  name: 'PostLoginWorkflowWrapper',
  callId: '',
  says: ({ form15GHServiceRes: answer }) => {
    const verdict = verdictOf(answer);
    const hasFailed = meant(answer.status, statuses) === 'failure';
    return {
      verdict: given(answer.response?.FormInquiryResponse, verdict),
      ...(hasFailed ? reasonOf(answer) : vouchedReasonOf(answer)),
    };
  },
  failure: { any: technical, network: technical },
};

/** What the bank has filed, deposit by deposit. */
export interface FiledForm {
  WaivedFrom: string;
  WaivedTo: string;
  /** The deposit that the declaration is filed under. */
  DepositAccountNumber: string;
  UIN: string;
  WaiverCriteriaCode: string;
  ReferenceNumber: string;
  depositAccountArray: FiledDeposit[];
}

export interface FiledDeposit {
  DepositAccountNumber: string;
  DepositNumber: string;
  DepositType: string;
  UIN: string;
  /** "success", or anything else. */
  Status: string;
}

/** The last member names the request, in the steps of the OTP or in those of the form. */
export const fileTaxForm: OrderService<
  {
    Request: {
      txnBranch: string;
      accountId: string;
      depositNumber: string;
      assesseyear: string;
      exemptionType: string;
    };
  } & ({ srxopxgnx: string } | { fx1x5xgxh: string }),
  { applnResponse: Answer & { status: string; response?: { UIDisplay?: FiledForm } } }
> = {
  name: 'Form15GHK091ThreefactorAuth',
  changes: [],
  alias: 'DEPOSITS_FORM15GH',
  names: ['Form15GH.confirmForm15GHcallBack', 'Form15GH.validateform15GHAuthCB'],
  says: ({ applnResponse: answer }) => ({
    verdict: verdictOf(answer),
    reference: answer.response?.UIDisplay?.ReferenceNumber,
    ...reasonOf(answer),
  }),
};

/** The tax on a year's interest. Unknown details are left out. */
export interface TaxDetails {
  projectedIncome?: string;
  totalTaxDeducted?: string;
  totalInterestEarned?: string;
  taxRefunded?: string;
  waivedInterest?: string;
  savingsInterestEarned?: string;
  exectime?: string;
  ErrorMessage?: string;
}

function saysTax(answer: Answer, details: TaxDetails | undefined, year: string): Said {
  const verdict = details && meant(answer.statusCode, codes, 'failure');
  const vouched = vouchedReasonOf(answer);
  if (vouched.reason) return { verdict, ...vouched };
  const { ErrorMessage: text = '' } = details ?? {};
  // The service's text for a year that it knows nothing about.
  if (text.includes('Invalid')) {
    return { verdict, reason: `No records to display for the ${year} financial year` };
  }
  // Without a year to choose, the inquiry can't begin.
  if (text && year === 'current') return { verdict, reason: text };
  return { verdict, ...remarkOf({ errorMessage: text || reasonOf(answer).reason }) };
}

/** The years to choose from if `paramvalue` is "Y", otherwise the tax of the only year. */
export interface TaxYears {
  response: (TaxDetails & { Financial_Year?: string })[];
  FinancialYear?: string;
  CurrentFinYear?: string;
  paramvalue?: string;
  Note?: string;
}

export const fetchTaxYears: Service<{ TDSInitReq: object }, { TDSInitRes: Answer & TaxYears }> = {
  name: 'TDSInitValidator',
  callId: '',
  says: ({ TDSInitRes: answer }) => saysTax(answer, answer.response?.[0], 'current'),
};

export const fetchTax: Service<
  { TDSInquiryReq: { FinancialYear: string } },
  Answer & { response: TaxDetails; FinancialYear: string }
> = {
  name: 'TDSListener',
  callId: '',
  says: (answer) => saysTax(answer, answer.response, 'selected'),
};

/** The certificate of the tax on a year's interest. */
export const fetchTaxCertificate: Service<
  { FromDate: string; ToDate: string },
  Answer & { FinalResponse: BankFile }
> = {
  name: 'Form16A_Download',
  says: (answer) => ({ verdict: meant(answer.statusCode, codes, 'failure'), ...reasonOf(answer) }),
};
