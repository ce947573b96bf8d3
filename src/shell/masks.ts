/** Numbers that are shown in part, so that their owner knows them and nobody else can use them. */

const hideMiddle = (number = '', first: number, last: number): string => {
  const end = Math.max(first, number.length - last);
  return number.slice(0, first) + 'x'.repeat(Math.max(0, end - first)) + number.slice(end);
};

export const maskCard = (number?: string): string => hideMiddle(number, 4, 4);

/** A PAN, an Aadhaar number or a customer id. */
export const maskIdentity = (number?: string): string => hideMiddle(number, 2, 2);

/** The bank hides numbers in its own way, "XXXXXXXX5678". */
export const maskedByBank = (number?: string): string => (number ?? '').replace(/[X*]/g, 'x');

export const maskMobile = (number?: string): string => hideMiddle(number, 0, 4);
