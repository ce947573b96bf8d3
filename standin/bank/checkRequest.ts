import { hundredths } from '../../src/shell/amounts/moneySums.ts';

/** Finds what only a mistake in the app can put into a request, whichever service it is for. */
export function checkRequest(body: { threeFactorAuthReq?: { TXN_Amt?: string } }): void {
  for (const [name, text] of valuesIn(body)) {
    if (/\b(undefined|null|NaN)\b|\[object /.test(text)) throw new Error(`"${name}" is "${text}"`);
    if ((isAmount([name]) && text.includes('₹')) || /^\d\d? [A-Z][a-z]{2} \d{4}$/.test(text))
      throw new Error(`"${name}" is "${text}", as customers read it: send the amount or the day itself`);
    // Customers don't see parts of a paisa: an order with such a sum isn't the one that they confirmed.
    if (isAmount([name]) && /\.\d{3,}$/.test(text))
      throw new Error(`"${name}" is ${text}: take sums that the bank has worked out through inPaise`);
  }
  // The SMS with the OTP names the amount that is paid. What only closes a deposit has no other.
  const { TXN_Amt: announced, ...order } = body.threeFactorAuthReq ?? {};
  const values = valuesIn(order);
  const amounts = values.filter(isAmount);
  // A charge and its tax may come apart, and what the customer owes is negative.
  const extras = [0, ...values.map(([, text]) => hundredths(text))];
  const isMeant = ([, text]: Value) =>
    extras.some((charge) =>
      extras.some((tax) => Math.abs(hundredths(text)) + charge + tax === hundredths(announced)),
    );
  if (announced && amounts.length > 0 && !amounts.some(isMeant))
    throw new Error(`The OTP is for ${announced}, but the order says ${amounts.join()}`);
}

type Value = [name: string, text: string];

const isAmount = ([name]: [string, ...unknown[]]) => /am(oun)?t/i.test(name);

function valuesIn(part: unknown, name = ''): Value[] {
  if (typeof part !== 'object' || part === null) return [[name, String(part ?? '')]];
  return Object.entries(part).flatMap(([member, value]) => valuesIn(value, member));
}
