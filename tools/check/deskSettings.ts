import type { Source } from '../build/sources.ts';

/**
 * Refuses a container's build with a setting that it still has from the desk, or that the app can't work with. Customers
 * would send their PINs under a key that everybody can read, or ring a number that doesn't exist.
 */
export function unfitSettings(scripts: Source[], environment: Record<string, string | undefined>): string[] {
  const settings = scripts.flatMap(({ text }) =>
    [...text.matchAll(setting)].map(([, purpose = '', name, quoted, number]) => {
      return { purpose, name, value: quoted ?? number, own: environment[name] ?? '' };
    }),
  );
  // On a desk, one server hands out the app and answers for the bank and the map service.
  if (!settings.some(({ value, own }) => own && value.startsWith('/'))) return [];
  return settings.flatMap(({ purpose, name, value, own }) => {
    const [, form, text = ''] = forms.find(([known]) => known.test(`${name}=${value}`)) ?? [];
    if (!own.trim() && isForDesk(name, value)) return `Set ${name}: ${purpose}${text}`;
    return own && form && !form.test(own) ? `Correct ${name}: ${purpose}${text}` : [];
  });
}

/** A setting as scripts read it, with its value on a desk and the comment above it. */
const setting =
  /(?:\/\*\* (.*) \*\/\n.*[:=]\s+(?:Number\()?)?process\.env\.(\w+) (?:\|\||\?\?)\s+(?:'([^']+)'|([\d_]+))/g;

/**
 * No bank can keep an address of the desk's server or of the demo bank, its telephone numbers, or a key that everybody can
 * read in the source. Nor can its customers use a map server for the public. It may keep the rest, such as the ID of the
 * phone's databases.
 */
const isForDesk = (name: string, value: string): boolean =>
  /^\/|\.example\b|openstreetmap/.test(value) || /KEY|PASSWORD|NUMBER/.test(name);

/** What settings must look like for the app to work, by their names and their values on a desk. */
const forms: [settings: RegExp, form: RegExp, text?: string][] = [
  // The app only compares these with what the phone reports, which always has a slash after the host.
  [/_END=/, /^https?:\/\/[^\s/]+\/\S*$/, ' An address such as https://bank.test/end.'],
  [/_GEOCODING=/, /^https:\/\/[^\s?]+$/, ' An https:// address without "?".'],
  [/_TILES=/, /^https:\/\/\S+\{z\}\S+$/, ' An https:// address with {z}, {x} and {y}.'],
  [/=(\/|https:)/, /^https:\/\/\S+$/, ' An https:// address.'],
  [/=\S+@/, /^\S+@\S+$/],
  [/=[\d_]+$/, /^\d+$/, ' Digits only.'],
  [/_KEY_SUFFIX=/, /^[!-~]{10}$/],
  [/_FALLBACK_KEY=/, /^[A-Za-z\d+/]{22}==$/],
  [/_STORE_KEY=/, /^[!-~]{16}$/],
];
