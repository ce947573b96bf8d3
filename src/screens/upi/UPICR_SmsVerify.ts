import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { isIOS } from '../../shell/device.ts';
import { finishBinding, isVerified, keepVerified, verifyPhone } from './shared/verification.ts';

export function UPICR_SmsVerify_Shown(): void {
  if (!isIOS()) fernlight.app.common.stopsmslistener();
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
