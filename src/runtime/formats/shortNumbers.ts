import { fernlight, publish } from '../namespace.ts';
import { roundDigits, timesPowerOfTen } from './digits.ts';

/** A letter for a power of ten, largest first. */
type Units = readonly (readonly [letter: string, power: number])[];

const indianUnits: Units = [
  ['C', 7],
  ['L', 5],
  ['K', 3],
];
const internationalUnits: Units = [
  ['T', 12],
  ['B', 9],
  ['M', 6],
  ['K', 3],
];

/** Scales an unsigned number text to the largest unit that it reaches. */
function abbreviate(text: string, units: Units, decimals: number): { value: string; letter: string } {
  const length = text.split('.')[0].length;
  const index = units.findIndex(([, power]) => length > power);
  if (index < 0) return { value: roundDigits(text, decimals), letter: '' };
  const [letter, power] = units[index];
  const value = roundDigits(timesPowerOfTen(text, -power), decimals);
  const larger = units[index - 1];
  // Rounding can reach the next unit: 999,999 is a million, not a thousand thousands.
  if (larger && value.split('.')[0].length > larger[1] - power) {
    return { value: roundDigits('1', decimals), letter: larger[0] };
  }
  return { value, letter };
}

/** The short form of an amount, "12.5L" or "1.3m". */
function formatNumberToLiteral(
  text: string,
  decimalSeparator: string,
  _thousandsSeparator: string,
  _decimals: number | string,
  mask: string,
): string | number {
  if (mask === 'LAKH') {
    const { value, letter } = abbreviate(text, indianUnits, 1);
    return letter ? value + letter : Number(text);
  }
  if (mask !== 'MILLION') return text;
  const { value, letter } = abbreviate(text.replace(decimalSeparator, '.'), internationalUnits, 1);
  return value.replace('.0', '').replace('.', decimalSeparator) + letter.toLowerCase();
}

/** The number behind a short form that the customer typed; any other text comes back as it is. */
function formatLiteralToNumber(text: string): string | number {
  const short = /^(-?)(\d+\.?\d*|\.\d+)([LCKMBT])$/i.exec(String(text));
  if (!short) return text;
  const [, sign, digits, letter] = short;
  const [, power] = [...indianUnits, ...internationalUnits].find(([unit]) => unit === letter.toUpperCase())!;
  return Number(sign + timesPowerOfTen(digits, power));
}

/** A number with its unit, "1.5K"; below a thousand the number itself. */
function convertNumber(number: number, decimals: number): string | number {
  if (number < 1000) return number;
  const { value, letter } = abbreviate(String(number), internationalUnits, decimals);
  return Number(value) + letter;
}

const util = { formatNumberToLiteral, formatLiteralToNumber, convertNumber };
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
}
