import { Button } from '../../kit/button/Button';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet';
import { Terms } from '../../kit/terms/Terms';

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
    <Terms id="terms" read={{ run: 'viewTermsAndConditions' }} />
  </OrderScreen>
);
