import { meant, type Reason, reasonOf, statuses } from './answers.ts';
import type { Said } from './service.ts';

/** How many services answer that pay somebody. */
export interface PaymentAnswer extends Reason {
  status?: string;
  exectime?: string;
  error?: string;
}

/** The bank's last word on a payment that it hasn't made. */
export const rejected = 'transfer failed';
/** The same for the electricity board. */
export const refusedByBoard = 'tneb payment failed';
const lastWords = [rejected, refusedByBoard, 'pin failed'];

/**
 * An error alone is a refusal, and nobody must wait for money that has never left. Beside a word that nobody knows an
 * error isn't enough: the money may have left all the same, and would leave twice.
 */
export function readPaid(answer: PaymentAnswer): Said {
  const { status, exectime: time, error } = answer;
  const reason = error || reasonOf(answer).reason;
  const word = meant(status, statuses);
  const isRefused = lastWords.includes(reason ?? '') ? word !== 'success' : !status && reason;
  return { verdict: isRefused ? 'failure' : word, time, reason };
}

/** The same if only what the bank has paid or refused has a place in the result. */
export function readClearlyPaid(answer: PaymentAnswer): Said {
  const said = readPaid(answer);
  const isClear = said.verdict === 'success' || said.verdict === 'failure';
  return isClear ? said : { isUnclear: true, reason: said.reason };
}

/** The bank has paid, and the biller hasn't taken it. */
export const notTaken: Said = {
  verdict: 'failure',
  isPaid: true,
  reason: 'The biller has not accepted this payment. Please check your account before you pay again.',
};

/**
 * For a payment that the bank makes before it asks somebody else to take it. What has a number at the bank may have left the
 * account, unless the bank itself has refused it.
 */
export function readNumbered(answer: PaymentAnswer, reference?: string): Said {
  const said = { ...readPaid(answer), reference };
  if (said.verdict !== 'failure' || !reference || said.reason === rejected) return said;
  return { ...said, ...notTaken, reason: said.reason || notTaken.reason };
}

/** What the customer reads where a service only says "pin failed". */
export const wrongPin = 'Invalid MPIN. Please try with correct MPIN.';
