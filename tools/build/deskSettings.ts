import type { Source } from './sources.ts';

/** A setting as scripts read it, with its value on a desk. */
const setting = /process\.env\.(\w+) (?:\?\?|\|\|)\s+'([^']+)'/g;

/**
 * No bank can keep an address of the desk's server or of the demo bank, its telephone numbers, or a key that everybody can
 * read in the source. It may keep the rest, such as the ID of the phone's databases.
 */
const isForDesk = (name: string, value: string): boolean =>
  /^\/|\.example\b/.test(value) || /KEY|PASSWORD|NUMBER/.test(name);

/**
 * Returns a line for each setting that a container's build still has from the desk, and for each address that isn't safe.
 */
export function unfitSettings(scripts: Source[], environment: Record<string, string | undefined>): string[] {
  const settings = scripts.flatMap(({ path, text }) =>
    [...text.matchAll(setting)].map(([, name, value]) => ({ path, name, value, own: environment[name] })),
  );
  // On a desk, one server hands out the app and answers for the bank and the map service.
  if (!settings.some(({ value, own }) => own && value.startsWith('/'))) return [];
  return settings.flatMap(({ path, name, value, own }) => {
    if (!own) return isForDesk(name, value) ? `${path}: "${value}" is for a desk. Set ${name}` : [];
    const isAddress = /^(\/|https:)/.test(value);
    return isAddress && !own.startsWith('https://') ? `${path}: ${name} must begin with "https://"` : [];
  });
}
