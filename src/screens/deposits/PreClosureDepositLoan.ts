/*
 * Closes a deposit loan in full from an account. The customer picks a loan and an account,
 * CalculatePreClosureamount asks the bank for the debt, and orderFlow then takes readForm, the
 * bank's check, the confirmation and the order in turn. The fetched sum is shared through the
 * module variable owed and copied into the Closure by readForm, so an amount must have been
 * fetched before the form can be read.
 */
import { checkLoanClosure, closeLoan, fetchOutstandingLoan } from '../../bank/depositLoans.ts';
import { fillField } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { currencySymbol } from '../../runtime/formats/currency.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { owedSum } from '../../shell/amounts/moneySums.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { chosenPair, offerPair, type Pair } from './shared/accountPair.ts';
import { showFetched } from './shared/fetchFirst.ts';
import { agreeToLoanTerms, exit, loanRemarks, loanRules, owing, payable } from './shared/loan.ts';
import { loanClosure } from './shared/screens.ts';

interface Closure extends Pair {
  /** As the bank writes it, perhaps with a sign. The confirmation and the order repeat it. */
  owed: string;
  remarks: string;
}

/**
 * Belongs to the loan and account chosen now. The callback in PreClosureDepositLoan_Shown drops
 * it, so that the debt of one loan isn't ordered for another.
 */
let owed: string | undefined;

export const { proceed, leave, backPressed } = orderFlow<Closure>({
  steps: [
    'form',
    readForm,
    isAllowed,
    'confirm',
    agreeToLoanTerms,
    order(closeLoan, {
      request: (closure) => ({
        Type: 'eDLClosure' as const,
        eDLClosureReq: {
          BranchCode: closure.deposit.BRN_CODE,
          CASAAccountNumber: closure.account.AccountNo,
          LoanAccountNumber: closure.deposit.AccountNo,
          OutstandingLoanAmount: closure.owed,
          eDLproductcode: closure.deposit.ProductCode,
        },
      }),
      // This owed is the one in the closure, not the module variable, so the sum matches the
      // request and the rows.
      sum: ({ owed }) => owed,
      titles: { success: 'Deposit Loan Closed Successfully', failure: 'Deposit Loan Closure Failed' },
      ...loanRules,
    }),
    'result',
  ],
  // The balance is printed as the bank wrote it, sign included, instead of going through rupees.
  // The non-breaking space keeps symbol and figure on one line.
  rows: ({ deposit, account, remarks, owed: balance }) => [
    ['Loan', deposit.AccountNo],
    ['Pay from', account.AccountNo],
    ['Remarks', remarks],
    ['Amount', `${currencySymbol()}\u00a0${balance}`, { total: true }],
  ],
  panelBack: 'close',
  exit,
  // The bank may have refused because more is owed by now.
  renew: CalculatePreClosureamount,
});

export function PreClosureDepositLoan_Shown(): void {
  const { DepositLoanAccList, DebitAccList } = loanClosure.given() ?? {};
  offerPair(owing(DepositLoanAccList), { ...payable, records: DebitAccList }, () => {
    owed = undefined;
    fillField('remarks');
    showFetched(false);
  });
}

/** Returns false after telling the customer why there is no amount. */
export async function CalculatePreClosureamount(): Promise<boolean> {
  const pair = chosenPair();
  if (!pair) return false;
  const eDLOSInquiryReq = {
    BranchCode: pair.deposit.BRN_CODE,
    DepositLoanAccountNumber: pair.deposit.AccountNo,
    CASAAccountNumber: pair.account.AccountNo,
    eDLproductcode: pair.deposit.ProductCode,
  };
  const reply = await callBank(fetchOutstandingLoan, { eDLOSInquiryReq });
  if (!reply) return false;
  // The bank's own text is kept, because the order repeats it; owedSum is applied to it for
  // display and for the check in isAllowed.
  owed = reply.eDLOSInquiryResp.response.OutstandingLoanAmt;
  paintRows('owed', [['You owe', rupees(owedSum(owed)), { total: true }]]);
  showFetched(true);
  return true;
}

function readForm(): Closure | undefined {
  const pair = chosenPair();
  const typed = readFields({ remarks: loanRemarks('Please Enter Valid Remarks.') });
  // An amount not yet fetched blocks the form here, as a missing pair or bad remarks do.
  return typed && pair && owed ? { ...pair, owed, ...typed } : undefined;
}

async function isAllowed({ account, owed: balance }: Closure): Promise<boolean> {
  const DepositClosureInqReq = {
    CASAAccntNumber: account.AccountNo,
    ClosureAmount: Number(owedSum(balance)),
  };
  return (await callBank(checkLoanClosure, { DepositClosureInqReq })) !== undefined;
}
