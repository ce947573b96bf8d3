/*
 * Keeps a customer's accounts and books movements on them. `credit` and `debit` find the account
 * by its number and hand a signed amount to `book`, which changes the balance and records the
 * entry together.
 */
import type { AccountKind } from '../../src/bank/accounts.ts';
import { refuse } from './service.ts';

/** All amounts are whole hundredths of the account's currency. */
export interface Entry {
  date: Date;
  text: string;
  /** Negative for money that left the account. */
  amount: number;
  /**
   * What the account held right after this movement.
   */
  balance: number;
}

export interface Account {
  kind: AccountKind;
  number: string;
  product: string;
  /**
   * Below zero when overdrawn; for a loan, the debt as a positive number.
   */
  balance: number;
  currency: string;
  entries: Entry[];
}

export type Ledger = Account[];

export function openAccount(
  kind: AccountKind,
  number: string,
  product: string,
  balance: number,
  currency = 'INR',
): Account {
  return { kind, number, product, balance, currency, entries: [] };
}

export function findAccount(ledger: Ledger, number: string): Account {
  const found = ledger.find((account) => account.number === number);
  if (!found) throw new Error(`The customer has no account ${number}`);
  return found;
}

export function credit(ledger: Ledger, number: string, amount: number, text: string): void {
  book(findAccount(ledger, number), amount, text);
}

export function debit(ledger: Ledger, number: string, amount: number, text: string): void {
  const account = findAccount(ledger, number);
  // Written as a negation so that NaN is refused too. The whole balance may be spent, but an
  // account at or below zero can pay nothing.
  if (!(amount > 0) || amount > account.balance) refuse('VYL-ACC-002', 'Insufficient balance');
  book(account, -amount, text);
}

function book(account: Account, amount: number, text: string): void {
  account.balance += amount;
  // The balance must already be updated here, and the entry goes to the front because lists run
  // from the latest to the oldest.
  account.entries.unshift({ date: new Date(), text, amount, balance: account.balance });
}
