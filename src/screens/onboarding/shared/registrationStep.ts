import type { MessageCode } from '../../../runtime/messages.ts';
import { callBank, type Notice } from '../../../shell/callBank.ts';
import { leaveRegistration } from '../../../shell/device/leaveRegistration.ts';
import { tell } from '../../../shell/question.ts';

/** What the bank's workflow says about a step. */
interface StepAnswer {
  status?: string;
  statusCode?: string;
  errormessage?: string;
  [member: string]: string | undefined;
}

interface StepOptions {
  /** Comes back with the reply. Most steps have none. */
  callId?: string;
  /** Stand beside the step's own fields. */
  beside?: object;
  /** After these messages the customer can try again; every other one ends the registration. */
  passing?: MessageCode[];
  /** Runs when the customer has read such a message. */
  again?(): void;
}

/**
 * Takes a step of the registration that the bank's workflow judges. `code` names the step there. Answers
 * nothing when it wasn't taken: then the customer knows why, and mostly the registration has ended.
 */
export async function takeRegistrationStep(
  kind: string,
  fields: object,
  code: string,
  { callId = '', beside, passing = ['QZR-REX-0', 'VYL-FM-EX-017', 'PLQ-ERROR-001'], again }: StepOptions = {},
): Promise<StepAnswer | undefined> {
  const request = { [`${kind}Req`]: fields, ...beside, reginfnxds: code };
  const afterFailure = (message: MessageCode) => {
    if (passing.includes(message)) again?.();
    else leaveRegistration();
  };
  const body = await callBank<Record<string, StepAnswer> & StepAnswer>('RegnWorkFlowWrapper', request, {
    callId,
    paint: true,
    failure: { reason: 'errormessage' },
    afterFailure,
  });
  if (!body) return undefined;

  // Some steps are answered beside their node, which may be there all the same.
  const node: StepAnswer | undefined = body[`${kind}Res`];
  const answer = node?.status ? node : body;
  if (answer.status === 'success' && answer.statusCode === '0') return answer;
  const isRefused = answer.status !== 'success' && answer.errormessage;
  const notice: Notice = isRefused ? ['PLQ-ERROR-001', answer.errormessage] : ['QZR-LOGIN-TECH'];
  await tell(...notice);
  afterFailure(notice[0]);
  return undefined;
}
