import { isAmount, isPositive, typedAmount } from '../../../kit/rules/amountRules.ts';
import { checkField, ifAny, type Rule } from '../../../kit/rules/rules.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { typedIn } from '../../../runtime/page/text.ts';

/*
 * The fields that every transfer form has. Each reader returns what the customer typed, or undefined after telling them
 * what is wrong with it.
 */

/** IDs of the fields for the amount and the remarks. */
export interface MoneyFieldIds {
  amount: string;
  message: string;
}

export const moneyFields: MoneyFieldIds = { amount: 'amt_Within', message: 'desc_Within' };

export function readAmount(id = moneyFields.amount): string | undefined {
  const amount = typedAmount(id);
  const text = 'Please enter a valid transfer amount.';
  const isRight = checkField(id, amount, [[(typed) => isAmount(typed) && isPositive(typed), text]]);
  return isRight ? withoutPaise(amount) : undefined;
}

/** The field adds paise that the customer hasn't typed. */
export const withoutPaise = (amount: string): string => amount.replace(/\.0*$/, '');

export function fillInAmount(amount: string | number): void {
  const field = document.getElementById(moneyFields.amount) as HTMLInputElement;
  field.value = fernlight.app.formatNumber(amount) ?? '';
  // As if the customer had typed it: some forms then show the charge.
  field.dispatchEvent(new Event('focusout', { bubbles: true }));
}

export function readRemarks(id = moneyFields.message): string | undefined {
  return remarksThat(id, ifAny(QzrPattern.alphaNumeric, 'Please enter a valid Remarks .'));
}

/** For transfers that the bank doesn't make without remarks. */
export function readNeededRemarks(): string | undefined {
  return remarksThat(moneyFields.message, [QzrPattern.alphaNumeric, 'Please enter the valid description.']);
}

function remarksThat(id: string, rule: Rule): string | undefined {
  const remarks = typedIn(id);
  return checkField(id, remarks, [rule]) ? remarks : undefined;
}
