import { answerTo, registrationStep } from '../../../bank/registration.ts';
import type { MessageCode } from '../../../runtime/messages.ts';
import { callBank } from '../../../shell/callBank.ts';
import { leaveRegistration } from '../../../shell/device/leaveRegistration.ts';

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
): Promise<ReturnType<typeof answerTo> | undefined> {
  const request = { [`${kind}Req`]: fields, ...beside, reginfnxds: code };
  const afterFailure = (message: MessageCode) => {
    if (passing.includes(message)) again?.();
    else leaveRegistration();
  };
  const reply = await callBank(registrationStep(kind), request, { callId, paint: true, afterFailure });
  return reply && answerTo(kind, reply);
}
