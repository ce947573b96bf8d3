import type { IconName } from '../../theme/icons.ts';

export interface MenuEntry {
  title: string;
  icon: IconName;
  /** Start of the screen and event names that are reported. */
  event?: string;
}

/** What the side menu shows. The last one is the way out. */
export const menuEntries = {
  LIT_HOME_li: { title: 'Home', icon: 'home', event: 'home_screen' },
  LIT_MY_ACCOUNTS_li: { title: 'Accounts', icon: 'account', event: 'accounts_home' },
  LIT_TRANSFERTITLE_li: { title: 'Transfer money', icon: 'transfer', event: 'transfer_fund_home' },
  LIT_UPI_li: { title: 'UPI', icon: 'upi', event: 'upi_home' },
  LIT_DEPOSITS_li: { title: 'Deposits', icon: 'deposit', event: 'deposits_home' },
  ZQ_PL_RECHARGE_li: { title: 'Recharge', icon: 'recharge', event: 'bbps_recharge_home' },
  LIT_TNEB_li: { title: 'Tamil Nadu electricity', icon: 'electricity', event: 'tneb_home' },
  ZQ_SERVICES_li: { title: 'Services', icon: 'service', event: 'services_home' },
  LIT_REQUESTS_li: { title: 'Requests', icon: 'serviceRequest', event: 'requests_home' },
  LIT_QZR_BAZARO_li: { title: 'Shopping', icon: 'shopping', event: 'qzrbazaro_home' },
  LIT_UTILITIES_li: { title: 'Utilities', icon: 'calculator', event: 'utilities_home' },
  LIT_INFO_CORNER_li: { title: 'Information', icon: 'info', event: 'info_corner_home' },
  LIT_USERMANUAL_li: { title: 'User manual', icon: 'help', event: 'usermanual_home' },
  LIT_PROFILE_li: { title: 'Profile', icon: 'customer', event: 'profile_home' },
  LIT_RATE_US_li: { title: 'Rate us', icon: 'favourite', event: 'rateus_home' },
  LIT_LOGOUT_li: { title: 'Log out', icon: 'logout' },
} satisfies Record<string, MenuEntry>;

export type EntryId = keyof typeof menuEntries;

let destinations: Record<EntryId, () => void>;

/** Areas know where the entries lead. */
export function offerSideMenu(rows: typeof destinations): void {
  destinations = rows;
}

export function openEntry(id: EntryId): void {
  destinations[id]();
}
