import { Button } from '../button/Button.tsx';
import { Field } from '../field/Field.tsx';
import { forgottenPin } from '../pinBoxes/forgottenPin.ts';
import { TextOtp } from '../textOtp/TextOtp.tsx';
import { View } from '../views/View.tsx';
import { otpForm, tokenForm } from './ids.ts';
import { submitTwoFactorAuth } from './tpinProof.ts';

/** The customer confirms an order here with OTP and TPIN, or with the PIN and the code of a hardware token. */
export function TpinView() {
  return (
    <View name="authorise" footer={<Button run={submitTwoFactorAuth}>Submit</Button>}>
      <div id={otpForm}>
        <TextOtp />
        <Field
          id="pinVal"
          label="TPIN"
          kind="pin"
          maxlength={4}
          hint={`Please enter your MPIN here. ${forgottenPin}`}
        />
      </div>
      <div id={tokenForm} class="dispnone">
        <Field id="tpinVal" label="RSA PIN" kind="pin" maxlength={8} />
        <Field id="rsaCodeVal" label="RSA passcode" kind="pin" maxlength={8} />
      </div>
    </View>
  );
}
