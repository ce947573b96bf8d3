import type { Outcome } from '../../../kit/authorise/outcome.ts';
import { callBank, type FailureRules, type Notice } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import type { Answer } from './records.ts';

/** The service writes reasons of its own under this code. */
export const ownReasons: FailureRules = { codes: { '0': 'own text' } };

export interface AsbaOptions {
  failure?: FailureRules;
  /** Runs instead of a message when the bank has no records. */
  noRecords?: () => void;
  /** Runs once the customer has read why the bank refuses. Who couldn't reach it may try again. */
  refused?: () => void;
}

/**
 * Asks the bank's service for bids. Answers its response, or nothing once the customer knows why there is none, or when
 * a link has led him elsewhere meanwhile.
 */
export async function askAsba<Response extends object>(
  service: string,
  request: object,
  { failure = ownReasons, noRecords, refused }: AsbaOptions = {},
): Promise<Response | undefined> {
  const reply = await callBank<{ asbaWebService?: { response?: Response & Answer } }>(
    service,
    { asbaWebService: { request } },
    {
      failure,
      noRecords: noRecords && (() => noRecords()),
      afterFailure: (code) => code === 'PLQ-NETWORKERROR' || refused?.(),
    },
  );
  if (!reply) return undefined;
  const { response } = reply.asbaWebService ?? {};
  const outcome = outcomeOf(response);
  if (outcome.look === 'success') return response;
  await tell(...noticeOf(outcome));
  refused?.();
  return undefined;
}

const noticeOf = ({ reason }: Outcome): Notice => (reason ? ['PLQ-ERROR', reason] : ['QZR-LOGIN-TECH']);

/** A system behind the bank has failed, and nobody knows how far it had come. */
export const hasFailedBehind = ({ txnStatusFlg }: Answer = {}): boolean =>
  ['MW9999', 'MW9998'].includes(txnStatusFlg ?? '');

/** What an answer says of an order. The text of a system behind the bank says nothing to a customer. */
export function outcomeOf(answer: Answer = {}): Outcome {
  const { txnStatusFlg, successMsg, errMsg } = answer;
  if (txnStatusFlg === '1') return { look: 'success', reason: successMsg };
  return { look: 'failure', reason: hasFailedBehind(answer) ? undefined : errMsg };
}
