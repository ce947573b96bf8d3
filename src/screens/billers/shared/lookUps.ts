import type { Biller } from '../../../bank/billerRecords.ts';

export const knownBiller = (id: string): Biller | undefined =>
  gBillerList.find(({ billerid }) => billerid === id);

export function byBillerName(one: { BillerFullName: string }, other: { BillerFullName: string }): number {
  if (one.BillerFullName === other.BillerFullName) return 0;
  return one.BillerFullName > other.BillerFullName ? 1 : -1;
}
