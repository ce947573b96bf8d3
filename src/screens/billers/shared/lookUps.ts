import type { Biller, Parameter } from '../../../bank/billerRecords.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';

/** IDs come as numbers and as text. */
const fetchBillerWithKeyValue = (field: keyof Biller, value: string | number): Biller[] =>
  gBillerList.filter((biller) => String(biller[field]) === String(value));

export const knownBiller = (id: string | number): Biller | undefined =>
  fetchBillerWithKeyValue('billerid', id)[0];

const mandatory = (details: Parameter[] = []) => details.filter(({ optional }) => optional === 'N');

export function SortByBillerName(one: { BillerFullName: string }, other: { BillerFullName: string }): number {
  if (one.BillerFullName === other.BillerFullName) return 0;
  return one.BillerFullName > other.BillerFullName ? 1 : -1;
}

const common = {
  fetchBillerWithKeyValue,
  getAuthByBillerID: (id: string | number) => knownBiller(id)?.authenticators ?? [],
  getMandatoryAuthByBillerID: (id: string | number) => mandatory(knownBiller(id)?.authenticators),
  getBillerAddValidation: (id: string | number) => mandatory(knownBiller(id)?.additional_validation_details),
  getBillerCategory: (id: string | number) => knownBiller(id)?.biller_category ?? '',
  /** The different values of a field, in the order of the list. */
  GetUnique: (records: Record<string, unknown>[], field: string) => [
    ...new Set(records.map((one) => one[field])),
  ],
};
publish(fernlight.app, { SortByBillerName });
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface Common extends Published {}
}
