import { fillList } from '../../kit/list/list';
import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import './shared/domestic';

export function load_DTEStatement(): void {
  fernlight.app.initSwipeMenu();
  loadDTEStatement();
}

export function DTEStatement_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export function loadDTEStatement(): void {
  fillList('transfers', DTEarray);
}

export const backPressed = wayBack({ screen: 'DomesticTE', search: false });
