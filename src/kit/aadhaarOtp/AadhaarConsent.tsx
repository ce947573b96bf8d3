import { Button } from '../button/Button.tsx';
import { DisclaimerLanguage } from './consent.ts';

/** For a page or sheet that asks for an OTP of the Aadhaar system. */
export function AadhaarConsent() {
  return (
    <>
      <p>By entering the OTP, you agree to the use of your Aadhaar number.</p>
      <Button look="quiet" icon="info" run={DisclaimerLanguage}>
        Read what I agree to
      </Button>
    </>
  );
}
