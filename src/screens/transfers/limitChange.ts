import { fernlight } from '../../runtime/namespace';
import { unFormatNumber } from '../../shell/amounts';
import { callBank, type FailureRules } from '../../shell/callBank';
import { tell } from '../../shell/question';
import { type LimitType, limitKinds } from './limitKinds';

/** A new limit that the customer has chosen, in rupees. */
export interface LimitChange {
  type: LimitType;
  from: string;
  to: string;
}

/** Hands a higher limit to the screen that checks the customer's debit card. */
export function handOverChange({ type, from, to }: LimitChange): void {
  const { key } = limitKinds.find((kind) => kind.type === type)!;
  Qzr.currentCTLScreen = `${key}IncreaseLimit`;
  Qzr.ChangeTransferLimitValue = { oldLimit: from, newLimit: to };
}

/** The change that was handed over last. */
export function changeInHand(): LimitChange | undefined {
  const kind = limitKinds.find(({ key }) => Qzr.currentCTLScreen === `${key}IncreaseLimit`);
  if (!kind) return undefined;
  const { oldLimit, newLimit } = Qzr.ChangeTransferLimitValue;
  return { type: kind.type, from: oldLimit, to: newLimit };
}

/** How the customer has shown that it is him: MPIN, internet banking password, Aadhaar OTP or debit card. */
type Proof = { AuthType: 'mPIN'; PinNo: string } | { AuthType: 'IB' | 'AC' | 'DC' };

const refused =
  'We are facing some technical difficulties in processing your request. Kindly try again later.';

/** Without records there are no limits, which can't be. */
export const limitFailure: FailureRules = {
  codes: { VYL_FM_EX_038: ['QZR-REX-0'], 'VYL-FM-EX-038': ['QZR-REX-0'] },
};

/** The service's answer stands in its reply as a text. Undefined when nobody can read it. */
export function readAnswer<Answer>(text: string | undefined): Answer | undefined {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** The bank takes whole rupees. */
function wholeRupees(amount: string): string {
  return unFormatNumber(amount).split('.')[0];
}

/**
 * Has the bank change a limit. Answers false when it didn't and the customer knows why. When its answer is lost it
 * may have done so all the same, and only the limits themselves tell.
 */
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
  if (!reply) return true;
  const { CTLResponse: answer, loginResponse } = reply;
  if (answer?.Error === 'pin failed') {
    fernlight.app.common.mpinFailureHandle(loginResponse, 'retypeLimitMpin');
    return false;
  }
  if (answer?.Error) {
    await tell('PLQ-ERROR-001', answer.Error);
    return false;
  }
  const result = answer?.Status === 'Success' && readAnswer<{ Result: string }>(answer.Response)?.Result;
  const [outcome, reason] = String(result).split('~');
  if (outcome === 'Success') {
    const isByCard = proof.AuthType === 'DC';
    const text = isByCard
      ? 'Changes updated successfully.'
      : 'You have updated your new special daily limit.';
    await tell('PLQ-INFORMATION', text);
    return true;
  }
  await tell('PLQ-ERROR', reason || (!answer && loginResponse?.RESULT) || refused);
  return false;
}
