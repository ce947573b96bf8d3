/*
 * Merges the text files of a folder into one record of messages and one of captions, and throws at
 * the first text that breaks a rule. A name may occur once among the messages and once among the
 * captions.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Literal, Message } from '../../src/appconfig/catalogue.ts';
import { root } from './sources.ts';

const folder = join(root, 'src/appconfig/texts');

interface Texts {
  messages?: Record<string, Message>;
  captions?: Record<string, Literal>;
}

/** The messages and captions of all areas as one. */
export async function readTexts(): Promise<Required<Texts>> {
  const all: Required<Texts> = { messages: {}, captions: {} };
  // The sorted order settles which of two files with the same name gets the blame: the later one.
  for (const file of readdirSync(folder).sort()) {
    const texts = (await import(`../../src/appconfig/texts/${file}`)) as Texts;
    for (const kind of ['messages', 'captions'] as const) {
      for (const [name, text] of Object.entries(texts[kind] ?? {})) {
        if (name in all[kind])
          throw new Error(`texts/${file}: another area already has a text called "${name}". Rename this one`);
        if (text.en.includes('<#>') !== text.hi.includes('<#>'))
          throw new Error(`texts/${file}: "${name}" has its place for a text, <#>, in one language only`);
        Object.assign(all[kind], { [name]: text });
      }
    }
  }
  return all;
}
