import { otpRefusal } from '../../../bank/otpReasons.ts';
import type { OrderService, Service } from '../../../bank/service.ts';
import type { Proved, Proving } from '../../../bank/tollTags.ts';
import { type Answered, sendOnce, settle } from '../../../kit/authorise/sendOnce.ts';
import type { Effect } from '../../../kit/authorise/unseen.ts';
import { type Carrier, type OrderStep, order } from '../../../kit/order/order.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { callTags, endTagSession, hasEnded, tagSession, visitor } from './channel.ts';

/*
 * Orders of customers without a login. An OTP opens a session with the toll tags, which identifies the customer from
 * then on.
 */

/**
 * Sends a request that the OTP or the session authorises. Returns undefined after telling the customer why it was
 * refused, and an empty record if the outcome is unknown.
 */
export async function sendBySession<Request extends object, Reply>(
  { name }: Service<Request, Reply>,
  Request: NoInfer<Request>,
  otp = '',
): Promise<{ reply?: Reply } | undefined> {
  const session = tagSession();
  const otpRequest = {
    Request: { OTP_Service: 'Authentication', mobileNo: session.mobileNo, GenerateOTP: otp },
    ...(otp && { newapp: 'Y' as const, TXN_Module_Alias: 'PRE_FASTAG' }),
    ...(otp && visitor.otpId && { UniqueTXNID: visitor.otpId }),
  } as const;
  const proved: Service<Proving<Request>, Proved<Reply>> = {
    name,
    failure: { network: ['QZR-LOGIN-TECH'], otherStatus: ['PLQ-NETWORKERROR'] },
  };
  const body = { twoFactorAuthReq: { ...session, otpRequest, Request } };
  const sent = otp
    ? // A login is no order: it ends with the screen that has asked for it.
      { reply: await callBank(proved, body) }
    : await sendOnce(proved, body, {}, () => tagSession().sessionId);
  if (!sent || (otp && !sent.reply)) return undefined;
  const { otpvalidateresponse: proof, transferresponse: answer, error } = sent.reply?.twoFactorAuthRes ?? {};
  const isProved = proof?.status === 'success';
  const isAnswered = isProved && Object.keys(answer ?? {}).length > 0;
  if (proof?.status === 'failure') {
    await tellRefusal(proof, session.sessionId);
    return undefined;
  }
  if (isAnswered) return { reply: answer };
  // Only the service can refuse. Without its answer the money may have moved, whatever this text says.
  return error ? { reply: { status: 'servererror', errorMsg: error } as Reply } : {};
}

type Refusal = NonNullable<NonNullable<Proved<unknown>['twoFactorAuthRes']>['otpvalidateresponse']>;

function tellRefusal(refusal: Refusal, sessionId: string): Promise<void> {
  const { errormessage: reason, ErrorMessage: text } = refusal;
  if (reason) return tell('PLQ-ERROR', otpRefusal(reason) ?? reason);
  if (hasEnded(refusal) && text) return endTagSession(text, sessionId);
  return tell('PLQ-ERROR', 'OTP Failed.');
}

type Rules<Draft, Request extends object, Reply> = Parameters<typeof order<Draft, Request, Reply>>[1];

/** Like `order`, for orders that need only the session. */
export function orderBySession<Draft, Request extends object, Reply>(
  service: OrderService<Request, Reply>,
  rules: Rules<Draft, Request, Reply>,
  send: typeof sendToIssuer<Request, Reply> = sendBySession,
): OrderStep<Draft> {
  const carry: Carrier = (request, sent) => settle(service, send(service, request as Request), sent);
  return { ...order(service, rules), service: carry } as OrderStep<Draft>;
}

/** Asks the issuer for something that must not happen twice, and returns the outcome. */
export const changeOnce = <Request extends object, Reply>(
  service: Service<Request, Reply>,
  body: NoInfer<Request>,
  effect: Effect,
): Promise<Answered<Reply> | undefined> => settle(service, sendToIssuer(service, body), effect);

/** The caller reads the answer, wherever the customer is by then. */
export const sendToIssuer = <Request extends object, Reply>(
  service: Service<Request, Reply>,
  body: NoInfer<Request>,
): Promise<{ reply?: Reply } | undefined> =>
  sendOnce<Request, Reply>({ ...service, says: undefined }, body, {}, undefined, callTags);
