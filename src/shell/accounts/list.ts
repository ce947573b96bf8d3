import { type AccountKind, type AccountRecord, fetchCustomerRecord } from '../../bank/accounts.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { hundredths } from '../amounts/moneySums.ts';
import { tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../requests/envelope.ts';
import { bankRecord, showAgain, whenChanged } from '../requests/records.ts';
import { noAccounts } from '../session/state.ts';

/** Where the accounts of a kind are kept, and their totals. */
const buckets = {
  CA: ['cur_acc', 'tot_cur_acc_bal'],
  SB: ['sav_acc', 'tot_sav_acc_bal'],
  OD: ['overdr_acc', 'tot_overdr_acc_bal'],
  CC: ['cashcr_acc', 'tot_cashcr_acc_bal'],
  TD: ['fixed_dep', 'tot_fixed_dep_bal'],
  RD: ['rec_dep', 'tot_rec_dep_bal'],
  LN: ['loans', 'tot_loans_bal'],
  OT: ['others', 'tot_others_bal'],
} as const satisfies Record<AccountKind, readonly [string, string]>;

/**
 * Takes over the accounts as the bank lists them, and sorts them by kind and currency. An empty list changes nothing:
 * customers keep what they already see.
 */
export function keepAccounts(records: AccountRecord[] = []): void {
  if (records.length === 0) return;
  const accounts = noAccounts();
  for (const record of records) {
    record.CurrencyCode ||= 'INR';
    const bucket = buckets[record.Flg];
    if (!bucket) continue;
    const [list, totals] = bucket;
    const total = accounts[totals][record.CurrencyCode];
    if (total === undefined) accounts[list].push(record);
    accounts[totals][record.CurrencyCode] = (total ?? 0) + (hundredths(record.BalAvailable) || 0);
  }
  for (const [, totals] of Object.values(buckets)) {
    for (const currency of Object.keys(accounts[totals])) accounts[totals][currency] /= 100;
  }
  Qzr.accounts = accounts;
  Qzr.AccountList = records;
}

/** Customers see old balances, and have read that. */
let isTold = false;
const outdated = "We couldn't update your balances. What you see may be out of date.";

/** The customer with all accounts. Screens read the accounts in `Qzr`. */
export const accounts = bankRecord(
  'accounts',
  async (options) => {
    // Before the login, there are none to ask for.
    if (!Qzr.custDetails.custId) return undefined;
    const request = callEnvelope('0065', { Option: 'Customer360', Custid: Qzr.custDetails.userId });
    const record = openEnvelope(await callBank(fetchCustomerRecord, request, { anywhere: true, ...options }));
    const id = record?.CUSTOMERDET?.CUSTOMERID;
    // Some systems of the bank write the ID of the login there.
    const isOwn = Boolean(id) && [Qzr.custDetails.custId, Qzr.custDetails.userId].includes(id as string);
    return isOwn ? record : undefined;
  },
  ({ AccountDet }) => {
    isTold = false;
    keepAccounts(AccountDet);
  },
);

// Customers look at their balance after paying, so the bank is asked at once, and again by the next page that shows it.
whenChanged('accounts', () => {
  isTold = false;
  void accounts.renew({ background: true });
  accounts.forget();
});

/**
 * For a page that shows balances: `show` runs whenever new ones come. The bank is asked unless the known ones are current.
 * If they can't be loaded, customers read once that they see the old ones: somebody who looks whether a payment has left
 * would pay again.
 */
export function showNewBalances(show: () => void): void {
  showAgain('accounts', show);
  const afterFailure = () => {
    if (!isTold) void tell('PLQ-INFORMATION', outdated);
    isTold = true;
  };
  void accounts.latest({ background: true, afterFailure });
}

/** A failure is not worth a message. */
export async function getCust360AccountList(): Promise<void> {
  await accounts.renew({ silent: true });
}

publish(fernlight.app.common, { getCust360AccountList });
