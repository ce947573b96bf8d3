import { isPositiveAmount } from '../../../kit/rules/amountRules.ts';
import { ifAny, readFields } from '../../../kit/rules/rules.ts';
import { unsigned } from '../../../shell/amounts/amountTexts.ts';

/* The fields that every transfer form has. */

export const moneyFields = { amount: 'amt_Within', message: 'desc_Within' } as const;

/**
 * What the customer typed, or undefined after telling them what is wrong with it. Some transfers aren't made without
 * remarks.
 */
export function readMoney({ needsRemarks = false } = {}): { amount: string; message: string } | undefined {
  const typed = readFields({
    amount: [moneyFields.amount, [isPositiveAmount, 'Please enter a valid transfer amount.']],
    message: [
      moneyFields.message,
      needsRemarks
        ? [QzrPattern.alphaNumeric, 'Please enter the valid description.']
        : ifAny(QzrPattern.alphaNumeric, 'Please enter a valid Remarks .'),
    ],
  });
  return typed && { ...typed, amount: withoutPaise(typed.amount) };
}

/** The field adds paise that the customer hasn't typed. */
export const withoutPaise = (amount: string): string => amount.replace(/\.0*$/, '');

export function fillInAmount(amount: string | number): void {
  const field = document.getElementById(moneyFields.amount) as HTMLInputElement;
  field.value = unsigned(amount) ?? '';
  // As if the customer had typed it: some forms then show the charge.
  field.dispatchEvent(new Event('focusout', { bubbles: true }));
}
