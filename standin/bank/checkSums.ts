/** Customers don't see parts of a paisa: an order with such a sum isn't the one that they confirmed. */
export function checkSums(part: unknown, name = ''): void {
  if (typeof part === 'object' && part !== null) {
    for (const [member, value] of Object.entries(part)) checkSums(value, member);
  } else if (/am(oun)?t/i.test(name) && /\.\d{3,}$/.test(String(part))) {
    throw new Error(`"${name}" is ${part}: take sums that the bank has worked out through inPaise`);
  }
}
