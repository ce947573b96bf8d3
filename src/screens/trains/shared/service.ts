import { fernlight } from '../../../runtime/namespace';
import { callBank, type Notice } from '../../../shell/callBank';
import { tell } from '../../../shell/question';

interface Answer {
  status?: string;
  statusCode?: string | number;
  errorCode?: string;
  errorMessage?: string;
  /** What some services have in place of a message. */
  error?: string;
}

interface Options {
  callId?: string;
  /** A refusal is not worth a message, nor is a lost answer. */
  silent?: boolean;
  /** Runs once the customer knows why there is no good answer. */
  failed?: () => void;
}

const technical: Notice = ['QZR-LOGIN-TECH'];

/** Asks the bank's train service. Answers its reply, or nothing once the customer knows why not. */
export async function askRailway<Reply extends object>(
  service: string,
  body: object,
  { callId = '', silent, failed }: Options = {},
): Promise<Reply | undefined> {
  const reply = await callBank<Reply & Answer>(service, body, {
    callId,
    silent,
    failure: { otherStatus: technical },
    afterFailure: failed,
  });
  if (!reply) return undefined;
  const refusal = readRefusal(reply);
  if (!refusal) return reply;
  if (!silent) await tell(...refusal);
  failed?.();
  return undefined;
}

/** Why a reply is none that the customer has hoped for. */
export function readRefusal({
  status,
  statusCode,
  errorCode,
  errorMessage,
  error,
}: Answer): Notice | undefined {
  const isSuccess = !status || status.toLowerCase() === 'success';
  if (isSuccess && String(statusCode) === '0') return undefined;
  if (error) return ['PLQ-INFO-001', error];
  if (!errorMessage) return technical;
  return [errorCode === 'VYL-ACTIONS-INFO' ? 'PLQ-INFORMATION' : 'PLQ-ERROR', errorMessage];
}

/** What some of the requests say about the app. */
export const thisApp = () => ({ newApp: 'Y', appVersion: fernlight.plugin.getAppversion() });
