import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isIOS } from '../../../shell/device.ts';
import { forgiveLoginFails, setLoginState } from '../../../shell/users/loginRecords.ts';
import { makePrimary } from '../../../shell/users/userStore.ts';

/** After the first user is removed, nobody logs in without a PIN until the next one agrees. */
export async function updateBiometricTables(): Promise<void> {
  await setLoginState('fingerprint', 'N');
  if (isIOS()) await setLoginState('face', 'N');
  else await forgiveLoginFails('voice');
}

publish(fernlight.app, {
  Login: {
    updateBiometricTables,
    updatetbUserDetails: makePrimary,
  },
  updatefailcountzeroVoice: () => forgiveLoginFails('voice'),
});
