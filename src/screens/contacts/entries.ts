import type { RecentPayee } from '../../bank/contacts.ts';
import { loadArea } from '../../runtime/loader/scripts.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { busyWhile } from '../../shell/busy.ts';
import { callArea } from '../../shell/callArea.ts';
import { mayUseUpi } from '../../shell/deviceFacts.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { offerStart } from '../../shell/session/starts.ts';
import { waitingPayment } from '../upi/shared/launches.ts';

/** A number in the phone's address book. A person with several numbers has a record for each. */
export interface Contact {
  firstName: string;
  phoneHome: string;
}

/** The contact to pay after the login. */
interface ChosenContact {
  /** Index of the user who must log in, among the phone's users. */
  ActSwiperInd: number;
  ContactDisplayName: string;
  MobileNo: string;
}

const state = () => ({
  contacts: [] as Contact[],
  recentTransfer: [] as RecentPayee[],
  /** The contacts were opened before the login. */
  clickedPrePayToContact: false,
  prePayToContact: undefined as ChosenContact | undefined,
  /** Index of the user selected when the contacts were opened before the login. */
  dashSwiper: 0,
});

belongsTo('customer', { members: () => ({ PayToContacts: state() }) });
declare module '../../shell/session/state.ts' {
  interface SharedState {
    PayToContacts: ReturnType<typeof state>;
  }
}

/** The area's scripts load with its first operation. */
const loadContacts = () => busyWhile(loadArea('upi').then(() => loadArea('contacts')));

/** Opens the contacts for a customer who is logged in. */
async function launchPayToContactMenu(): Promise<void> {
  reportStep('pay_to_contact_click');
  Qzr.UPIDetails.isUPILandNav = 'Y';
  if (!(await mayUseUpi())) return;
  await loadContacts();
  await callArea('PayToContacts.openForCustomer');
}

/** Opens the contacts from a menu. A contact selected before the login is forgotten. */
function payContacts(): Promise<void> {
  clearPrePayToContactsGlobals();
  return launchPayToContactMenu();
}

/** Fetches the recent payees and opens the contacts. `callId` is "preLogin" for a user who isn't logged in. */
async function getPaytoContactsBlockOutParam(callId?: string): Promise<void> {
  await loadContacts();
  await callArea('PayToContacts.openWithRecents', callId);
}

/**
 * Whether a contact selected before the login still has to be paid. The login screen asks with "SwiperCheck". After
 * the login, "LoginCheck" forgets the contact if another user selected it.
 */
function chkPrePayToContactLaunch(mode: 'LoginCheck' | 'SwiperCheck'): boolean {
  const { clickedPrePayToContact, prePayToContact } = Qzr.PayToContacts;
  if (!clickedPrePayToContact || !prePayToContact) return false;
  const chooser = Qzr.addUser.UserList[prePayToContact.ActSwiperInd]?.custId;
  if (mode === 'SwiperCheck' || String(chooser) === String(Qzr.custDetails.userId)) return true;
  clearPrePayToContactsGlobals();
  return false;
}

function clearPrePayToContactsGlobals(): void {
  Object.assign(Qzr.PayToContacts, { clickedPrePayToContact: false, prePayToContact: undefined });
}

offerStart({
  // A payment that another app has asked for comes first.
  isWaiting: () => !waitingPayment() && chkPrePayToContactLaunch('LoginCheck'),
  goOn: launchPayToContactMenu,
});

publish(fernlight.app, {
  payContacts,
  PayToContacts: {
    getPaytoContactsBlockOutParam,
    chkPrePayToContactLaunch,
    clearPrePayToContactsGlobals,
  },
});
