import { Button } from '../../kit/button/Button';
import { Checkbox } from '../../kit/field/Checkbox';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet';

export default (
  <OrderScreen
    title="FASTag Registration"
    proof="none"
    footer={<Button run="proceed">Register</Button>}
    more={<OtpSheet />}
  >
    <h2>Drive past the queue</h2>
    <p>
      A FASTag on your windscreen pays at toll plazas by itself. Register once, then order a tag for each of
      your vehicles and recharge it from your account.
    </p>
    <Checkbox id="terms" error="terms_error">
      I accept the terms and conditions
    </Checkbox>
    <Button look="quiet" run="viewTermsAndConditions">
      Read the terms and conditions
    </Button>
  </OrderScreen>
);
