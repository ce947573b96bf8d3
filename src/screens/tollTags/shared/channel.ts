import { readAnswer } from '../../../bank/answers.ts';
import type { Service } from '../../../bank/service.ts';
import {
  type Asking,
  askBySession,
  type SessionEnd,
  type TagRequest,
  type TagResponse,
  type TagService,
  type TagSession,
} from '../../../bank/tollTags.ts';
import { waitForever } from '../../../runtime/loader/watch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { isBeforeLogin } from '../../../runtime/server/mark.ts';
import { update } from '../../../runtime/update.ts';
import { returnToStart } from '../../../shell/navigation/page.ts';
import { returnTo } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import { type CallOptions, callBank } from '../../../shell/requests/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/*
 * Customers can use the toll tags after a login, or with an OTP alone. The screens come in pairs with the same
 * script. What differs between the two is here.
 */

/** A screen for customers who have logged in. Its twin has "Pre" before its name. */
export type TagScreen = Extract<ScreenId, `FASTag${string}`>;

/** The screen of the pair that the customer can use: `screenOf('FASTagHome')`. */
export const screenOf = (name: TagScreen): ScreenId => (isBeforeLogin() ? `Pre${name}` : name);

/** Every screen leads back to the home, even if the customer didn't come through it. */
export const backToTagHome = (): void => returnTo(screenOf('FASTagHome'));

/** Tells the issuer whether the customer has logged in. */
export const channelCode = (): '1' | '2' => (isBeforeLogin() ? '2' : '1');

/** A customer without a login, whom the issuer knows by their mobile number. */
interface Visitor {
  mobileNo: string;
  /** Identifies the OTP that was sent last. */
  otpId?: string;
  /** What that OTP has opened. */
  sessionId: string;
  /** The payment gateway takes no smaller amounts. */
  leastPayment: string;
}
const nobody: Visitor = { mobileNo: '', otpId: undefined, sessionId: '', leastPayment: '' };
export const visitor = { ...nobody };

export function forgetVisitor(): void {
  update(visitor, nobody);
}
// Tags that were opened before the login close when the customer leaves them.
belongsTo('session', { forget: forgetVisitor });

export interface Sender {
  /** Some services identify a logged-in customer by customer ID, the others by user ID. */
  byRecord?: boolean;
  /** Some services take a mobile number from abroad with its dial code. */
  keepsDialCode?: boolean;
}

/** The customer's mobile number as the issuer wants it. */
export function tagMobile({ keepsDialCode }: Sender = {}): string {
  const mobile = isBeforeLogin() ? visitor.mobileNo : Qzr.custDetails.mobNo;
  const hasDialCode = mobile.length === 12 && (!keepsDialCode || mobile.startsWith('91'));
  return hasDialCode ? mobile.slice(2) : mobile;
}

/** The customer, as the issuer's requests name them. */
export function tagCustomer(way: Sender = {}): Asking {
  const { userId, custId } = Qzr.custDetails;
  const loggedIn = way.byRecord ? custId : userId;
  return {
    MOBILENUMBER: tagMobile(way),
    QZRCUSTOMERID: isBeforeLogin() ? visitor.mobileNo : loggedIn,
    PARAM1: channelCode(),
  };
}

/** What identifies a customer who hasn't logged in. */
export function tagSession(): TagSession {
  const { sessionId, mobileNo } = visitor;
  return { sessionId, mobileNo, stageName: fernlight.data.scrid };
}

export const hasEnded = ({ errorCode }: SessionEnd): boolean => errorCode === 'VYL-SESSION-EXPIRED';

/** Returns the customer to where they came from, and tells them that the session has expired. */
export async function endTagSession(text: string | undefined, sessionId: string): Promise<void> {
  // Several requests may have been under way, but the customer is told only once.
  if (tagSession().sessionId !== sessionId) return;
  visitor.sessionId = '';
  returnToStart();
  await tell('PLQ-ERROR', text, { anywhere: true });
}

/** The request as the issuer takes it. */
export const tagRequest = <Fields extends object>(fields: Fields): TagRequest<Fields> => ({
  FastTagReq: { Request: fields, TransactionId: '' },
});

/** The same for an order that costs money, which has more than the issuer's part. */
export const tagOrder = <Order extends object>(order: Order) => ({ FastTagReq: order });

/** Calls a toll tag service, whatever the shape of its request and reply. Otherwise like `callBank`. */
export async function callTags<Request extends object, Reply>(
  service: Service<Request, Reply>,
  body: NoInfer<Request>,
  options?: CallOptions,
): Promise<Reply | undefined> {
  if (!isBeforeLogin()) return callBank(service, body, options);
  const session = tagSession();
  const wrapped: Service<object, Reply & SessionEnd> = {
    ...service,
    ...askBySession,
    callId: undefined,
    says: (answer) => (hasEnded(answer) ? { verdict: 'success' } : readAnswer(service, answer)),
  };
  const reply = await callBank(wrapped, { ...body, serviceInterfaceName: service.name, ...session }, options);
  if (!reply || !hasEnded(reply)) return reply;
  await endTagSession(reply.ErrorMessage, session.sessionId);
  // The screen has closed with the session, so its callers have nothing left to do.
  return waitForever();
}

export interface TagCall extends Sender, CallOptions {
  /** The request isn't about the customer. */
  isAnonymous?: boolean;
}

/**
 * Asks the tag issuer, and returns the merged entries of its response. Returns undefined after telling the customer
 * why there is no answer, or without a message if the call runs in the background.
 */
export async function askTags<Fields extends object, Found>(
  service: TagService<Fields, Found>,
  fields: Fields,
  { isAnonymous, byRecord, keepsDialCode, ...options }: TagCall = {},
): Promise<(Partial<Found> & { Response: TagResponse<Found> }) | undefined> {
  const asking = isAnonymous ? { PARAM1: channelCode() } : tagCustomer({ byRecord, keepsDialCode });
  const reply = await callTags(service, tagRequest({ ...asking, ...fields }), options);
  const Response = reply?.FastTagRes?.Response;
  return Response && { Response, ...foundIn(Response) };
}

export const foundIn = <Found>(response: TagResponse<Found>): Partial<Found> =>
  Object.fromEntries(response.flatMap(Object.entries)) as Partial<Found>;
