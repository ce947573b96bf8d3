import { Button } from '../button/Button.tsx';
import type { Actions } from '../page/actions.tsx';
import type { OtpWaitIds } from './countdown.ts';

/** Shown below an OTP field while the customer waits for the SMS. */
export function OtpWait({ link, timer, status, ...actions }: OtpWaitIds & Pick<Actions, 'run'>) {
  return (
    <div class="otp-wait" role="status">
      <span id={status}>Waiting for OTP..</span>
      <span id={timer} class="otp-wait-timer" aria-live="off" />
      <Button id={link} look="quiet" icon="resend" hidden {...actions}>
        Resend OTP
      </Button>
    </div>
  );
}
