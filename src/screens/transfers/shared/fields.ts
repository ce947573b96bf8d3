import { isAmount, isPositive, typedAmount } from '../../../kit/rules/amounts';
import { checkField, type Rule } from '../../../kit/rules/rules';
import { fernlight } from '../../../runtime/namespace';
import { typedIn } from '../../../runtime/page/text';

/*
 * The fields that every transfer form has. Each answers what the customer has typed, or undefined once he
 * has been told what is wrong with it.
 */

export function readAmount(): string | undefined {
  const amount = typedAmount('amt_Within');
  const text = 'Please enter a valid transfer amount.';
  const isRight = checkField('amt_Within', amount, [[(typed) => isAmount(typed) && isPositive(typed), text]]);
  // The field adds the paise that nobody typed.
  return isRight ? amount.replace(/\.0*$/, '') : undefined;
}

export function fillInAmount(amount: string | number): void {
  const field = document.getElementById('amt_Within') as HTMLInputElement;
  field.value = fernlight.app.formatNumber(amount) ?? '';
}

const isClean = (text: string) => QzrPattern.alphaNumeric.test(text);

export function readRemarks(): string | undefined {
  return remarksThat((text) => text === '' || isClean(text), 'Please enter a valid Remarks .');
}

/** For the transfers that the bank doesn't make without. */
export function readNeededRemarks(): string | undefined {
  return remarksThat(isClean, 'Please enter the valid description.');
}

function remarksThat(...rule: Rule): string | undefined {
  const remarks = typedIn('desc_Within');
  return checkField('desc_Within', remarks, [rule]) ? remarks : undefined;
}
