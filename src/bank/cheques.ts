import { asText } from '../runtime/values.ts';
import type { AccountRecord } from './accounts.ts';
import {
  type Answer,
  codes,
  lookedUp,
  meant,
  type Reason,
  reasonOf,
  remarkOf,
  type ServiceResult,
  technical,
  verdictOf,
  vouchedReasonOf,
} from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { UserId } from './ids.ts';
import type { OrderService, Service } from './service.ts';

export const orderChequeBook: OrderService<{ accountNumber: string }, ServiceResult> = {
  name: 'ChequeBookServiceImpl',
  changes: [],
  proof: 'none',
  callId: 'ChequeBookRequest',
  says: (answer) => ({ verdict: verdictOf(answer), ...reasonOf(answer) }),
};

/** The status of a cheque. Unknown details are left out. */
export interface ChequeStatus {
  chequeNumber: string;
  chequeStatus: string;
  statusDate?: string;
  amount?: string;
}

export const fetchChequeStatus: Service<
  { accountNumber: string; chequeNumber: string },
  ServiceResult & { response: ChequeStatus }
> = {
  name: 'ChequeStatusServiceImpl',
  says: (answer) => ({ verdict: answer.response && verdictOf(answer), ...remarkOf(answer) }),
};

export const stopCheque: OrderService<
  { accountNumber: string; chequeNumber: string; reason: string },
  { twoFactorAuthRes: ServiceResult & { error?: string; response?: { ExternalReferenceNo?: string } } }
> = {
  name: 'StopChequeServiceImpl',
  changes: [],
  proof: 'mpin',
  says: ({ twoFactorAuthRes: answer }) => ({
    verdict: verdictOf(answer),
    reference: answer.response?.ExternalReferenceNo,
    ...reasonOf({ ...answer, errorMessage: answer.error || answer.errorMessage }),
  }),
};

/** What is printed on the cheques of an account. */
export interface ChequeCodes {
  /** The short number of the account. */
  SAN?: string;
  /** The code of the branch. */
  MICR?: string;
  /** The code of the kind of cheque. */
  TC?: string;
}

/** What the bank offers when one of the screens for announced cheques opens. */
export interface PositivePay {
  CASAAccList?: (AccountRecord & ChequeCodes)[];
}

interface OfPositivePay<Response> {
  CPPSServiceRes: Answer & { response?: Response };
}

export const openPositivePay: Service<{ CPPSServiceReq: { Type: 'INIT' } }, OfPositivePay<PositivePay>> = {
  name: 'CPPSInitServiceValidator',
  callId: 'N',
  says: ({ CPPSServiceRes: answer }) => ({
    verdict: meant(answer.statusCode, codes, 'failure'),
    ...reasonOf(answer),
  }),
  failure: { any: technical },
};

export interface AnnouncedCheque {
  /** The bank's number for the announcement. */
  BRNSLNO: string;
  STATUS: string;
  AMOUNT: string;
  PAYEE_NAME: string;
  CHEQUE_NO: string;
  ISSUE_DATE: string;
  /** When it was announced. */
  MAKER_DTSTAMP: string;
  DRAWEE_BANK_NAME: string;
  DRAWEE_ROUT_NO: string;
}

export const fetchAnnouncedCheques: Service<
  { CPPSServiceReq: { accNo: string } },
  OfPositivePay<{ ChequeDetails?: AnnouncedCheque[] }>
> = {
  name: 'CheckStatusByAccntNumber',
  callId: '',
  says({ CPPSServiceRes: answer }) {
    const verdict = meant(answer.statusCode, codes, 'failure');
    const { errorCode, ...said } = reasonOf(answer);
    const isEmpty =
      !answer.response?.ChequeDetails?.length && (verdict === 'success' || errorCode === 'VYL-ACTIONS-INFO');
    const none = 'No Cheque Details Found for the Selected Account.';
    return isEmpty ? { verdict: 'empty', notice: ['PLQ-INFORMATION', none] } : { verdict, ...said };
  },
  failure: { any: technical },
};

/** The status of one cheque or, as an "Entry", whether it can still be announced. */
export const checkCheque: Service<
  { CPPSServiceReq: { accNo: string; chequeNo: string; type?: 'Entry' } },
  OfPositivePay<{ chqStatus?: string; statusDescription?: string }>
> = {
  name: 'CheckStatusByChequeNumber',
  callId: '',
  says: ({ CPPSServiceRes: answer }) => ({
    verdict: meant(answer.statusCode, codes, 'failure'),
    ...remarkOf({ errorMessage: answer.response?.statusDescription || answer.errorMessage }),
  }),
  failure: { any: technical },
};

export const announceCheque: OrderService<
  {
    Request: {
      accNo: string;
      chequeNo: string;
      amount: string;
      purpose: string;
      payeeName: string;
      issueDate: string;
      draweeBankName: string;
      draweeRoutNo?: string;
      /** The picture of the cheque. */
      fileString: string;
      fileExt: string;
    };
  },
  { applnResponse: ServiceResult & { response?: { brnslNo?: string } } }
> = {
  name: 'CPPSThreefactorAuth',
  changes: [],
  alias: 'CHEQUE_SERVICES_CPPS',
  names: ['ChequePositivePaysystem.launchCPPSAuthDiv', 'ChequePositivePaysystem.validateCPPSAuthCB'],
  says: ({ applnResponse: answer }) => ({
    verdict: verdictOf(answer),
    reference: answer.response?.brnslNo,
    ...reasonOf(answer),
  }),
};

/** Allows a company to collect from one of the customer's accounts. */
export interface Mandate {
  PROCESS_TYPE: string;
  CORPORATE_ACCT_NUMBER: string;
  MANDATE_TYPE: string;
  /** The number by which all banks know it. */
  UMRN: string;
  /** The bank's own number. */
  TRNM_ID: string;
  FREQUENCY: string;
  AMOUNT: string;
  /** Of its cancellation. */
  ExternalRefNo?: string;
}

export interface Mandates {
  CUSTOMERS?: Mandate[];
  errorMessage?: string;
}

/** A customer without mandates reads so on the mandates screen, which also leads to the cancelled ones. */
export const hasNone = ({ errorCode }: Reason): boolean => errorCode === 'VYL-ACTIONS-INFO';

export const fetchMandates: Service<
  { NPCIInitReq: { Type: 'Init' }; srxfnxds: 'SXE_NXH_MXE_IXT'; appVersion: string },
  { NPCIInitRes: Answer & { response?: Mandates } }
> = {
  name: 'PostLoginWorkflowWrapper',
  says({ NPCIInitRes: answer }) {
    if (hasNone(answer)) return { verdict: 'success' };
    const isBlocked = answer.errorCode === 'VYL-ACTIONS-BLOCKOUT';
    return {
      verdict: meant(answer.statusCode, codes, 'failure'),
      ...(isBlocked ? remarkOf(answer) : vouchedReasonOf(answer)),
    };
  },
};

export const fetchCancelledMandates: Service<
  { NPCIgetCanceledMandate: { CustomerID: UserId } },
  { NPCICancelMandateRes: Answer & Mandates }
> = {
  name: 'NPCIViewCancelledMandateService',
  says: ({ NPCICancelMandateRes: answer }) => ({
    verdict: hasNone(answer) ? 'success' : answer.CUSTOMERS && meant(answer.statusCode, codes, 'failure'),
    ...vouchedReasonOf(answer),
  }),
  failure: { otherStatus: technical },
};

export const cancelMandate: OrderService<
  {
    Request: Pick<Mandate, 'UMRN' | 'TRNM_ID' | 'CORPORATE_ACCT_NUMBER' | 'PROCESS_TYPE' | 'MANDATE_TYPE'>;
  },
  { applnResponse: ServiceResult & { ExternalReferenceNo?: string } }
> = {
  name: 'NPCIMandateThreeFactorAuth',
  changes: ['mandates'],
  alias: 'NPCI_MANDATE_CANCEL',
  names: ['NPCI_Mandate_Management.launchNPCIAuth', 'NPCI_Mandate_Management.validateNPCIAuthCB'],
  says: ({ applnResponse: answer }) => ({
    verdict: verdictOf(answer),
    reference: answer.ExternalReferenceNo,
    ...reasonOf(answer),
  }),
};

/** A cheque from the customer that somebody has presented. */
export interface InwardCheque {
  cheque_no: string;
  cheque_date: string;
  amount: string;
}

export const fetchInwardCheques: Service<
  Envelope<{ Option: 'chedet'; selAcct: string }>,
  Enveloped<{ ChqDet: InwardCheque[] }>
> = {
  name: 'ViewInwardCheque_Req',
  callId: 'ViewInwardCheque',
  says: (reply) => lookedUp(reply, ({ ChqDet: cheques }) => cheques),
};

/** Sends the picture of a cheque by mail. The bank's text says whether it has. */
export const mailChequeImage: Service<
  Envelope<{ TRANDATE: string; CHQNO: string; NARRATION?: string; AMOUNT?: string }>,
  { OMBRINERESP: { RESPONSEFROMESB?: string } }
> = {
  name: 'InwardChequeImage_Req',
  callId: 'InwardChequeImage',
  says: ({ OMBRINERESP: { RESPONSEFROMESB: said } }) =>
    asText(said)
      ? { verdict: 'success' }
      : { verdict: 'failure', reason: 'No information found for this cheque.' },
};

export interface BranchName {
  V_BRANCH_NAME: string;
  V_BRANCH_CODE: string;
}

export interface BranchAddress extends BranchName {
  V_ADDRESS: string;
}

export const fetchBranchStates: Service<object, { STATE: string }[]> = { name: 'BRN_StateList' };
export const fetchBranchCities: Service<{ StateName: string }, { CITY: string }[]> = { name: 'BRN_CityList' };
export const fetchBranches: Service<{ City: string }, BranchName[]> = { name: 'BRN_BranchList' };
export const fetchBranch: Service<{ BranchCode: string }, BranchAddress[]> = {
  name: 'BRN_BranchAddress',
  says: ([branch]) => ({ verdict: branch && 'success' }),
};
