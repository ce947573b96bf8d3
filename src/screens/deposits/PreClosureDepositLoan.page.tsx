/*
 * Asks for a loan and a paying account, and fetches the debt into the owed summary before the
 * customer can go on.
 */
import { Summary } from '../../kit/summary/Summary.tsx';
import { CalculatePreClosureamount } from './PreClosureDepositLoan.ts';
import { LoanScreen } from './shared/LoanScreen.tsx';

export default (
  <LoanScreen
    title="Close a deposit loan"
    subject="Loan"
    node="DepositLoanAccList"
    account="Pay from"
    fetch={{ run: CalculatePreClosureamount, label: 'How much do I owe?' }}
  >
    <Summary id="owed" />
  </LoanScreen>
);
