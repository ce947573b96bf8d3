/*
 * Lays out the registration of a logged-in customer, who types no details here because the flow
 * takes them from the bank's records. Register starts the flow, and the OTP sheet is there for its
 * later step.
 */
import { Button } from '../../kit/button/Button.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { proceed, viewTermsAndConditions } from './FASTagNewRegistration.ts';

export default (
  <OrderScreen
    title="FASTag Registration"
    footer={<Button run={proceed}>Register</Button>}
    more={<OtpSheet />}
  >
    <h2>Skip the queue</h2>
    <p>
      A FASTag on your windscreen pays at toll plazas automatically. Register once, then order a tag for each
      of your vehicles and recharge it from your account.
    </p>
    <Terms id="terms" read={{ run: viewTermsAndConditions }} />
  </OrderScreen>
);
