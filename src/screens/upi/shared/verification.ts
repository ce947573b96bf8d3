import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve } from '../../../runtime/store.ts';
import { startBusy } from '../../../shell/busy.ts';
import { callBank } from '../../../shell/callBank.ts';
import { isIOS } from '../../../shell/device.ts';
import { tell } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { keepAccounts } from './accounts.ts';
import { dropBinding } from './bindingRecord.ts';
import type { LinkedAccount } from './details.ts';
import { osVersion } from './device.ts';
import { openWithNewToken, proceed } from './registration.ts';

/** What the bank's UPI server says about the SMS that binds this phone. */
export interface Verification {
  status?: string;
  error?: string;
  /** "0", "1" or "2": verified, and what the customer can do now. */
  responseCode?: string;
  lcDtl?: { ServerID?: string; LoginRefID?: string; MobileNo?: string };
  cryptoInfo?: string;
  linkedAcc?: LinkedAccount[];
  /** Whether an OTP is on its way that only this phone can read, and how long to wait for it, in milliseconds. */
  AutoOTPRead?: string;
  IsOTPGenerated?: string;
  OTPAutoReadOutTime?: string;
  OTPToggleDelayTime?: string;
  OTPFailureMessage?: string;
  UniqueTXNID?: string;
  ModuleAlias?: string;
}

/** "remap": the bank knows the mobile number from another phone. */
export type VerificationKind = 'validate' | 'remap';

/** A verified SMS that the bank has still to book, with the OTP that this phone has read. */
let verified: { answer: Verification; otp?: string } | undefined;
belongsTo('customer', {
  forget: () => {
    verified = undefined;
  },
});

/** What the bank's UPI server wants to know of the customer and his phone, by the kind of verification. */
function verificationRequest(kind: VerificationKind, readsOtp: boolean): object {
  const { custDetails, UPIDetails } = Qzr;
  const { clientID, UPIRegDetails, isUPILandNav } = UPIDetails;
  const mobile = custDetails.mobNo;
  const os = fernlight.plugin.deviceType();
  const otp = readsOtp && !isIOS() && { IsAutoOTPRead: 'Y' };
  if (kind === 'remap') {
    const ReMapping = {
      MobileNo: mobile,
      DGUUID: clientID,
      OSVersion: osVersion(),
      ...otp,
      OSType: os,
      clidentID: clientID,
      accLinkFlag: isUPILandNav,
      ...(readsOtp && { EmailId: custDetails.eMail }),
    };
    return { ReMapping };
  }
  const deviceValidation = {
    mobileNo: mobile,
    custName: custDetails.custName,
    eMail: custDetails.eMail,
    clientId: clientID,
    os,
    osVersion: osVersion(),
    ...otp,
    hMac: UPIRegDetails.hmac,
    accLinkFlag: isUPILandNav,
  };
  return { deviceValidation };
}

/** The bank has refused the SMS: there is nothing to wait for, and the customer sends another one. */
export async function bindAnew(): Promise<void> {
  startBusy();
  await dropBinding();
  await proceed();
}

/** Asks the bank to verify the SMS. Nothing when it doesn't, and the customer has been led on. */
export async function verifyPhone(
  kind: VerificationKind,
  readsOtp: boolean,
): Promise<Verification | undefined> {
  const afterFailure = () => void proceed();
  const request = verificationRequest(kind, readsOtp);
  const reply = await (kind === 'validate'
    ? callBank('UPIDeviceValidation_Req', request, { callId: 'UPIDeviceValidation', afterFailure })
    : callBank('UPIReMappingCustom_Req', request, { callId: 'UPIReMappingCustom', afterFailure }));
  if (!reply) return undefined;
  // It answers under the name of the question, and may have more to say beside that.
  const [node] = Object.keys(request);
  const answer: Verification = reply[node] ?? {};
  if (answer.status === 'success' && ['0', '1', '2'].includes(answer.responseCode ?? '')) return answer;
  if (answer.status !== 'success' && answer.error) await tell('PLQ-ERROR-001', answer.error);
  else await tell('QZR-LOGIN-TECH');
  // A number that the bank knows from another phone isn't helped by checking this one again.
  if (kind === 'validate' || answer.status !== 'success') void bindAnew();
  else if (readsOtp) fernlight.app.common.LaunchSimSlot();
  return undefined;
}

/** Nothing is left to show for this SMS: the phone has read the OTP, too, where the bank has sent one. */
export function keepVerified(answer: Verification, otp?: string): void {
  verified = { answer, otp };
}

/** Whether a verified SMS waits to be booked. */
export const isVerified = (): boolean => Boolean(verified?.answer.lcDtl?.ServerID);

/** Lets the bank book the verified SMS. From then on this phone is bound, and UPI opens. */
export async function finishBinding(): Promise<void> {
  if (!verified) return;
  const { answer, otp } = verified;
  // It is good for one try.
  verified = undefined;
  const { ServerID, LoginRefID, MobileNo } = answer.lcDtl ?? {};
  const afterFailure = () => void proceed();
  const reply = await callBank<{ upiBiindingDtl?: { status?: string; message?: string } }>(
    'UPIUpdateBindingDetails_Req',
    {
      ServerID,
      LoginRefID,
      MobileNo,
      ...(otp && {
        OTPValue: otp,
        IsAutoOTPRead: 'Y',
        TxnUniqueId: answer.UniqueTXNID,
        TxnModuleAlias: answer.ModuleAlias,
        SenderId: retrieve('UPIAUTOOTPSENDERID') ?? '',
      }),
    },
    { callId: 'UPIUpdateBindingDetails', keepRequestKey: true, more: true, afterFailure },
  );
  if (!reply) return;
  const { status, message } = reply.upiBiindingDtl ?? {};
  if (status !== 'success') {
    fernlight.app.common.stopLoader();
    if (status === 'failure' && message) await tell('PLQ-ERROR-001', message);
    else await tell('QZR-LOGIN-TECH');
    void bindAnew();
    return;
  }
  Qzr.UPIDetails.CryptoInfo = answer.cryptoInfo ?? '';
  keepAccounts(answer.linkedAcc);
  await openWithNewToken(answer.responseCode, dropBinding);
}
