import { typedIn } from '../../runtime/page/text.ts';
import { chosenAccount } from '../../shell/accounts/chosen.ts';
import { accountTypes } from '../payees/shared/accountTypes.ts';
import { type Checks, mobileChecks, type PayeeCheck, payeeName } from '../payees/shared/payeeForm.ts';

/** Transfers treat cards and other accounts as savings accounts. */
const others = accountTypes.map((type) =>
  ['NONE', 'CTC'].includes(type.val) ? { ...type, val: 'SB' } : type,
);

export const quickAccountTypes = {
  w: others.filter(({ desc }) => ['Savings', 'Current', 'Loan'].includes(desc)),
  o: others,
};

const isAccount = (typed: string) => QzrPattern.alphaNumericNoSpace.test(typed);
const isOther = (typed: string) => typed !== chosenAccount('QuickTxnFromAccListRow')?.AccountNo;

const account = (suffix: string): PayeeCheck[] => [
  payeeName(suffix),
  [
    `AccNo_${suffix}`,
    'benaccno',
    [
      [isAccount, 'Please enter a valid account number'],
      [isOther, 'Please enter valid account number other than from account.'],
    ],
  ],
  [
    `AccNoConf_${suffix}`,
    undefined,
    [
      [isAccount, 'Please enter valid confirm Account no.'],
      [
        (typed) => typed === typedIn(`AccNo_${suffix}`),
        'Confirm Account no. does not matches with the Account no..',
      ],
    ],
  ],
  [`Benef_${suffix}`, 'benacctype', []],
];

const ifsc: PayeeCheck = ['ifscCode', 'ifsc', [[QzrPattern.ifsc, 'Please enter valid IFSC CODE']]];

/** The rules for a payee who is paid without being added. */
export const quickChecks: Checks = {
  W: () => account('w'),
  O: () => [...account('o'), ifsc],
  M: () => [payeeName('m'), ...mobileChecks()],
};

/** A payment type depends on the account alone. */
export const payTypeChecks: Checks = {
  ...quickChecks,
  O: () => quickChecks.O().filter(([, member]) => member !== 'payeename'),
};
