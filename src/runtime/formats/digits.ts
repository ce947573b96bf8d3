/*
 * Amounts are kept as texts of digits with at most one point: what a binary fraction would round away is
 * somebody's money.
 */

/** The first digit of each script that keyboards in India, the Gulf and Iran write, and of wide East Asian text. */
const zeros = [...'٠۰०০੦૦୦௦౦೦൦０'].map((zero) => zero.charCodeAt(0));

/** Digits of other scripts as the bank reads them: "१३५" is "135". */
export const plainDigits = (text: string): string =>
  text.replace(/[^\0-\x7f]/g, (sign) => {
    const code = sign.charCodeAt(0);
    const zero = zeros.find((first) => code >= first && code < first + 10);
    return zero ? String(code - zero) : sign;
  });

interface Digits {
  negative: boolean;
  /** Without leading zeros, but at least one digit. */
  whole: string;
  /** Without trailing zeros. */
  fraction: string;
}

/**
 * A number without its groups and the space around it, "100000.50"; any other text unchanged. In "10,50" the comma may
 * stand for a point, or a digit may be missing.
 */
export function withoutGroups(text: string): string {
  // Most texts have none, and a statement has tens of thousands of texts.
  const isGrouped = text.includes(',') && /^\s*[+-]?\d{1,3}(,\d{2,3})*,\d{3}(\.\d*)?\s*$/.test(text);
  return isGrouped ? text.trim().replaceAll(',', '') : text;
}

/** Reads a text that is a number to its end, in groups or not; null for any other. */
export function readDigits(value: unknown): Digits | null {
  const match = /^\s*([+-]?)(\d*)\.?(\d*)(?:e([+-]?\d+))?\s*$/i.exec(withoutGroups(String(value)));
  if (!match) return null;
  const [, sign, whole, fraction, exponent] = match;
  if (!whole && !fraction) return null;
  const shifted = shiftPoint(whole, fraction, Number(exponent ?? 0));
  return { ...shifted, negative: sign === '-' && /[1-9]/.test(shifted.whole + shifted.fraction) };
}

/** Multiplies by a power of ten. */
function shiftPoint(whole: string, fraction: string, places: number): Omit<Digits, 'negative'> {
  const digits = '0'.repeat(Math.max(0, -places)) + whole + fraction + '0'.repeat(Math.max(0, places));
  const point = Math.max(0, -places) + whole.length + places;
  return {
    whole: digits.slice(0, point).replace(/^0+(?=\d)/, '') || '0',
    fraction: digits.slice(point).replace(/0+$/, ''),
  };
}

export function joinDigits({ whole, fraction }: Omit<Digits, 'negative'>): string {
  return fraction ? `${whole}.${fraction}` : whole;
}

/** A plain number text times a power of ten, exactly. */
export function timesPowerOfTen(text: string, power: number): string {
  const [whole, fraction = ''] = text.split('.');
  return joinDigits(shiftPoint(whole, fraction, power));
}

/** Works on text, as there can be more digits than a number holds exactly. */
function addOne(digits: string): string {
  const [nines] = /9*$/.exec(digits)!;
  const rest = digits.slice(0, digits.length - nines.length);
  return `${rest.slice(0, -1)}${Number(rest.slice(-1)) + 1}${'0'.repeat(nines.length)}`;
}

/** Rounds an unsigned plain number text half up, keeping exactly `decimals` digits after the point. */
export function roundDigits(text: string, decimals: number): string {
  const [whole, fraction = ''] = text.split('.');
  const kept = (whole + fraction.slice(0, decimals).padEnd(decimals, '0')).replace(/^0+(?=\d)/, '') || '0';
  const rounded = (fraction.charAt(decimals) >= '5' ? addOne(kept) : kept).padStart(decimals + 1, '0');
  return decimals ? `${rounded.slice(0, -decimals)}.${rounded.slice(-decimals)}` : rounded;
}

/** Cuts or fills the fraction to a count of decimals. */
export function fitDecimals(text: string, decimals: number): string {
  const [whole, fraction = ''] = text.split('.');
  return decimals > 0 ? `${whole}.${fraction.slice(0, decimals).padEnd(decimals, '0')}` : whole;
}
