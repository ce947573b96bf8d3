import type { Biller, Parameter } from '../../../bank/billerRecords.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';

/** IDs come as numbers and as text. */
function fetchBillerWithKeyValue(field: keyof Biller, value: string | number): Biller[] {
  return gBillerList.filter((biller) => String(biller[field]) === String(value));
}

export function knownBiller(id: string | number): Biller | undefined {
  return fetchBillerWithKeyValue('billerid', id)[0];
}

/** What the biller needs to know about its customers. */
function getAuthByBillerID(id: string | number): Parameter[] {
  return knownBiller(id)?.authenticators ?? [];
}

const isMandatory = ({ optional }: Parameter) => optional === 'N';

function getMandatoryAuthByBillerID(id: string | number): Parameter[] {
  return getAuthByBillerID(id).filter(isMandatory);
}

function getBillerAddValidation(id: string | number): Parameter[] {
  return (knownBiller(id)?.additional_validation_details ?? []).filter(isMandatory);
}

function getBillerCategory(id: string | number): string {
  return knownBiller(id)?.biller_category ?? '';
}

function SortByBillerName(one: { BillerFullName: string }, other: { BillerFullName: string }): number {
  if (one.BillerFullName === other.BillerFullName) return 0;
  return one.BillerFullName > other.BillerFullName ? 1 : -1;
}

/** The different values of a field, in the order of the list. */
function GetUnique(records: Record<string, unknown>[], field: string): unknown[] {
  return [...new Set(records.map((record) => record[field]))];
}

const app = { SortByBillerName };
const common = {
  fetchBillerWithKeyValue,
  getAuthByBillerID,
  getMandatoryAuthByBillerID,
  getBillerAddValidation,
  getBillerCategory,
  GetUnique,
};
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
