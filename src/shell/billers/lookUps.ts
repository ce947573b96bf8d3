import { fernlight, publish } from '../runtime/namespace';

// biome-ignore lint/suspicious/noExplicitAny: billers have fields that only their own screens know.
type Biller = Record<string, any>;

declare global {
  /** Every biller of the payment network, once the bill-payment screens have fetched them. */
  var gBillerList: Biller[] | undefined;
}

/** Ids come as numbers and as text. */
function fetchBillerWithKeyValue(field: string, value: string | number): Biller[] {
  return (globalThis.gBillerList ?? []).filter((biller) => String(biller[field]) === String(value));
}

/** What the biller wants to know of its customers. */
function getAuthByBillerID(id: string | number): Biller[] {
  return fetchBillerWithKeyValue('billerid', id)[0]?.authenticators ?? [];
}

function getBillerCategory(id: string | number): string {
  return fetchBillerWithKeyValue('billerid', id)[0]?.biller_category ?? '';
}

function SortByBillerName(one: Biller, other: Biller): number {
  if (one.BillerFullName === other.BillerFullName) return 0;
  return one.BillerFullName > other.BillerFullName ? 1 : -1;
}

/** The different values of a field, in the order of the list. */
function GetUnique(records: Record<string, unknown>[], field: string): unknown[] {
  return [...new Set(records.map((record) => record[field]))];
}

const app = { SortByBillerName };
const common = { fetchBillerWithKeyValue, getAuthByBillerID, getBillerCategory, GetUnique };
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../runtime/namespace' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
