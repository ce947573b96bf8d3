import type { Outcome } from '../authorise/outcome.ts';

interface Answer {
  applnResponse?: { status?: string };
  rdResponse?: { status?: string };
}

/** A refusal is a result. But a service that fails without a reason has not looked at the order at all. */
export function endOfRefusal({ reason }: Outcome, { applnResponse, rdResponse }: Answer): 'result' | 'leave' {
  return reason || (applnResponse || rdResponse)?.status === 'success' ? 'result' : 'leave';
}
