import { fernlight } from '../../../runtime/namespace.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { tagFailure } from './channel.ts';

export const technicalDifficulty =
  'We are facing some technical difficulties in processing your request. Kindly try again later.';

/** The bank's own check of an order, before the customer authorises it. Where it says no, he has read why. */
export async function isAllowedByBank(
  order: object,
  afterFailure?: CallOptions['afterFailure'],
): Promise<boolean> {
  const request = fernlight.app.common.geTwoFactorReqWrapper('FastTagReq', order)!;
  const reply = await callBank('FASTagRechargeValidation', request, { failure: tagFailure, afterFailure });
  if (reply && reply.Status !== 'Success')
    await tell('PLQ-ERROR', reply.Response?.error || technicalDifficulty);
  return reply?.Status === 'Success';
}
