import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';

export function UPI_LandingPage_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export const backPressed = wayBack({});
