import { checkRenewal } from '../../../bank/kyc.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { callBank } from '../../../shell/callBank.ts';

/** Opens the renewal of the KYC, where the customer confirms what the bank has. */
export async function startReKyc(): Promise<void> {
  const mayRenew = await callBank(checkRenewal, { RekycInitReq: {} }, { paint: true });
  if (mayRenew) fernlight.util.launchScreen('RE_KYC', 9);
}
