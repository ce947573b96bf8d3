/*
 * Offers the two ways to get OTPs; each `val` is also a key of `ways` and the value sought when
 * the current mode is ticked.
 */
import { Choice } from '../../kit/field/Choice.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';

export default (
  <OrderScreen title="Change OTP mode">
    <Choice
      id="otpMode"
      label="How would you like to get your OTPs?"
      options={[
        { val: 'OTP-SMS', desc: 'By SMS', detail: 'To your registered mobile number' },
        { val: 'OTP-EMAIL', desc: 'By e-mail', detail: 'To your registered e-mail address' },
      ]}
    />
  </OrderScreen>
);
