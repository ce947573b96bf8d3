/*
 * Checks the totals that the dashboard shows for a customer's accounts. The helper first hands the
 * records to keepAccounts and then calls dashboardCards, which takes no argument, so both work on
 * shared state and must run in this order. Each card is flattened to one line of text to compare
 * it with the expected lines.
 */
import { expect, test } from '@playwright/test';
import { dashboardCards } from '../../src/screens/dashboard/accountCards.ts';
import { keepAccounts } from '../../src/shell/accounts/list.ts';
import '../../src/runtime/formats/numbers.ts';
import type { AccountRecord } from '../../src/bank/accounts.ts';
import { fernlight } from '../../src/runtime/namespace.ts';

type Account = [kind: AccountRecord['Flg'], currency: string, balance: string];

function cardsFor(accounts: Account[]): string[] {
  keepAccounts(
    accounts.map(
      ([Flg, CurrencyCode, BalAvailable]) => ({ Flg, CurrencyCode, BalAvailable }) as AccountRecord,
    ),
  );
  // Joins the values in property order, so the expected lines fix that order too. Trimming lets a
  // card without amounts compare as its bare title.
  return dashboardCards().map((card) => Object.values(card).join(' ').trim());
}

test('accounts are summed by kind and currency', () => {
  Object.assign(fernlight.user, { decimalseperator: '.', thousandseperator: ',', numbermask: 'LAKH' });
  const noDeposits = ['Fixed Deposits', 'Recurring Deposits'];
  // 0.10 and 0.20 must give 0.30, not the long fraction of a binary sum. An overdrawn OD account
  // counts among the current accounts; the two deposit cards stay without any account, the loan
  // card doesn't.
  const cases: [accounts: Account[], cards: string[]][] = [
    [
      [
        ['SB', 'INR', '0.10'],
        ['CA', 'INR', '0.20'],
      ],
      ['Current/Savings Accounts INR 0.30 **', ...noDeposits],
    ],
    [
      [
        ['SB', 'INR', '1,23,456.00'],
        ['CA', 'USD', '0.00'],
      ],
      ['Current/Savings Accounts USD 0.00', 'Current/Savings Accounts INR 1,23,456.00 ******', ...noDeposits],
    ],
    [
      [
        ['RD', 'INR', '500.00'],
        ['LN', 'INR', '-70000.50'],
        ['OD', 'INR', '-20.00'],
      ],
      [
        'Current/Savings Accounts INR -20.00 -**',
        'Fixed Deposits',
        'Loans INR -70,000.50 -******',
        'Recurring Deposits INR 500.00 ***',
      ],
    ],
  ];
  for (const [accounts, cards] of cases) expect(cardsFor(accounts)).toEqual(cards);
});
