import { Summary } from '../../kit/summary/Summary';
import { LoanScreen } from './shared/LoanScreen';

export default (
  <LoanScreen
    title="Close a deposit loan"
    subject="Loan"
    node="DepositLoanAccList"
    account="Pay from"
    fetch={{ run: 'CalculatePreClosureamount', label: 'How much do I owe?' }}
  >
    <Summary id="owed" />
  </LoanScreen>
);
