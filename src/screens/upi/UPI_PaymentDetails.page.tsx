import { Button } from '../../kit/button/Button';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { PaymentFields } from './shared/PaymentFields';

export default (
  <Screen
    title="Payment Details"
    home={false}
    footer={<Button run="upiPayDtl.PaymentConfirmation">Log in and pay</Button>}
  >
    <ListRow icon="payee" title={<span id="payeeName" />} detail={<span id="payeeAddress" />} />
    <PaymentFields />
  </Screen>
);
