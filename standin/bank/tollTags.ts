import { randomUUID } from 'node:crypto';
import type { OrderService, ReplyOf } from '../../src/bank/service.ts';
import type { openGateway, Proved, Proving, TagResponse, TagStatus } from '../../src/bank/tollTags.ts';
import { type Phone, perPhone } from './phone.ts';
import type { Services } from './service.ts';
import { takeTextOtp } from './textOtp.ts';

/*
 * What all services of the toll tags have in common. Customers reach them in two ways: after a login, or with an OTP
 * alone.
 */

const session = perPhone(() => ({ id: '' }));

const expired = {
  errorCode: 'VYL-SESSION-EXPIRED',
  ErrorMessage: 'Your FASTag session has ended. Please enter your mobile number again.',
};

const isOpen = (phone: Phone, sessionId: string) => sessionId !== '' && sessionId === session(phone).id;

/** Makes each service available in both ways. */
export function onBothChannels(services: Services): Services {
  const beforeLogin = Object.entries(services).map(([name, service]) => [
    `PreFasTagWrapper ${name}`,
    (request: { sessionId: string }, phone: Phone) =>
      isOpen(phone, request.sessionId) ? service(request, phone) : expired,
  ]);
  return { ...services, ...Object.fromEntries(beforeLogin) };
}

/** Opens the session for a customer who has proved their mobile number. */
export const byOtp =
  <Request extends object, Reply extends object>(
    _asked: OrderService<Request, Reply>,
    service: (phone: Phone, mobile: string) => Reply,
  ) =>
  ({ twoFactorAuthReq: { mobileNo, otpRequest } }: Proving<Request>, phone: Phone): Proved<Reply> => {
    if (!takeTextOtp(phone, otpRequest.Request.GenerateOTP)) {
      const otpvalidateresponse = { status: 'failure', errormessage: 'ACCESS_DENIED_OTT_INVALID' };
      return { twoFactorAuthRes: { otpvalidateresponse } };
    }
    session(phone).id = randomUUID();
    const transferresponse = { ...service(phone, mobileNo), sessionId: session(phone).id };
    return { twoFactorAuthRes: { otpvalidateresponse: { status: 'success' }, transferresponse } };
  };

/** An order that the session of a customer without a login authorises. */
export const bySession =
  <Request extends object, Reply extends object>(
    _ordered: OrderService<Request, Reply>,
    service: (request: Request, phone: Phone) => Reply,
  ) =>
  ({ twoFactorAuthReq: { sessionId, Request } }: Proving<Request>, phone: Phone): Proved<Reply> => {
    if (!isOpen(phone, sessionId)) {
      return { twoFactorAuthRes: { otpvalidateresponse: { status: 'failure', ...expired } } };
    }
    const transferresponse = service(Request, phone);
    return { twoFactorAuthRes: { otpvalidateresponse: { status: 'success' }, transferresponse } };
  };

/** The issuer's answer, with what was asked for. */
export function tagAnswer<Found>(...details: Found[]) {
  const done = { STATUSCODE: '0', STATUS: 'SUCCESS' } as TagStatus & Partial<Found>;
  const Response: TagResponse<Found> = [done, ...details];
  return { FastTagRes: { Response } };
}

/** The same in words, "0" for a success. */
export function tagWords(STATUSCODE: '0' | '1', STATUS: string, more: object = {}) {
  const Response: TagResponse<object> = [{ STATUSCODE, STATUS, ...more }];
  return { FastTagRes: { Response } };
}

export const tagRefusal = (reason: string) => tagWords('1', reason);

/** An empty list comes as a refusal. */
export const tagList = <Found extends Record<string, object[]>>(found: Found) =>
  Object.values(found).some(({ length }) => length > 0) ? tagAnswer(found) : tagRefusal('NO DATA FOUND');

/** The issuer finds a picture by its name, which says what it shows of which vehicle. */
export function checkPictures(vehicle: string, pictures: Record<string, string>): void {
  for (const [kind, name] of Object.entries(pictures)) {
    if (!name.startsWith(`${kind}_${vehicle}_`)) throw new Error(`"${name}" isn't the ${kind} of ${vehicle}`);
  }
}

/** Orders that wait for their payment on the gateway's page, and what a payment does. */
const unpaid = perPhone(() => new Map<string, (reference: string) => string>());

/** Sends the customer to the gateway. After the payment, `paid` carries out the order and returns its message. */
export function toGateway(phone: Phone, paid: (reference: string) => string): ReplyOf<typeof openGateway> {
  const enckey = randomUUID();
  unpaid(phone).set(enckey, paid);
  const postUrl = '/partners/payment.html';
  return { status: 'success', response: { url: postUrl, postUrl, enckey } };
}

/** What the gateway has reported, "KEY PAID" or "KEY REFUSED". A payment counts once. */
export function takePayment(phone: Phone, report: string) {
  const [enckey, outcome] = report.split(' ');
  const paid = unpaid(phone).get(enckey);
  if (!paid) return { actionType: 'HEARTBEAT' };
  unpaid(phone).delete(enckey);
  const isPaid = outcome === 'PAID';
  const transactionRefNo = `PG${enckey.slice(0, 8).toUpperCase()}`;
  return {
    actionType: 'CLOSE_WEBVIEW',
    status: isPaid ? 'success' : 'failure',
    message: isPaid ? paid(transactionRefNo) : 'The payment was declined.',
    transactionRefNo,
    transactionId: isPaid ? `FT${Date.now()}` : '',
  };
}
