import { checkField } from '../../kit/rules/rules.ts';
import { typedIn } from '../../runtime/page/text.ts';

const isChequeNumber = (text: string): boolean => /^\d{6}$/.test(text) && Number(text) > 0;

/** The number in the field "chequeNumber"; nothing once the customer has been told what is wrong with it. */
export function readChequeNumber(): string | undefined {
  const number = typedIn('chequeNumber');
  const isRight = checkField('chequeNumber', number, [
    [isChequeNumber, 'Please enter the six digits of the cheque number.'],
  ]);
  return isRight ? number : undefined;
}
