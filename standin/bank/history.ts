/*
 * Makes up earlier movements for newly opened accounts, so that their statements agree with their
 * balances. `withPast` picks a list for each account by its kind and its place among accounts of
 * that kind, and `entriesOf` works the balances out backwards from today's. The accounts are
 * changed in place and their entries replaced, so this has to run before anything is booked.
 */
import type { AccountKind } from '../../src/bank/accounts.ts';
import type { Account, Entry, Ledger } from './ledger.ts';

type Past = [daysAgo: number, text: string, rupees: number][];

/** The movements of an account from before the demo, the latest first. */
const pasts: Partial<Record<AccountKind, Past[]>> = {
  SB: [
    [
      [0, 'UPI to Sagar Stores', -240],
      [1, 'Bengaluru Electricity, bill 48213', -1184.5],
      [2, 'Cash withdrawal, MG Road', -2000],
      [4, 'UPI from Meera Nair', 650],
      [6, 'Transfer to Ravi Menon', -6500],
      [9, 'Rent, Lakeside Homes', -18000],
      [10, 'Salary, Nila Textiles', 28000],
      [13, 'Card payment, Udupi Garden', -486],
    ],
    [
      [20, 'Interest for the quarter', 4.5],
      [48, 'Transfer from 50100012345678', 300],
    ],
  ],
  CA: [
    [
      [1, 'Goods and services tax', -9800],
      [3, 'Cheque 000214, Om Packaging', -4200],
      [5, 'NEFT from Kaveri Traders', 12500],
    ],
  ],
  RD: [
    [
      [8, 'Instalment 6 of 24', 1000],
      [38, 'Instalment 5 of 24', 1000],
      [69, 'Instalment 4 of 24', 1000],
    ],
  ],
  TD: [[[210, 'Deposit opened', 25000]]],
  LN: [
    [
      [5, 'Instalment received', 9350],
      [36, 'Instalment received', 9350],
    ],
  ],
};

/** Gives new accounts a past that leads to what they hold now. */
export function withPast(ledger: Ledger): Ledger {
  for (const account of ledger) {
    // The second SB account takes the second SB list; a third would find none and start without
    // entries.
    const nth = ledger.filter(({ kind }) => kind === account.kind).indexOf(account);
    account.entries = entriesOf(account, pasts[account.kind]?.[nth] ?? []);
  }
  return ledger;
}

function entriesOf({ kind, balance }: Account, past: Past): Entry[] {
  // The balance right after the movement at hand. From 50050, the interest of 450 shows 50050, and
  // the older transfer of 30000 then shows 49600.
  let after = balance;
  return past.map(([daysAgo, text, rupees]) => {
    const date = new Date();
    date.setDate(date.getDate() - daysAgo);
    // Rounding keeps amounts whole, as a product of fractional rupees may not be exact.
    const entry = { date, text, amount: Math.round(rupees * 100), balance: after };
    // What is paid for a loan makes the debt smaller.
    after -= kind === 'LN' ? -entry.amount : entry.amount;
    return entry;
  });
}
