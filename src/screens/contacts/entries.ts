import type { RecentPayee } from '../../bank/contacts.ts';
import { loadArea } from '../../runtime/loader/scripts.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { busyWhile } from '../../shell/busy.ts';
import { callArea } from '../../shell/callArea.ts';
import { mayUseUpi } from '../../shell/deviceFacts.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { offerStart } from '../../shell/session/starts.ts';

/** A number in the phone's address book. Whoever has several is there several times. */
export interface Contact {
  firstName: string;
  phoneHome: string;
}

/** Whom a customer wants to pay once he is logged in. */
interface ChosenContact {
  flg: true;
  /** Place of the user who is to log in, among those of the phone. */
  ActSwiperInd: number;
  ContactDisplayName: string;
  MobileNo: string;
}

const state = () => ({
  contacts: [] as Contact[],
  recentTransfer: [] as RecentPayee[],
  /** The customer looks at his contacts and isn't logged in yet. */
  clickedPrePayToContact: false,
  prePayToContact: undefined as ChosenContact | undefined,
  /** Place of the user who was in front when the contacts were opened before the login. */
  dashSwiper: 0,
});

belongsTo('customer', { members: () => ({ PayToContacts: state() }) });
declare module '../../shell/session/state.ts' {
  interface SharedState {
    PayToContacts: ReturnType<typeof state>;
  }
}

/** The area's own operations come with the first that is called. */
const loadContacts = () => busyWhile(loadArea('upi').then(() => loadArea('contacts')));

/** Opens the contacts for a customer who is logged in. */
async function launchPayToContactMenu(): Promise<void> {
  reportStep('pay_to_contact_click');
  store('backscr', '');
  store('FROMSCANPAYMENU', '');
  Qzr.UPIDetails.isUPILandNav = 'Y';
  if (!(await mayUseUpi())) return;
  await loadContacts();
  await callArea('PayToContacts.openForCustomer');
}

/** The same from a menu. Whoever starts there has done with the contact that he had chosen before the login. */
function payContacts(): Promise<void> {
  clearPrePayToContactsGlobals();
  return launchPayToContactMenu();
}

/** Fetches whom the customer has paid lately, and opens the contacts. "preLogin" for a user who isn't logged in. */
async function getPaytoContactsBlockOutParam(callId?: string): Promise<void> {
  await loadContacts();
  await callArea('PayToContacts.openWithRecents', callId);
}

/**
 * Whether a contact that was chosen before the login waits to be paid. "SwiperCheck" asks it for the login screen,
 * "LoginCheck" for the customer who has logged in: if he isn't the one who has chosen, the choice is forgotten.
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
  const none = { clickedPrePayToContact: false, prePayToContact: undefined };
  Object.assign(Qzr.PayToContacts, none);
}

offerStart({
  // A payment that another app has asked for comes first.
  isWaiting: () => !Qzr.UPIDetails.isIntentLaunch && chkPrePayToContactLaunch('LoginCheck'),
  goOn: launchPayToContactMenu,
});

publish(fernlight.app, {
  payContacts,
  PayToContacts: {
    launchPayToContactMenu,
    getPaytoContactsBlockOutParam,
    chkPrePayToContactLaunch,
    clearPrePayToContactsGlobals,
  },
});
