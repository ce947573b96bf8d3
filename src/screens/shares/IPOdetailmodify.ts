import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';
import { keptApplication, showApplication } from './shared/applications.ts';

const toList = () => fernlight.util.launchScreen('viewIPOdetail', 10);
export const backPressed = wayBack(toList);

export function load_IPOdetailmodify(): void {
  fernlight.app.initSwipeMenu();
}

export async function IPOdetailmodify_Shown(): Promise<void> {
  fernlight.app.appUtilitiesInit();
  endBusy();
  if (keptApplication()) await showApplication({ refused: toList });
}
