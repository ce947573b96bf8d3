import { fernlight } from '../../../runtime/namespace.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';

/** What every service of the virtual cards answers beside its data. */
export interface Answer {
  status?: string;
  Status?: string;
  /** "1": the service has run and says no. */
  StatusCode: string;
  ErrorCode?: string;
  ErrorMessage?: string;
}

/**
 * Asks a service of the virtual cards. Answers its reply, or nothing once the customer knows why not; `failed` then
 * leads him on.
 */
export async function askVirtualCard<Reply extends Answer>(
  service: string,
  body: object,
  { status = 'Status', failed }: { status?: 'status' | 'Status'; failed?: () => void } = {},
): Promise<Reply | undefined> {
  const request = { ...body, AppVersion: fernlight.plugin.getAppversion() };
  const reply = await callBank<Reply>(service, request, { callId: '', afterFailure: failed });
  if (!reply) return undefined;
  const isGood = reply[status]?.toLowerCase() === 'success';
  if (isGood && reply.StatusCode === '0') return reply;
  const { ErrorCode, ErrorMessage } = reply;
  // On the way in, only a service that is down is an error.
  const isRemark = isGood && status === 'status' && ErrorCode !== 'VYL-SER-DOWN';
  const isInformation = ErrorCode === 'VYL-ACTIONS-INFO' || isRemark;
  await tell(isInformation ? 'PLQ-INFORMATION' : 'PLQ-ERROR', ErrorMessage);
  failed?.();
  return undefined;
}

export function report(event: string): void {
  reportStep(event);
}
