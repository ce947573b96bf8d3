/*
 * Asks for a loan, a paying account and the amount to repay.
 */
import { Field } from '../../kit/field/Field.tsx';
import { LoanScreen } from './shared/LoanScreen.tsx';

export default (
  <LoanScreen title="Repay a deposit loan" subject="Loan" node="DepositLoanAccList" account="Pay from">
    <Field id="Repayment_Amount" kind="amount" label="Amount" />
  </LoanScreen>
);
