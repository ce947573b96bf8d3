import type { ComponentChildren } from 'preact';
import { Button } from '../button/Button.tsx';
import { OtpWait } from '../countdown/OtpWait.tsx';
import { Field } from '../field/Field.tsx';
import type { Operation } from '../page/actions.tsx';
import { Sheet } from '../sheet/Sheet.tsx';
import { otpField, otpSheet, otpText, otpWait } from './ids.ts';
import { resendOtp, verifyOtp } from './otp.ts';

interface Props {
  title?: string;
  /** Operations of a screen that does more when the customer submits an OTP or wants another. */
  verify?: Operation;
  resend?: Operation;
  /** What else the customer can do, such as correcting where the OTP goes. */
  children?: ComponentChildren;
}

/** Takes an OTP. The screen's script makes it work with `defineOtp`. */
export function OtpSheet({
  title = 'Enter the OTP',
  verify = verifyOtp,
  resend = resendOtp,
  children,
}: Props) {
  return (
    <Sheet id={otpSheet} title={title} footer={<Button run={verify}>Verify</Button>}>
      <p id={otpText} />
      <Field id={otpField} label="OTP" kind="otp" maxlength={8} autofocus />
      <OtpWait {...otpWait} run={resend} />
      {children}
    </Sheet>
  );
}
