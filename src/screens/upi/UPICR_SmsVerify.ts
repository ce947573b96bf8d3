import { wayBack } from '../../kit/views/wayBack.ts';
import { stopListeningForOtp } from '../../shell/device/otpReader.ts';
import { finishBinding, isVerified, keepVerified, verifyPhone } from './shared/verification.ts';

export function UPICR_SmsVerify_Shown(): void {
  stopListeningForOtp();
  if (isVerified()) void finishBinding();
}

/** Continues a binding that was interrupted after its SMS was sent. */
async function onVerifySmsClick(): Promise<void> {
  const kind = Qzr.UPIDetails.commonLibAction === '2' ? 'remap' : 'validate';
  const answer = await verifyPhone(kind, false);
  if (!answer) return;
  keepVerified(answer);
  await finishBinding();
}

export const upismsverify = { onVerifySmsClick };
/** Going back to the choice of a SIM would send the SMS again. */
export const backPressed = wayBack({ screen: 'LandingPage' });
