/*
 * Asks for the debit card data that proves ownership of the account before a UPI PIN is set. The
 * account row is filled by the script through its two span ids. Maxlength only limits the length;
 * setPin checks the digits and the month.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { setPin } from './UPISetResetVPADebitCardDtl.ts';

export default (
  <Screen title="Set UPI PIN" footer={<Button run={setPin}>Proceed</Button>}>
    <ListRow icon="account" title={<span id="accountName" />} detail={<span id="accountAddress" />} />
    <Field id="cardDigits" kind="number" label="Last 6 digits of your debit card" maxlength={6} />
    <div class="field-pair">
      <Field id="expiryMonth" kind="number" label="Expiry month" placeholder="MM" maxlength={2} />
      <Field id="expiryYear" kind="number" label="Expiry year" placeholder="YY" maxlength={2} />
    </div>
  </Screen>
);
