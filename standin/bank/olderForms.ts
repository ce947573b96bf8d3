/**
 * Lets `JSON.stringify` write a reply as the bank's older systems do: a list with one entry is that entry alone, and
 * amounts have commas, "9,00,000.00".
 */
export function inOlderForms(_name: string, value: unknown): unknown {
  if (Array.isArray(value) && value.length === 1) return value[0];
  const isAmount = typeof value === 'string' && /^-?\d+\.\d\d$/.test(value);
  return isAmount ? value.replace(/\B(?=(\d\d)*\d{3}\.)/g, ',') : value;
}
