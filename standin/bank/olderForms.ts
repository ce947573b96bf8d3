/**
 * Lets `JSON.stringify` write a reply as the bank's older systems do: a list with one entry is that entry alone, amounts
 * have commas, "9,00,000.00", and accounts, customers, payees, days and codes are numbers.
 */
export function inOlderForms(name: string, value: unknown): unknown {
  if (Array.isArray(value) && value.length === 1) return value[0];
  if (typeof value !== 'string') return value;
  const isCode = /(code|status)$/i.test(name) && /^(0|[1-9]\d?)$/.test(value);
  const isPayee = /(mmid|nbin|toaccount)$/i.test(name) && /^[1-9]\d{6}$/.test(value);
  if (isCode || isPayee || /^[1-9]\d{7,14}$/.test(value)) return Number(value);
  return /^-?\d+\.\d\d$/.test(value) ? value.replace(/\B(?=(\d\d)*\d{3}\.)/g, ',') : value;
}
