import type { Outcome } from '../authorise/outcome.ts';

interface Answer {
  applnResponse?: { status?: string };
}

/** A refusal is a result. But a service that has failed without a word has not looked at the order at all. */
export function endOfRefusal({ reason }: Outcome, { applnResponse }: Answer): 'result' | 'leave' {
  return reason || applnResponse?.status === 'success' ? 'result' : 'leave';
}
