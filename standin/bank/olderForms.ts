/**
 * Lets `JSON.stringify` write a reply as the bank's older systems do: a list with one entry is that entry alone, amounts
 * have commas, "9,00,000.00", accounts, codes and flags are numbers, an empty text is an empty record, and other texts fill
 * the width of their column, a status in capitals.
 */
export function inOlderForms(name: string, value: unknown): unknown {
  if (name === 'fernlightBody') return JSON.parse(JSON.stringify(value, inColumns));
  if (Array.isArray(value) && value.length === 1) return value[0];
  if (typeof value !== 'string') return value;
  if (value === '') return {};
  if (/^(0|[1-9]\d{0,14})$/.test(value)) return Number(value);
  return /^-?\d+\.\d\d$/.test(value) ? withCommas(value) : value;
}

/** "9,00,000.00" */
export const withCommas = (amount: string): string => amount.replace(/\B(?=(\d\d)*\d{3}\.)/g, ',');

function inColumns(name: string, value: unknown): unknown {
  if (typeof value !== 'string' || !/[a-z]/i.test(value)) return value;
  return `${name === 'status' && /^[a-z]+$/.test(value) ? value.toUpperCase() : value}  `;
}
