import { askPhone } from '../../bridge/askPhone.ts';
import { belongsTo } from '../session/owners.ts';
import { isIOS } from './device.ts';

/* Customers can't take pictures of some screens. Android containers see to that themselves. */

let isBlocked = false;

function block(wanted: boolean): void {
  if (!isIOS() || wanted === isBlocked) return;
  isBlocked = wanted;
  void askPhone('nativeServiceExt', { action: wanted ? 'AppProtect_SS_Enable' : 'AppProtect_SS_Disable' });
}

export const blockScreenCapture = (): void => block(true);
export const allowScreenCapture = (): void => block(false);

belongsTo('customer', { forget: allowScreenCapture });
