import { fernlight } from '../../runtime/namespace.ts';
import { type CallOptions, callBank } from '../callBank.ts';
import { isIOS } from '../device.ts';
import type { Biometric, LoginState } from './loginRecords.ts';

const services = {
  fingerprint: ['UpdateFingerPrint', 'fingerPrint'],
  face: ['UpdateFaceID', 'faceID'],
};

/** Tells the bank how the phone's first user logs in. Whatever it answers, what the phone holds counts. */
export async function reportLoginState(
  kind: Biometric,
  state: LoginState,
  options?: CallOptions,
): Promise<void> {
  const { plugin } = fernlight;
  const [service, node] = services[kind];
  const isEnrolled = state === 'R';
  const facts = {
    deviceId: plugin.deviceId(),
    OsType: plugin.deviceType(),
    enabled: state === 'N' ? 'N' : 'Y',
    registered: isEnrolled ? 'R' : 'N',
    ...(isEnrolled && isIOS() && { isMIGRegistered: 'Y' }),
  };
  await callBank(service, { [node]: facts }, { silent: true, ...options });
}
