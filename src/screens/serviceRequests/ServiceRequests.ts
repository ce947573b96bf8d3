import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';
import { clickofODR } from './shared/claims.ts';

const { load, open, backPressed } = menuScreen(menus.ServiceRequests);

export { backPressed };

export function load_ServiceRequests(): void {
  load();
  // The profile's update leads back here unless it was opened from the profile.
  Object.assign(globalThis, { backScreen: 'Services' });
}

export const SerReq = { onServiceReqMenu: open, clickofODR };
