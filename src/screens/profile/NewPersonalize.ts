import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import { paintHead } from './shared/head';
import { paintNickname } from './shared/nickname';

export function load_NewPersonalize(): void {
  paintHead();
  fernlight.app.initSwipeMenu();
}

export function NewPersonalize_Shown(): Promise<void> {
  fernlight.app.appUtilitiesInit();
  endBusy();
  return paintNickname();
}

export const backPressed = wayBack({ keys: ['PERSONALIZEBACK'], search: false });
