import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';
import { paintHead } from './shared/head.ts';
import { paintNickname } from './shared/nickname.ts';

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
