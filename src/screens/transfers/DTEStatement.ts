import { fillList } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';
import './shared/domestic.ts';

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
