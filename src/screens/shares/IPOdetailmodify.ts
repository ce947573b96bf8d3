import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import { keptApplication, showApplication } from './shared/applications';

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
