import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { askForDigitalReKyc } from '../../shell/documents/digitalReKyc.ts';
import { openReKyc } from '../../shell/session/afterLogin.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { reKyc } from './shared/reKycReminder.ts';
import { remindNext } from './shared/reminders.ts';
import { bookVideoCall } from './shared/videoCall.ts';

declare global {
  /** Notices of the dashboard that this session has already seen. */
  var VKYCPopShown: boolean;
  var ReKYCPopShown: boolean;
  var EmailPopupShown: boolean;
}

belongsTo('session', {
  globals: () => ({ VKYCPopShown: false, ReKYCPopShown: false, EmailPopupShown: false }),
});

/** Opens the booking from the menu. A customer who books a call needs no reminder of it. */
async function VKYC_BookingValidateAPI(): Promise<void> {
  globalThis.VKYCPopShown = true;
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

publish(fernlight.app, {
  VKYC_BookingValidateAPI,
  onClickofRekyc,
  completeReKycNavigationScreen: () => openReKyc(),
});
