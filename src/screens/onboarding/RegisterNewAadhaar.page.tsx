/*
 * Asks for an Aadhaar number or, after a switch, a virtual ID. The field takes 16 characters,
 * enough for the longer of the two, and the button has an id so that its text can change.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { RegisterNewAadhaar } from './RegisterNewAadhaar.ts';

export default (
  <Screen title="Aadhaar" home={false} footer={<Button run={RegisterNewAadhaar.askOtp}>Next</Button>}>
    <p>You will get an OTP on your Aadhaar-linked mobile number.</p>
    <Field id="aadharNo" kind="number" inFours label="Aadhaar number" maxlength={16} autofocus />
    <Button id="aadhaarEntry" look="quiet" run={RegisterNewAadhaar.switchEntry}>
      or you can Enter VID
    </Button>
    <OtpSheet />
  </Screen>
);
