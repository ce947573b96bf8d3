import { codes, meant, type Reason, reasonOf, remarkOf, verdictOf } from './answers.ts';
import type { OrderService, Service } from './service.ts';

interface Answer extends Reason {
  Status: string;
}

/** A nominee, as the bank has them on record. Unknown details are left out. */
export type NomineeRecord = Record<string, string | undefined>;

export const fetchNomineeRecord: Service<{ nomineeID: string }, Answer & { Response: NomineeRecord }> = {
  name: 'SR_GetNomineeDetails',
  says(answer) {
    const { Response: record } = answer;
    // Code of a record that the bank can't show.
    if (record?.errorCode === '03') return { verdict: 'failure', reason: record.errorMessage };
    return { verdict: record && meant(answer.Status, codes, 'failure'), ...reasonOf(answer) };
  },
};

export interface KnownNominee {
  nomineeId?: string;
  nomineeName?: string;
}

export const fetchKnownNominees: Service<
  { appReq: { depositType: string } },
  { appRes: Answer & { Response?: KnownNominee[] } }
> = {
  name: 'SR_GetNomineeMasterDetails',
  says: ({ appRes: answer }) => ({ verdict: meant(answer.Status, codes, 'failure'), ...reasonOf(answer) }),
};

export interface DepositNominee {
  /** Empty without a nominee. */
  nomineeId?: string;
  nomineeName?: string;
  /** "No" if the nominee was changed a short time ago, and can't be changed again yet. */
  isAllow: string;
  depositNo?: string;
  customerAccountNo: string;
}

export const listDepositNominees: Service<
  { appReq: object; srxfnxds: 'SXE_RXT_GXN_MXD'; appVersion: string },
  { appRes: Answer & { Response: DepositNominee[]; updatePeriod?: string } }
> = {
  name: 'PostLoginWorkflowWrapper',
  says({ appRes: answer }) {
    // A refusal may come with an empty list, too.
    const hasNone = answer.Response?.length === 0 && !(answer.Status === '1' && answer.ErrorMessage);
    const isEmpty = answer.Status === '02' || hasNone;
    return {
      verdict: isEmpty ? 'empty' : answer.Response && meant(answer.Status, codes, 'failure'),
      ...remarkOf({ errorMessage: answer.ErrorMessage }),
    };
  },
};

/** The new nominee of a deposit. */
export interface NamedNominee {
  nomineeName: string;
  /** Eight digits, the year first. */
  dateOfBirth: string;
  nomLine1: string;
  nomLine2: string;
  nomLine3: string;
  relAcctHolderId: string;
  relAcctHolderType: string;
  shareAmount: '100';
  sharePercentage: '100';
  state: string;
  city: string;
  country: string;
  zip: string;
  flgBankCustomer: 'Y' | 'N';
  nomCustomerID?: string;
  flgNomineeNameDisplay?: 'Y';
  guardianRelNominee: string;
  guardianAddressLine1: string;
  guardianAddressLine2: string;
  guardianAddressLine3: string;
  guardianCity: string;
  guardianCountry: string;
  guardianName: string;
  guardianState: string;
  guardianZip: string;
}

interface NomineeChange {
  depositID: string;
  srxfnxds: string;
  nomineeID: string;
  accountID: string;
  externalReferenceNo: '';
}

type ChangeNominee<Request extends NomineeChange> = OrderService<
  Request,
  {
    twoFactorAuthRes: {
      applnResponse: Reason & { status: string; statusCode?: string; response?: { ticketNumber?: string } };
    };
  }
>;

const orders = {
  changes: ['nominees'],
  proof: 'mpin',
  says: ({ twoFactorAuthRes: { applnResponse: answer } }) => ({
    verdict: verdictOf(answer),
    reference: answer.response?.ticketNumber,
    ...reasonOf(answer),
  }),
} satisfies Partial<ChangeNominee<NomineeChange>>;

export const updateNominee: ChangeNominee<NomineeChange & { nominee: NamedNominee }> = {
  name: 'SR_UpdateNominee',
  ...orders,
};

export const removeNominee: ChangeNominee<NomineeChange> = {
  name: 'SR_RemoveNominee',
  ...orders,
};

/** If a list that forms choose from doesn't come, one message fits every reason. */
const unlisted = { failure: { any: ['PLQ-NETWORKERROR'] } } satisfies Partial<Service>;

/** The possible relations to the customer, or to a minor. */
export const listRelations: Service<object, { COD_REL: string; TXT_RELATION: string }[]> = {
  name: 'SR_RelationType',
  ...unlisted,
};

export const listCountries: Service<object, { COUNTRY_CODE: string; DESCRIPTION: string }[]> = {
  name: 'SR_FetchCountries',
  ...unlisted,
};

export const listStates: Service<object, { COD_STATE: string; NAM_STATE: string }[]> = {
  name: 'SR_FetchStates',
  ...unlisted,
};

/** `COD_PIN` has the first digits of a city's PIN codes. */
export const listCities: Service<
  { statecode: number },
  { COD_CITY: string; NAM_CITY: string; COD_PIN: string }[]
> = { name: 'SR_FetchCities', ...unlisted };
