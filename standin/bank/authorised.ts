import { randomUUID } from 'node:crypto';
import { readAnswer } from '../../src/bank/answers.ts';
import type { PaymentBeforeLogin } from '../../src/bank/beforeLogin.ts';
import type { Service } from '../../src/bank/service.ts';
import { hundredths, plainAmount } from '../../src/shell/amounts/moneySums.ts';
import { readPin } from '../../src/shell/credentials/cipher.ts';
import { checkPin } from './checkPin.ts';
import { customerOf, type Phone, perPhone } from './phone.ts';
import { expectHelper, type Services } from './service.ts';

const otp = process.env.MAVRO_DEMO_OTP ?? '12345678';

/** The OTP that a phone can use now, for the one transaction that it was sent for. */
const sent = perPhone(() => ({ otp: '', checksum: '', transactionId: '' }));

export function sendOtp(phone: Phone) {
  const last = sent(phone);
  // Another OTP, before one has been used, is for the same transaction.
  const transactionId = last.otp ? last.transactionId : randomUUID();
  Object.assign(last, { otp, checksum: randomUUID(), transactionId });
  phone.sms.push(`The OTP is ${otp} for your transaction. Do not share it with anybody.`);
  return { status: 'success', checksum: last.checksum, UniqueTXNID: transactionId };
}

/** A service that runs only for a customer who has confirmed it with the right MPIN and OTP. */
export function authorised<Request extends object, Reply extends object>(
  ordered: Service<Request, Reply>,
  service: (request: Request, phone: Phone) => Reply,
): Services[string];
export function authorised(service: Services[string]): Services[string];
export function authorised(first: Service | Services[string], second?: unknown): Services[string] {
  if (typeof first === 'object') expectHelper('authorised', first);
  const service = (second ?? first) as Services[string];
  return ({ threeFactorAuthReq, checksum }, phone) => {
    const { PinNo, OTP, UniqueTXNID, ...request } = threeFactorAuthReq;
    const loginResponse = checkPin(phone.mpin, readPin(PinNo, customerOf(phone)));
    if (loginResponse.status !== 'true') return { threeFactorAuthRes: { loginResponse } };
    const expected = sent(phone);
    const isRight =
      expected.otp !== '' &&
      readPin(OTP, customerOf(phone)) === expected.otp &&
      checksum === expected.checksum &&
      UniqueTXNID === expected.transactionId;
    if (!isRight) {
      return { threeFactorAuthRes: { status: 'failure', errorMessage: 'Invalid OTP. Please try again.' } };
    }
    const transferresponse = payAnnounced(request.TXN_Amt, phone, () => service(request, phone));
    // If the service refuses, the customer can try again with the same OTP.
    if (readAnswer(first as Service, transferresponse).verdict !== 'failure') expected.otp = '';
    return { threeFactorAuthRes: { loginResponse, transferresponse } };
  };
}

/** Customers authorise the sum that the SMS with the OTP names. A charge may come on top of it. */
function payAnnounced<Reply>(announced: string | undefined, { ledger }: Phone, pay: () => Reply): Reply {
  const entries = () => ledger.flatMap((account) => account.entries);
  const known = new Set(entries());
  const reply = pay();
  const paid = entries().flatMap((entry) => (entry.amount < 0 && !known.has(entry) ? -entry.amount : []));
  const sum = paid.reduce((one, other) => one + other, 0);
  if (announced && sum && ![...paid, sum].includes(hundredths(announced)))
    throw new Error(`The OTP is for ${announced}, but ${plainAmount(sum)} has left the account`);
  return reply;
}

/** Some services report a wrong MPIN in their own fields, others in those of the answer that they hold. */
const wrongMpin = {
  status: 'failure',
  error: 'pin failed',
  errorMsg: 'Authentication failed',
  applnResponse: { status: 'failure', errorMessage: 'pin failed' },
};

/** A service that runs only for a customer who has confirmed it with the right MPIN. */
export function confirmed<Request extends object, Answer extends object>(
  ordered: Service<Request, { twoFactorAuthRes: Answer }>,
  service: (request: Request, phone: Phone) => Answer,
): Services[string] {
  expectHelper('confirmed', ordered);
  return ({ twoFactorAuthReq: { PinNo, Request } }, phone) => {
    const loginResponse = checkPin(phone.mpin, PinNo);
    const isRight = loginResponse.status === 'true';
    const answer = isRight ? service(Request, phone) : wrongMpin;
    return { twoFactorAuthRes: { ...answer, loginResponse } };
  };
}

/**
 * A payment before a login. MPIN and OTP have unlocked the accounts by then, so the payment brings only the MPIN, as it
 * was typed.
 */
export function paidBeforeLogin<Request extends object, More>(
  _ordered: PaymentBeforeLogin<Request, More>,
  pay: (request: Request, phone: Phone) => More & { status: string },
): Services[string] {
  return ({ threeFactorAuthReq: { PinNo, ...request } }, phone) => {
    const loginResponse = checkPin(phone.mpin, PinNo);
    if (loginResponse.status !== 'true') return { threeFactorAuthRes: { loginResponse } };
    const { status, ...paid } = pay(request, phone);
    const statuscode = status === 'success' ? '0' : '1';
    return { threeFactorAuthRes: { transferresponse: { statuscode, ...paid } } };
  };
}
