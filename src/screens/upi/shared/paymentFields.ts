import { bank } from '../../../appconfig/bank.ts';
import { isAmount, isAtLeast, isAtMost, isPositive, typedAmount } from '../../../kit/rules/amountRules.ts';
import { checkField, ifAny, type Rule } from '../../../kit/rules/rules.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { rupees } from '../../../shell/amountTexts.ts';
import { hundredths, plainAmount } from '../../../shell/moneySums.ts';
import { limitText } from './payments.ts';

interface Typed {
  /** Plain, with two decimals. */
  amount: string;
  remarks: string;
}

/** Whether a UPI payment can have this amount. `limitText` names the limits. */
export const isInLimits = (amount: string): boolean =>
  isPositive(amount) && isAtMost(bank.largestUpiPayment)(amount);

/** Reads `PaymentFields`. Returns undefined if the customer must correct something. */
export function readUpiPayment(of = '', least = ''): Typed | undefined {
  const amount = typedAmount(`amount${of}`);
  const remarks = typedIn(`remarks${of}`).trim();
  const amountRules: Rule[] = [
    [isAmount, 'Please enter vaild amount.'],
    [isInLimits, limitText()],
    [isAtLeast(least || 0), `Please enter ${rupees(least)} or more. The payee doesn't accept less.`],
  ];
  const isRight = [
    checkField(`amount${of}`, amount, amountRules),
    checkField(`remarks${of}`, remarks, [ifAny(QzrPattern.alphaNumeric, 'Please enter the valid remarks.')]),
  ];
  return isRight.every(Boolean) ? { amount: plainAmount(hundredths(amount)), remarks } : undefined;
}
