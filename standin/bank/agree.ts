import type { AccountRecord } from '../../src/bank/accounts.ts';
import type { Phone } from './phone.ts';
import { refuse } from './service.ts';
import { accountRecords } from './services/accounts.ts';

/**
 * Makes sure that a request says what the bank knows, or has checked. Only a mistake in the app can make it say
 * anything else.
 */
export function agree<Sent extends object>(sent: Sent, known: Partial<Sent>): void {
  for (const [member, value] of Object.entries(known)) {
    const said = sent[member as keyof Sent];
    // What the app only passes on may come back as a number.
    if (String(said) !== String(value)) throw new Error(`"${member}" is "${said}" instead of "${value}"`);
  }
}

/** One of the customer's accounts, as the app has it. */
export const accountOf = (phone: Phone, number: string): AccountRecord =>
  accountRecords(phone).find(({ Accountno }) => Accountno === number) ??
  refuse('VYL-ACC-001', 'Account not found');
