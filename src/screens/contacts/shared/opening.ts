import { listRecentPayees } from '../../../bank/contacts.ts';
import type { RegistrationCheck } from '../../../bank/upiBinding.ts';
import { askPhone, isForbidden } from '../../../bridge/askPhone.ts';
import type { Refusal } from '../../../bridge/services.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { asList } from '../../../runtime/values.ts';
import { isServiceOpen } from '../../../shell/availability/switches.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { activeUser, activeUserIndex } from '../../../shell/users/activeUser.ts';
import { letContactWait } from '../../../shell/users/contactPayment.ts';
import { knownAccounts } from '../../upi/shared/accounts.ts';
import {
  introducePhone,
  isRegistered,
  makeReady,
  offerUpi,
  readUpiState,
} from '../../upi/shared/registration.ts';
import { contactsOf, type Entry } from './addressBook.ts';
import { type Contact, contactList } from './screens.ts';

/** The phone's address book, read once in a session. */
let contacts: Contact[] = [];
belongsTo('customer', {
  forget: () => {
    contacts = [];
  },
});

/** Opens the contacts if the customer can pay by UPI, otherwise the step that is missing. */
async function openForCustomer(): Promise<void> {
  if (!isServiceOpen('UPI')) return;
  const state = await readUpiState();
  if (!state) return;
  if (state.kind === 'known') await leadOn(state.check);
  else if (state.kind === 'noSim' && isIOS()) await tell(...state.notice);
  else await offerUpi();
}

async function leadOn(check: RegistrationCheck): Promise<void> {
  const { status, error, responseCode: code = '', linkedAccStatus } = check;
  if (status !== 'success') {
    await tell('PLQ-ERROR-001', error);
    return;
  }
  const isKnown = isRegistered(check);
  if (isKnown && !(await makeReady(check))) return;
  if (code === '0') {
    if (await introducePhone()) await offerUpi();
  } else if (isKnown && linkedAccStatus === '0' && knownAccounts().length > 0) {
    await openWithRecents();
  } else if (/^[1-6]$/.test(code)) {
    const text = 'Please add the VPA in the UPI and proceed further';
    await offerUpi({ text, yes: Number(code) > 4 ? 'Ok' : 'Add_VPA' });
  }
}

/** Fetches the recent payees and opens the contacts. `callId` is "preLogin" for a user who isn't logged in. */
async function openWithRecents(callId?: string): Promise<void> {
  const isBeforeLogin = callId === 'preLogin';
  const isKnown = contacts.length > 0 && !isBeforeLogin;
  const request = {
    ...(isBeforeLogin && { custId: activeUser()?.custId }),
    AppVersion: fernlight.plugin.getAppversion(),
  };
  const reply = await callBank(listRecentPayees, request, {
    callId: callId ?? (isKnown ? 'Launch' : 'SERVERCALL'),
  });
  if (!reply) return;
  const recents = (reply.Response ?? [])
    // Payees without a number can't be paid here.
    .filter(({ PayeeMobileNo }) => PayeeMobileNo)
    .map(({ PayeeMobileNo, ContactDisplayName }) => ({
      PayeeMobileNo,
      ContactDisplayName: ContactDisplayName || PayeeMobileNo,
    }));
  if (!isKnown && !(await readContacts())) return;
  if (isBeforeLogin) letContactWait({ user: activeUserIndex() });
  contactList.open({ contacts, recents });
}

const everybody = {
  firstName: '',
  lastName: '',
  phoneMobile: '',
  phoneHome: '',
  phoneWork: '',
  fetchAllContacts: 'Y',
};

/** An iPhone describes the reason for the customer. */
function whyUnread(refusal: Refusal): string | undefined {
  if (isIOS()) return refusal.errorDescription;
  if (!isForbidden(refusal)) return refusal.errorMessage;
  return "Please allow Mavro to see your contacts in your phone's settings, and try again.";
}

/** Reads the phone's address book. Returns false after telling the customer why there are no contacts. */
async function readContacts(): Promise<boolean> {
  const { ok, reply } = await busyWhile(askPhone('contactSearch', { searchCriteria: everybody }));
  contacts = ok ? contactsOf(asList(reply.contacts) as Entry[], isIOS()) : [];
  if (contacts.length > 0) return true;
  const reason = ok ? '' : whyUnread(reply);
  await tell('PLQ-ERROR', reason || 'Unable to fetch the contact details from device.');
  return false;
}

publish(fernlight.app, {
  PayToContacts: { openForCustomer, getPaytoContactsBlockOutParam: openWithRecents },
});
