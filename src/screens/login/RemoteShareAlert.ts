import { fillList } from '../../kit/list/list.ts';
import { retrieve } from '../../runtime/store.ts';
import { openFirstScreen } from '../../shell/session/afterLogin.ts';

/** Lists the apps through which somebody else could see the screen. */
export function load_RemoteShareAlert(): void {
  const names: string[] = retrieve('RemoteShareAppLists') ?? [];
  fillList(
    'sharing_apps',
    names.map((name) => ({ name })),
  );
}

export function continueAfterWarning(): void {
  void openFirstScreen(Promise.resolve(true));
}

/** The session continues only with the button. */
export function backPressed(): void {}
