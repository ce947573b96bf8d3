import type { Source } from '../build/sources.ts';

/** Finds what the oldest web views silently ignore, in a script or a style sheet. On a desk it all works. */
export function findUnreadable({ path, text }: Source): string[] {
  const rules = unreadable[path.endsWith('.css') ? 'css' : 'ts'];
  const needed = text.replace(optional, '');
  return rules.flatMap(([rule, advice]) => {
    const found = rule.exec(needed)?.[0].trim();
    return found ? [`${path}: the oldest web views can't read "${found}". Write ${advice}`] : [];
  });
}

/** Styles that older web views may ignore: those after `@supports`, and those that replace a plainer value. */
const optional = /@supports[^{]*\{(?:[^{}]*\{[^{}]*\})*[^{}]*\}|(?<=[;{]\s*([\w-]+):[^;{}]*;\s*)\1:[^;{}]*;/g;

/** What neither the build nor the app itself brings to the oldest web views, and what to write instead. */
const unreadable: Record<'css' | 'ts', [RegExp, string][]> = {
  css: [
    [/\b\d+[dsl]v[hw]\b/, 'var(--window-height)'],
    [/\b\d+cq\w+\b/, 'var(--card-width)'],
    [/(?<=[;{]\s*)aspect-ratio:/, 'a width and a height'],
    [/(?<=[;{]\s*)(translate|rotate|scale):/, 'transform'],
    [/\binset-\w+\S*:|\bborder-(inline|block):/, 'the names of the sides'],
    [/[^\s,{}]:is\(|:has\((?:[^(){]|\([^()]*\))*:is\(|:where\(/, 'a list of whole selectors'],
    [/@(container|layer|scope|starting-style)\b/, 'plain rules'],
  ],
  ts: [[/(['"`])[^'"`\n]*(:(is|where|has)\(|:not\([^()]*[ ,>])[^'"`\n]*\1/, 'simple selectors, one by one']],
};
