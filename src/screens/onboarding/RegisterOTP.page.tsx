/*
 * Holds two views, with the OTP in front at first; the one for a token's PIN and passcode comes
 * forward when `load_RegisterOTP` asks for it. Each has its own Submit and handler.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { TextOtp } from '../../kit/textOtp/TextOtp.tsx';
import { View } from '../../kit/views/View.tsx';
import { RegisterOTP } from './RegisterOTP.ts';

export default (
  <Screen title="Registration" home={false}>
    <View name="otp" front footer={<Button run={RegisterOTP.RegnOtpval}>Submit</Button>}>
      <TextOtp />
    </View>
    <View name="token" footer={<Button run={RegisterOTP.submitRSAVal}>Submit</Button>}>
      <Field id="rsa_pin" label="RSA PIN" kind="pin" maxlength={8} />
      <Field id="rsa_passcode" label="RSA passcode" kind="pin" maxlength={8} />
    </View>
  </Screen>
);
