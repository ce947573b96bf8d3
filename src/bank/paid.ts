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

/** What the electricity board answers if it refuses a payment. */
export const refusedByBoard = 'tneb payment failed';
/** Texts that only repeat the refusal. */
const saysNothing = [refusedByBoard, 'recharge failed'];
const refusals = [rejected, 'pin failed', ...saysNothing];

/** The bank has paid, but the recipient has not accepted the payment. */
export const notTaken: Said = {
  verdict: 'debited',
  reason: 'The recipient has not accepted this payment.',
};

/**
 * An error without a status is a refusal: the customer must not wait for money that has never left. Beside an unknown
 * status it isn't one: the money may have left, and would leave twice.
 */
export function readPaid(answer: PaymentAnswer, reference?: string): Said {
  const { status, exectime: time, error } = answer;
  const text = error || reasonOf(answer).reason || '';
  const reason = saysNothing.includes(text) ? '' : text;
  const word = meant(status, statuses);
  const isRefused = refusals.includes(text) ? word !== 'success' : !status && text;
  return { verdict: isRefused ? 'failure' : word, reference, time, reason };
}

/** The same for a result that can only show whether the bank has paid or refused. */
export function readClearlyPaid(answer: PaymentAnswer): Said {
  const said = readPaid(answer);
  const isClear = said.verdict === 'success' || said.verdict === 'failure';
  return isClear ? said : { isUnclear: true, reason: said.reason };
}

/** What the customer reads if a service only says "pin failed". */
export const wrongPin = 'Invalid MPIN. Please try with correct MPIN.';
