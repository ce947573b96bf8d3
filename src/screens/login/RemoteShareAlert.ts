import { fillList } from '../../kit/list/list.ts';
import { sharingWarning } from '../../shell/device/deviceSafety.ts';
import { openFirstScreen } from './shared/login.ts';

export type SharingApp = ReturnType<typeof sharingApp>;

const sharingApp = (name: string) => ({ name });

/** Lists the apps through which somebody else could see the screen. */
export function load_RemoteShareAlert(): void {
  fillList('sharing_apps', (sharingWarning.given() ?? []).map(sharingApp));
}

export function continueAfterWarning(): void {
  void openFirstScreen(Promise.resolve(true));
}

/** The session continues only with the button. */
export function backPressed(): void {}
