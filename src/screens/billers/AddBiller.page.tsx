/*
 * Shows the form for adding a biller, with autopay left out of the fields. The footer also lets
 * the customer pay a bill without registering anything.
 */
import { Button } from '../../kit/button/Button.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { instantBillPayment, proceed } from './AddBiller.ts';
import { RegistrationFields } from './shared/RegistrationFields.tsx';

export default (
  <OrderScreen
    title="Add biller"
    footer={
      <>
        <Button look="secondary" run={instantBillPayment}>
          Pay a bill
        </Button>
        <Button run={proceed}>Add biller</Button>
      </>
    }
  >
    <RegistrationFields autopay="never" />
  </OrderScreen>
);
