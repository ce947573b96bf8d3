import { isIOS } from '../../../shell/device';
import { loadLoginRecords, setLoginFails, setLoginState } from '../../../shell/users/loginRecords';
import { makePrimary } from '../../../shell/users/userStore';
import { publishLogin } from './operations';

/*
 * The phone's first user may log in by fingerprint, face or voice. These are the changes that the login screen
 * makes to his records. Failures to write are ignored: the next start reads what the phone holds.
 */

/** A granted login forgives the failed fingerprints before it. */
export async function resetFingerprintFails(): Promise<void> {
  const [record] = Qzr.addUser.FPTList;
  if ((await setLoginFails('fingerprint', 0)) && record) record.FPTFailCount = 0;
}

/** The bank no longer takes what the phone has kept: the customer has to agree again. */
async function diasableFingerPrintconfig(): Promise<void> {
  await setLoginState('fingerprint', 'N');
}

async function diasableFaceIDconfig(): Promise<void> {
  await setLoginState('face', 'N');
}

async function FailedFPTCount(): Promise<void> {
  await setLoginFails('fingerprint', Qzr.addUser.FPTList[0].FPTFailCount);
}

async function FailedFaceIDFCount(): Promise<void> {
  await setLoginFails('face', Qzr.addUser.FaceIDList[0].FaceIDFailCount);
}

/** The first user has left the phone: nobody logs in without a PIN until the next one has agreed. */
export async function updateBiometricTables(): Promise<void> {
  await setLoginState('fingerprint', 'N');
  await loadLoginRecords('fingerprint');
  if (isIOS()) {
    await setLoginState('face', 'N');
    await loadLoginRecords('face');
  } else {
    await setLoginFails('voice', 0);
  }
}

publishLogin({
  resetFailedFPTCount: resetFingerprintFails,
  diasableFingerPrintconfig,
  diasableFaceIDconfig,
  FailedFPTCount,
  FailedFaceIDFCount,
  updateBiometricTables,
  updatetbUserDetails: makePrimary,
});
