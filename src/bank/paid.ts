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
const refusedByBank = [rejected, 'pin failed'];

/** What the electricity board answers if it refuses a payment. */
export const refusedByBoard = 'tneb payment failed';
/** Texts that only repeat that the recipient has refused. */
const refusedByRecipient = [refusedByBoard, 'recharge failed'];

/** The bank has paid, but the recipient has not accepted the payment. */
export const notTaken: Said = {
  verdict: 'debited',
  reason: 'The recipient has not accepted this payment.',
};

/**
 * An error alone is a refusal: the customer must not wait for money that has never left. An error beside an unknown
 * text isn't one: the money may have left, and would leave twice. A refused payment that has a number at the bank has
 * left the account, unless the bank itself has refused it.
 */
export function readPaid(answer: PaymentAnswer, reference: string | undefined): Said {
  const { status, exectime: time, error } = answer;
  const text = error || reasonOf(answer).reason || '';
  const isByBank = refusedByBank.includes(text);
  const isByRecipient = refusedByRecipient.includes(text);
  const reason = isByRecipient ? '' : text;
  const word = meant(status, statuses);
  const isRefused = isByBank || isByRecipient ? word !== 'success' : !status && text;
  const said: Said = { verdict: isRefused ? 'failure' : word, reference, time, reason };
  const hasLeft = said.verdict === 'failure' && reference && !isByBank;
  return hasLeft ? { ...said, ...notTaken, reason: reason || notTaken.reason } : said;
}

/** The same for a payment that nobody but the bank accepts: refused, it hasn't left, although it has a number too. */
export const readPaidByBank = (answer: PaymentAnswer, reference: string | undefined): Said => ({
  ...readPaid(answer, undefined),
  reference,
});

/** The same for a result that can only show whether the bank has paid or refused. */
export function readClearlyPaid(answer: PaymentAnswer, reference: string | undefined): Said {
  const said = readPaid(answer, reference);
  const isClear = said.verdict && said.verdict !== 'pending';
  return isClear ? said : { isUnclear: true, reason: said.reason };
}

/** What the customer reads if a service only says "pin failed". */
export const wrongPin = 'Invalid MPIN. Please try with correct MPIN.';
