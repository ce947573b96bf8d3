import type { Outcome } from '../../kit/authorise/outcome.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';

/** What the railway answers about an account: a new one, or one that the customer can't get into. */
export interface AccountReply {
  applnResponse?: {
    statusCode: string;
    errorMessage?: string;
    /** "Failure", or what the railway has done. */
    Response?: { status?: string; errorMessage?: string; error?: string };
  };
}

/** A reply that only says what is wrong is a refusal, whatever its code. */
export function readAccountReply({ applnResponse }: AccountReply): Outcome | undefined {
  const { statusCode, Response, errorMessage } = applnResponse ?? {};
  const reason = Response?.errorMessage || Response?.error || errorMessage;
  if (!Response && !reason) return undefined;
  const isDone = statusCode === '0' && !reason && Response?.status !== 'Failure';
  return isDone ? { look: 'success', reason: Response?.status } : { look: 'failure', reason };
}

/** The railway tells him there what it has done. */
export const seenInMails: SeenIn = ['your e-mails and text messages', 'IRCTC_Booking'];
