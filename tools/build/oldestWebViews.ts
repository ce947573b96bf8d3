import type { BuildOptions } from 'esbuild';
import { type Declaration, Features, type Selector, type TokenOrValue, transform } from 'lightningcss';

/** The oldest web views that the app runs in: Chromium's and those of iOS. */
const chromium = 80;
const ios = [13, 4] as const;

export const scriptTarget = {
  target: [`chrome${chromium}`, `ios${ios.join('.')}`],
  // They support these, except for uses that the app doesn't have.
  supported: { destructuring: true, 'optional-chain': true, 'regexp-unicode-property-escapes': true },
  // A pattern that they can't read would keep the whole shared script from running.
  logOverride: { 'unsupported-regexp': 'error' },
} satisfies BuildOptions;

/** Rewrites a style sheet, minified by esbuild, in terms that the oldest web views know. */
export function inOldTerms(css: string): string {
  // Only they lack both of these. The library doesn't see this condition, or it would add the older name of the first.
  const lackGaps = '(not (appearance:none)) and (not (inset:0))';
  return `@supports ${lackGaps}{${translate(marginsForGaps(css))}}${translate(css)}`;
}

function translate(css: string): string {
  const { code } = transform({
    filename: 'mavro.css',
    code: Buffer.from(css),
    minify: true,
    targets: { chrome: chromium << 16, ios_saf: (ios[0] << 16) | (ios[1] << 8) },
    // The app has one colour scheme.
    exclude: Features.LightDark,
    visitor: { Declaration: eachSide, Selector: withoutIs },
  });
  return code.toString();
}

/** The sides that a short form sets, in its order. */
const sides: Record<string, string[]> = {
  inset: ['top', 'right', 'bottom', 'left'],
  'margin-block': ['margin-top', 'margin-bottom'],
  'margin-inline': ['margin-left', 'margin-right'],
  'padding-block': ['padding-top', 'padding-bottom'],
  'padding-inline': ['padding-left', 'padding-right'],
};

/** The library expands short forms only if they hold no variable, which might stand for several values. */
function eachSide(declaration: Declaration): Declaration[] | undefined {
  if (declaration.property !== 'unparsed') return undefined;
  const { propertyId } = declaration.value;
  // The library doesn't take back what it has written as null.
  const value: TokenOrValue[] = JSON.parse(
    JSON.stringify(declaration.value.value, (_, part) => part ?? undefined),
  );
  const values: TokenOrValue[][] = [[]];
  for (const part of value) {
    if (part.type === 'token' && part.value.type === 'white-space') values.push([]);
    else values.at(-1)!.push(part);
  }
  return sides[propertyId.property]?.map((side, index) => ({
    property: 'unparsed',
    value: {
      propertyId: { property: side } as typeof propertyId,
      value: values[index] ?? values[index - 2] ?? values[0],
    },
  }));
}

/** `:is(.one, .other) > p` as `.one > p, .other > p`. The library's way would change which rule wins. */
function withoutIs(selector: Selector): Selector[] | undefined {
  const at = selector.findIndex((part, index) => {
    const startsElement = index === 0 || selector[index - 1].type === 'combinator';
    return startsElement && part.type === 'pseudo-class' && part.kind === 'is';
  });
  const part = selector[at];
  if (part?.type !== 'pseudo-class' || part.kind !== 'is') return undefined;
  return part.selectors.flatMap((one) => {
    const plain = [...selector.slice(0, at), ...one, ...selector.slice(at + 1)];
    return withoutIs(plain) ?? [plain];
  });
}

/** Space between flexible boxes, for browsers that know `gap` only in grids. */
function marginsForGaps(css: string): string {
  const flexible = css.matchAll(/([^{}]+)\{([^{}]*display:(?:inline-)?flex[^{}]*)\}/g);
  return [...flexible]
    .map(([, selector, style]) => {
      const [rowGap, columnGap = rowGap] = /(?:^|;)gap:([^;]+)/.exec(style)?.[1].split(' ') ?? [];
      if (!rowGap) return '';
      if (/flex-(direction|flow):column/.test(style)) return `:is(${selector})>*+*{margin-top:${rowGap}}`;
      // Words beside an icon are no element.
      return `:is(${selector})>*+*{margin-left:${columnGap}}:is(${selector})>.icon:only-child{margin-right:${columnGap}}`;
    })
    .join('');
}
