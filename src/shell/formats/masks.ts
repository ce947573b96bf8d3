import { asText } from '../../runtime/values.ts';

/** Numbers that are shown in part, so that their owner knows them and nobody else can use them. */

const hideMiddle = (number: string | undefined, first: number, last: number): string => {
  const text = asText(number);
  const end = Math.max(first, text.length - last);
  return text.slice(0, first) + 'x'.repeat(Math.max(0, end - first)) + text.slice(end);
};

export const maskCard = (number?: string): string => hideMiddle(number, 4, 4);

/** A PAN, an Aadhaar number or a customer id. */
export const maskIdentity = (number?: string): string => hideMiddle(number, 2, 2);

/** The bank hides numbers in its own way, "XXXXXXXX5678". */
export const maskedByBank = (number?: string): string => asText(number).replace(/[X*]/g, 'x');

export const maskMobile = (number?: string): string => hideMiddle(number, 0, 4);
