import { askPhone } from '../../bridge/askPhone.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../analytics.ts';
import { busyWhile } from '../busy.ts';
import { cardOf } from '../credentials/failures.ts';
import { openScreen, returnTo } from '../navigation/screens.ts';
import { tell } from '../question.ts';
import { noRegistration } from '../session/state.ts';
import { addLoginRecord, biometricKind, createLoginTables, loadLoginRecords } from './loginRecords.ts';
import { createUserTable, readUsers, storeUser } from './userStore.ts';

/**
 * Keeps the customer who has just registered on this phone, with a record for each way to log in, and leads to the
 * login screen. `welcome` is what they read if that has worked.
 */
export async function keepRegisteredUser(welcome: string, event?: string): Promise<void> {
  const { isStored, isReady, canLogIn } = await busyWhile(storeRegisteredUser(event));
  const done = isReady ? { title: 'User Added Successfully!', ok: 'PROCEED TO LOGIN' } : {};
  if (isStored) await tell('PLQ-INFORMATION', welcome, done);
  else await tell('QZR-USER-NOT-STORED');
  openLogin(canLogIn);
}

async function storeRegisteredUser(event?: string) {
  const { regn } = Qzr;
  // If the database was late at the start, or failed, the phone has no tables yet.
  await createUserTable();
  await createLoginTables();
  const isStored = await storeUser(regn);
  if (isStored) await addLoginRecord('voice', {});
  const kind = biometricKind();
  const isReady = isStored && (await addLoginRecord(kind, {}));
  if (isReady && event && kind === 'fingerprint') reportStep(event);
  // Before the customer reads anything: a link that comes above the message leads to the login screen too.
  return { isStored, isReady, canLogIn: await takeUsers() };
}

/** Reads the phone's users and their ways to log in. Returns whether anybody can log in. */
async function loadUsers(): Promise<boolean> {
  const users = await readUsers();
  if (!users?.length) return false;
  Qzr.addUser.UserList = users;
  await loadLoginRecords('voice');
  return loadLoginRecords(biometricKind());
}

/** Gets the login screen ready for a new user. Registration data end here. Returns whether anybody can log in. */
async function takeUsers(): Promise<boolean> {
  const canLogIn = await loadUsers();
  // Select the customer's own card, or the PIN counts against another user.
  Qzr.unlock.sliderIndex = cardOf(Qzr.regn.custId);
  Qzr.regn = noRegistration();
  return canLogIn;
}

/** Opens the login screen if the phone has users, otherwise the first screen. */
export async function openForUsers(): Promise<void> {
  // A second tap on the previous message must not reach the page behind it.
  openLogin(await busyWhile(takeUsers()));
}

function openLogin(canLogIn: boolean): void {
  if (canLogIn) openScreen('Login');
  else returnTo('SignUp');
}

export function keepExistingUser(): Promise<void> {
  return keepRegisteredUser(
    'You are an existing user. Kindly use your mobile banking credentials to login.',
    'reg_proceedtologin_click',
  );
}

/** Asks which biometrics the phone has. Until it answers, its last answer counts. */
export async function askForBiometrics(): Promise<void> {
  const { reply } = await askPhone('biometricAvailability', {}, { anywhere: true });
  globalThis.biometricStatus = 'biometricStatus' in reply ? reply.biometricStatus : 'NOTSUPPORTED';
}

publish(fernlight.app.common, { storeUserDetailSqlite: keepExistingUser, checkbioavail: askForBiometrics });
