import type { AccountRecord } from './accounts.ts';
import {
  type Answer,
  allOf,
  codes,
  given,
  meant,
  type Reason,
  reasonOf,
  remarkOf,
  statuses,
  technical,
  vouchedReasonOf,
} from './answers.ts';
import type { UserId } from './ids.ts';
import type { NamedNominee } from './nominees.ts';
import type { OrderService, Service } from './service.ts';

/** Some services spell it differently. */
interface Checked extends Reason {
  Status: string;
}

/** What the bank allows the customer for every kind of deposit. */
export interface OpeningParameters {
  RelationTypeList?: string[];
  /** Asked before a deposit is opened without a nominee. */
  NoNomineeAvail: string;
  /**
   * "N" if the bank doesn't know the customer's address or PAN. The customer reads its text before the deposit is
   * opened.
   */
  EMAIL?: string;
  EmailMsg?: string;
  PAN?: string;
  PANMsg?: string;
}

export interface FundingRecord extends AccountRecord {
  /** "Y" when the customer is asked for a nominee. */
  isNomineeRequired?: string;
}

export interface DepositCategory {
  subCategory?: { type: string; Value: string }[];
}

/** What happens to the money when the deposit ends. */
export interface MaturityInstruction {
  instType: string;
  instValue: string;
}

export interface TermParameters extends OpeningParameters {
  DepositCatList: { type: string; value: string }[];
  MaturitInst: MaturityInstruction[];
  MaturitInst1?: MaturityInstruction[];
  MaturitInst2?: MaturityInstruction[];
  DepositParams: { maxDepoTenor: string };
  /**
   * Accounts by category, such as "REGULAR_TD_ACC". The bank may add categories, and send a single record without a
   * list.
   */
  [accounts: `${string}_ACC`]: FundingRecord[] | FundingRecord | undefined;
}

export interface RecurringParameters extends OpeningParameters {
  DepositCatList: DepositCategory[];
  /** The account products for the bank's staff. */
  StaffProdList?: string[];
  isSeniorCitizen?: string;
  DepositParams: { minDepoAmt: string; minDepoAmtforstaff: string; maxDepoAmt: string };
  DOMESTIC_RD_ACC?: FundingRecord[];
  STAFF_TD_ACC?: FundingRecord[];
  SR_CITIZEN_TD_ACC?: FundingRecord[];
  NRO_TD_ACC?: FundingRecord[];
  NRE_TD_ACC?: FundingRecord[];
}

export interface CombinedParameters extends OpeningParameters {
  DepositCatList: DepositCategory[];
  NORMAL_TVH?: FundingRecord[];
  STAFF_TVH_ACC?: FundingRecord[];
  SR_CITIZEN_TVH_ACC?: FundingRecord[];
  NoteDetails?: { Note0?: string; Note1?: string };
  /** These come with the selected type. */
  TVHTenure?: string[];
  TVHMaturityVal?: string[];
  TVHLimitRes?: { minAmt?: string; maxAmt?: string; minTerm?: string; maxTerm?: string };
}

type FetchParameters<Type extends string, Parameters> = Service<
  { depositValReq: { type: Type } },
  { depositValRes: Checked & { Response: Parameters } }
>;

const parameters: Pick<FetchParameters<string, OpeningParameters>, 'says' | 'failure'> = {
  says: ({ depositValRes: answer }) => ({
    verdict: answer.Response && meant(answer.Status, codes, 'failure'),
    ...reasonOf(answer),
  }),
  failure: { any: technical },
};

export const fetchTermParameters: FetchParameters<'FD', TermParameters> = {
  name: 'RDServiceValidator',
  ...parameters,
};

export const fetchRecurringParameters: FetchParameters<'RD', RecurringParameters> = {
  name: 'RDInitServiceValidator',
  ...parameters,
};

/** The services for these deposits call none of their refusals an error. */
const remarked = (answer: Reason) => remarkOf({ errorMessage: vouchedReasonOf(answer).reason });

/** For all deposits that are opened by maturity value, or for those of one type. */
export const fetchCombinedParameters: Service<
  { TVHServiceReq: { CatType?: string }; appVersion?: string },
  { TVHServiceRes: Answer & { response: CombinedParameters } }
> = {
  name: 'TwinHarvestDepositInit',
  callId: '',
  says: ({ TVHServiceRes: answer }) => ({
    verdict: answer.response && meant(answer.statusCode, codes, 'failure'),
    ...remarked(answer),
  }),
};

/** A deposit with its own tenure, in days. */
export interface Special {
  DEP_TYPE: string;
  DEP_TENURE: string;
  /** "1" and "1|2" name lists of instructions. */
  MATURITY_INSTRUCTION: string;
}

export const fetchSpecials: Service<
  { SpecialDepoCheckReq: { TDType: string } },
  Answer & { Response?: { isSpecialDepoAvail?: string; SpecialDepositDetails?: Special[] } }
> = {
  name: 'TDSpecialDepositCheck',
  says: ({ statusCode }) => ({ verdict: meant(statusCode, codes, 'failure') }),
};

/** What the bank knows about a customer who asks for interest without tax deducted. */
export interface TaxWaiver {
  Status?: string;
  StatusCode?: string;
  ErrorMessage?: string;
  TDSWaiverConfDtls?: Record<string, string | undefined>;
}

/** Whether the bank can pay the interest without deducting tax. */
export interface WaiverOffer {
  TDSWaiverDisFlag?: string;
  TDSWaiverRespone?: TaxWaiver;
}

/** The terms of a deposit. The bank opens what it has checked. */
export type TermConditions = (
  | { DepTypeTD: 'SPECIAL'; SpecialDepTypeTD: string }
  | { DepTypeTD: 'REGULAR' }
) & {
  termMonths: string;
  termDays: string;
  payoutType: string;
  intPayoutFrequency: string;
  intCompoundingFrequency: string;
  depositAmount: string;
};

export const checkTermDeposit: Service<
  {
    depositValReq: TermConditions & {
      type: 'FD';
      depoCatType: string;
      fromAccNo: string;
      productCode: string;
      ReferralCode: string;
      termYears: '0';
    };
  },
  { depositValRes: Checked & { Response?: WaiverOffer } }
> = {
  name: 'DepositServiceValidator',
  callId: '',
  says: ({ depositValRes: answer }) => ({
    verdict: meant(answer.Status, codes, 'failure'),
    ...reasonOf(answer),
  }),
  failure: { any: technical, network: technical },
};

export const checkRecurringDeposit: Service<
  {
    RDServiceValReq: {
      DepositType: 'OPENRD';
      CatType?: string;
      SubCatType: string;
      CASANo: string;
      Amount: string;
      Tenure: string;
      ReferralCode: string;
    };
  },
  { RDServiceValRes: Checked & { Response: WaiverOffer & { RDProductCode: string; BranchCode: string } } }
> = {
  name: 'RDDepositServiceValidator',
  callId: '',
  says: ({ RDServiceValRes: answer }) => ({
    verdict: answer.Response && meant(answer.Status, codes, 'failure'),
    ...reasonOf(answer),
  }),
  failure: { any: technical, network: technical },
};

/** The bank's calculation for a maturity value and a tenure. */
export interface Calculation {
  prinValue: string;
  interestRate: string;
  maturityDate: string;
}

export const calculatePrincipal: Service<
  {
    TwinHarvestDepositRequest: {
      customerID: '';
      productCode: '';
      sourceAccount: string;
      maturityValue: string;
      SubCatType: string;
      CatType?: string;
      noOfMonths: string;
    };
  },
  Answer & { response: Calculation }
> = {
  name: 'TwinHarvestDepositCalculator',
  callId: '',
  says: (answer) => ({
    verdict: answer.response && meant(answer.statusCode, codes, 'failure'),
    ...remarked(answer),
  }),
};

export const checkCombinedDeposit: Service<
  {
    TVHInquiryReq: {
      AccntNum: string;
      amount: string;
      months: string;
      SubCatType: string;
      CatType?: string;
      ReferralCode: string;
    };
    appVersion: string;
  },
  { TVHInquiryRes: Answer & { Response: WaiverOffer } }
> = {
  name: 'TwinHarvestInquiry',
  callId: '',
  says: ({ TVHInquiryRes: answer }) => ({
    verdict: given(answer.Response, meant(answer.statusCode, codes, 'failure')),
    ...reasonOf(answer),
  }),
};

export interface Opened extends Answer {
  status: string;
  tdsWaiverAvailed?: string;
  tdsWaiverStatus?: string;
  tdsWaiverStatusCode?: string;
  response?: {
    accountNo?: string;
    depositNo?: string;
    externalReferenceNo?: string;
    netInterestRate?: string;
    interestRate?: string;
    depositStartDate?: string;
    maturityDate?: string;
    maturityAmount?: string;
  };
}

/** The nominee and the tax in every order for a deposit. An answer is left out if its question wasn't asked. */
export interface Nominated {
  NoNomineeDec: 'Yes' | 'No' | undefined;
  nomineeFlag: 'Y' | 'N' | undefined;
  tdsWaiverFlag: 'Y' | 'N';
  nominee: NamedNominee | undefined;
}

/** Only recurring deposits have a member of their own for the answer. */
export interface OpeningAnswer {
  applnResponse?: Opened;
  rdResponse?: Opened;
}

export type OpenDeposit<Request extends object> = OrderService<Request, OpeningAnswer>;

const nomineeIsMissing =
  'Your deposit is open, but its nominee could not be registered. You can name one under Deposits, Nominee maintenance.';

const orders: Pick<OpenDeposit<object>, 'changes' | 'says'> = {
  changes: ['nominees'],
  says({ applnResponse, rdResponse }) {
    const answer = (applnResponse || rdResponse)!;
    const verdict = allOf(
      meant(answer.status, statuses),
      meant(answer.statusCode, { ...codes, '2': 'success' }, 'failure'),
    );
    const isPartly = verdict === 'success' && answer.statusCode === '2';
    const { reason, errorCode } = reasonOf(answer);
    return {
      verdict,
      isPartly,
      reference: answer.response?.externalReferenceNo,
      reason: reason || (isPartly ? nomineeIsMissing : ''),
      errorCode,
    };
  },
};

export const openTermDeposit: OpenDeposit<{
  casaNum: string;
  custName: string;
  casaStatus: string;
  kycCompliant: string | undefined;
  panNumber: string;
  emailId: string;
  dob: string;
  seniorCitizenFlag: 'N';
  staffDepositFlag: 'N';
  isNormalDeposit: 'N';
  nomineeAvailed: 'Y' | 'N' | undefined;
  tdsAvailed: 'Y' | 'N';
  depoCatType: string;
  Request: Nominated &
    TermConditions & {
      ReferralCode: string;
      customerAccountNo: string;
      transactionBranch: string;
      externalReferenceNo: '';
      customerIDString: UserId;
      productCodeString: string;
      payinNarration: string;
      payoutAccountNo: string;
    };
}> = {
  name: 'DepositFDOpenThreeFacAuth',
  alias: 'DEPOSITS_OPENFD',
  names: ['launchFDAuthDiv', 'validateFDAuthCB'],
  ...orders,
};

export const openRecurringDeposit: OpenDeposit<{
  Request: Nominated & {
    ReferralCode: string;
    CasaAccountNumber: string;
    InstalAmount: string;
    ProductCode: string;
    BranchCode: string;
    TermMonth: string;
    CatType?: string;
    SubCatType: string;
  };
}> = {
  name: 'OpenRDThreeFacAuth',
  alias: 'DEPOSITS_OPENRD',
  names: ['launchRDAuthDiv', 'validateRDAuthCB'],
  ...orders,
};

export const openCombinedDeposit: OpenDeposit<{
  nomineeAvailed: 'Y' | 'N' | undefined;
  tdsAvailed: 'Y' | 'N';
  Request: Nominated & {
    ReferralCode: string;
    customerAccountNo: string;
    CatType?: string;
    externalReferenceNo: '';
    maturityAmount: string;
    customerIDString: UserId;
    termMonths: string;
    depositAmount: string;
    payoutAccountNo: string;
    transactionBranch: string;
    payinNarration: '';
    payoutType: '';
    intPayoutFrequency: '';
    intCompoundingFrequency: '';
  };
}> = {
  name: 'TwinHarvestDepositThreefactorAuth',
  alias: 'DEPOSITS_TWINHARVEST',
  names: ['launchTVHAuth', 'validateTVHAuthCB'],
  ...orders,
};

/** What deposits of this length earn. */
export interface InterestRate {
  Period: string;
  Rate: string;
}

interface Rates {
  InterestRateTitle: string;
  InterestRate: InterestRate[];
}

export const fetchRates: Service<object, { DepositInterestRate?: Rates[] }> = {
  name: 'FetchDepInterestRate_Req',
  callId: 'FetchDepInterestRate',
};
