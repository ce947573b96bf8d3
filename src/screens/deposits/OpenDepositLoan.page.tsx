import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { LoanScreen } from './shared/LoanScreen';

export default (
  <LoanScreen
    title="Borrow against a deposit"
    subject="Deposit"
    node="DepositAccList"
    account="Pay the loan to"
    fetch={{ run: 'eDLDrawingPowerCalc', label: 'How much can I borrow?' }}
    more={
      <View name="terms">
        <div id="loanTerms" />
      </View>
    }
    terms={
      <Button id="readTerms" look="quiet" run="edlTermsAndConditionsopen">
        Read the terms and conditions
      </Button>
    }
  >
    <Summary id="drawingPower" />
    <Field id="amount" kind="amount" label="Amount" />
  </LoanScreen>
);
