/*
 * Finds a biller in the global list by exact ID, or undefined.
 */
import type { Biller } from '../../../bank/billerRecords.ts';

export const knownBiller = (id: string): Biller | undefined =>
  gBillerList.find(({ billerid }) => billerid === id);
