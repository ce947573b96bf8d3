import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';
import { leaveForSettings, sendTokenPin } from './shared/tokenPin.ts';

export function ChangeRSAPIN_Shown(): void {
  fernlight.app.initSwipeMenu();
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export const changeTokenPin = (): Promise<void> => sendTokenPin('change');

export const backPressed = wayBack(leaveForSettings);
