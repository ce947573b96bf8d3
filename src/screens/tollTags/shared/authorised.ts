import { type Outcome, readOutcome } from '../../../kit/authorise/outcome.ts';
import { type Answered, sendOnce } from '../../../kit/authorise/sendOnce.ts';
import { type SeenIn, showPlace, tellOutcome } from '../../../kit/authorise/unseen.ts';
import { otpRefusal } from '../../../kit/otpSheet/verdicts.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { callBank, type FailureRules } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { callTags, endTagSession, tagSession } from './channel.ts';
import type { TagReply } from './records.ts';

/*
 * What a customer without a login may have done. An OTP opens his session with the toll tags, and the session
 * speaks for him from then on.
 */

const failure: FailureRules = { network: ['QZR-LOGIN-TECH'], otherStatus: ['PLQ-NETWORKERROR'] };

interface Refusal {
  status?: string;
  errormessage?: string;
  errorCode?: string;
  ErrorMessage?: string;
}

/**
 * Sends a request that the OTP or the session authorises. Nothing when the customer has read why it was refused; an
 * empty record when nobody knows what has become of it.
 */
export async function validateFastagAuth(
  service: string,
  Request: object,
  otp = '',
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
): Promise<{ answer?: any } | undefined> {
  const session = tagSession();
  const transactionId = retrieve('TRANSACTIONUNIQUEID');
  const otpRequest = {
    Request: { OTP_Service: 'Authentication', mobileNo: session.mobileNo, GenerateOTP: otp },
    ...(otp && { newapp: 'Y', TXN_Module_Alias: 'PRE_FASTAG' }),
    ...(otp && transactionId && { UniqueTXNID: transactionId }),
  };
  const body = { twoFactorAuthReq: { ...session, otpRequest, Request } };
  const sent = otp
    ? // A login is no order: it ends with the screen that has asked for it.
      { reply: await callBank(service, body, { failure }) }
    : await sendOnce(service, body, { failure }, () => tagSession().sessionId);
  if (!sent || (otp && !sent.reply)) return undefined;
  const { otpvalidateresponse: proof, transferresponse: answer, error } = sent.reply?.twoFactorAuthRes ?? {};
  const isProved = proof?.status === 'success';
  const isAnswered = isProved && Object.keys(answer ?? {}).length > 0;
  if (isProved) store('TRANSACTIONCHECKSUMREQ', '');
  if (proof?.status === 'failure') await tellRefusal(proof, session.sessionId);
  else if (!isAnswered && error) await tell('PLQ-ERROR', error);
  else return isAnswered ? { answer } : {};
  return undefined;
}

function tellRefusal({ errormessage, errorCode, ErrorMessage }: Refusal, sessionId: string): Promise<void> {
  if (errormessage) return tell('PLQ-ERROR', otpRefusal(errormessage) ?? errormessage);
  if (errorCode === 'VYL-SESSION-EXPIRED' && ErrorMessage) return endTagSession(ErrorMessage, sessionId);
  return tell('PLQ-ERROR', 'OTP Failed.');
}

/** What came of an order, as the issuer says it. */
export function readTagOutcome(answer: TagReply): Outcome | undefined {
  if (!answer.FastTagRes) {
    // Before the issuer has had his turn the bank itself may have refused. It can't confirm in his place.
    const own = readOutcome(answer);
    return own?.look === 'failure' ? own : undefined;
  }
  const { Response, ErrorMessage } = answer.FastTagRes;
  const [first, second] = Response ?? [];
  const refusal = ErrorMessage || answer.ErrorMessage;
  if (!first && refusal) return { look: 'failure', reason: refusal };
  if (first?.STATUSCODE === '1') return { look: 'failure', reason: first.STATUS };
  if (first?.STATUSCODE !== '0') return undefined;
  const { TRANSACTIONID: reference } = (second ?? {}) as { TRANSACTIONID?: string };
  // The title says so already.
  const reason = /^success$/i.test(first.STATUS) ? '' : first.STATUS;
  return { look: 'success', reference, reason };
}

/**
 * Has an order carried out that needs no more than the session. Where nobody knows whether it was, the customer is
 * led to where he can see it.
 */
export async function orderBySession(
  service: string,
  Request: object,
  seenIn: SeenIn,
  readAnswer = readTagOutcome,
): Promise<Answered | undefined> {
  const hasLeft = watchScreen();
  const sent = await validateFastagAuth(service, Request);
  if (!sent) return undefined;
  const outcome = sent.answer && readAnswer(sent.answer);
  if (outcome && !hasLeft()) return { ...outcome, reply: sent.answer };
  await tellOutcome(outcome, { kind: 'change', seenIn });
  if (!hasLeft()) void showPlace(seenIn);
  return undefined;
}

/**
 * Asks the issuer for something that must not happen twice. Where his answer is lost, the customer is led to where he
 * can see what has come of it. Whoever has gone on meanwhile only reads the outcome.
 */
export async function changeOnce<Reply>(
  service: string,
  body: object,
  seenIn: SeenIn,
): Promise<Reply | undefined> {
  const hasLeft = watchScreen();
  const sent = await sendOnce(service, body, {}, undefined, callTags);
  if (!sent) return undefined;
  const { reply } = sent;
  if (reply && !hasLeft()) return reply;
  await tellOutcome(reply?.FastTagRes ? readTagOutcome(reply) : readOutcome(reply), {
    kind: 'change',
    seenIn,
  });
  if (!hasLeft()) void showPlace(seenIn);
  return undefined;
}
