import { fernlight } from '../../../runtime/namespace.ts';
import {
  addLoginRecord,
  biometricKind,
  createLoginTables,
  type LoginKind,
  loadLoginRecords,
} from '../../../shell/users/loginRecords.ts';
import { createUserTable, protectOldUsers, readUsers } from '../../../shell/users/userStore.ts';

const voiceLimit = 3;

/** Reads who uses this phone, and how. */
export async function loadStoredUsers(): Promise<void> {
  await createUserTable();
  await createLoginTables();
  await protectOldUsers();
  Qzr.addUser.UserList = (await readUsers()) ?? [];
  // From now on, links open their screens themselves.
  Qzr.app.islaunched = true;
  if (Qzr.addUser.UserList.length === 0) return;
  // A slow phone may still be looking which biometrics it has.
  const kinds = ['fingerprint', 'face', 'voice'] as const;
  const found = await Promise.all(kinds.map(async (kind) => (await loadLoginRecords(kind)) && kind));
  for (const kind of ['voice', biometricKind()] as const) {
    if (!found.includes(kind)) await createRecord(kind);
  }
  // The limit holds for one run: the customer may try his voice again.
  const [voice] = Qzr.addUser.VoiceList;
  if (voice?.VoiceFailCount === voiceLimit) voice.VoiceFailCount = 0;
}

/**
 * Opens the login screen for the users of this phone, or the payment that a link had asked for. Answers
 * false when the phone knows nobody.
 */
export function openForStoredUsers(): boolean {
  if (Qzr.addUser.UserList.length === 0) {
    Object.assign(Qzr.UPIDetails, { parsedQR: {}, isIntentLaunch: false });
    return false;
  }
  const { app, util } = fernlight;
  // The first screen has nothing to show these customers, so they go on to the login if the payment is refused.
  if (!Qzr.UPIDetails.isIntentLaunch || !app.upicommon.showLaunchedPayment()) util.launchScreen('Login');
  return true;
}

/** Phones of earlier versions lack some of the records. */
async function createRecord(kind: LoginKind): Promise<void> {
  await addLoginRecord(kind, {});
  await loadLoginRecords(kind);
}
