import { fetchLibraryKeys, fetchLibraryToken } from '../../../bank/upiBinding.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { askLibrary } from './library.ts';

/*
 * The payment network's library opens its PIN pad only for a phone that the bank has vouched for: the library and
 * the bank hand each other texts that the app can't read.
 */

/**
 * "refused": the bank and the library no longer accept each other, and this phone must be registered again.
 * "stopped": it may work later, and the customer has read why it doesn't now.
 */
type Renewal = 'done' | 'refused' | 'stopped';

/** Milliseconds to wait for the library. If it hangs, it must not hold up the whole app. */
const patience = 60_000;

export async function renewLibraryToken(): Promise<Renewal> {
  const { UPIRegDetails } = Qzr.UPIDetails;
  const asked = await askLibrary('getChallenge', { url: '' }, patience);
  if (!asked) return 'stopped';
  const challenge = isIOS() ? asked.reply.Challenge : asked.reply.challenge;
  if (!asked.ok || !challenge) {
    await tell('PLQ-ERROR-001', asked.reply.error || 'Get challenge failed');
    return 'stopped';
  }
  UPIRegDetails.challengeToken = challenge;
  const vouched = await callBank(fetchLibraryToken, requestFor({ challenge, type: '1' } as const));
  if (!vouched) return 'stopped';
  const { token } = vouched;
  if (!isDone(vouched) || !token) return 'refused';

  UPIRegDetails.getTokenKey = token;
  const sealed = await askLibrary(isIOS() ? 'registration' : 'getToken', { url: '', token }, patience);
  if (!sealed) return 'stopped';
  const { hmac } = sealed.reply;
  if (!sealed.ok || !hmac) return 'refused';
  UPIRegDetails.hmac = hmac;
  const proof = { UPIRegDetails: { getTokenKey: token, hmac, challengeToken: challenge } };
  const keys = await callBank(fetchLibraryKeys, { ...requestFor({ type: '0' } as const), ...proof });
  if (!keys) return 'stopped';
  if (!isDone(keys) || !keys.tokenXml) return 'refused';

  UPIRegDetails.RespListKeyXml = keys.tokenXml;
  Qzr.UPIDetails.hasNewToken = true;
  return 'done';
}

const isDone = ({ status }: { status: string }): boolean => status === 'success';

function requestFor<Data extends object>(data: Data) {
  const { plugin } = fernlight;
  const mobileNumber = Qzr.custDetails.mobNo;
  return { inputData: { appId: plugin.appId(), deviceId: plugin.deviceId(), mobileNumber, ...data } };
}
