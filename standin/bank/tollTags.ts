import { randomUUID } from 'node:crypto';
import type { TagResponse } from '../../src/screens/tollTags/shared/records.ts';
import { type Phone, perPhone } from './phone.ts';
import type { Services } from './service.ts';

/*
 * What all services of the toll tags have in common. They are asked in two ways: by customers who have logged in,
 * and by those who are known by an OTP alone.
 */

const session = perPhone(() => ({ id: '' }));

/** The customer has proved his mobile number. */
export function openTagSession(phone: Phone): string {
  session(phone).id = randomUUID();
  return session(phone).id;
}

const expired = {
  errorCode: 'VYL-SESSION-EXPIRED',
  ErrorMessage: 'Your FASTag session has ended. Please enter your mobile number again.',
};

const isOpen = (phone: Phone, sessionId: string) => sessionId !== '' && sessionId === session(phone).id;

/** Makes each service answer to both ways. */
export function onBothChannels(services: Services): Services {
  const beforeLogin = Object.entries(services).map(([name, service]) => [
    `PreFasTagWrapper ${name}`,
    (request: { sessionId: string }, phone: Phone) =>
      isOpen(phone, request.sessionId) ? service(request, phone) : expired,
  ]);
  return { ...services, ...Object.fromEntries(beforeLogin) };
}

/** An order that the session of a customer without a login authorises. */
export function bySession(service: Services[string]): Services[string] {
  return ({ twoFactorAuthReq: { sessionId, Request } }, phone) => {
    if (!isOpen(phone, sessionId)) {
      return { twoFactorAuthRes: { otpvalidateresponse: { status: 'failure', ...expired } } };
    }
    const transferresponse = service(Request, phone);
    return { twoFactorAuthRes: { otpvalidateresponse: { status: 'success' }, transferresponse } };
  };
}

/** The issuer's answer, with what was asked for. */
export function tagAnswer(...details: object[]) {
  const Response: TagResponse = [{ STATUSCODE: '0', STATUS: 'SUCCESS' }, ...details];
  return { FastTagRes: { Response } };
}

export function tagRefusal(STATUS: string) {
  const Response: TagResponse = [{ STATUSCODE: '1', STATUS }];
  return { FastTagRes: { Response } };
}

/** Who has nothing to put into a list says so. */
export const tagList = (member: string, records: object[]) =>
  records.length > 0 ? tagAnswer({ [member]: records }) : tagRefusal('NO DATA FOUND');

/** Orders that wait for their payment on the gateway's page, and what a payment does. */
const unpaid = perPhone(() => new Map<string, () => string>());

/** Sends the customer to the gateway. Once he has paid, `paid` carries the order out and answers its message. */
export function toGateway(phone: Phone, paid: () => string): object {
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
  return {
    actionType: 'CLOSE_WEBVIEW',
    status: isPaid ? 'success' : 'failure',
    message: isPaid ? paid() : 'The payment was declined.',
    transactionRefNo: `PG${enckey.slice(0, 8).toUpperCase()}`,
    transactionId: isPaid ? `FT${Date.now()}` : '',
  };
}
