import { fillField } from '../../../kit/field/values.ts';
import { pickIfsc } from '../../../kit/ifsc/pickIfsc.ts';
import type { Rule } from '../../../kit/rules/rules.ts';

export const accountRules: Record<'accountNumber' | 'ifsc', Rule[]> = {
  accountNumber: [
    [Boolean, 'Please enter the account number.'],
    [/^[A-Za-z\d]{5,35}$/, 'Please enter the valid account number.'],
  ],
  ifsc: [
    [Boolean, 'Please enter the IFSC.'],
    [QzrPattern.ifsc, 'Please enter the valid IFSC.'],
  ],
};

/** Lets the customer find the IFSC by bank and branch. Returns whether they selected one. */
export async function findIfsc(): Promise<boolean> {
  const ifsc = await pickIfsc();
  if (ifsc) fillField('ifsc', ifsc);
  return Boolean(ifsc);
}
