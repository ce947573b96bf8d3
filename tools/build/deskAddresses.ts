import { readFile } from 'node:fs/promises';
import { sourceFiles, sourcePath } from './sources.ts';

/**
 * On a desk, one server hands out the app and answers for the bank and the map service. A container has no such server:
 * an address there that begins with "/" leads nowhere. Returns a line for each setting that is still missing.
 */
export async function missingAddresses(settings: Record<string, string | undefined>): Promise<string[]> {
  const files = sourceFiles('.ts').filter((file) => sourcePath(file).startsWith('src/appconfig/'));
  const texts = await Promise.all(files.map((file) => readFile(file, 'utf8')));
  const addresses = texts.flatMap((text) => [...text.matchAll(/process\.env\.(\w+) \?\? '(\/[^']*)'/g)]);
  const missing = addresses.filter(([, name]) => !settings[name]);
  // Without any of them, this is a build for a desk.
  if (missing.length === addresses.length) return [];
  return missing.map(([, name, address]) => `a container can't reach "${address}". Set ${name}`);
}
