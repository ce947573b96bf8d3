/*
 * Sets up the app's utilities when the UPI start screen appears, then ends the busy state.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';

export function UPI_LandingPage_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export const backPressed = wayBack({});
