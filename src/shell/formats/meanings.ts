/** The bank's own names for what customers choose, and what they mean. */
const meanings: [name: RegExp, text: string][] = [
  [/^repayment/i, 'Your instalment, credited on its due date'],
  [/^advance payment/i, 'Future instalments, paid in advance'],
  [/^part(ial)? payment/i, 'A part of the principal, in addition to the instalments'],
  [/normal ?rd$/i, 'The same amount every month'],
  [/flexi ?rd$/i, 'A fixed amount every month, and more when you can'],
  [/tvh$/i, 'One payment now, for the maturity amount you want'],
  [/^(?!.*\b60\b).*(sr\.? ?citizen|senior)/i, 'For customers aged 60 and over'],
  [/staff/i, "For the bank's staff"],
  [/\bnro\b/i, 'For non-residents, from income in India'],
  [/\bnre\b/i, 'For non-residents, from income abroad'],
];

/** Goes below such a name in a list. Empty for a name that speaks for itself. */
export const meaningOf = (name: string): string =>
  meanings
    .filter(([pattern]) => pattern.test(name))
    .map(([, text]) => text)
    .join('. ');
