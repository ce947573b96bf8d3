import { checkField } from '../../kit/rules/rules.ts';
import { typedIn } from '../../runtime/page/text.ts';

const isChequeNumber = (text: string): boolean => /^\d{6}$/.test(text) && Number(text) > 0;

/** Returns the number in the field "chequeNumber", or undefined after telling the customer what is wrong with it. */
export function readChequeNumber(): string | undefined {
  const number = typedIn('chequeNumber');
  const isRight = checkField('chequeNumber', number, [
    [isChequeNumber, 'Please enter the six digits of the cheque number.'],
  ]);
  return isRight ? number : undefined;
}
