/*
 * Lays out the three stages of setting a forgotten TPIN: an OTP, the debit card, then the new PIN
 * typed twice. The OTP view is in front, and ForgetPIN.ts shows the others by name, so the view
 * names and PIN ids must match the ones used there.
 */
import { Button } from '../../kit/button/Button.tsx';
import { DebitCardForm } from '../../kit/debitCard/DebitCardForm.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { TextOtp } from '../../kit/textOtp/TextOtp.tsx';
import { View } from '../../kit/views/View.tsx';
import { atmPinTyped, proveWithCard, submitOtp, verifyChangePIN } from './ForgetPIN.ts';

export default (
  <Screen title="Forgot TPIN">
    <View name="otp" front footer={<Button run={submitOtp}>Submit</Button>}>
      <TextOtp />
    </View>
    <View name="card" footer={<Button run={proveWithCard}>Next</Button>}>
      <DebitCardForm complete={atmPinTyped} />
    </View>
    <View name="pin" footer={<Button run={verifyChangePIN}>Set TPIN</Button>}>
      <PinBoxes id="FornewPass" prefix="newTpin" count={4} label="New TPIN" hint="This is your MPIN" />
      <PinBoxes id="ForrePass" prefix="reTpin" count={4} label="Confirm TPIN" />
    </View>
  </Screen>
);
