import { checkVoice } from '../../bank/profile.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { openHome } from '../navigation/page.ts';
import { openScreen } from '../navigation/screens.ts';
import { tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';
import { bankRecord } from '../requests/records.ts';

function statusRequest(more: object = {}) {
  const { plugin } = fernlight;
  return {
    VoiceAuthType: 'F' as const,
    custid: Qzr.addUser.UserList[0]?.custId,
    appversion: plugin.getAppversion(),
    VoiceAllow: 'Y',
    ...more,
    OStype: plugin.deviceType(),
    deviceid: plugin.deviceId(),
  };
}

/** The status of the voice login, as the profile shows it. */
export const voiceStatus = bankRecord('voice', (options) =>
  callBank(checkVoice, statusRequest(), { callId: 'PROFILE', ...options }),
);

/** The customer opens the profile, which shows the status of the voice login. It also opens if the voice is refused. */
export async function openProfile(callId: string): Promise<void> {
  const reply = await voiceStatus.renew({ callId });
  if (!reply) return;

  const { status, statusCode, EnrollStatus, VoiceActiveStatus } = reply;
  const isKnown = statusCode === '1' || (statusCode === '0' && EnrollStatus && VoiceActiveStatus);
  if (status === 'failure' || (status === 'success' && isKnown)) {
    openScreen('ChangeDisplayName');
  } else if (status === 'success' && statusCode === '0') {
    await tell('PLQ-ERROR', reply.errorMessage);
  } else {
    await tell('QZR-LOGIN-TECH');
    openHome();
  }
}

/** The login screen asks while the customer looks at it. Returns whether the bank has given the status. */
export async function askAboutVoiceLogin(callId: string): Promise<boolean> {
  const request = statusRequest({ biotype: biometricStatus });
  const reply = await callBank(checkVoice, request, {
    callId,
    background: true,
    anywhere: true,
    // Nobody can log in while the bank is out of reach.
    afterFailure: (cause) => cause === 'unreachable' && void tell('PLQ-NETWORKERROR'),
  });
  if (!reply?.status) return false;
  const { status, statusCode, errorCode = '' } = reply;
  const isAnswer = statusCode === '0' || (statusCode === '1' && /^VYL-ACTIONS-(ERR|INFO)$/.test(errorCode));
  if (status === 'success' && !isAnswer) return false;
  Qzr.preVoiceFetchList = reply;
  return true;
}

publish(fernlight.app, { fetchVoiceAuthType: openProfile, prefetchVoiceAuthType: askAboutVoiceLogin });
