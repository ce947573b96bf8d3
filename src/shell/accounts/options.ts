/*
 * Fills drop-downs with accounts or beneficiaries and publishes both functions on the app's
 * namespace. Each one maps its arguments to attribute names and leaves the building of the entry
 * to a shared helper.
 */
import { fernlight, publish } from '../../runtime/namespace.ts';

/** Adds an entry to a drop-down; the attributes carry what its screen wants to know of the choice. */
function addOption(listId: string, value: string, text: string, attributes: Record<string, unknown>): void {
  const option = new Option(text, value);
  // A missing detail becomes an empty attribute rather than the text "undefined", while a 0 is
  // kept as "0".
  for (const [name, content] of Object.entries(attributes)) option.setAttribute(name, String(content ?? ''));
  // If the page has no such list, the entry is silently dropped.
  document.getElementById(listId)?.append(option);
}

function populateDropDown(
  value: string,
  text: string,
  listId: string,
  accountType?: string,
  productCode?: string,
  balance?: string,
): void {
  const attributes = { 'acc-type': accountType, 'prod-code': productCode, 'avl-bal': balance };
  addOption(listId, value, text, attributes);
}

function populateBeneficiary(
  value: string,
  text: string,
  listId: string,
  name?: string,
  ifsc?: string,
  accountType?: string,
  branch?: string,
): void {
  const attributes = { 'data-name': name, 'data-ifsc': ifsc, 'acc-type': accountType, 'bran-name': branch };
  addOption(listId, value, text, attributes);
}

const app = { populateDropDown, populateBeneficiary };
publish(fernlight.app, app);
type Published = typeof app;
/**
 * Merges the published functions into the App interface, so callers in other modules see their
 * types.
 */
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
