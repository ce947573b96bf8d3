import { dropMessages } from '../../runtime/messageBox.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { restoreBlockList } from '../blockList.ts';
import './flags.ts';
import { belongsTo, forgetAllOfCustomer, startSession } from './owners.ts';
import './state.ts';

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
  'SEARCHCLICK',
  'PAYEEDETAILS',
  'QUICKTRANSDTL',
  'FAVOURITE',
  'FAVTRANS',
  'TRANSACTIONDTL',
  'TRANSACTIONDTLOBJ',
];
belongsTo('session', { keys: sessionKeys });

/** What the screens before login begin with: a new session, with the bank's switches still in force. */
export function resetForLogin(): void {
  startSession();
  restoreBlockList();
}

/**
 * Forgets the customer who was logged in: everything in the shared state but what belongs to the phone.
 * Runs when a session has ended, and before the next customer's data come in.
 */
export function forgetCustomer(): void {
  dropMessages();
  forgetAllOfCustomer();
}

const app = { setLogoutConstantEmpty: startSession };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
