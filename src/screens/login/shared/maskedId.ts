/** Hides all but the last three characters of a customer ID. */
export function maskedCustomerId(customerId: unknown): string {
  if (typeof customerId !== 'string') return '';
  return customerId.slice(0, -3).replace(/./g, 'X') + customerId.slice(-3);
}
