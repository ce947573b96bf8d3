import { dropMessages } from '../runtime/messageBox';
import { fernlight, publish } from '../runtime/namespace';
import { store } from '../runtime/store';
import { restoreBlockList } from './blockList';
import { forgetCustomerFlags, startSessionFlags } from './flags';
import { forgetCustomerMembers, startSessionMembers } from './state';

/** What a session leaves in the store for the screens that follow, and a new session must not find. */
const sessionKeys = [
  'QZRUSERLASTUNSUCCESSLOGIN',
  'QZRDBCUSTID',
  'QZRUSERNAME',
  'QZRUSERIMG',
  'CURRENCY',
  'CurrencyCode',
  'REKYC_DUE',
  'REKYCUPDATE',
  'TRANSACTIONUNIQUEID',
  'INSTABILLFORREGBILL',
  'REGBILLERDATA',
  'PRELOGINBILLER',
  'AUTOREADFUNCTION',
  'UPDATEPROFILEBACK',
  'UPIAadhaarFlowAllow',
  'USERREGNFROMANOTHERDEVICE',
  'QRPINEXTRAAUTHENTICATION',
  'FROMSIMBINDING',
  'backscr',
  'FROMSCANPAYMENU',
  'Scanback',
  'PAYEEDETAILS',
  'QUICKTRANSDTL',
  'FAVOURITE',
  'FAVTRANS',
  'TRANSACTIONDTL',
  'TRANSACTIONDTLOBJ',
];

/** Starts the session's state anew. The login screen and the first screen run it, and every logout. */
function setLogoutConstantEmpty(): void {
  for (const key of sessionKeys) store(key, '');
  startSessionFlags();
  startSessionMembers();
}

/** What the screens before login begin with: a new session, with the bank's switches still in force. */
export function resetForLogin(): void {
  setLogoutConstantEmpty();
  restoreBlockList();
}

/**
 * Forgets the customer who was logged in: everything in the shared state but what belongs to the phone.
 * Runs when a session has ended, and before the next customer's data come in.
 */
export function forgetCustomer(): void {
  dropMessages();
  setLogoutConstantEmpty();
  forgetCustomerFlags();
  forgetCustomerMembers();
}

const app = { setLogoutConstantEmpty };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../runtime/namespace' {
  interface App extends Published {}
}
