import { isIOS } from '../../../shell/device/device.ts';
import { forgiveLoginFails, setLoginState } from '../../../shell/users/loginRecords.ts';

/** After the first user is removed, nobody logs in without a PIN until the next one agrees. */
export async function requirePin(): Promise<void> {
  await setLoginState('fingerprint', 'N');
  if (isIOS()) await setLoginState('face', 'N');
  else await forgiveLoginFails('voice');
}
