import type { ElementDefinition } from '../definition.ts';
import { fernlight, publish } from '../namespace.ts';
import { asText, isNull } from '../values.ts';
import { fitDecimals, joinDigits, readDigits } from './digits.ts';

/** What a screen may hand over as a count of decimals. */
type Count = number | string;

/** Shows a plain number in the customer's form, "23,45,678.89"; without a mask as it is. */
function formatNumber(
  value: unknown,
  decimalSeparator = '.',
  thousandsSeparator = ',',
  decimals: Count = 0,
  mask = '',
): string {
  if (isNull(value)) return '';
  const digits = readDigits(value);
  if (!digits) return String(value);
  const text = joinDigits(digits);
  const { data, util } = fernlight;
  let shown: string | number = text;
  if (data.displayasliteral === 'Y') {
    data.displayasliteral = 'N';
    shown = util.formatNumberToLiteral(text, decimalSeparator, thousandsSeparator, decimals, mask);
  } else if (mask === 'LAKH') shown = lakh(text, decimalSeparator, thousandsSeparator, decimals);
  else if (mask === 'MILLION') shown = million(text, decimalSeparator, thousandsSeparator, decimals);
  return digits.negative ? `-${shown}` : String(shown);
}

/** Writes a plain number text with a separator in the gaps between its groups. */
const groupedAt =
  (gaps: RegExp) =>
  (text: string, decimalSeparator: string, thousandsSeparator: string, decimals: Count): string => {
    const [whole, fraction] = fitDecimals(String(text), Number(decimals)).split('.');
    const grouped = whole.replace(gaps, thousandsSeparator);
    return fraction ? grouped + decimalSeparator + fraction : grouped;
  };

// The last three digits form a group, before them pairs or threes.
const lakh = groupedAt(/\B(?=(\d\d)*\d{3}$)/g);
const million = groupedAt(/\B(?=(\d{3})+$)/g);

/** Takes the grouping out of a shown number. */
function unFormatNumber(value: unknown, thousandsSeparator: string): string {
  if (isNull(value) || value === 'undefined') return '';
  const text = String(value);
  if (thousandsSeparator === '.') return text.replaceAll('.', '').replaceAll(',', '.');
  return text.replaceAll(thousandsSeparator, '');
}

/** How many decimals an amount has: those of the currency shown beside it, or its own, or the usual ones. */
function getDecimalPoints(element?: ElementDefinition | null, row: number | string = -1): number {
  const { data } = fernlight;
  if (element?.dtyp === 'INTEGER') return 0;
  let decimals: unknown;
  if (element?.relid) {
    const id = String(row) === '-1' ? element.relid : `${element.relid}_${row}`;
    decimals = data.ccys[data.getElemValue(id)]?.decimals;
  } else decimals = element?.maxdec;
  if (isNull(decimals)) decimals = data.dfltdecimals;
  return isNull(decimals) ? 2 : Number(decimals);
}

/** A number text with exactly the given count of decimals. */
function getCcyDecFmtValue(value: string, separator: string, decimals: Count): string {
  return fitDecimals(String(value).replace(separator, '.'), Number(decimals));
}

/**
 * The figures of an amount as the customer reads them: grouped, with two decimals, and with their sign. What the bank has
 * written beside them stays, and the figures with it.
 */
export function figures(amount: unknown): string {
  if (!asText(amount)) return '';
  const { decimalseperator, thousandseperator, numbermask } = fernlight.user;
  return fernlight.util.formatNumber(amount, decimalseperator, thousandseperator, 2, numbermask);
}

const util = { formatNumber, lakh, million, unFormatNumber, getDecimalPoints, getCcyDecFmtValue };
publish(fernlight.util, util);
publish(fernlight.data, { displayasliteral: 'N' });
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
  interface Data {
    /** "Y" lets the next number be shown in its short form, "12.5L". */
    displayasliteral: 'Y' | 'N';
  }
}
