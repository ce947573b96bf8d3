/*
 * Checks a cheque number for the forms that ask for one: 000123 passes and stays text with its
 * zeros, while 000000 and 12345 don't.
 */
import type { FormField } from '../../kit/rules/rules.ts';

const isChequeNumber = (text: string): boolean => /^\d{6}$/.test(text) && Number(text) > 0;

export const chequeNumber: FormField = [
  'chequeNumber',
  [isChequeNumber, 'Please enter the six digits of the cheque number.'],
];
