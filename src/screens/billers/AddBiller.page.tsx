import { Button } from '../../kit/button/Button';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { RegistrationFields } from './shared/RegistrationFields';

export default (
  <OrderScreen
    title="Add biller"
    proof="none"
    footer={
      <>
        <Button look="secondary" run="instantBillPayment">
          Pay a bill
        </Button>
        <Button run="proceed">Add biller</Button>
      </>
    }
  >
    <RegistrationFields autopay="never" />
  </OrderScreen>
);
