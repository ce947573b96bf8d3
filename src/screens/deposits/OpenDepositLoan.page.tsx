/*
 * Lays out the loan form on the shared LoanScreen: the customer first asks how much the deposit
 * allows, sees it in the summary and enters an amount. The loan's terms have a view of their own,
 * opened through readTerms.
 */
import { Field } from '../../kit/field/Field.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { eDLDrawingPowerCalc, edlTermsAndConditionsopen } from './OpenDepositLoan.ts';
import { LoanScreen } from './shared/LoanScreen.tsx';

export default (
  <LoanScreen
    title="Borrow against a deposit"
    subject="Deposit"
    node="DepositAccList"
    account="Pay the loan to"
    fetch={{ run: eDLDrawingPowerCalc, label: 'How much can I borrow?' }}
    more={
      <View name="terms">
        <div id="loanTerms" class="bank-text" />
      </View>
    }
    read={{ id: 'readTerms', run: edlTermsAndConditionsopen }}
  >
    <Summary id="drawingPower" />
    <Field id="amount" kind="amount" label="Amount" />
  </LoanScreen>
);
