/*
 * Takes a customer through paying towards a loan, from the kind of payment to the result. The
 * flow's steps run in the order listed, and each adds its part to one draft: openForm gives the
 * kind of payment, readForm the accounts and the amount. The bank's check, the rows to confirm and
 * the order itself all read that draft. The tapped kind and the overdue amount live in the module
 * instead, because they are needed outside the steps, when a row is tapped or another loan is
 * selected.
 */
import type { AccountRecord } from '../../bank/accounts.ts';
import { checkPayment, fetchArrears, type PaymentMode, payLoan } from '../../bank/loans.ts';
import { offerAccounts } from '../../kit/accounts/chooser.ts';
import { checkTerms, fillField } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { endOfRefusal } from '../../kit/order/refusal.ts';
import { isAmount, isAtLeast, isAtMost } from '../../kit/rules/amountRules.ts';
import { forgiveForm, readFields } from '../../kit/rules/rules.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { type DebitAccount, findAccounts, offeredAccount } from '../../shell/accounts/debit.ts';
import { owedNumber, rupees, unsigned } from '../../shell/amounts/amountTexts.ts';
import { owedSum } from '../../shell/amounts/moneySums.ts';
import { reportTap } from '../../shell/analytics.ts';
import { meaningOf } from '../../shell/formats/meanings.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { loanPayment } from './shared/screens.ts';

interface LoanPayment {
  mode: PaymentMode;
  account: DebitAccount;
  loan: DebitAccount;
  amount: string;
}

export type ShownMode = ReturnType<typeof shownMode>;

/**
 * The whole record is kept beside its meaning, because a tapped row is read back as the payment's
 * mode and needs its type and value.
 */
const shownMode = (one: PaymentMode) => ({ ...one, meaning: meaningOf(one.type) });

/**
 * What the screen was opened with, read once when the module loads. Without it, the lists of modes
 * and accounts are empty.
 */
const terms = loanPayment.given() ?? {};
/** Product code of gold loans. */
const gold = '958';

let mode: PaymentMode = { type: '', value: '' };
/** The overdue amount, as filled in for the selected loan. */
let arrears = '';

export const { proceed, leave, backPressed } = orderFlow<LoanPayment>({
  steps: [
    'mode',
    openForm,
    'form',
    readForm,
    isAllowed,
    'confirm',
    () => {
      reportTap('loan_payment_confirm');
      return checkTerms('declrationLP');
    },
    order(payLoan, {
      // The two accounts play different parts: the branch and the CASA number come from the paying
      // account, the account ID from the loan.
      request: ({ account, loan, amount, mode: { value } }) => ({
        Request: {
          TransactionBranch: account.BRN_CODE,
          AccountId: loan.AccountNo,
          Amount: amount,
          LoanPaymentMode: value,
          CASAAccountNumber: account.AccountNo,
        },
      }),
      sum: ({ amount }) => amount,
      kind: 'money',
      events: { submitted: ['loan_payment_auth', 'loan_payment_auth_click'] },
      refused: endOfRefusal,
      result({ verdict }, { mode: { type } }) {
        reportTap('loan_payment_success');
        // It isn't paid yet.
        if (verdict === 'pending') return {};
        // The type starts the title, as in "Repayment – Normal Failed". The general titles serve a
        // mode with an empty type.
        const titles = type
          ? { done: `${type} Successfully`, failed: `${type} Failed` }
          : { done: 'Loan Amount Paid Successfully', failed: 'Loan Payment Failed' };
        return { title: verdict === 'failure' ? titles.failed : titles.done };
      },
    }),
    'result',
  ],
  rows: ({ account, loan, amount, mode: { type } }) => [
    ['Loan', loan.AccountNo],
    ['Pay from', account.AccountNo],
    ['Payment', type],
    ['Amount', rupees(amount), { total: true }],
  ],
  views: { form: { title: () => mode.type || 'Loan Payment' } },
});

export function LoanPayment_Shown(): void {
  fillList('paymentTypelist', (terms.LoanPaymentMode ?? []).map(shownMode));
}

/**
 * The mode must be set before the flow proceeds, since openForm reads it from the module and only
 * then puts it in the draft.
 */
export function paymentTypeselectList(row: Element): void {
  reportTap('loan_payment_normal');
  mode = recordOf<ShownMode>(row);
  void proceed();
}

/**
 * Prepares the form for the tapped mode, on the first visit as well as on later ones. A customer
 * who declines the notice leaves the fields and accounts as they were.
 */
async function openForm(): Promise<{ mode: PaymentMode } | undefined> {
  const { type, value } = mode;
  // Both parts must match exactly, including the en dash in the type. Only this mode has the
  // notice and the button for the overdue amount.
  const isNormal = type === 'Repayment – Normal' && value === '2';
  const text = 'No interest benefit for this option, payment will be adjusted on the date of EMI';
  if (isNormal && !(await ask(text))) return undefined;
  showIf(isNormal, 'arrears');
  // The arrears were filled in for the instalment, not for another kind of payment.
  if (!isNormal && arrears && typedIn('amt_Pay') === arrears) fillField('amt_Pay');
  // A customer who comes back for another kind of payment keeps the accounts they selected.
  offerAccounts('payingAccount', cardsOf(terms.CASAAccList), {
    chosen: chosenAccount('payingAccount')?.AccountNo ?? terms.ActiveAccNo,
    changed: forgiveForm,
  });
  // A loan selected earlier on this form goes before the one that the screen was opened with.
  offerAccounts('loanAccount', cardsOf(terms.LoanAccList), {
    chosen: chosenAccount('loanAccount')?.AccountNo ?? terms.tappedLoan,
    // An overdue amount belongs to one loan, so it goes when another is selected, but an amount
    // that the customer typed stays. If 5000 was filled in and then changed to 4000, the texts
    // differ and 4000 is kept.
    changed() {
      forgiveForm();
      if (arrears && typedIn('amt_Pay') === arrears) fillField('amt_Pay');
    },
  });
  return { mode };
}

const cardsOf = (accounts: AccountRecord[] = []): DebitAccount[] =>
  findAccounts({ kinds: ['SB', 'CA', 'LN'] }, accounts).map(offeredAccount);

export async function callFetchArrear(): Promise<void> {
  const loan = chosenAccount('loanAccount');
  if (!loan) return;
  const answer = await callBank(fetchArrears, {
    LoanPaymentInquiryRequest: { LoanAccountNumber: loan.AccountNo },
  });
  // The customer may have selected another loan while the bank was answering. The late answer is
  // then dropped, or it would fill in the arrears of the wrong loan.
  if (!answer || chosenAccount('loanAccount') !== loan) return;
  fillField('amt_Pay', owedNumber(answer.response.TotalArrears));
  // Read back from the field, not taken from the reply, so that later comparisons are with the
  // text as the field shows it.
  arrears = typedIn('amt_Pay');
}

/**
 * Gathers the accounts and the amount for the draft. The mode isn't among them, as openForm has
 * already supplied it.
 */
async function readForm(): Promise<Partial<LoanPayment> | undefined> {
  reportTap('loan_payment_proceed');
  const account = chosenAccount('payingAccount');
  const loan = chosenAccount('loanAccount');
  if (!account || !loan) {
    await tell('PLQ-INFORMATION', 'You are not allowed for this transaction.');
    return undefined;
  }
  const question =
    'Do you want to proceed for repayment of loan? For closure, please choose the option in Online Gold Loan menu.';
  // This comes before the amount is checked, so a customer who wants to close a gold loan isn't
  // first asked to correct the amount.
  if (loan.ProductCode === gold && !(await ask(question, { yes: 'Yes', no: 'No' }))) return undefined;
  const { loanMinAmt = '', loanMaxAmt = '' } = terms;
  const typed = readFields({
    // If there are several faults, the bank's own limits come first.
    amount: [
      'amt_Pay',
      [Boolean, 'Amount cannot be empty'],
      [isAmount, 'Please enter the Amount.'],
      [isAtMost(loanMaxAmt), `Maximum loan amount to be Rs.${unsigned(loanMaxAmt)}`],
      [isAtLeast(loanMinAmt), `Minimum loan amount to be Rs.${unsigned(loanMinAmt)}`],
      [isAtMost(owedSum(loan.BalanceAvail)), 'Amount cannot be higher than loan amount'],
      [isAtMost(account.BalanceAvail), 'Insufficient funds in the source account'],
      [isAtLeast('0.01'), 'Please enter the valid Amount.'],
    ],
  });
  // If the amount breaks a rule, there are no typed values and no part of the draft is returned.
  return typed && { account, loan, ...typed };
}

/** The bank's own check, before the customer confirms. */
async function isAllowed({ account, loan, amount, mode: { value } }: LoanPayment): Promise<boolean> {
  // The same payment as in the order's request, but under other field names. A change to what is
  // paid has to be made in both.
  const loanPymServiceReq = {
    Type: 'VALIDATE' as const,
    txnBranch: account.BRN_CODE,
    CASAAccNo: account.AccountNo,
    LoanAmt: amount,
    LoanAccNo: loan.AccountNo,
    LoanPaymentMode: value,
  };
  // Any reply lets the payment go on, whatever it contains. Only a call that ends without one
  // stops it.
  return (await callBank(checkPayment, { loanPymServiceReq })) !== undefined;
}
