import { meant, type Reason, reasonOf, statuses } from './answers.ts';
import type { Said } from './service.ts';

/** The answer that many payment services share. */
export interface PaymentAnswer extends Reason {
  status?: string;
  exectime?: string;
  error?: string;
}

/** The bank's final text for a payment that it hasn't made. */
export const rejected = 'transfer failed';
/** What the customer reads instead, as that text says nothing. */
export const notPaid = 'The bank has not made this payment. No money has left your account.';
/** The same for the electricity board. */
export const refusedByBoard = 'tneb payment failed';
const lastWords = [rejected, refusedByBoard, 'pin failed'];

/**
 * An error alone is a refusal: the customer must not wait for money that has never left. An error beside an unknown
 * text isn't one: the money may have left, and would leave twice.
 */
export function readPaid(answer: PaymentAnswer): Said {
  const { status, exectime: time, error } = answer;
  const reason = error || reasonOf(answer).reason;
  const word = meant(status, statuses);
  const isRefused = lastWords.includes(reason ?? '') ? word !== 'success' : !status && reason;
  return { verdict: isRefused ? 'failure' : word, time, reason };
}

/** The same for a result that can only show whether the bank has paid or refused. */
export function readClearlyPaid(answer: PaymentAnswer): Said {
  const said = readPaid(answer);
  const isClear = said.verdict === 'success' || said.verdict === 'failure';
  return isClear ? said : { isUnclear: true, reason: said.reason };
}

/** The bank has paid, but the biller has not accepted the payment. */
export const notTaken: Said = {
  verdict: 'debited',
  reason: 'The biller has not accepted this payment.',
};

/**
 * For a payment that the bank makes before it asks somebody else to accept it. If it has a number at the bank, the
 * money has left the account, unless the bank itself has refused it.
 */
export function readNumbered(answer: PaymentAnswer, reference?: string): Said {
  const said = { ...readPaid(answer), reference };
  if (said.verdict !== 'failure' || !reference || said.reason === rejected) return said;
  return { ...said, ...notTaken, reason: said.reason || notTaken.reason };
}

/** What the customer reads if a service only says "pin failed". */
export const wrongPin = 'Invalid MPIN. Please try with correct MPIN.';
