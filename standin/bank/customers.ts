/*
 * Lists customers who differ from the demo customer, keyed by the ID they log in with. `newPhone`
 * looks an ID up here, lays `customer` over the demo customer's fields and opens `accounts` in the
 * order given. An ID without a row gets the demo customer's details and accounts.
 */
import type { openAccount } from './ledger.ts';
import type { Phone } from './phone.ts';

interface OtherCustomer {
  /** What sets the customer apart from the demo customer, in words. */
  trait: string;
  /**
   * An empty text counts as a value: `pan: ''` replaces the demo PAN, while a field left out keeps
   * it.
   */
  customer: Partial<Phone['customer']>;
  /**
   * Balances are in hundredths, so 1250_00 is 1,250.00. Without this list the customer gets the
   * demo accounts.
   */
  accounts?: Parameters<typeof openAccount>[];
}

/** Customers who lack something, or have what few have, by their IDs. */
export const otherCustomers: Record<string, OtherCustomer> = {
  20000001: {
    trait: 'only a loan',
    customer: { name: 'Kavya Shetty' },
    accounts: [['LN', '50500044332211', 'Home Loan', 350000_00]],
  },
  20000002: {
    trait: 'no email address and no PAN',
    customer: { name: 'Joseph Mathew', email: '', pan: '' },
  },
  20000003: {
    trait: 'accounts in two currencies',
    customer: { name: 'Farah Khan' },
    accounts: [
      ['SB', '50100012345678', 'Savings Account', 42000_00],
      ['SB', '50100022446688', 'Foreign Currency Account', 1250_00, 'USD'],
      ['TD', '50400022446677/1', 'Foreign Currency Deposit', 5000_00, 'USD'],
    ],
  },
  20000004: {
    trait: 'overdrawn accounts',
    customer: { name: 'Gopal Das' },
    accounts: [
      ['CA', '50200011223344', 'Current Account', -1520_50],
      ['OD', '50600033557788', 'Overdraft', -25000_00],
    ],
  },
  20000005: {
    trait: "a minor's account",
    customer: { name: 'Anaya Rao', born: `01-04-${new Date().getFullYear() - 12}`, pan: '' },
    accounts: [['SB', '50100012345678', 'Junior Savings Account', 350_00]],
  },
  20000006: {
    trait: 'an overdue KYC',
    customer: { name: 'Harish Bhat', owesKyc: 'MANDATORY' },
  },
};
