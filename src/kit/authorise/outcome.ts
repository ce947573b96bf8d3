import { readAnswer } from '../../bank/answers.ts';
import type { Said, Service, Verdict } from '../../bank/service.ts';

/** What came of an order. */
export type Outcome = Omit<Said, 'verdict'> & { verdict: Verdict };

/** What an order's answer is read by. */
export interface AnswerRules {
  says?: Service['says'];
  /** What the order does. */
  kind?: string;
}

/** The reason of a refusal that only the MPIN has caused: another one may be right. */
export const wrongMpin = 'pin failed';

/** What the row of the order's service makes of its answer. Nothing when nobody knows what came of it. */
export function readOutcome(answer: unknown, { says, kind }: AnswerRules): Outcome | undefined {
  if (!answer) return undefined;
  const { verdict, ...said } = readAnswer({ says }, answer);
  if (verdict) return { ...said, verdict: verdict === 'empty' ? 'failure' : verdict };
  // Nobody knows this answer. Money may have moved all the same, so nobody is invited to send the order again.
  return said.reason ? { ...said, verdict: kind === 'money' ? 'pending' : 'failure' } : undefined;
}
