import { type Answer, reasonOf, verdictOf } from './answers.ts';
import type { Said } from './service.ts';

/* Loans, funds and bonds are partners' pages. */

export interface Start<Page> extends Answer {
  status: string;
  response?: Page;
}

/**
 * What the bank says about a partner's page. Code "1" is about the customer's own case. After any other refusal the
 * partner has nothing for them, unless `refusal` says otherwise.
 */
export function startOf(answer = {} as Start<object>, refusal: 'empty' | 'failure' = 'empty'): Said {
  const { status, statusCode, response } = answer;
  const { reason, errorCode } = reasonOf(answer);
  if (statusCode === '1') return { verdict: 'failure', reason, errorCode };
  if (status === 'failure' && reason) return { verdict: refusal, notice: ['PLQ-ERROR', reason] };
  if (verdictOf(answer) !== 'success') return { verdict: 'empty' };
  return response ? { verdict: 'success' } : { verdict: 'failure', reason: 'Invalid Response Received' };
}

/** What happens to a partner's page after its report. Each partner has spellings of its own. */
export interface ReportAnswer {
  Status?: string;
  status?: string;
  Action?: string;
  action?: string;
  ErrorMessage?: string;
}
