import { isList } from '../../src/runtime/server/usualForms.ts';

/** The app must know every list: the bank's older systems send one with a single record as that record alone. */
export function checkLists(part: unknown, name: string, above = ''): void {
  if (typeof part !== 'object' || part === null) return;
  const path = [above, name].filter(Boolean).join('.');
  if (Array.isArray(part)) {
    if (!isList(name, path)) throw new Error(`Add the list "${path}" to src/appconfig/lists.ts`);
    for (const entry of part) checkLists(entry, '', path);
  } else for (const [member, value] of Object.entries(part)) checkLists(value, member, path);
}
