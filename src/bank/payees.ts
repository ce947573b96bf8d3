import { codes, listed, meant, type Reason, reasonOf, statuses } from './answers.ts';
import type { Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { ChangeService, Notice, OrderService, Service } from './service.ts';

export interface PayeeRecord {
  bentype: 'W' | 'O' | 'M';
  /** Payees are activated some time after they are added. */
  status?: string;
  nickname: string;
  payeename?: string;
  benaccno?: string;
  benacctype?: string;
  ifsc?: string;
  bankname?: string;
  branchname?: string;
  payeephno?: string;
  /** The payee's MMID or, for a payee added by bank, the bank's number, which ends in "000". */
  payeemmid?: string;
}

export const payeesUnavailable: Notice = ['PLQ-ERROR-001', 'Service not available.'];

export const listPayees: Service<
  { tbMbAllpayee: { custid: CustomerId } },
  { statusCode?: string; tbMbAllpayee?: PayeeRecord[] }
> = {
  name: 'FetchAllPayee',
  says(answer) {
    const { statusCode, tbMbAllpayee } = answer;
    // Any code except "0" means that there are no payees.
    const verdict = statusCode
      ? meant(statusCode, { '0': 'success' }, 'empty')
      : listed(answer, tbMbAllpayee);
    return { verdict };
  },
  failure: { any: payeesUnavailable, network: payeesUnavailable },
};

/** Whether the customer may add a payee now. */
export const checkNewPayee: Service<
  { BenefAdditionVal: { custId: CustomerId; bentype: PayeeRecord['bentype']; transtype: string } },
  { response?: string; error?: string }
> = {
  name: 'BenefValidation',
  says: ({ response, error }) => ({
    verdict: meant(response, statuses),
    notice: error ? ['PLQ-ERROR-001', error] : undefined,
  }),
};

/** What the customer enters about a payee, and what the bank adds to it. */
export interface NewPayee {
  bentype: PayeeRecord['bentype'];
  nickname: string;
  payeename?: string;
  benaccno?: string;
  benacctype?: string;
  ifsc?: string;
  bankname?: string;
  branchname?: string;
  payeephno?: string;
  payeemmid?: string;
}

/** When a payee added now can be paid. The bank expects this back with the new payee. */
export interface Activation {
  logtime?: string;
  activationtime?: string;
  cutoff?: string;
}
const failed: Notice = ['PLQ-PAY-ERR-001', 'Network error. Please try again later.'];

export const activationOf: Service<object, Activation> = {
  name: 'GetActivationTime_Req',
  failure: { any: failed, network: failed },
};

export const addPayee: OrderService<
  NewPayee & Activation & { custid: CustomerId },
  { applnResponse: Reason & { status: string; statusCode?: string; sucessmessage?: string } }
> = {
  name: 'AddPayeeThreefactorAuth',
  changes: ['payees'],
  alias: 'PAYEE_ADD',
  names: ['launchAddpayeeAuth', 'validateAddPayeeAuthCB'],
  says({ applnResponse: answer }) {
    const { status, statusCode, sucessmessage } = answer;
    const { reason, errorCode } = reasonOf(answer);
    // A payee may be added even if the code is unknown.
    const verdict = statusCode === '1' ? 'failure' : meant(status, statuses, 'failure');
    return { verdict, reason: verdict === 'success' ? sucessmessage : reason, errorCode };
  },
};

/** Each list of payees has its own name for the reply. */
export const removePayee: ChangeService<
  {
    tbMbAllpayee: { custid: CustomerId; nickname: string; beneType: string; accntormmid: string | undefined };
  },
  { statusCode?: string }
> = {
  name: 'Beneficiary_Delete',
  changes: ['payees', 'favourites'],
  says: ({ statusCode = '0' }) => ({
    verdict: meant(statusCode, codes, 'failure'),
    notice: payeesUnavailable,
  }),
  failure: { any: ['PLQ-ERROR-001', 'Data not found'], network: payeesUnavailable },
};

/** A bank that takes payments by mobile number. */
export interface ImpsBank {
  BANK_NAM: string;
  NBIN: string;
}

/** These banks, and whether payees can be added by mobile number now. */
export interface ImpsBanks {
  IMPSBankName?: ImpsBank[];
  Blockout?: string;
  BlockoutMessage?: string;
}

export const fetchImpsBanks: Service<{ AppVersion: string }, ImpsBanks> = {
  name: 'FetchIMPSBankName',
  callId: '',
};

/** The holder of an account. Some of the bank's systems put the name in an envelope. */
export interface HolderAnswer {
  statusCode?: string;
  BeneficiaryName?: string;
  AccTypeDesc?: string;
  errorMessage?: string;
  benefNameSearchAPIRes?: Enveloped<{ ResponseDesc?: string; BeneficiaryName?: string }>;
}

/** A question to the bank about an account at another bank. */
export interface HolderSearch {
  Type: string;
  BenAccountNo: string;
  BenifscCode: string;
  SelectedAcctNo: string | undefined;
}

/** The holder, if the bank knows the name. */
export const holderOf: Service<
  { BenefNameSearch: Partial<HolderSearch> & { BenMobNo?: string; BenMMID?: string } },
  HolderAnswer
> = {
  name: 'BenfNameSearchCustomImpl',
};
