import {
  type Answer,
  codes,
  meant,
  type Reason,
  remarkOf,
  statuses,
  technical,
  vouchedReasonOf,
} from './answers.ts';
import type { CredentialFailure } from './authorisation.ts';
import type { CustomerId } from './ids.ts';
import type { Demographics } from './kyc.ts';
import { otpRefusal } from './otpReasons.ts';
import { type PaymentAnswer, readPaid } from './paid.ts';
import type { ChangeService, FailureRules, Notice, OrderService, Said, Service } from './service.ts';

/* The tag issuer answers most of these requests, with its own spelling and envelope. */

export interface TagCustomer {
  /** "1" is a company. */
  CUSTOMERTYPE: string;
  TOTALVEHICLES: string;
}

export interface Vehicle {
  VEHICLENUMBER: string;
  VEHICLECLASSID: string;
  TAGID: string;
  CURRENTBALANCE: string;
  RCNUMBER: string;
  COMMERCIALVEHICLE: string;
  LOCATION: string;
}

export interface VehicleClass {
  VEHICLECLASSID: string;
  VEHICLECLASSNAME: string;
  MININUMRECHARGEAMOUNT: string;
  SECURITYDEPOSIT: string;
  TAGCOST: string;
}

/** Kinds of transactions, as the history is asked for them. */
export const tagTransactionKinds = { toll: '1', recharge: '2', cashback: '3', transfer: '4' } as const;

export interface TagTransaction {
  TRANSACTIONID: string;
  /** "23-Dec-2026". */
  TRANSACTIONDATE: string;
  VEHICLENUMBER: string;
  /** Where or how: a toll plaza, an account. */
  DESCRIPTION: string;
  CREDITAMT: string;
  DEBITAMT: string;
}

export interface TollPassage {
  LATITUDE: string;
  LONGITUDE: string;
  VEHICLENUMBER: string;
  TOLLID: string;
  TOLLNAME: string;
}

export interface OrderedVehicle {
  /** Of the order. */
  TRANSACTIONID: string;
  VEHICLENUMBER: string;
  /** "23-Dec-2026". */
  ORDERDATE: string;
  /** The status, in words. */
  STATUS: string;
}

/** What belongs to a PIN code. */
export interface TagPlace {
  STATEID: string;
  STATENAME: string;
  CITYID: string;
  CITYNAME: string;
}

/** A tag, as the lookup of vehicle numbers describes it. */
export interface RegisteredTag {
  CHASSISNUMBER: string;
  TAGID: string;
  BARCODE: string;
  STATUS: string;
  VEHICLENUMBER: string;
  REMARKS: string;
  /** "0": the number can be changed. */
  VRNSTATUS: string;
}

export interface TagStatus {
  STATUSCODE: string;
  STATUS: string;
}

/**
 * The first entry has the outcome of the request. The other entries have the records, unless the first has room for
 * them.
 */
export type TagResponse<Found = unknown> = [TagStatus & Partial<Found>, ...Partial<Found>[]];

/** If the issuer hasn't answered, the bank says why in one of the messages. */
interface TagReply<Found = unknown> {
  ErrorMessage?: string;
  FastTagRes?: { Response?: TagResponse<Found>; Status?: string; ErrorMessage?: string };
}

/** The sender of a request. "1" has logged in. */
export interface Asking {
  MOBILENUMBER: string;
  QZRCUSTOMERID: string;
  PARAM1: '1' | '2';
}

export interface TagRequest<Fields> {
  FastTagReq: { Request: Fields; TransactionId: string };
}

/** A request to the issuer, from any customer who has opened the toll tags. */
export type TagService<Fields extends object = object, Found = unknown> = Service<
  TagRequest<Fields & Partial<Asking>>,
  TagReply<Found>
>;

const statusOf = ({ FastTagRes }: TagReply): Partial<TagStatus> => FastTagRes?.Response?.[0] ?? {};

/** "2" is a customer with a vehicle whose number has to be checked. */
const good = { '0': 'success', '2': 'success' } as const;

function asked(reply: TagReply, words: Record<string, Said['verdict']> = good): Said {
  const { STATUSCODE, STATUS } = statusOf(reply);
  const own = reply.ErrorMessage;
  if (own) return { verdict: 'failure', notice: ['PLQ-ERROR', own] };
  const reason = STATUS || reply.FastTagRes?.ErrorMessage;
  return {
    verdict: meant(STATUSCODE, words, 'failure'),
    notice: reason ? ['PLQ-ERROR-001', reason] : undefined,
  };
}

const isInvalidNumber = (status = ''): boolean => status.toLowerCase() === 'invalid mobilenumber';
const invalidNumber: Notice = ['PLQ-ERROR-001', 'Invalid Mobile Number'];

const hasNothing = (reply: TagReply): boolean =>
  /^(data not available|no (data|records?) found)/i.test(statusOf(reply).STATUS ?? '');

/** Having none of what is listed is an answer too: then its member is missing. */
const readTagList = (reply: TagReply): Said =>
  !reply.ErrorMessage && hasNothing(reply) ? { verdict: 'success' } : asked(reply);

const tagFailure: FailureRules = {
  codes: { 'VYL-FM-EX-038': ['QZR-REX-0'] },
  otherStatus: technical,
};

const asks = { says: asked, failure: tagFailure };
const lists = { says: readTagList, failure: tagFailure };

const opened = (answer: Answer): Said => ({
  verdict: meant(answer.statusCode, codes, 'failure'),
  ...vouchedReasonOf(answer),
});

export const openTags: Service<object, { FastagRes: Answer }> = {
  name: 'FasTagInitService',
  callId: '',
  says: ({ FastagRes }) => opened(FastagRes),
  failure: tagFailure,
};

export const openTagsBeforeLogin: Service<object, { PreFastagRes: Answer }> = {
  name: 'PreFasTagInitService',
  callId: '',
  says: ({ PreFastagRes }) => opened(PreFastagRes),
  failure: { otherStatus: technical },
};

export interface Known {
  CUSTOMERDETAILS: TagCustomer[];
  VEHICLEDETAILS: Vehicle[];
}

const refusals: Record<string, string> = {
  'GIVEN MOBILENUMBER AND CUSTOMERID ALREADY REGISTERED WITH OTHER CUSTOMERS':
    'Given mobile number and customerid  already exist.',
  'INVALID MOBILENUMBER': 'Phone number is incorrect',
};

/** The issuer's record of the customer. If there is none, the answer has what the bank knows. */
export const identifyTagCustomer: Service<
  TagRequest<Asking & { fromnewAppLogin: 'Y' }>,
  TagReply<Known> & { Status?: string; error?: string; CustDemographicData?: Demographics }
> = {
  name: 'FASTagVerifyCustDet',
  says(reply) {
    const { Status, ErrorMessage, error, CustDemographicData, FastTagRes } = reply;
    const isNew = CustDemographicData && Status === '0';
    if (Status === '1' && error) return { verdict: 'failure', notice: ['PLQ-INFORMATION', error] };
    if (isNew || hasNothing(reply)) return { verdict: 'success' };
    const { STATUSCODE, STATUS = '' } = statusOf(reply);
    if (STATUSCODE === '1') {
      return { verdict: 'failure', notice: ['PLQ-ERROR-001', refusals[STATUS.toUpperCase()] ?? STATUS] };
    }
    if (STATUSCODE) return { verdict: meant(STATUSCODE, good) };
    const reason = ErrorMessage || FastTagRes?.ErrorMessage;
    const text = reason || (FastTagRes && 'Service not available.');
    return { verdict: 'failure', notice: text ? ['PLQ-ERROR-001', text] : undefined };
  },
  failure: { codes: tagFailure.codes },
};

/** The same for the home of the toll tags, which asks at every opening. */
export const fetchTagCustomer: TagService<object, Known> = { name: 'FASTag_VerifyCustomer', ...lists };

export const listVehicles: TagService<object, Pick<Known, 'VEHICLEDETAILS'>> = {
  name: 'FASTag_GetVehicleDetails',
  callId: 'FASTag',
  ...lists,
};

const noClasses: Notice = ['PLQ-ERROR-001', 'Unable to retrive Vehicle Class List.'];

export const listVehicleClasses: TagService<object, { VECHICLECLASS: VehicleClass[] }> = {
  name: 'FASTag_GetVehicleClass',
  callId: 'callFastagVehicleClass',
  says(reply) {
    const { STATUSCODE, STATUS } = statusOf(reply);
    const [, ...details] = reply.FastTagRes?.Response ?? [];
    if (reply.ErrorMessage || (STATUSCODE === '0' && details.length === 0)) {
      return { ...asked(reply), verdict: 'failure' };
    }
    if (details.some(({ VECHICLECLASS }) => VECHICLECLASS?.length))
      return { verdict: meant(STATUSCODE, good) };
    const refusal = isInvalidNumber(STATUS) ? invalidNumber : undefined;
    return { verdict: 'empty', notice: details.length > 0 ? noClasses : refusal };
  },
  failure: tagFailure,
};

/** The current balances of the tags. A new tag has none yet, but can be recharged. */
export const fetchTagBalances: TagService<
  object,
  { WALLETBALANCE: Pick<Vehicle, 'TAGID' | 'CURRENTBALANCE'>[] }
> = { name: 'FASTag_GetWalletBalance', ...lists };

export interface TagTransactionQuery {
  /** "0" for all vehicles. */
  VEHICLENUMBER: string;
  /** One of `tagTransactionKinds`. */
  FLAG: string;
  /** "23-Dec-2026". */
  FROM_DT: string;
  TO_DT: string;
  /** The maximum, starting with the latest. */
  NOOFTRANSACTION: string;
}

export const listTagTransactions: TagService<TagTransactionQuery, { TRANSACTIONDETAILS: TagTransaction[] }> =
  { name: 'FASTag_GetTransactionsHistory', callId: 'viewStatement', ...lists };

/** What has become of a recharge, in words. */
export const requeryRecharge: TagService<{ CBSTRANSACTIONID: string; REQUERYTYPE: '1' }> = {
  name: 'FASTag_RechargeAddvehiclerequery',
  callId: 'FASTag',
  ...asks,
};

/** Where a vehicle has paid toll. If the issuer gives only a reason, the vehicle has passed no plaza. */
export const trackVehicle: TagService<
  { VEHICLENUMBER: string; FROM_DT: string; TO_DT: string },
  TollPassage
> = {
  name: 'FASTag_GetVehicleTracking',
  callId: 'FASTag',
  says(reply) {
    const { ErrorMessage, FastTagRes } = reply;
    const { STATUSCODE, STATUS } = statusOf(reply);
    const isAlone = FastTagRes?.Response?.length === 1;
    if (ErrorMessage) return asked(reply);
    if (isAlone && STATUSCODE === '1') {
      return isInvalidNumber(STATUS) ? { verdict: 'failure', notice: invalidNumber } : { verdict: 'empty' };
    }
    if (FastTagRes?.Response?.length && (!isAlone || STATUSCODE)) return { verdict: 'success' };
    return { notice: ['PLQ-ERROR-001', FastTagRes?.ErrorMessage || 'No data found'] };
  },
  failure: tagFailure,
};

/** The first entry has what belongs to a PIN code. */
export const fetchTagPlace: TagService<{ PINCODE: string }, TagPlace> = {
  name: 'GetStateCityDetails',
  ...asks,
};

/** Whether a vehicle can have a tag. */
export const checkVehicle: TagService<{
  VEHICLENUMBER: string;
  CHASSISNUMBER: string;
  RCNUMBER: string;
  VEHICLETYPE: '1';
  ENGINENUMBER: string;
}> = { name: 'FASTag_AddVehicleValidation', says: (reply) => asked(reply, codes), failure: tagFailure };

export const listOrderedVehicles: TagService<object, { VEHICLESTATUS: OrderedVehicle[] }> = {
  name: 'FASTag_GetVehicleStatus',
  callId: 'FASTag',
  ...lists,
};

/** What the issuer answers to an order, or the bank if it has no answer from the issuer. */
export type TagOrderAnswer = TagReply<{ TRANSACTIONID: string }> & PaymentAnswer & { errorMsg?: string };

function readTagOrder({ FastTagRes, errorMsg, ...answer }: TagOrderAnswer): Said {
  const [first, second] = FastTagRes?.Response ?? [];
  if (first) {
    return {
      verdict: meant(first.STATUSCODE, codes),
      reference: second?.TRANSACTIONID,
      reason: first.STATUS || FastTagRes?.ErrorMessage,
    };
  }
  const error = FastTagRes?.ErrorMessage || answer.error || errorMsg;
  if (FastTagRes?.Status === '1') return { verdict: 'failure', reason: error };
  const { verdict, reason } = readPaid({ ...answer, error });
  // The bank can refuse for the issuer, but not confirm.
  return { verdict: verdict === 'failure' ? verdict : undefined, reason };
}

/** The same for a result, whose title already says "success". */
function ordered(answer: TagOrderAnswer): Said {
  const { reason = '', ...said } = readTagOrder(answer);
  return { ...said, reason: /^success$/i.test(reason) ? '' : reason };
}

/** A tag works once the customer has typed the ID printed on it. */
export const activateTag: ChangeService<
  TagRequest<Asking & { TRANSACTIONID: string; INPUT: string }>,
  TagOrderAnswer
> = {
  name: 'FASTag_UpdateVehicleStatus',
  callId: 'FASTag',
  changes: ['tollTags'],
  says: readTagOrder,
  failure: tagFailure,
};

/** `CUSTOMERDETAILS` is the bank's data about the customer, as XML. The issuer sends the customer an OTP. */
export const registerForTags: TagService<{ CUSTOMERDETAILS: string }, { TRANSACTIONID: string }> = {
  name: 'FASTag_NewRegistration',
  ...asks,
};

/** Has the issuer check the OTP ("1"), or send another ("2"). */
export const confirmRegistration: Service<
  TagRequest<Asking & { TRANSACTIONID: string; OTP: string; TYPE: '1' | '2' }>,
  TagOrderAnswer
> = {
  name: 'FASTag_RegOtpVerify',
  says(answer) {
    const { ErrorMessage } = answer;
    // The bank's own refusal counts even if the issuer says otherwise.
    const { verdict, reason } = readTagOrder(ErrorMessage ? { ErrorMessage } : answer);
    const difficulty = 'We are facing technical difficulty in serving you. Please try after some time.';
    const isRemark = reason && !ErrorMessage;
    return {
      verdict,
      reason,
      notice: isRemark ? ['PLQ-INFORMATION', reason] : ['PLQ-ERROR', reason || difficulty],
    };
  },
  failure: tagFailure,
};

export const findRegisteredTags: Service<
  {
    FastagFetchDetailsReq: Asking & Record<'PARAM2' | 'PARAM3' | 'PARAM4' | 'PARAM5', ''>;
  },
  Reason & { statusCode?: string; response?: (TagStatus & { CHASSISDETAILS?: RegisteredTag[] })[] }
> = {
  name: 'Fastag_FetchDetails',
  callId: '',
  says(answer) {
    const isRefused = answer.statusCode === '1';
    const [first] = answer.response ?? [];
    if (first?.STATUSCODE === '0' && !isRefused) {
      return first.CHASSISDETAILS ? { verdict: 'success' } : {};
    }
    const text = first?.STATUSCODE !== '0' && first?.STATUS;
    const notice: Notice | undefined = text ? ['PLQ-ERROR', text] : undefined;
    return { verdict: 'failure', notice, ...(isRefused && remarkOf(answer)) };
  },
  failure: tagFailure,
};

/** A request to change the vehicle number of a tag. */
export interface NumberRequest {
  FastagVRNReq: {
    VEHICLEIMAGE: string;
    RCFRONTIMAGE: string;
    RCBACKIMAGE: string;
    TAGID: string;
    MOBILENUMBER: string;
    CHASSISNUMBER: string;
    VEHICLENUMBER: string;
    NEWVEHICLENUMBER: string;
    PARAM1: '1' | '2';
    PARAM2: '';
    PARAM3: '';
    PARAM4: '';
    PARAM5: '';
  };
}

type NumberAnswer = Partial<TagStatus> & Reason;

/** An answer without a code doesn't concern the request, and the bank says why. */
function numberTaken([answer]: NumberAnswer[] = []): Said {
  const { STATUSCODE, STATUS } = answer ?? {};
  const remark = remarkOf(STATUSCODE ? { errorMessage: STATUS } : answer);
  const verdict = meant(STATUSCODE, { '0': 'success' }, 'failure');
  return { verdict: verdict ?? (remark.reason ? 'failure' : undefined), ...remark };
}

export const changeNumber: OrderService<NumberRequest, { Finalresponse?: NumberAnswer[] }> = {
  name: 'FastagUpdateVehicleNumberThreefactorAuth',
  changes: ['tollTags'],
  alias: 'POST_FASTAGUPDATE_VEHICLE',
  names: ['FASTagUpdateVehicleNumber.callThreeFactor', 'FASTagUpdateVehicleNumber.validateVRNUpdateAuthCB'],
  says: ({ Finalresponse }) => numberTaken(Finalresponse),
};

export const changeNumberBeforeLogin: OrderService<NumberRequest, { response?: NumberAnswer[] }> = {
  name: 'Fastag_VRNUpdate',
  changes: ['tollTags'],
  proof: 'none',
  says: ({ response }) => numberTaken(response),
  failure: tagFailure,
};

/** An order that costs something, as the bank takes it. `Fields` is the issuer's part. */
export interface PaidOrder<Fields> {
  custId: CustomerId;
  InterfaceId: 'FASTag_Topup' | 'FASTag_BalanceTransfer' | 'FASTag_AddVehicle';
  ServiceName: 'Topup' | 'BalanceTransfer' | 'FASTagAddNewVehicle';
  Request: Fields;
  TransactionId: '';
  /** Kind of the account that pays. */
  fromSolId: string;
  PARAM1?: '2';
}

export interface TopUp extends Asking {
  CUSTOMERTYPE: string;
  TAGID: string;
  ACCOUNTNUMBER: string;
  AMOUNT: string;
  CBSTRANSACTIONID: '';
  VEHICLE_NUM: string | undefined;
  PARAM2?: '1';
}

export interface TagTransfer extends Asking {
  CREDIT_TAGID: string;
  DEBIT_TAGID: string;
  AMOUNT: string;
  FROM_VEHICLE_NUM: string | undefined;
  TO_VEHICLE_NUM: string | undefined;
}

/** A tag for another vehicle. `PARAM1` is where it is sent. */
export interface TagOrder {
  MOBILENUMBER: string;
  QZRCUSTOMERID: string;
  VEHICLETYPE: '1';
  VEHICLENUMBER: string;
  CHASSISNUMBER: string;
  ENGINENUMBER: string;
  RCNUMBER: string;
  REGISTRATIONLOCATION: string;
  ALTERNATEMOBILENO: string;
  VEHICLECLASS: string;
  COMMERCIALVEHICLETYPE: string;
  RCBOOK_IMG: string;
  RCBOOK_IMG_BACK: string;
  VEHICLE_IMG: string;
  MINIRECHARGEAMOUNT: string;
  SECURITYDEPOSIT: string;
  TAGCOST: string;
  TOTALAMOUNT: string;
  DEBITEDACCOUNTNO: string;
  CBSTRANSACTIONID: '';
  BRANCHCODE?: string;
  PARAM1: string;
  PARAM2: '1' | '2';
  PARAM3: '1';
}

export const technicalDifficulty =
  'We are facing some technical difficulties in processing your request. Kindly try again later.';

/** The bank's own check of an order, before the customer authorises it. */
export const checkTagOrder: Service<
  { FastTagReq: PaidOrder<TopUp | TagTransfer | TagOrder> & { PinNo?: '' } },
  { Status: string; Response?: { error?: string } }
> = {
  name: 'FASTagRechargeValidation',
  says: ({ Status, Response }) => ({
    verdict: meant(Status, statuses, 'failure'),
    notice: ['PLQ-ERROR', Response?.error || technicalDifficulty],
  }),
  failure: tagFailure,
};

const panel: Pick<OrderService<object, TagOrderAnswer>, 'name' | 'names' | 'says'> = {
  name: 'ThreeFactorAuth_FastagRecharge',
  names: ['launchAuthDivFastag', 'validateAuthfastagCB'],
  says: ordered,
};

export const topUpTag: OrderService<PaidOrder<TopUp>, TagOrderAnswer> = {
  changes: ['tollTags'],
  ...panel,
  alias: 'POST_FASTAG_RECHARGE_TOPUP',
};

export const transferBetweenTags: OrderService<PaidOrder<TagTransfer>, TagOrderAnswer> = {
  changes: ['tollTags'],
  ...panel,
  alias: 'POST_FASTAG_RECHARGE_BALANCE_TRN',
};

/** The MPIN goes within the order. */
export const orderTag: OrderService<
  (mpin: string) => { FastTagReq: PaidOrder<TagOrder> & { PinNo: string } },
  TagOrderAnswer & { loginResponse?: CredentialFailure & { status?: string } }
> = { name: 'FastagTwoFactorAuth', changes: ['tollTags'], proof: 'mpin', says: ordered };

/*
 * Requests from customers who haven't logged in. An OTP opens a session with the toll tags, which vouches for them from
 * then on. `Request` and `Reply` are the contents of the members that carry that proof.
 */

export interface TagSession {
  sessionId: string;
  mobileNo: string;
  /** The screen that asks. */
  stageName: string;
}

export interface SessionEnd {
  errorCode?: string;
  ErrorMessage?: string;
}

/** Carries an OTP, or the session that it has opened. */
export interface Proving<Request> {
  twoFactorAuthReq: TagSession & {
    otpRequest: {
      Request: { OTP_Service: 'Authentication'; mobileNo: string; GenerateOTP: string };
      newapp?: 'Y';
      TXN_Module_Alias?: string;
      UniqueTXNID?: string;
    };
    Request: Request;
  };
}

export interface Proved<Reply> {
  twoFactorAuthRes?: {
    otpvalidateresponse?: SessionEnd & { status?: string; errormessage?: string };
    transferresponse?: Reply;
    error?: string;
  };
}

/** The answer of any of the issuer's services, unless the session has ended. */
export const askBySession: Service<TagSession & { serviceInterfaceName: string }, SessionEnd> = {
  name: 'PreFasTagWrapper',
};

export const sendTagOtp: Service<
  {
    Request: { OTP_Service: 'Generation'; mobileNo: string };
    newapp: 'Y';
    TXN_Module_Alias: 'PRE_FASTAG';
    appVersion: string;
  },
  { status: string; errormessage?: string; UniqueTXNID?: string }
> = {
  name: 'PRE_OTPGen',
  says({ status, errormessage: reason = '' }) {
    return {
      verdict: meant(status, statuses, 'failure'),
      notice: ['PLQ-ERROR', otpRefusal(reason) ?? (reason || 'OTP failed.')],
    };
  },
};

interface TagOption {
  val: string;
  desc: string;
}

/** The lists of the registration. */
export interface TagChoices {
  occupationTypeData?: TagOption[];
  addressProofData?: TagOption[];
  idProofData?: TagOption[];
  tittleData?: TagOption[];
}

/**
 * Opens the session, and says where the customer continues: at their tags, at their first vehicle, or at the
 * registration.
 */
export const openTagSession: OrderService<
  TagRequest<Asking> & { MOBILENUMBER: string; vehicleNo: string; tagId: string; fromnewAppLogin: 'Y' },
  TagReply<Known> &
    TagChoices & {
      statusCode: string;
      errorMsg?: string;
      redirect?: string;
      sessionId?: string;
      minAmtAccToTag?: string;
    }
> = {
  name: 'TwoFactorPreFasTagLogin',
  changes: [],
  proof: 'none',
  says({ statusCode, errorMsg: reason, redirect = '', FastTagRes }) {
    const isKnown = ['home', 'addvehicle'].includes(redirect) && FastTagRes?.Response;
    const leadsOn = redirect === 'registration' || isKnown;
    return {
      verdict: statusCode === '0' && leadsOn ? 'success' : 'failure',
      notice: reason ? [statusCode === '2' ? 'PLQ-INFORMATION' : 'PLQ-ERROR', reason] : undefined,
    };
  },
};

/** The issuer's registration of a customer without a login. */
export interface TagRegistration
  extends TagRequest<{
    MOBILENUMBER: string;
    PARAM1: '2';
    TITLE: string;
    DOB: string;
    NAME: string;
    EMAILID: string;
    PROFESSIONTYPE: string;
    IDPROOFTYPE: string;
    IDPROOFIMAGE: string;
    ADDRESSPROOFTYPE: string;
    ADDRESSIMAGE: string;
    ADDRESS: string;
    COUNTRY: string;
    PINCODE: string;
    STATEID: string;
    CITYID: string;
  }> {}

export const registerBySession: OrderService<TagRegistration, TagOrderAnswer> = {
  name: 'TwoFactorPreFasTagRegistration',
  changes: [],
  proof: 'none',
  says: ordered,
};

export const transferBySession: OrderService<
  TagSession & {
    FastTagReq: PaidOrder<TagTransfer> & { PinNo: ''; serviceInterfaceName: 'FASTagRechargeValidation' };
  },
  TagOrderAnswer
> = { name: 'TwoFactorPreFasTagPayment', changes: ['tollTags'], proof: 'none', says: ordered };

/** Sends the customer to the page of the payment gateway. Nothing is paid yet. */
export const openGateway: OrderService<
  Partial<TagSession> & { FastTagReq: PaidOrder<TopUp | TagOrder> & { PinNo?: '' } },
  { status?: string; errorMsg?: string; response?: { url?: string; postUrl: string; enckey: string } }
> = {
  name: 'TwoFactorPreFasTagPayment',
  changes: ['accounts', 'tollTags'],
  proof: 'none',
  says: ({ status, errorMsg, response }) => ({
    verdict: status !== 'failure' && response?.postUrl && response.enckey ? 'success' : 'failure',
    reason: errorMsg,
  }),
};

/** What the gateway's report says, which only the bank can read. Until the payment has ended it may say anything. */
export const readGatewayReport: Service<
  { encResp: string; mobileNo: string | undefined },
  {
    response?: {
      actionType: string;
      status?: string;
      transactionRefNo?: string;
      transactionId?: string;
      message?: string;
    };
  }
> = { name: 'PreFasTagPaymentRespCB', failure: tagFailure };
