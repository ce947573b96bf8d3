import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <Screen title="Cheque status" footer={<Button run="showChequeStatus">Show status</Button>}>
    <AccountChooser id="account" title="Account" balance="none" />
    <Field
      id="chequeNumber"
      kind="number"
      maxlength={6}
      label="Cheque number"
      hint="The six digits at the bottom left of the cheque"
      on={{ input: 'hideChequeStatus' }}
    />
    <Summary id="chequeStatus" hidden live />
  </Screen>
);
