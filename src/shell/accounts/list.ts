import {
  type AccountKind,
  type AccountRecord,
  type CustomerRecord,
  fetchCustomerRecord,
} from '../../bank/accounts.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { type CallOptions, callBank } from '../callBank.ts';
import { callEnvelope, openEnvelope } from '../envelope.ts';
import { ofPage } from '../leaving.ts';
import { hundredths } from '../moneySums.ts';
import { belongsTo } from '../session/owners.ts';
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

/** Functions that repaint the accounts of the open page, by the part of the page that shows them. */
const painters = ofPage<Map<string, () => void>>();

/** For every piece that shows accounts: `show` runs if newer balances come while the customer looks at them. */
export function onNewBalances(show: () => void, part = ''): void {
  painters.value = (painters.value ?? new Map()).set(part, show);
}

/** The last try to refresh the accounts has failed: the customer sees old balances until another one succeeds. */
let areOld = false;
belongsTo('customer', {
  forget: () => {
    areOld = false;
  },
});
export const areBalancesOld = (): boolean => areOld;

/** How often the accounts were requested, and the latest request that has brought them. */
let asked = 0;
let taken = 0;

/** By the screens whose services have listed accounts: the refresh before that. */
const listedAfter = new Map<string, number>();

export function noteListing(screen: string): void {
  listedAfter.set(screen, taken);
}

/** The customer comes back to the open screen, and has newer balances than its service has listed. */
export const isListingOld = (): boolean => (listedAfter.get(fernlight.data.scrid) ?? taken) < taken;

/** Takes over the accounts as they are now. Returns the bank's record of the customer, if it has come. */
export async function refreshAccounts(options?: CallOptions): Promise<Record<string, string> | undefined> {
  asked += 1;
  const turn = asked;
  const { userId } = Qzr.custDetails;
  const request = callEnvelope('0065', { Option: 'Customer360', Custid: userId });
  const reply = await callBank(fetchCustomerRecord, request, {
    anywhere: true,
    paint: true,
    ...options,
  });
  // An answer that a later one has overtaken doesn't include the latest payment.
  if (turn < taken) return undefined;
  const { CUSTOMERDET: customer, AccountDet }: Partial<CustomerRecord> = openEnvelope(reply) ?? {};
  // Somebody else may have logged in while the bank was answering.
  areOld = !customer || customer.CUSTOMERID !== Qzr.custDetails.userId;
  if (areOld) return undefined;
  taken = turn;
  keepAccounts(AccountDet);
  for (const show of painters.value?.values() ?? []) show();
  return customer;
}

/** Runs after everything that moves money. A failure is not worth a message. */
export async function getCust360AccountList(): Promise<void> {
  await refreshAccounts({ silent: true });
}

const common = { getCust360AccountList };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
