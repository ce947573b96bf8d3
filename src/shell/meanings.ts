/** The bank's own names for what a customer chooses, and what they mean to him. */
const meanings: [name: RegExp, text: string][] = [
  [/^repayment/i, 'Your instalment, counted on the day it is due'],
  [/^advance payment/i, 'Coming instalments, paid ahead of time'],
  [/^part(ial)? payment/i, 'A part of the loan itself, beside the instalments'],
  [/normal ?rd$/i, 'The same amount every month'],
  [/flexi ?rd$/i, 'A fixed amount every month, and more when you can'],
  [/tvh$/i, 'One payment now, for the amount that you want in the end'],
  [/^(?!.*\b60\b).*(sr\.? ?citizen|senior)/i, 'For customers aged 60 and over'],
  [/staff/i, "For the bank's staff"],
  [/\bnro\b/i, 'For non-residents, from income in India'],
  [/\bnre\b/i, 'For non-residents, from income abroad'],
];

/** Stands below such a name in a list. A name that speaks for itself has nothing below it. */
export const meaningOf = (name: string): string =>
  meanings
    .filter(([pattern]) => pattern.test(name))
    .map(([, text]) => text)
    .join('. ');
