/*
 * Describes the bank's cheque services: ordering a book, looking up and stopping single cheques,
 * announcing cheques for positive pay, and viewing those that were presented. Each description
 * joins the types of request and answer with a says function, which reads the answer and returns a
 * verdict, with a reference, a reason or a notice where there is one. The descriptions keep no
 * state and don't call each other, so a caller carries account and cheque numbers from one to the
 * next.
 */
import { asText } from '../runtime/values.ts';
import type { AccountRecord } from './accounts.ts';
import {
  type Answer,
  codes,
  lookedUp,
  meant,
  reasonOf,
  remarkOf,
  type ServiceResult,
  technical,
  verdictOf,
  vouchedReasonOf,
} from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { OrderService, Service } from './service.ts';

export const orderChequeBook: OrderService<{ accountNumber: string }, ServiceResult> = {
  name: 'ChequeBookServiceImpl',
  changes: [],
  proof: 'none',
  callId: 'ChequeBookRequest',
  // Passes on no reference, unlike stopCheque and announceCheque, so a caller has only the verdict
  // and the reason to show.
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
  // The codes are consulted only if there is a response. Without one, this sets the verdict to
  // undefined even beside a good code, because there would be no status to show.
  says: (answer) => ({ verdict: answer.response && verdictOf(answer), ...remarkOf(answer) }),
};

export const stopCheque: OrderService<
  { accountNumber: string; chequeNumber: string; reason: string },
  { twoFactorAuthRes: ServiceResult & { error?: string; response?: { ExternalReferenceNo?: string } } }
> = {
  name: 'StopChequeServiceImpl',
  changes: [],
  proof: 'mpin',
  // The service may put its text in error instead of errorMessage. The copy lets error win, and ||
  // also skips an empty one: error "" with errorMessage "Already paid" gives "Already paid". The
  // answer itself stays unchanged.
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

/**
 * The wrapper around the answers of the positive pay services, except announceCheque, which has
 * its own. The response is optional, so readers must reach into it with care.
 */
interface OfPositivePay<Response> {
  CPPSServiceRes: Answer & { response?: Response };
}

export const openPositivePay: Service<{ CPPSServiceReq: { Type: 'INIT' } }, OfPositivePay<PositivePay>> = {
  name: 'CPPSInitServiceValidator',
  callId: 'N',
  says: ({ CPPSServiceRes: answer }) => ({
    verdict: meant(answer.statusCode, codes, 'failure'),
    ...vouchedReasonOf(answer),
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
    // Taken out of the rest because the code serves only the test below and mustn't end up in the
    // returned object.
    const { errorCode, ...said } = vouchedReasonOf(answer);
    // A missing list and an empty one count alike, but only beside a success or this one
    // information code. ChequeDetails [] with a good status gives "empty" and the notice below;
    // the same list with a failure and another error code keeps the failure and its reason.
    const isEmpty =
      !answer.response?.ChequeDetails?.length && (verdict === 'success' || errorCode === 'VYL-ACTIONS-INFO');
    const none = 'No Cheque Details Found for the Selected Account.';
    return isEmpty ? { verdict: 'empty', notice: ['PLQ-INFORMATION', none] } : { verdict, ...said };
  },
  failure: { any: technical },
};

/** Whether a cheque can still be announced. */
export const checkCheque: Service<
  { CPPSServiceReq: { accNo: string; chequeNo: string; type?: 'Entry' } },
  OfPositivePay<{ chqStatus?: string; statusDescription?: string }>
> = {
  name: 'CheckStatusByChequeNumber',
  callId: '',
  // The description of the cheque comes first, even on a success; the error message fills in only
  // when the description is missing or empty.
  says: ({ CPPSServiceRes: answer }) => ({
    verdict: meant(answer.statusCode, codes, 'failure'),
    ...remarkOf({ errorMessage: answer.response?.statusDescription || answer.errorMessage }),
  }),
  failure: { any: technical },
};

/** The status of an announced cheque. Its error messages aren't meant for customers. */
export const fetchAnnouncedStatus: typeof checkCheque = {
  ...checkCheque,
  // Replaces only the reading of the answer; name, callId and failure rules come from the spread,
  // so a change to checkCheque reaches this service too. The error message isn't even taken from
  // the answer.
  says: ({ CPPSServiceRes: { statusCode, response } }) => ({
    verdict: meant(statusCode, codes, 'failure'),
    ...remarkOf({ errorMessage: response?.statusDescription }),
  }),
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
      /**
       * The key is required although its value may be undefined, so a caller can't forget it
       * unnoticed.
       */
      draweeRoutNo: string | undefined;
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
  // Only picks the list out of the unwrapped content; the verdict is left to lookedUp.
  says: (reply) => lookedUp(reply, ({ ChqDet: cheques }) => cheques),
};

/** Sends the picture of a cheque by mail. The bank's text says whether it has. */
export const mailChequeImage: Service<
  Envelope<{ TRANDATE: string; CHQNO: string; NARRATION: string | undefined; AMOUNT: string | undefined }>,
  { OMBRINERESP: { RESPONSEFROMESB?: string } }
> = {
  name: 'InwardChequeImage_Req',
  callId: 'InwardChequeImage',
  // The wording isn't examined: whatever asText leaves truthy is a success, and otherwise the
  // customer gets the fixed notice.
  says: ({ OMBRINERESP: { RESPONSEFROMESB: said } }) =>
    asText(said)
      ? { verdict: 'success' }
      : {
          verdict: 'failure',
          notice: ['PLQ-ERROR', 'No information found for this cheque.', { title: 'Inward Cheque' }],
        },
};
