/** Found once for each currency. The first look-up would hold up the dashboard, so the rupee needs none. */
const symbols = new Map([['INR', '₹']]);

/** The symbol before an amount: "₹" for INR, and if the bank names no currency. */
export function currencySymbol(currency = ''): string {
  const code = currency || 'INR';
  if (!/^[A-Z]{3}$/.test(code)) return code;
  const known = symbols.get(code);
  if (known) return known;
  const format = new Intl.NumberFormat('en-IN', { style: 'currency', currency: code });
  const symbol = format.formatToParts(0).find(({ type }) => type === 'currency')?.value ?? code;
  symbols.set(code, symbol);
  return symbol;
}
