/*
 * Turns a biller's limits for payments from a bank account into rules, each a check with its
 * message.
 */
import type { Biller } from '../../bank/billerRecords.ts';
import { unsigned } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { isAtLeast, isAtMost } from '../rules/amountRules.ts';
import type { Rule } from '../rules/rules.ts';

/** The biller's limits for an amount that the customer chooses. */
export function limitsOf({ allowed_payment_methods = [] }: Biller): Rule[] {
  // The last matching entry counts. Without one, no rules result.
  const method = allowed_payment_methods
    .filter(({ payment_method }) => payment_method === 'BankAccount')
    .at(-1);
  // A missing, empty or negative edge gives an empty list, so that side sets no limit.
  const limit = (edge: string | undefined, holds: (edge: string) => Rule[0], text: string): Rule[] =>
    edge && hundredths(edge) >= 0 ? [[holds(edge), `${text} Payment amount to be Rs.${unsigned(edge)}`]] : [];
  return [
    ...limit(method?.min_limit, isAtLeast, 'Minimum'),
    ...limit(method?.max_limit, isAtMost, 'Maximum'),
  ];
}
