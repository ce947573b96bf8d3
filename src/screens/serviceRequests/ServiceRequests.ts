import { menuScreen } from '../menus/shared/menuScreen.ts';
import { clickofODR } from './shared/claims.ts';

const { load, shown, open, backPressed } = menuScreen('ServiceRequests');

export { backPressed, shown as ServiceRequests_Shown };

export function load_ServiceRequests(): void {
  load();
  // The profile's update leads back here unless it was opened from the profile.
  Object.assign(globalThis, { backScreen: 'Services' });
}

export const SerReq = { onServiceReqMenu: open, clickofODR };
