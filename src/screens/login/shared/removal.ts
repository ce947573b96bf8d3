/*
 * Removes users from this phone and starts the registration of new ones. Both paths first drop
 * payments that wait for a login, and share DELETE_PROFILE_FLOW: "Y" means that the removal is
 * part of a new registration. A removal works through the bank, the phone's own records and the
 * order of the remaining users, then reads the list afresh and picks the next screen.
 */
import type { UserId } from '../../../bank/ids.ts';
import { deregisterUser as removeUserAtBank } from '../../../bank/registration.ts';
import { deleteRows } from '../../../bridge/sql.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { isServiceOpen } from '../../../shell/availability/switches.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { dropNotifications, noteFirstUser } from '../../../shell/links/keptNotifications.ts';
import { openScreen, returnTo } from '../../../shell/navigation/screens.ts';
import { ask, tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { activeUser } from '../../../shell/users/activeUser.ts';
import { forgetContactPayment } from '../../../shell/users/contactPayment.ts';
import { forgetUpiOrder } from '../../../shell/users/upiOrder.ts';
import { makePrimary, readUsers, removeUser as removeRow } from '../../../shell/users/userStore.ts';
import { takeWaitingPayment } from '../../upi/shared/launches.ts';
import { requirePin } from './biometricRecords.ts';

const mostUsers = 10;

/** The bank's code for the step that deletes a user. */
const deletionStep = 'YBT_IHI_LOP_HSJ';

export function addUser(): void {
  const { data, util } = fernlight;
  if (data.scrid === 'RegisterNew') return;
  // Cleared before the checks below, so a refused registration isn't taken up again by
  // `offerReRegistration`.
  store('DELETE_PROFILE_FLOW', '');
  // With 9 users a tenth may register; with 10 the customer only gets the message.
  if (Qzr.addUser.UserList.length >= mostUsers) {
    util.displayMessage('QZR-MAX-USER');
    return;
  }
  if (!isServiceOpen('RegisterNew')) return;
  // Comes after the checks, so a waiting payment survives when registration is refused.
  dropWaitingPayments();
  openScreen('RegisterNew');
}

export async function askToRemove(): Promise<void> {
  reportStep('pre_login_delete_user_click');
  const user = activeUser();
  const agreed = await ask(
    'Do you want to remove the selected User?',
    { title: user?.nickName, yes: 'OK', no: 'Cancel' },
    'PLQ-CONF-001',
  );
  // The user was read before the question, so the one it named is the one deleted. Without an
  // active user, agreeing does nothing.
  if (agreed && user) await deleteUser(user.custId);
}

/**
 * Deletes a user from the bank's registration and from this phone. The phone forgets them whatever the bank answers.
 */
export async function deleteUser(customerId: UserId): Promise<void> {
  dropWaitingPayments();
  // Set before the first wait, so that a change of screen during any later step is noticed.
  const hasLeft = watchScreen();
  store('MAVRO_REREGISTER_USERID', customerId);
  // The list as it was before the removal. The steps below need its order to find who was first
  // and who comes next.
  const users = Qzr.addUser.UserList;
  if (!(await busyWhile(forgetUser(customerId)))) {
    // The profile is still on the phone. If the flag stayed "Y", `offerReRegistration` would go on
    // to register a new user.
    store('DELETE_PROFILE_FLOW', '');
    await tell('PLQ-ERROR', 'Failed to remove User. Please try again later');
    return;
  }
  await noteFirstUser();
  // Customers who register again find theirs.
  if (retrieve('DELETE_PROFILE_FLOW') !== 'Y') {
    await Promise.all([dropNotifications(customerId), forgetUpiOrder(customerId)]);
  }
  // Login by finger, face or voice is only for the first user, so `requirePin` runs before another
  // moves up. With users A, B and C, deleting A makes B primary; deleting B changes neither.
  if (customerId === users[0]?.custId) {
    await requirePin();
    if (users.length > 1) await makePrimary(users[1].custId);
  }
  await forgetBinding(customerId);
  // Read even if the customer has moved on, since other screens use this list too. An unreadable
  // list counts as empty and leads to SignUp.
  Qzr.addUser.UserList = (await readUsers()) ?? [];
  // A payment link may have opened another page by then.
  if (hasLeft()) return;
  if (Qzr.addUser.UserList.length > 0) fernlight.util.launchScreen('Login');
  else returnTo('SignUp');
}

/** Returns whether the phone has deleted the user. */
async function forgetUser(customerId: UserId): Promise<boolean> {
  const request = {
    DeleteUserReq: { userID: customerId },
    reginfnxds: deletionStep,
    appVersion: fernlight.plugin.getAppversion(),
  };
  const options = { callId: customerId, background: true, anywhere: true };
  // The reply isn't used: the result comes from `removeRow` alone.
  await callBank(removeUserAtBank, request, options);
  return removeRow(customerId);
}

/** Deletes the phone's UPI binding together with the user it names. */
async function forgetBinding(customerId: UserId): Promise<void> {
  store('MAVRO_REREGISTER_USERID', '');
  await deleteRows('QZRTROV.sqlite', {
    table: 'tb_mb_user_smsdtl',
    where: 'custid = ?',
    values: [customerId],
  });
}

/** Drops any payment begun before the login, because the customer has chosen something else. */
export function dropWaitingPayments(): void {
  takeWaitingPayment();
  forgetContactPayment();
}

// `removeUser` asks the customer first, whereas `deleteAddedUser` deletes at once.
publish(fernlight.app, {
  Login: { addUserBtn: addUser },
  removeUser: askToRemove,
  deleteAddedUser: deleteUser,
  updateBiometricTables: requirePin,
});
