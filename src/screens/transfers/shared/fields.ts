import { isAmount, isPositive, typedAmount } from '../../../kit/rules/amountRules.ts';
import { checkField, ifAny, type Rule } from '../../../kit/rules/rules.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { formatNumber } from '../../../shell/amountTexts.ts';

/*
 * The fields that every transfer form has. Each reader returns what the customer typed, or undefined after telling them
 * what is wrong with it.
 */

export const moneyFields = { amount: 'amt_Within', message: 'desc_Within' };

export function readAmount(): string | undefined {
  const amount = typedAmount(moneyFields.amount);
  const text = 'Please enter a valid transfer amount.';
  const isRight = checkField(moneyFields.amount, amount, [
    [(typed) => isAmount(typed) && isPositive(typed), text],
  ]);
  return isRight ? withoutPaise(amount) : undefined;
}

/** The field adds paise that the customer hasn't typed. */
export const withoutPaise = (amount: string): string => amount.replace(/\.0*$/, '');

export function fillInAmount(amount: string | number): void {
  const field = document.getElementById(moneyFields.amount) as HTMLInputElement;
  field.value = formatNumber(amount) ?? '';
  // As if the customer had typed it: some forms then show the charge.
  field.dispatchEvent(new Event('focusout', { bubbles: true }));
}

export function readRemarks(): string | undefined {
  return remarksThat(ifAny(QzrPattern.alphaNumeric, 'Please enter a valid Remarks .'));
}

/** For transfers that the bank doesn't make without remarks. */
export function readNeededRemarks(): string | undefined {
  return remarksThat([QzrPattern.alphaNumeric, 'Please enter the valid description.']);
}

function remarksThat(rule: Rule): string | undefined {
  const remarks = typedIn(moneyFields.message);
  return checkField(moneyFields.message, remarks, [rule]) ? remarks : undefined;
}
