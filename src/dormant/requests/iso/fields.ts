import { parseDate, writeDate } from '../../../runtime/formats/dates.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isNull } from '../../../runtime/values.ts';
import { definitionOf, type Interface, type InterfaceField } from '../definitions.ts';
import { isoPatterns, readIsoDate, writeIsoDate } from './dates.ts';

export function interfaceOf(node: string): Interface | undefined {
  const owner = fernlight.data.scrmetadata.nodesmap[node]?.ifaceid;
  return isNull(owner) ? undefined : definitionOf(owner);
}

function ruleOf(node: string, field: string): InterfaceField | undefined {
  return interfaceOf(node)?.nodesmap[node]?.elmsmap[`${node}__${field}`];
}

const lpad = (value: unknown, length: number, fill: string): string =>
  fill ? String(value).padStart(length, fill) : String(value);
const rpad = (value: unknown, length: number, fill: string): string =>
  fill ? String(value).padEnd(length, fill) : String(value);

const fills: Record<string, string> = { ZERO: '0', SPACE: ' ' };

function fillUp(value: unknown, { pad, padchar, minlen }: InterfaceField): string {
  const fill = { L: lpad, R: rpad }[pad];
  return fill ? fill(value, minlen ?? 0, fills[padchar] ?? padchar) : String(value);
}

/** Whole hundredths: 12.34 times 100 alone would be a little less than 1234. */
const getCents = (value: unknown): number => Math.round(Number(value) * 100);
const convertNumber = (value: unknown): number => (Number(value) || 0) / 100;

/** The value of a field in the form in which a message carries it. */
function padField(node: string, field: string, value: unknown): unknown {
  const rule = ruleOf(node, field);
  switch (rule?.dtyp) {
    case 'STRING':
      return fillUp(value ?? '', rule);
    case 'NUMBER':
    case 'INTEGER': {
      const filled = fillUp(isNull(value) ? 0 : value, rule);
      return rule.cents === 'Y' ? String(getCents(filled)) : filled;
    }
    case 'DATE':
    case 'DATETIME': {
      const date = parseDate(String(value ?? ''), interfaceOf(node)?.dateformat ?? '') ?? new Date();
      if (rule.pattern) return writeDate(date, rule.pattern);
      return isoPatterns[rule.minlen ?? 0] ? writeIsoDate(date, rule.minlen!) : value;
    }
    default:
      return value;
  }
}

/** The value that a message carries, in the form in which the bank's other services write it. */
function ripField(node: string, field: string, value: unknown): unknown {
  const rule = ruleOf(node, field);
  switch (rule?.dtyp) {
    case 'STRING':
      return value ?? '';
    case 'NUMBER':
    case 'INTEGER':
      if (isNull(value)) return 0;
      return rule.cents === 'Y' ? convertNumber(value) : value;
    case 'DATE':
    case 'DATETIME': {
      if (isNull(value)) return '';
      const { dateformat } = interfaceOf(node)!;
      if (!dateformat) return value;
      if (rule.pattern) return fernlight.util.formatDate(value, rule.pattern, dateformat);
      return isoPatterns[rule.minlen ?? 0] ? readIsoDate(String(value), rule.minlen!, dateformat) : value;
    }
    default:
      return value;
  }
}

/** Takes out what `padField` has filled in. Zeros before a text may be its own, as in an account number. */
export function withoutFill(text: string, { dtyp, pad, padchar }: InterfaceField): string {
  if (dtyp === 'NUMBER' || dtyp === 'INTEGER') {
    return pad === 'L' ? text.replace(/^[ 0]+(?=[\d-])/, '') : text.trimEnd();
  }
  if (padchar !== 'SPACE') return text;
  return pad === 'L' ? text.trimStart() : text.trimEnd();
}

type MaybeDate = Date | '' | null;

const iso = {
  padField,
  ripField,
  getISO8583Date10: (date?: MaybeDate): string => writeIsoDate(date, 10),
  getISO8583Time6: (date?: MaybeDate): string => writeIsoDate(date, 6),
  getISO8583Date4: (date?: MaybeDate): string => writeIsoDate(date, 4),
  convertISO8583Date10: (text: string, pattern: string): string => readIsoDate(text, 10, pattern),
  convertISO8583Time6: (text: string, pattern: string): string => readIsoDate(text, 6, pattern),
  convertISO8583Date4: (text: string, pattern: string): string => readIsoDate(text, 4, pattern),
  lpad,
  rpad,
  getCents,
  convertNumber,
  // Values keep their ends as the bank sent them.
  ltrim: (value: string, _character?: string): string => value,
  rtrim: (value: string, _character?: string): string => value,
};
publish(fernlight.iso, iso);
declare module '../../../runtime/namespace.ts' {
  interface Iso extends Published<typeof iso> {}
}
