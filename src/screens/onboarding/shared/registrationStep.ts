import { answerTo, registrationStep } from '../../../bank/registration.ts';
import type { MessageCode } from '../../../runtime/messages.ts';
import { callBank } from '../../../shell/callBank.ts';
import { leaveRegistration } from '../../../shell/device/leaveRegistration.ts';

interface StepOptions {
  /** Returned with the reply. Most steps have none. */
  callId?: string;
  /** Sent next to the step's own fields. */
  beside?: object;
  /** After these messages the customer can try again. Any other message ends the registration. */
  passing?: MessageCode[];
  /** Runs after the customer has read such a message. */
  again?(): void;
}

/**
 * Takes a step of the registration in the bank's workflow, where `code` names it. Returns undefined if it fails. The
 * customer has then read why, and usually the registration has ended.
 */
export async function takeRegistrationStep(
  kind: string,
  fields: object,
  code: string,
  { callId = '', beside, passing = ['QZR-REX-0', 'VYL-FM-EX-017', 'PLQ-ERROR-001'], again }: StepOptions = {},
): Promise<ReturnType<typeof answerTo> | undefined> {
  const request = { [`${kind}Req`]: fields, ...beside, reginfnxds: code };
  const afterFailure = (message: MessageCode) => {
    if (passing.includes(message)) again?.();
    else leaveRegistration();
  };
  const reply = await callBank(registrationStep(kind), request, { callId, afterFailure });
  return reply && answerTo(kind, reply);
}
