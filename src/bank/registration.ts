import { asText } from '../runtime/values.ts';
import { codes, meant, statuses, technical } from './answers.ts';
import type { CredentialFailure } from './authorisation.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId, UserId } from './ids.ts';
import type { ChangeService, FailureRules, Said, Service } from './service.ts';

/*
 * Registrations and new PINs. One workflow of the bank has the steps of both. It may stop before the requested step,
 * and then says why beside it.
 */

export interface Stopped {
  status?: string;
  errorcode?: string;
  errormessage?: string;
}

const unable = 'Unable to process your request. Please try again.';

/** What the workflow says when it stops. Only one of its codes vouches for a text that customers can read. */
export const reasonToStop = ({ errorcode, errormessage }: Stopped): string =>
  (errorcode === 'VYL-ACTIONS-ERR' && errormessage) || unable;

export interface StepAnswer extends Stopped {
  statusCode?: string;
  /** How this phone is bound to its SIM. */
  encyUserRegnMsg?: string;
  clientId?: string;
  recieverMobNum?: string;
  transId?: string;
}

type StepReply = StepAnswer & { [node: `${string}Res`]: StepAnswer | undefined };

/** Some steps are answered beside their node, which may be there all the same. */
export function answerTo(kind: string, reply: StepReply): StepAnswer {
  const node = reply[`${kind}Res`];
  return node?.status ? node : reply;
}

/** A step of a registration, by the bank's name for its request. */
export const registrationStep = (kind: string): Service<object, StepReply> => ({
  name: 'RegnWorkFlowWrapper',
  callId: '',
  says(reply) {
    const { status, statusCode, errormessage } = answerTo(kind, reply);
    // A SIM whose SMS is still on its way isn't verified yet.
    const isTaken = meant(status, statuses) === 'success';
    if (!isTaken && errormessage) return { verdict: 'failure', notice: ['PLQ-ERROR-001', errormessage] };
    return isTaken && meant(statusCode, codes) === 'success' ? { verdict: 'success' } : {};
  },
  failure: { reason: 'errormessage' },
});

/** The customer no longer uses this phone. */
export const deregisterUser: Service<{
  DeleteUserReq: { userID: UserId };
  reginfnxds: string;
  appVersion: string;
}> = { name: 'RegnWorkFlowWrapper' };

/** The bank's answer when it has sent an OTP, with the customer's data. */
export interface SentOtp {
  status?: string;
  /** Why no OTP was sent: with an error, the result is written for the customer. */
  error?: object;
  result?: string;
  loginResponse?: CredentialFailure & { status?: string };
  custId: UserId;
  /** How the customer comes to mobile banking. */
  custType?: string;
  custName?: string;
  dob?: string;
  notenum?: string;
  emailid?: string;
  MobileNumber?: string;
  otpmode?: string;
  AutoreadEnable?: string;
  otpDetails?: {
    status?: string;
    errormessage?: string;
    /** The text service's own words; empty or its thanks when all is well. */
    response?: string;
    DispMessage?: string;
    UniqueTXNID?: string;
  };
}

interface ProofAnswer extends Stopped {
  userRegnRes?: Pick<SentOtp, 'status' | 'error' | 'result' | 'loginResponse'>;
}

/** Sends an OTP to a customer without a session, once the rest of the request is right. */
export const sendProofOtp: Service<object, Stopped & { userRegnRes?: SentOtp }> = {
  name: 'PreLoginWorkflowWrapper',
};

/** The verdict on an OTP, and settings for the steps that follow. */
export interface OtpVerdict extends Stopped {
  Response?: { desc?: string };
  ErrorMessage?: string;
  errorCode?: string;
  ISRetailUser?: string;
  ISREGN_NEWUSER_AADHAAR?: string;
  MPIN_ISREGN_NEWUSER_AADHAAR?: string;
}

export const checkProofOtp: Service<
  { otpvalreq: { mobileNo: string; custId: UserId; otp: string } },
  OtpVerdict
> = { name: 'PreLoginWorkflowWrapper' };

/** Customers of the bank's earlier apps prove who they are with an access code or their MPIN. */
export const checkOlderProof: Service<
  { userRegnReq: { functionId: string; userID: UserId; pin: string }; reginfnxds: string },
  ProofAnswer
> = { name: 'PreLoginWorkflowWrapper' };

/** Other customers use their password for internet banking. */
export const checkPassword: Service<
  { IBRequest: { UserId: UserId; IBPin: string }; appVersion: string },
  Stopped & { loginResponse?: Stopped & { Status?: string; RESULT?: string } }
> = {
  name: 'PreLoginWorkflowWrapper',
  failure: { any: technical, network: technical, otherStatus: technical },
};

interface CardProof {
  CardValReq: {
    UserID: UserId;
    cardNumber: string;
    expDateMonth: string;
    expDateYear: string;
    cardPin: string;
  };
}

interface CheckedCard extends Stopped {
  CardValRes?: { status?: string; error?: string };
}

/** An error counts, whatever the status beside it. */
function cardSays({ CardValRes: card, errormessage }: CheckedCard): Said {
  const reason = asText(card?.error) || errormessage;
  return {
    verdict: reason ? 'failure' : meant(card?.status, statuses),
    notice: reason ? ['PLQ-ERROR-001', reason] : technical,
  };
}

/** Customers prove who they are with their debit card. */
export const verifyDebitCard: Service<CardProof, CheckedCard> = {
  name: 'DebitCardValidation_Req',
  callId: 'DebitCardValidation',
  says: cardSays,
};

/** The same before login. */
export const checkCardBeforeLogin: Service<CardProof & { appVersion: string }, CheckedCard> = {
  name: 'PreLoginWorkflowWrapper',
  says: cardSays,
};

const pinFailure: FailureRules = {
  single: 'own text',
  codes: {
    'QZR-REG-002': ['QZR-REG-002'],
    'QZR-REG-003': ['QZR-REG-003'],
    'QZR-REG-004': ['QZR-REG-004'],
    'QZR-REG-005': ['QZR-REG-005'],
    'QZR-TPIN-001': ['PLQ-ERROR-001', 'Invalid TPIN'],
  },
};

/** The same for a customer who has forgotten a PIN, and may use another one as proof. */
export const sendResetOtp: typeof sendProofOtp = { ...sendProofOtp, failure: pinFailure };

/** Why a PIN or a proof isn't taken, as the customer reads it. */
export function proofRefusal({ userRegnRes: answer, ...stopped }: ProofAnswer): string {
  const isRefused = answer?.status === 'failure' && answer.error && asText(answer.result);
  return isRefused || (stopped.status === 'failure' ? reasonToStop(stopped) : unable);
}

const proofSays = (answer: ProofAnswer): Said => ({
  verdict: meant(answer.userRegnRes?.status, statuses),
  notice: ['PLQ-ERROR-001', proofRefusal(answer)],
});

export const setPins: ChangeService<{ userRegnReq: object }, ProofAnswer> = {
  name: 'UserRegistration_Req',
  callId: 'UserRegistration',
  changes: [],
  says: proofSays,
  failure: pinFailure,
};

/** Checks the MPIN for something that isn't an order. The app knows what a wrong one leads to. */
export const checkMpin: Service<
  { userRegnReq: { userID: CustomerId; pin: string; functionId: 'VALIDATETPIN'; isRetailUser: 'N' } },
  ProofAnswer
> = {
  name: 'UserRegistration_Req',
  callId: 'UserRegistration',
  says: (answer) =>
    answer.userRegnRes?.loginResponse?.status === 'false' ? { verdict: 'success' } : proofSays(answer),
  failure: pinFailure,
};

export const replacePin: ChangeService<
  {
    userRegnReq: {
      userID: UserId;
      newTpin: string;
      oldTpin: string;
      functionId: 'CHANGETPIN' | 'CHANGEPASS';
      isRetailUser: 'N';
    };
  },
  ProofAnswer
> = { name: 'UserRegistration_Req', changes: [] };

interface TpinSet {
  RESULT?: string;
}

/** Sets a forgotten TPIN. The bank confirms it in a sentence. */
export const setTpin: ChangeService<
  Envelope<{ USERID: UserId; PINNO: string }>,
  Partial<Enveloped<TpinSet>> & { OMBRINRESPONSE?: TpinSet }
> = {
  name: 'SetPIN_Req',
  callId: 'SetPIN',
  changes: [],
  says({ OMBRINRESPONSE: answer, OMBRINMOBRES: envelope }) {
    const result = asText((answer || envelope?.Response || undefined)?.RESULT);
    const isUnable = !result || result === 'UNABLE TO PROCESS DUE TO TECHNICAL ERROR';
    return {
      verdict: result === 'Your TPIN has been changed successfully' ? 'success' : 'failure',
      notice: ['PLQ-ERROR-001', isUnable ? unable : result],
    };
  },
};

/* The requests with which earlier versions of the app start. */

export const fetchPicture: Service<{ custId: UserId }, { CUSTIMG?: string }[]> = {
  name: 'UserImage_Req',
  callId: 'UserImage',
};

export const findCustomer: Service<
  { CustValReq: { UserID: UserId; MobileNo: string; CountryCode: string; ServiceID: '1' } },
  {
    CustValRes: {
      status: string;
      error?: string;
      CUSTOMERDET?: { custId: UserId; mobileNo: string; eMail: string; deliveryMode: string };
    };
  }
> = {
  name: 'CustomerValidation_Req',
  callId: 'CustomerValidation',
  says: ({ CustValRes: { status, error } }) => ({
    verdict: meant(status, statuses),
    notice: asText(error) ? ['PLQ-ERROR-001', error] : technical,
  }),
};
