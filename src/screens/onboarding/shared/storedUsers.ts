import { fernlight } from '../../../runtime/namespace.ts';
import {
  addLoginRecord,
  biometricKind,
  createLoginTables,
  type LoginKind,
  loadLoginRecords,
  mostFails,
} from '../../../shell/users/loginRecords.ts';
import { createUserTable, protectOldUsers, readUsers } from '../../../shell/users/userStore.ts';
import { takeWaitingPayment, waitingPayment } from '../../upi/shared/launches.ts';
import { showLaunchedPayment } from '../../upi/shared/requestedPayment.ts';

/** Reads the users of this phone and how they log in. */
export async function loadStoredUsers(): Promise<void> {
  await createUserTable();
  await createLoginTables();
  await protectOldUsers();
  Qzr.addUser.UserList = (await readUsers()) ?? [];
  // From now on, links open their screens themselves.
  Qzr.app.islaunched = true;
  if (Qzr.addUser.UserList.length === 0) return;
  // A slow phone may still be finding out which biometrics it has.
  const kinds = ['fingerprint', 'face', 'voice'] as const;
  const found = await Promise.all(kinds.map(async (kind) => (await loadLoginRecords(kind)) && kind));
  for (const kind of ['voice', biometricKind()] as const) {
    if (!found.includes(kind)) await createRecord(kind);
  }
  // The limit holds until the app restarts. Then the customer may try their voice again.
  const [voice] = Qzr.addUser.VoiceList;
  if (voice?.VoiceFailCount === mostFails) voice.VoiceFailCount = 0;
}

/**
 * Opens the login screen for the users of this phone, or the payment that a link asked for. Returns false if the
 * phone has no users.
 */
export function openForStoredUsers(): boolean {
  if (Qzr.addUser.UserList.length === 0) {
    takeWaitingPayment();
    return false;
  }
  // The first screen has nothing for these customers, so a refused payment leads to the login.
  if (!waitingPayment() || !showLaunchedPayment()) fernlight.util.launchScreen('Login');
  return true;
}

/** Phones of earlier versions lack some of the records. */
async function createRecord(kind: LoginKind): Promise<void> {
  await addLoginRecord(kind, {});
  await loadLoginRecords(kind);
}
