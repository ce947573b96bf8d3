import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import { leaveForSettings, sendTokenPin } from './shared/tokenPin';

export function ChangeRSAPIN_Shown(): void {
  fernlight.app.initSwipeMenu();
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export const changeTokenPin = (): Promise<void> => sendTokenPin('change');

export const backPressed = wayBack(leaveForSettings);
