import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { askForDigitalReKyc } from '../../shell/documents/digitalReKyc.ts';
import { openReKyc } from '../../shell/session/afterLogin.ts';
import { reKyc } from './shared/reKycReminder.ts';
import { remindNext, settled } from './shared/reminders.ts';
import { bookVideoCall } from './shared/videoCall.ts';
import { videoReminder } from './shared/videoReminder.ts';

/** Opens the booking from the menu. A customer who books a call needs no reminder of it. */
async function VKYC_BookingValidateAPI(): Promise<void> {
  settled.add(videoReminder);
  if ((await bookVideoCall()) !== 'next') return;
  globalThis.KYCPopShown = false;
  // A notification may have led here on another page, which has no sheet for an OTP.
  if (fernlight.data.scrid === 'LandingPage') await remindNext();
}

function onClickofRekyc(): Promise<void> {
  reportTap('digital_rekyc');
  return askForDigitalReKyc(
    reKyc.withoutAadhaar ||
      'Kindly link your Aadhaar before updating your address or visit a nearby branch for address updates.',
  );
}

export const completeReKycNavigationScreen = (): Promise<void> => openReKyc();

publish(fernlight.app, {
  VKYC_BookingValidateAPI,
  onClickofRekyc,
  completeReKycNavigationScreen,
});
