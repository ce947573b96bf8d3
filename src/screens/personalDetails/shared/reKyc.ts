import { checkRenewal } from '../../../bank/kyc.ts';
import { callBank } from '../../../shell/callBank.ts';
import { openScreen } from '../../../shell/screens.ts';

/** Opens the renewal of the KYC, where the customer confirms the bank's details. */
export async function beginReKyc(): Promise<void> {
  const mayRenew = await callBank(checkRenewal, { RekycInitReq: {} }, { paint: true });
  if (mayRenew) openScreen('RE_KYC');
}
