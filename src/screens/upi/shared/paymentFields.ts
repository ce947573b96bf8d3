import { bank } from '../../../appconfig/bank.ts';
import { isAmount, isAtLeast, isAtMost, isPositive } from '../../../kit/rules/amountRules.ts';
import { ifAny, readFields } from '../../../kit/rules/rules.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../../shell/amounts/moneySums.ts';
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
  const typed = readFields({
    amount: [
      `amount${of}`,
      [isAmount, 'Please enter vaild amount.'],
      [isInLimits, limitText()],
      [isAtLeast(least || 0), `Please enter ${rupees(least)} or more. The payee doesn't accept less.`],
    ],
    remarks: [`remarks${of}`, ifAny(QzrPattern.alphaNumeric, 'Please enter the valid remarks.')],
  });
  return typed && { ...typed, amount: plainAmount(hundredths(typed.amount)) };
}
