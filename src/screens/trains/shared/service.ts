import type { MessageCode } from '../../../runtime/messages.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { type CallOptions, callBank, inOwnWords, type Notice } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';

interface Answer {
  status?: string;
  statusCode?: string;
  errorCode?: string;
  errorMessage?: string;
  /** What some services have in place of a message. */
  error?: string;
}

interface Options extends Pick<CallOptions, 'anywhere' | 'background'> {
  callId?: string;
  /** A refusal is not worth a message, nor is a lost answer. */
  silent?: boolean;
  /** What a code shows that is neither success nor refusal; the bank's own text, unless given. */
  otherCode?: OtherCode;
  /** Codes that are no refusal either. */
  also?: string[];
  /** Said where the railway refuses without a word. */
  withoutText?: Notice;
  /** Runs once the customer knows why there is no good answer. Gets the message that he has read. */
  failed?: (code: MessageCode) => void;
}

type OtherCode = Notice | 'nothing';

const technical: Notice = ['QZR-LOGIN-TECH'];

/** Asks the bank's train service. Answers its reply, or nothing once the customer knows why not. */
export async function askRailway<Reply extends object>(
  service: string,
  body: object,
  { callId = '', silent, anywhere, background, otherCode, also, withoutText, failed }: Options = {},
): Promise<Reply | undefined> {
  const reply = await callBank<Reply & Answer>(service, body, {
    callId,
    silent,
    anywhere,
    background,
    failure: { otherStatus: technical },
    afterFailure: failed,
  });
  if (!reply || also?.includes(reply.statusCode ?? '')) return reply;
  const refusal = readRefusal(reply, otherCode, withoutText);
  if (!refusal) return reply;
  if (refusal === 'nothing') return undefined;
  if (!silent) await tell(...refusal);
  failed?.(refusal[0]);
  return undefined;
}

/** Why a reply is none that the customer has hoped for. */
export function readRefusal(
  { status, statusCode, errorCode, errorMessage, error }: Answer,
  otherCode?: OtherCode,
  withoutText = technical,
): Notice | 'nothing' | undefined {
  const outcome = status?.toLowerCase() || 'success';
  if (outcome === 'success') {
    const code = statusCode ?? '';
    if (code === '0') return undefined;
    if (otherCode && code !== '' && code !== '1') return otherCode;
  } else if (outcome !== 'failure') return technical;
  if (error) return ['PLQ-INFO-001', error];
  if (!errorMessage) return withoutText;
  return inOwnWords(errorCode, errorMessage);
}

/** What some of the requests say about the app. */
export const thisApp = () => ({ newApp: 'Y', appVersion: fernlight.plugin.getAppversion() });
