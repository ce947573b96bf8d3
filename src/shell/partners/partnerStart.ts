import { isObjectEmpty } from '../../runtime/values.ts';
import { callBank, inOwnWords } from '../callBank.ts';
import { tell } from '../question.ts';

interface Start {
  body?: object;
  /** Member of the reply that holds the answer; the reply itself when left out. */
  node?: string;
  /** Runs when the service had no word for the customer's own case, once he has read what it said, if anything. */
  failed?: (reason: string) => void;
}

/**
 * Asks the bank for a partner's page. Answers what it says of it, or nothing once the customer knows why there is none,
 * or when a link has led him elsewhere meanwhile.
 */
export async function askForPartner<Page>(
  service: string,
  { body = {}, node, failed }: Start = {},
): Promise<{ response?: Page; [member: string]: unknown } | undefined> {
  const reply = await callBank(service, body, { callId: '', paint: true });
  if (!reply) return undefined;
  const answer = (node ? reply[node] : reply) ?? {};
  const { status, statusCode, errorCode, errorMessage } = answer;
  if (status === 'success' && statusCode === '0') {
    return { ...answer, response: isObjectEmpty(answer.response) ? undefined : answer.response };
  }
  if (statusCode === '1') {
    await tell(...inOwnWords(errorCode, errorMessage));
    return undefined;
  }
  const reason = (status === 'failure' && errorMessage) || '';
  await tell('PLQ-ERROR-001', reason);
  failed?.(reason);
  return undefined;
}
