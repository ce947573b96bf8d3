import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.ServiceRequests);

export { backPressed, load as load_ServiceRequests };

export const SerReq = { onServiceReqMenu: open };
