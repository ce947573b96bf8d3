import type { JSX } from 'preact';
import { Button } from '../button/Button';
import { OtpWait } from '../countdown/OtpWait';
import { Field } from '../field/Field';
import { Sheet } from '../sheet/Sheet';
import { otpField, otpSheet, otpText, otpWait } from './ids';

/** Takes the OTP that a customer needs before login. The screen's script makes it work with `defineOtpSheet`. */
export function OtpSheet(): JSX.Element {
  return (
    <Sheet id={otpSheet} title="Enter the OTP" footer={<Button run="RegnOtpval">Verify</Button>}>
      <p id={otpText} />
      <Field id={otpField} label="One Time Password" kind="number" maxlength={8} autofocus />
      <OtpWait {...otpWait} run="TOOtpRegen" />
    </Sheet>
  );
}
