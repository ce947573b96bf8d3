import { meantBy } from './nearest.ts';
import type { Source } from './sources.ts';

/** Libraries write these themselves. */
const foreign = /^(swiper|leaflet)-/;

/** Classes, attributes and their values that a style sheet asks for, but that no page has and no script writes. */
export function unwrittenNames(markups: string[], scripts: Source[], styles: Source[]): string[] {
  const code = scripts.map(({ text }) => withoutComments(text)).join('\n');
  const texts = code.match(/'[^'\n]*'|"[^"\n]*"|`[^`]*`/g) ?? [];
  const written = new Set([...markups, ...texts].flatMap((text) => text.match(/[\w-]+/g) ?? []));
  for (const [, name] of code.matchAll(/\bdataset\.(\w+)/g)) {
    written.add(`data-${name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`);
  }
  // Only scripts complete a name later, such as `summary-${verdict}`: markup has the whole one.
  const beginnings = [...code.matchAll(/([\w-]+-)\$\{/g)].map(([, start]) => start);
  const isWritten = (name: string) => written.has(name) || beginnings.some((start) => name.startsWith(start));
  return styles.flatMap(({ path, text }) => {
    const selectors = withoutComments(text).match(/[^{};]+(?=\{)/g) ?? [];
    const names = selectors.join().matchAll(/[.#["]([a-z][\w-]*)/gi);
    return [...new Set([...names].map(([, name]) => name))]
      .filter((name) => !foreign.test(name) && !isWritten(name))
      .map(
        (name) =>
          `${path}: no page and no script has "${name}". Correct the name, or delete the rule${meantBy(name, written)}`,
      );
  });
}

const withoutComments = (text: string) => text.replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '');
