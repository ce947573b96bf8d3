import { fernlight } from '../../../runtime/namespace';
import {
  addLoginRecord,
  biometricKind,
  createLoginTables,
  type LoginKind,
  loadLoginRecords,
} from '../../../shell/users/loginRecords';
import { createUserTable, protectOldUsers, readUsers } from '../../../shell/users/userStore';

const voiceLimit = 3;

/** Reads who uses this phone. Answers false when the phone knows nobody. */
export async function loadStoredUsers(): Promise<boolean> {
  await createUserTable();
  await createLoginTables();
  await protectOldUsers();
  const users = await readUsers();
  Qzr.app.islaunched = true;
  if (!users?.length) {
    Object.assign(Qzr.UPIDetails, { parsedQR: {}, isIntentLaunch: false });
    return false;
  }
  Qzr.addUser.UserList = users;
  for (const kind of ['voice', biometricKind()] as const) await loadOrCreateRecord(kind);
  // The limit holds for one run: the customer may try his voice again.
  const [voice] = Qzr.addUser.VoiceList;
  if (voice.VoiceFailCount === voiceLimit) voice.VoiceFailCount = 0;
  return true;
}

/** Opens the login screen, or the payment that a link had asked for. */
export function openForStoredUsers(): void {
  fernlight.util.launchScreen(Qzr.UPIDetails.isIntentLaunch ? 'UPI_PaymentDetails' : 'Login', 9);
}

/** Phones of earlier versions lack some of the records. */
async function loadOrCreateRecord(kind: LoginKind): Promise<void> {
  if (await loadLoginRecords(kind)) return;
  await addLoginRecord(kind, {});
  await loadLoginRecords(kind);
}
