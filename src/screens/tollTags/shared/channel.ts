import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { endBusy } from '../../../shell/busy.ts';
import { type CallOptions, callBank, type FailureRules } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import type { TagReply, TagResponse } from './records.ts';

/*
 * The toll tags are there for customers who have logged in, and for those whom the bank knows by an OTP alone.
 * Their screens come in pairs with the same script; what differs between the two is here.
 */

export const isBeforeLogin = (): boolean => fernlight.data.scrid.startsWith('PreFASTag');

/** The screen of the pair that the customer can use: `screenOf('FASTagHome')`. */
export const screenOf = (name: string): string => (isBeforeLogin() ? `Pre${name}` : name);

/** Says which way the customer has come. */
export const channelCode = (): '1' | '2' => (isBeforeLogin() ? '2' : '1');

export interface Sender {
  /** Some services know a logged-in customer by his record, the others by his login. */
  byRecord?: boolean;
  /** They take a mobile number from abroad with its dial code. */
  keepsDialCode?: boolean;
}

/** The customer's mobile number as the issuer wants it. */
export function tagMobile({ keepsDialCode }: Sender = {}): string {
  const mobile: string = isBeforeLogin() ? (retrieve('PreFasTagMobileNo') ?? '') : Qzr.custDetails.mobNo;
  const hasDialCode = mobile.length === 12 && (!keepsDialCode || mobile.startsWith('91'));
  return hasDialCode ? mobile.slice(2) : mobile;
}

/** Who asks, as the requests of the issuer say it. */
export function sender(way: Sender = {}) {
  const { userId, custId } = Qzr.custDetails;
  const loggedIn = way.byRecord ? custId : userId;
  return {
    MOBILENUMBER: tagMobile(way),
    QZRCUSTOMERID: isBeforeLogin() ? (retrieve('PreFasTagCustId') ?? '') : loggedIn,
    PARAM1: channelCode(),
  };
}

/** What the bank knows a customer by who hasn't logged in. */
export function tagSession() {
  return {
    sessionId: retrieve('preFasTagSessionId') ?? '',
    mobileNo: retrieve('PreFasTagMobileNo') ?? '',
    stageName: fernlight.data.scrid,
  };
}

belongsTo('customer', {
  members: () => ({ FASTagDetails: {}, vehicleClass: {} }),
  keys: [
    'preFasTagSessionId',
    'PreFasTagMobileNo',
    'PreFasTagCustId',
    'PreFasTagCustDetails',
    'minAmtAccToTag',
    'preFasTagOccupationTypeData',
    'preFasTagAddressProofData',
    'preFasTagIdProofData',
    'preFasTagTittleData',
    'preFastagAddvehicle',
    'VehicleStatusBack',
    'showVehicleStatusDiv',
    'VERIFY_CUSTOMER_RES',
    'CUST_DEMO',
    'SELECTED_VEHICLE',
    'UpdateVehicleNumberDetails',
    'FASTAG_STATE',
  ],
});

/** Tells the customer that he has been away too long, and leads him back to where he had come from. */
export async function endTagSession(text: string, sessionId: string): Promise<void> {
  // Several requests of the session may have been under way; he reads it once.
  if (tagSession().sessionId !== sessionId) return;
  store('preFasTagSessionId', '');
  endBusy();
  await tell('PLQ-ERROR', text);
  fernlight.app.preFastagSessionBack();
}

export const tagFailure: FailureRules = {
  codes: { VYL_FM_EX_038: ['QZR-REX-0'], 'VYL-FM-EX-038': ['QZR-REX-0'] },
  otherStatus: ['QZR-LOGIN-TECH'],
};

/** Asks a service of the toll tags, whatever its request and reply look like. As `callBank`. */
// biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
export async function callTags<Reply = any>(
  service: string,
  body: object,
  options: CallOptions = {},
): Promise<Reply | undefined> {
  const rules = { failure: tagFailure, ...options };
  if (!isBeforeLogin()) return callBank(service, body, rules);
  const session = tagSession();
  const request = { ...body, serviceInterfaceName: service, ...session };
  const reply = await callBank('PreFasTagWrapper', request, rules);
  if (reply?.errorCode !== 'VYL-SESSION-EXPIRED') return reply;
  await endTagSession(reply.ErrorMessage, session.sessionId);
  // The screen has been left with the session, and whoever asked on it has nothing more to do.
  return new Promise(() => {});
}

/** So the issuer says that he has nothing of what he was asked for. */
export const nothingFound = ['DATA NOT AVAILABLE', 'NO DATA FOUND'];

interface TagCall extends Sender, Pick<CallOptions, 'background'> {
  /** A list is asked for: to have none is an answer too. */
  mayBeNone?: boolean;
  /** What is asked has nothing to do with the customer. */
  isAnonymous?: boolean;
}

/**
 * Asks the tag issuer, and answers what all entries of his response hold. Nothing when the customer has read why
 * there is no answer, or when the call runs in the background.
 */
export async function askTags<Answer extends object>(
  service: string,
  fields: object = {},
  { background, isAnonymous, mayBeNone, ...way }: TagCall = {},
): Promise<(Partial<Answer> & { Response: TagResponse }) | undefined> {
  const asking = isAnonymous ? { PARAM1: channelCode() } : sender(way);
  const body = fernlight.app.common.getFASTagReqWrapper('FastTagReq', { ...asking, ...fields })!;
  const reply = await callTags(service, body, { background });
  if (!reply) return undefined;
  const Response: TagResponse | undefined = reply.FastTagRes?.Response;
  const { STATUSCODE = '', STATUS = '' } = Response?.[0] ?? {};
  // "2" is a customer with a vehicle whose number has to be checked.
  const isGood = ['0', '2'].includes(STATUSCODE) || (mayBeNone && nothingFound.includes(STATUS));
  if (!reply.ErrorMessage && Response && isGood) {
    return Object.assign({ Response }, ...Response.slice(1));
  }
  if (background) return undefined;
  await tellTagRefusal(reply);
  return undefined;
}

async function tellTagRefusal({ ErrorMessage, FastTagRes = {} }: TagReply): Promise<void> {
  const { Response, ErrorMessage: reason } = FastTagRes;
  if (ErrorMessage) await tell('PLQ-ERROR', ErrorMessage);
  else if (Response?.[0]?.STATUS || reason) await tell('PLQ-ERROR-001', Response?.[0]?.STATUS || reason);
  else await tell('QZR-LOGIN-TECH');
}
