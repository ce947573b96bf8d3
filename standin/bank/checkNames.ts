import { isList, isRecord } from '../../src/runtime/server/usualForms.ts';

/**
 * The app must know of every list and every record: the bank's older systems send a list of one as its record, and an
 * empty text as an empty record.
 */
export function checkNames(part: unknown, name: string, above = ''): void {
  if (typeof part !== 'object' || part === null) return;
  const path = [above, name].filter(Boolean).join('.');
  if (Array.isArray(part)) {
    if (!isList(name, path)) console.error(`src/appconfig/lists.ts doesn't name the list "${path}"`);
    for (const entry of part) checkNames(entry, '', path);
    return;
  }
  const members = Object.entries(part);
  const isKnown = !above || !name || isList(name, path) || isRecord(name, path);
  if (members.length > 0 && !isKnown) {
    console.error(`src/appconfig/lists.ts doesn't name the record "${path}"`);
  }
  for (const [member, value] of members) checkNames(value, member, path);
}
