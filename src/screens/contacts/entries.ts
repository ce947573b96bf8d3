import { openNewSheet } from '../../kit/sheet/newSheet.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { callArea } from '../../shell/callArea.ts';
import { mayUseUpi } from '../../shell/device/deviceFacts.ts';
import { offerStart } from '../../shell/session/afterLogin.ts';
import { contactPayment, forgetContactPayment } from '../../shell/users/contactPayment.ts';
import { waitingPayment } from '../upi/shared/launches.ts';

/** Opens the contacts for a customer who is logged in. */
async function launchPayToContactMenu(): Promise<void> {
  reportStep('pay_to_contact_click');
  Qzr.UPIDetails.isUPILandNav = 'Y';
  if (!(await mayUseUpi())) return;
  await callArea('PayToContacts.openForCustomer');
}

/** Opens the contacts from a menu. A contact selected before the login is forgotten. */
function payContacts(): Promise<void> {
  forgetContactPayment();
  return launchPayToContactMenu();
}

/** Returns whether the customer has selected a contact before the login. If another user has, forgets it. */
function keepOwnContact(): boolean {
  const { user = -1, contact } = contactPayment() ?? {};
  const isOwn = Qzr.addUser.UserList[user]?.custId === Qzr.custDetails.userId;
  if (!isOwn) forgetContactPayment();
  return isOwn && contact !== undefined;
}

/** Shows for a moment that the login has worked. */
async function showLogin(): Promise<void> {
  const text = document.createElement('p');
  text.textContent = 'Next, you can pay your contact.';
  const sheet = openNewSheet('loggedIn', 'You are logged in', text);
  setTimeout(() => sheet.close(), 3000);
  await new Promise((resolve) => sheet.addEventListener('close', resolve));
}

offerStart({
  // A payment that another app has asked for comes first.
  isWaiting: () => !waitingPayment() && keepOwnContact(),
  async goOn() {
    const hasLeft = watchScreen();
    await showLogin();
    if (!hasLeft()) await launchPayToContactMenu();
  },
});

publish(fernlight.app, { payContacts });
