import { fernlight } from '../../../runtime/namespace.ts';
import { callBank } from '../../../shell/callBank.ts';

/** Whether the customer may renew his KYC now. */
export interface ReKycStart {
  RekycInitRes: { statusCode: string; errorCode?: string; errorMessage?: string };
}

/** Opens the renewal of the KYC, where the customer confirms what the bank has. */
export async function startReKyc(): Promise<void> {
  const answer = await callBank(
    'ReKycInitServiceValidator',
    { RekycInitReq: {} },
    { callId: '', paint: true, result: { node: 'RekycInitRes', otherCode: 'error' } },
  );
  if (answer) fernlight.util.launchScreen('RE_KYC', 9);
}
