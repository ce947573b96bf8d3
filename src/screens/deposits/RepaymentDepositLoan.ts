/*
 * Repays part or all of a deposit loan from an account. orderFlow passes the Repayment built by
 * readForm to the bank's check, the confirmation and the order. The debt comes from the chosen
 * loan's own record, so no amount has to be fetched first. The callback given to offerPair clears
 * what was typed for an earlier choice.
 */
import { checkRepayment, repayLoan } from '../../bank/depositLoans.ts';
import { clearFields } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { hasNoFraction, isAmount, isAtLeast, isAtMost } from '../../kit/rules/amountRules.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { rupees, unsigned } from '../../shell/amounts/amountTexts.ts';
import { owedSum } from '../../shell/amounts/moneySums.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { chosenPair, offerPair, type Pair } from './shared/accountPair.ts';
import { agreeToLoanTerms, exit, loanRemarks, loanRules, owing, payable } from './shared/loan.ts';
import { loanRepayment } from './shared/screens.ts';

interface Repayment extends Pair {
  amount: string;
  remarks: string;
}

export const { proceed, leave, backPressed } = orderFlow<Repayment>({
  steps: [
    'form',
    readForm,
    isAllowed,
    'confirm',
    agreeToLoanTerms,
    order(repayLoan, {
      request: ({ deposit, account, amount }) => {
        // A loan has the numbers of the account and the deposit behind it.
        const [DepositAccountNumber, DepositNumber] = deposit.AccountNo.split('/');
        // A loan number "123/4" gives "123" as the deposit account and "4" as the deposit number;
        // without a slash the second would be undefined. The whole text still goes out as the loan
        // number, and OutstandingLoanAmt carries the amount being repaid.
        return {
          Type: 'eDLRepayment' as const,
          eDLRepaymentReq: {
            BranchCode: deposit.BRN_CODE,
            eDLproductcode: deposit.ProductCode,
            OutstandingLoanAmt: String(Number(amount)),
            DepositNumber,
            DepositAccountNumber,
            LoanAccountNumber: deposit.AccountNo,
            CASAAccountNumber: account.AccountNo,
          },
        };
      },
      sum: ({ amount }) => amount,
      titles: { success: 'Deposit Loan Repaid Successfully', failure: 'Deposit Loan Repayment Failed' },
      ...loanRules,
    }),
    'result',
  ],
  rows: ({ deposit, account, amount, remarks }) => [
    ['Loan', deposit.AccountNo],
    ['Pay from', account.AccountNo],
    ['Remarks', remarks],
    ['Amount', rupees(amount), { total: true }],
  ],
  panelBack: 'close',
  exit,
});

export function RepaymentDepositLoan_Shown(): void {
  const { DepositLoanAccList, DebitAccList } = loanRepayment.given() ?? {};
  offerPair(owing(DepositLoanAccList), { ...payable, records: DebitAccList }, () => {
    clearFields('Repayment_Amount', 'remarks');
  });
}

function readForm(): Repayment | undefined {
  const pair = chosenPair();
  // Leaves before the fields are read, because the upper limit needs the balance of a chosen loan.
  if (!pair) return undefined;
  const owed = owedSum(pair.deposit.BalAvailable);
  // With 5000 owed, 5000 passes and 5001 is over the limit, while 0 falls below the least amount
  // and 100.50 has a fraction.
  const typed = readFields({
    amount: [
      'Repayment_Amount',
      [hasNoFraction, 'Amount cannot be in decimals'],
      [isAmount, 'Please Enter Valid Repayment Amount.'],
      [isAtLeast(1), 'Please Enter the valid Repayment Amount.'],
      [isAtMost(owed), `Please Enter Less than equal to Repayment Amount Rs.${unsigned(owed)}`],
    ],
    remarks: loanRemarks('Please Enter Valid Remarks.'),
  });
  return typed && { ...pair, ...typed };
}

/**
 * The content of the reply isn't used: having one lets the order go on, having none holds it back.
 * Number drops leading zeros, so "0500" is sent as "500".
 */
async function isAllowed({ deposit, account, amount }: Repayment): Promise<boolean> {
  const DepositRepayInqReq = {
    LoanAmount: String(Number(amount)),
    DepositLoanAccntNumber: deposit.AccountNo,
    CASAAccntNumber: account.AccountNo,
  };
  return (await callBank(checkRepayment, { DepositRepayInqReq })) !== undefined;
}
