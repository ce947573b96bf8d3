/** Finds what only a mistake in the app can put into a request, whichever service it is for. */
export function checkRequest(part: unknown, name = ''): void {
  if (typeof part === 'object' && part !== null) {
    for (const [member, value] of Object.entries(part)) checkRequest(value, member);
    return;
  }
  const text = String(part ?? '');
  const isAmount = /am(oun)?t/i.test(name);
  if (/\b(undefined|null|NaN)\b|\[object /.test(text)) throw new Error(`"${name}" is "${text}"`);
  if ((isAmount && text.includes('₹')) || /^\d\d? [A-Z][a-z]{2} \d{4}$/.test(text))
    throw new Error(`"${name}" is "${text}", as customers read it: send the amount or the day itself`);
  // Customers don't see parts of a paisa: an order with such a sum isn't the one that they confirmed.
  if (isAmount && /\.\d{3,}$/.test(text))
    throw new Error(`"${name}" is ${text}: take sums that the bank has worked out through inPaise`);
}
