import { fillList } from '../../kit/list/list.ts';
import { sharingWarning } from '../../shell/deviceSafety.ts';
import { openFirstScreen } from './shared/login.ts';

export type SharingApp = { name: string };

/** Lists the apps through which somebody else could see the screen. */
export function load_RemoteShareAlert(): void {
  const names = sharingWarning.given() ?? [];
  fillList<SharingApp>(
    'sharing_apps',
    names.map((name) => ({ name })),
  );
}

export function continueAfterWarning(): void {
  void openFirstScreen(Promise.resolve(true));
}

/** The session continues only with the button. */
export function backPressed(): void {}
