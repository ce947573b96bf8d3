import { Button } from '../button/Button.tsx';
import { Field } from '../field/Field.tsx';
import { field, note, resend } from './ids.ts';
import { resendTextOtp } from './textOtp.ts';

/** Field for the OTP of the bank's text service, with a control for another one. `defineTextOtp` makes it work. */
export function TextOtp() {
  return (
    <>
      <p id={note} />
      <Field id={field} label="OTP" kind="otp" maxlength={8} autofocus />
      <Button id={resend} look="quiet" run={resendTextOtp}>
        Re-Generate
      </Button>
    </>
  );
}
