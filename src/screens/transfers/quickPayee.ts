/*
 * Describes the fields and checks for paying somebody who is not in the payee list, with one form
 * per kind of transfer. The forms are functions, so each call builds a fresh description, while
 * the checks read the page only when they run. A second set reuses these forms but drops the name
 * for one kind.
 */
import { typedIn } from '../../runtime/page/text.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { accountTypes } from '../payees/shared/accountTypes.ts';
import { mobileFields, type PayeeFields, type PayeeForms, payeeName } from '../payees/shared/payeeForm.ts';

/** Transfers treat cards and other accounts as savings accounts. */
const others = accountTypes.map((type) =>
  ['NONE', 'CTC'].includes(type.val) ? { ...type, val: 'SB' } : type,
);

/**
 * The filter goes by description because the mapping above can give several types the same value,
 * SB.
 */
export const quickAccountTypes = {
  w: others.filter(({ desc }) => ['Savings', 'Current', 'Loan'].includes(desc)),
  o: others,
};

const isAccount = (typed: string) => QzrPattern.alphaNumericNoSpace.test(typed);
/**
 * With no paying account chosen, this compares with undefined and every typed number passes.
 */
const isOther = (typed: string) => typed !== chosenAccount('QuickTxnFromAccListRow')?.AccountNo;

const account = (suffix: string): PayeeFields => ({
  payeename: payeeName(suffix),
  benaccno: [
    `AccNo_${suffix}`,
    [isAccount, 'Please enter a valid account number'],
    [isOther, 'Please enter valid account number other than from account.'],
  ],
  again: [
    `AccNoConf_${suffix}`,
    [isAccount, 'Please enter valid confirm Account no.'],
    [
      (typed) => typed === typedIn(`AccNo_${suffix}`),
      'Confirm Account no. does not matches with the Account no..',
    ],
  ],
  benacctype: [`Benef_${suffix}`],
});

/** A payee who is paid without being added. */
export const quickForms: PayeeForms = {
  W: () => account('w'),
  O: () => ({ ...account('o'), ifsc: ['ifscCode', [QzrPattern.ifsc, 'Please enter valid IFSC CODE']] }),
  M: () => ({ payeename: payeeName('m'), ...mobileFields() }),
};

/** A payment type depends on the account alone. */
export const payTypeForms: PayeeForms = {
  ...quickForms,
  // Taking the name out leaves the account fields and the IFSC; W and M still ask for it.
  O() {
    const { payeename, ...address } = quickForms.O();
    return address;
  },
};
