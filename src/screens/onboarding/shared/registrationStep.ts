import { answerTo, registrationStep } from '../../../bank/registration.ts';
import { type Cause, callBank } from '../../../shell/requests/callBank.ts';
import { leaveRegistration } from '../../../shell/users/leaveRegistration.ts';

interface StepOptions {
  /** Returned with the reply. Most steps have none. */
  callId?: string;
  /** Sent next to the step's own fields. */
  beside?: object;
  /** The customer can try again after these failures. Any other ends the registration. */
  passing?: Cause[];
  /** Runs after such a failure, once the customer has read why. */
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
  { callId = '', beside, passing = ['unavailable', 'refused'], again }: StepOptions = {},
): Promise<ReturnType<typeof answerTo> | undefined> {
  const request = { [`${kind}Req`]: fields, ...beside, reginfnxds: code };
  const afterFailure = (cause: Cause) => {
    if (passing.includes(cause)) again?.();
    else leaveRegistration();
  };
  const reply = await callBank(registrationStep(kind), request, { callId, afterFailure });
  return reply && answerTo(kind, reply);
}
