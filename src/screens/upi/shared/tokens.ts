import { fernlight } from '../../../runtime/namespace.ts';
import { store } from '../../../runtime/store.ts';
import { endBusy, startBusy } from '../../../shell/busy.ts';
import { callBank } from '../../../shell/callBank.ts';
import { isIOS } from '../../../shell/device.ts';
import { tell } from '../../../shell/question.ts';
import { askLibrary } from './library.ts';

/*
 * The payment network's library opens its PIN pad only for a phone that the bank has vouched for: the library and
 * the bank hand each other texts that the app can't read.
 */

/**
 * "refused": the bank and the library don't get on any more, and this phone has to be registered anew. "unexplained":
 * the same, but the customer hasn't heard of it.
 */
type Renewal = 'done' | 'refused' | 'unexplained' | 'stopped';

interface ListKeys {
  status?: string;
  token?: string;
  tokenXml?: string;
}

export async function renewLibraryToken(): Promise<Renewal> {
  const { UPIRegDetails } = Qzr.UPIDetails;
  startBusy();
  const asked = await askLibrary('getChallenge', { url: '' });
  if (!asked) return 'stopped';
  const challenge = isIOS() ? asked.reply.Challenge : asked.reply.challenge;
  if (!asked.ok || !challenge) {
    endBusy();
    await tell('PLQ-ERROR-001', asked.reply.error || 'Get challenge failed');
    return 'stopped';
  }
  UPIRegDetails.challengeToken = challenge;
  const token = await askBank('challenge', { challenge, type: '1' }, 'token');
  if (!token) return 'refused';

  UPIRegDetails.getTokenKey = token;
  const sealed = await askLibrary(isIOS() ? 'registration' : 'getToken', { url: '', token });
  if (!sealed) return 'stopped';
  const { hmac } = sealed.reply;
  if (!sealed.ok || !hmac) {
    endBusy();
    return 'unexplained';
  }
  UPIRegDetails.hmac = hmac;
  const proof = { UPIRegDetails: { getTokenKey: token, hmac, challengeToken: challenge } };
  const keys = await askBank('getToken', { type: '0' }, 'tokenXml', proof);
  if (!keys) return 'refused';

  UPIRegDetails.RespListKeyXml = keys;
  store('ISUPICLI18TOKENGEN', true);
  return 'done';
}

async function askBank(
  callId: string,
  data: object,
  wanted: 'token' | 'tokenXml',
  proof?: object,
): Promise<string | undefined> {
  const { plugin } = fernlight;
  const mobileNumber = Qzr.custDetails.mobNo;
  const inputData = { appId: plugin.appId(), deviceId: plugin.deviceId(), mobileNumber, ...data };
  const reply = await callBank<ListKeys>('UPIReqListKeys', { inputData, ...proof }, { callId, more: true });
  if (!reply) return undefined;
  if (reply.status === 'success' && reply[wanted]) return reply[wanted];
  endBusy();
  await tell('QZR-LOGIN-TECH');
  return undefined;
}
