/*
 * Turns a biometric kind and its state into device facts and awaits one bank call with them, for
 * face or finger, dropping the reply.
 */
import { type LoginFacts, reportFace, reportFinger } from '../../bank/profile.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { isIOS } from '../device/device.ts';
import { type CallOptions, callBank } from '../requests/callBank.ts';
import type { Biometric, LoginState } from './loginRecords.ts';

/** Tells the bank how the phone's first user logs in. Whatever it answers, what the phone holds counts. */
export async function reportLoginState(
  kind: Biometric,
  state: LoginState,
  options?: CallOptions,
): Promise<void> {
  const { plugin } = fernlight;
  const isEnrolled = state === 'R';
  // State "Y" gives enabled "Y" but registered "N", as the PIN login is still to come; "R" gives
  // "Y" and "R".
  const facts: LoginFacts = {
    deviceId: plugin.deviceId(),
    OsType: plugin.deviceType(),
    enabled: state === 'N' ? 'N' : 'Y',
    registered: isEnrolled ? 'R' : 'N',
    ...(isEnrolled && isIOS() && { isMIGRegistered: 'Y' }),
  };
  // The caller's options come last, so their own `silent` wins.
  const told = { silent: true, ...options };
  if (kind === 'face') await callBank(reportFace, { faceID: facts }, told);
  else await callBank(reportFinger, { fingerPrint: facts }, told);
}
