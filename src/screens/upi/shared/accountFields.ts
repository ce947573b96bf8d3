import { fillField } from '../../../kit/field/values.ts';
import { pickIfsc } from '../../../kit/ifsc/pickIfsc.ts';
import { isFilled } from '../../../kit/rules/amountRules.ts';
import type { Rule } from '../../../kit/rules/rules.ts';

export const accountRules: Record<'accountNumber' | 'ifsc', Rule[]> = {
  accountNumber: [
    [isFilled, 'Please enter the account number.'],
    [(text) => /^[A-Za-z\d]{5,35}$/.test(text), 'Please enter the valid account number.'],
  ],
  ifsc: [
    [isFilled, 'Please enter the IFSC.'],
    [QzrPattern.ifsc, 'Please enter the valid IFSC.'],
  ],
};

/** Lets the customer find the IFSC by bank and branch. Returns whether they selected one. */
export async function findIfsc(): Promise<boolean> {
  const ifsc = await pickIfsc();
  if (ifsc) fillField('ifsc', ifsc);
  return Boolean(ifsc);
}
