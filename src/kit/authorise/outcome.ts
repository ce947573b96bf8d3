import { readAnswer } from '../../bank/answers.ts';
import type { Said, Service, Verdict } from '../../bank/service.ts';
import type { Effect } from './unseen.ts';

export type Outcome = Omit<Said, 'verdict'> & { verdict: Verdict };

/** Whether the payee has the payment, or may still get it. */
export const isAccepted = ({ verdict }: Outcome): boolean => verdict === 'success' || verdict === 'pending';

export interface AnswerRules {
  says?: Service['says'];
  /** What the order does. */
  kind?: Effect['kind'];
}

/** The reason if only the MPIN was wrong. The customer can try another one. */
export const wrongMpin = 'pin failed';

/** Reads an answer by the row of its service. Returns undefined if nobody knows the outcome. */
export function readOutcome(answer: unknown, { says, kind }: AnswerRules): Outcome | undefined {
  if (!answer) return undefined;
  const { verdict, ...said } = readAnswer({ says }, answer);
  if (verdict) return { ...said, verdict: verdict === 'empty' ? 'failure' : verdict };
  // Nobody knows this answer. Money may have moved all the same, so nobody is invited to send the order again.
  return said.reason ? { ...said, verdict: kind === 'money' ? 'pending' : 'failure' } : undefined;
}
