import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { callArea } from '../../shell/callArea.ts';
import type { IconName } from '../../theme/icons.ts';
import { enterUpi } from './scanAndPay.ts';

export interface MenuEntry {
  id: string;
  title: string;
  icon: IconName;
  /** Start of the screen and event names that are reported. */
  event?: string;
  open: () => void;
}

const screen = (id: string) => (): void => fernlight.util.launchScreen(id, 9);

/** The last one is the way out. */
export const menuEntries: MenuEntry[] = [
  { id: 'LIT_HOME_li', title: 'Home', icon: 'home', event: 'home_screen', open: screen('LandingPage') },
  {
    id: 'LIT_MY_ACCOUNTS_li',
    title: 'Accounts',
    icon: 'account',
    event: 'accounts_home',
    open: () => callArea('launchAccounts'),
  },
  {
    id: 'LIT_TRANSFERTITLE_li',
    title: 'Transfer money',
    icon: 'transfer',
    event: 'transfer_fund_home',
    open: screen('TransferHamburgerMenu'),
  },
  {
    id: 'LIT_UPI_li',
    title: 'UPI',
    icon: 'upi',
    event: 'upi_home',
    open: () => {
      store('FROMUPIMENU', true);
      enterUpi();
    },
  },
  {
    id: 'LIT_DEPOSITS_li',
    title: 'Deposits',
    icon: 'deposit',
    event: 'deposits_home',
    open: () => fernlight.app.common.InitModuleBadge('DEPOSIT', 'DepositMenu'),
  },
  {
    id: 'ZQ_PL_RECHARGE_li',
    title: 'Recharge',
    icon: 'recharge',
    event: 'bbps_recharge_home',
    open: screen('FavoriteRecharges'),
  },
  {
    id: 'LIT_TNEB_li',
    title: 'Tamil Nadu electricity',
    icon: 'electricity',
    event: 'tneb_home',
    open: screen('TNEBMenu'),
  },
  {
    id: 'ZQ_SERVICES_li',
    title: 'Services',
    icon: 'service',
    event: 'services_home',
    open: screen('Services'),
  },
  {
    id: 'LIT_REQUESTS_li',
    title: 'Requests',
    icon: 'request',
    event: 'requests_home',
    open: screen('Requests'),
  },
  {
    id: 'LIT_QZR_BAZARO_li',
    title: 'Shopping',
    icon: 'shopping',
    event: 'qzrbazaro_home',
    open: () => callArea('openNucleiCategory', 'QZR Bazaro'),
  },
  {
    id: 'LIT_UTILITIES_li',
    title: 'Utilities',
    icon: 'calculator',
    event: 'utilities_home',
    open: screen('Utilities'),
  },
  {
    id: 'LIT_INFO_CORNER_li',
    title: 'Information',
    icon: 'info',
    event: 'info_corner_home',
    open: screen('Info_Corner'),
  },
  {
    id: 'LIT_USERMANUAL_li',
    title: 'User manual',
    icon: 'help',
    event: 'usermanual_home',
    open: () => callArea('userManualpdfDownload'),
  },
  {
    id: 'LIT_PROFILE_li',
    title: 'Profile',
    icon: 'customer',
    event: 'profile_home',
    open: () => callArea('fetchVoiceAuthType', 'PROFILE'),
  },
  {
    id: 'LIT_RATE_US_li',
    title: 'Rate us',
    icon: 'favourite',
    event: 'rateus_home',
    open: () => {
      Object.assign(globalThis, { isRateUs: true, isDashboardRateus: true });
      fernlight.util.launchScreen('LandingPage', 9);
    },
  },
  { id: 'LIT_LOGOUT_li', title: 'Log out', icon: 'logout', open: () => fernlight.app.qzrLogout() },
];
