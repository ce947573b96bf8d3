import { fernlight } from '../../runtime/namespace';
import { unFormatNumber } from '../../shell/amounts';
import { callBank, type FailureRules } from '../../shell/callBank';
import { tell } from '../../shell/question';
import type { LimitType } from './limitKinds';

/** A new limit that the customer has chosen, in rupees. */
export interface LimitChange {
  type: LimitType;
  from: string;
  to: string;
}

/** How the customer has shown that it is him: MPIN, internet banking password or Aadhaar OTP. */
type Proof = { AuthType: 'mPIN'; PinNo: string } | { AuthType: 'IB' | 'AC' };

const refused =
  'We are facing some technical difficulties in processing your request. Kindly try again later.';

/** Without records there are no limits, which can't be. */
export const limitFailure: FailureRules = {
  codes: { VYL_FM_EX_038: ['QZR-REX-0'], 'VYL-FM-EX-038': ['QZR-REX-0'] },
};

/** The bank takes whole rupees. */
function wholeRupees(amount: string): string {
  return unFormatNumber(amount).split('.')[0];
}

/** Has the bank change a limit. Answers whether it did; if not, the customer knows why. */
export async function changeLimit({ type, from, to }: LimitChange, proof: Proof): Promise<boolean> {
  const isDecrease = proof.AuthType === 'mPIN';
  fernlight.app.common.setGACustEvntScr('transfer_limit_success', 'transfer_limit_success_click');
  const Request = {
    InterfaceId: isDecrease ? 'DecreaseLimit' : 'IncreaseLimit',
    CustomerId: Qzr.custDetails.custId,
    CurrentLimit: wholeRupees(from),
    NewLimit: wholeRupees(to),
    TxnType: type,
    ...proof,
    LimitType: isDecrease ? 'D' : 'I',
    Channel: 'MOBILE',
  };
  const options = { callId: 'ChangeTransferLimit', failure: limitFailure };
  const reply = await callBank('GetTransferLimit', { ChangeTransferLimit: { Request } }, options);
  if (!reply) return false;
  const { CTLResponse: answer, loginResponse } = reply;
  if (answer?.Error === 'pin failed') {
    fernlight.app.common.mpinFailureHandle(loginResponse, 'refreshOtpDiv');
    return false;
  }
  if (answer?.Error) {
    await tell('PLQ-ERROR-001', answer.Error);
    return false;
  }
  const result = answer?.Status === 'Success' && answer.Response ? JSON.parse(answer.Response).Result : '';
  const [outcome, reason] = String(result).split('~');
  if (outcome === 'Success') {
    await tell('PLQ-INFORMATION', 'You have updated your new special daily limit.');
    return true;
  }
  await tell('PLQ-ERROR', reason || (!answer && loginResponse?.RESULT) || refused);
  return false;
}
