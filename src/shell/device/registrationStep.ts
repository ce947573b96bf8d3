import { callBank } from '../callBank';
import { tell } from '../question';
import { leaveRegistration } from './leaveRegistration';

/** What the bank's workflow says about a step. */
interface StepAnswer {
  status?: string;
  statusCode?: string;
  errormessage?: string;
  [member: string]: string | undefined;
}

interface StepOptions {
  /** Stand beside the step's own fields. */
  beside?: object;
  /** The customer can't go on here when the bank refuses the step. */
  endsWhenRefused?: boolean;
}

/** After these messages another try may work. */
const passing = ['QZR-REX-0', 'VYL-FM-EX-017'];

/**
 * Takes a step of the registration that the bank's workflow judges. `code` names the step there. Answers
 * nothing when it wasn't taken: then the customer knows why, and mostly the registration has ended.
 */
export async function takeRegistrationStep(
  kind: string,
  fields: object,
  code: string,
  { beside, endsWhenRefused = false }: StepOptions = {},
): Promise<StepAnswer | undefined> {
  const request = { [`${kind}Req`]: fields, ...beside, reginfnxds: code };
  const body = await callBank<Record<string, StepAnswer> & StepAnswer>('RegnWorkFlowWrapper', request, {
    paint: true,
    afterFailure: (message) => {
      if (!passing.includes(message)) leaveRegistration();
    },
  });
  if (!body) return undefined;

  const answer: StepAnswer = body[`${kind}Res`] ?? body;
  if (answer.status === 'success' && answer.statusCode === '0') return answer;
  const isRefused = answer.status !== 'success' && answer.errormessage;
  if (isRefused) await tell('PLQ-ERROR-001', answer.errormessage);
  else await tell('QZR-LOGIN-TECH');
  if (!isRefused || endsWhenRefused) leaveRegistration();
  return undefined;
}
