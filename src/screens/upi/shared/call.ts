import { readAnswer } from '../../../bank/answers.ts';
import type { Said, Verdict } from '../../../bank/service.ts';
import { timedOut, type UpiAnswer, type UpiReply, type UpiService } from '../../../bank/upi.ts';
import { type SeenIn, showPlace, tellOutcome } from '../../../kit/authorise/unseen.ts';
import { whileHere } from '../../../runtime/loader/watch.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';
import { announceOrder } from '../../../shell/orders.ts';
import { tell } from '../../../shell/question.ts';
import { finishPage, guardOrder } from '../../../shell/way.ts';

export interface UpiCall
  extends Pick<CallOptions, 'callId' | 'anywhere' | 'background' | 'noRecords' | 'afterFailure' | 'lost'> {
  /** For what changes something: where the customer sees whether it was done when the bank's answer is lost. */
  seenIn?: SeenIn;
}

/** Asks the UPI server. Answers its whole reply; nothing when the customer knows why there is none. */
export function askUpi<Fields extends object, Response, More>(
  service: UpiService<Fields, Response, More>,
  fields: Fields,
  { seenIn, ...options }: UpiCall = {},
): Promise<(UpiReply<Response> & More) | undefined> {
  const { CryptoInfo } = Qzr.UPIDetails;
  // Some services want it in a place of its own.
  const request = 'CryptoInfo' in fields ? fields : { ...fields, CryptoInfo };
  const body = { inputVariables: { in_msg: { [service.node]: request } } };
  return callBank(service, body, { ...options, ...(seenIn && { lost: leadTo(seenIn) }) });
}

/** The same for what stands in the reply. */
export async function upiCall<Fields extends object, Response>(
  service: UpiService<Fields, Response>,
  fields: Fields,
  options?: UpiCall,
): Promise<UpiAnswer<Response> | undefined> {
  const reply = await askUpi(service, fields, options);
  return reply?.out_msg?.Response;
}

/** Asks the UPI server for a list. Nothing when the customer has read why it didn't come. */
export async function upiList<Fields extends object, Item>(
  service: UpiService<Fields, Item[]>,
  fields: Fields,
  options?: UpiCall,
): Promise<Item[] | undefined> {
  let hasNone = false;
  const noRecords = () => {
    hasNone = true;
  };
  const answer = await upiCall(service, fields, { ...options, noRecords });
  return hasNone ? [] : answer && (answer.Response ?? []);
}

/** What came of an order, and all that the bank said about it. */
export type UpiOutcome<Response> = Omit<Said, 'verdict'> & { verdict: Verdict; answer: UpiAnswer<Response> };

/**
 * Orders a payment, and answers what came of it, be it good or bad. Money may have moved: the customer hears of it wherever
 * he is by then.
 */
export async function orderUpi<Fields extends object, Response>(
  { says, ...service }: UpiService<Fields, Response>,
  fields: Fields,
  afterFailure: () => void,
): Promise<UpiOutcome<Response> | undefined> {
  const [giveUp, finish] = [whileHere(afterFailure), whileHere(finishPage)];
  const [endGuard, answered] = [guardOrder(), announceOrder()];
  const reply = await askUpi(service, fields, {
    anywhere: true,
    afterFailure(code) {
      // What the phone has refused to send, the customer can send again from where he is.
      if (code !== 'VYL-CNT-230') afterFailure();
    },
  });
  endGuard();
  answered();
  if (!reply) return undefined;
  const { verdict, ...said } = readAnswer({ says }, reply);
  const answer = reply.out_msg?.Response as UpiAnswer<Response> | undefined;
  if (verdict !== 'failure') finish();
  if (answer && verdict && verdict !== 'empty') return { ...said, verdict, answer };
  await tell('PLQ-ERROR-001', said.reason || timedOut);
  giveUp();
  return undefined;
}

/** Tells that nobody knows whether it was done, and leads to where that can be seen. */
export function leadTo(place: SeenIn): () => Promise<void> {
  const show = whileHere(() => showPlace(place));
  return () => tellOutcome(undefined, { kind: 'change', seenIn: place }).then(show);
}
