import { isIOS } from '../../../shell/device';
import { setLoginFails, setLoginState } from '../../../shell/users/loginRecords';
import { makePrimary } from '../../../shell/users/userStore';
import { publishLogin } from './operations';

/** A granted login forgives the failed fingerprints before it. */
export async function resetFingerprintFails(): Promise<void> {
  const [record] = Qzr.addUser.FPTList;
  if ((await setLoginFails('fingerprint', 0)) && record) record.FPTFailCount = 0;
}

/** The first user has left the phone: nobody logs in without a PIN until the next one has agreed. */
export async function updateBiometricTables(): Promise<void> {
  await setLoginState('fingerprint', 'N');
  if (isIOS()) await setLoginState('face', 'N');
  else await setLoginFails('voice', 0);
}

publishLogin({
  resetFailedFPTCount: resetFingerprintFails,
  updateBiometricTables,
  updatetbUserDetails: makePrimary,
});
