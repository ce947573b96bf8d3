/*
 * Lays out the payment a customer sees before logging in; the payee's spans are empty here and are
 * filled by id when the page is shown.
 */
import { Button } from '../../kit/button/Button.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PaymentFields } from './shared/PaymentFields.tsx';
import { upiPayDtl } from './UPI_PaymentDetails.ts';

export default (
  <Screen
    title="Payment Details"
    home={false}
    footer={<Button run={upiPayDtl.PaymentConfirmation}>Log in and pay</Button>}
  >
    <ListRow icon="payee" title={<span id="payeeName" />} detail={<span id="payeeAddress" />} />
    <PaymentFields />
  </Screen>
);
