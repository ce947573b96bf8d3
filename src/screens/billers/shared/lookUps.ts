import type { Biller } from '../../../bank/billerRecords.ts';

/** IDs come as numbers and as text. */
export const knownBiller = (id: string | number): Biller | undefined =>
  gBillerList.find(({ billerid }) => String(billerid) === String(id));

export function byBillerName(one: { BillerFullName: string }, other: { BillerFullName: string }): number {
  if (one.BillerFullName === other.BillerFullName) return 0;
  return one.BillerFullName > other.BillerFullName ? 1 : -1;
}
