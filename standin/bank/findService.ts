/*
 * Gathers the service tables from the modules in one folder and picks the row that answers a
 * request. The tables are read once, while this module loads, so importers wait until they are
 * complete. A row's key is an interface ID, optionally followed by words that the request must
 * contain, separated by single spaces.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Searchable, type Services, searchList } from './service.ts';

const folder = join(import.meta.dirname, 'services');

interface Area {
  services?: Services;
  searchable?: Searchable[];
}

/** The tables of all areas as one. */
async function readServices(): Promise<Services> {
  const owners = new Map<string, string>();
  const all: Services = {};
  for (const file of readdirSync(folder).sort()) {
    const { services, searchable = [] } = (await import(pathToFileURL(join(folder, file)).href)) as Area;
    if (!services) throw new Error(`services/${file} exports no "services"`);
    for (const [name, service] of Object.entries(services)) {
      // Without this check, the later file would silently replace the earlier one's row.
      if (owners.has(name)) throw new Error(`${owners.get(name)} and ${file} both answer "${name}"`);
      owners.set(name, file);
      all[name] = service;
    }
    // Priorities start at 0 in each file, so entries of different files can share one.
    searchList.push(...searchable.map((entry, priority) => ({ ...entry, priority })));
  }
  return all;
}

const services = await readServices();

/** The row for a request: the one whose words are all in it, the most precise first. */
export function findService(interfaceId: string, body: unknown): Services[string] | undefined {
  const said = new Set(wordsOf(body));
  // Of the rows "A" and "A pay", a request to A that contains "pay" gets the second, as it has
  // more words.
  const [row] = Object.keys(services)
    .map((name) => name.split(' '))
    .filter(([id, ...words]) => id === interfaceId && words.every((word) => said.has(word)))
    .sort((one, other) => other.length - one.length);
  return row && services[row.join(' ')];
}

/** Names and texts of a request, at every depth. */
function wordsOf(value: unknown): string[] {
  // A text counts as a whole, so a row's word never matches just a part of it.
  if (typeof value !== 'object' || value === null) return [String(value)];
  return Object.entries(value).flatMap(([name, member]) => [name, ...wordsOf(member)]);
}
