import { bindPhone, remapPhone, type Verification, validatePhone } from '../../../bank/upiBinding.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { chooseSimAgain } from '../../../shell/device/appSwitch.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { otpSender } from '../../../shell/device/otpReader.ts';
import { returnTo } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { keepUpiAccounts } from './accounts.ts';
import { dropBinding } from './bindingRecord.ts';
import { osVersion } from './device.ts';
import { continueSetUp, openWithNewToken } from './registration.ts';

/** "remap": the bank knows the mobile number from another phone. */
export type VerificationKind = 'validate' | 'remap';

/** A verified SMS that the bank must still book, with the OTP that this phone has read. */
let verified: { answer: Verification; otp?: string } | undefined;
belongsTo('customer', {
  forget: () => {
    verified = undefined;
  },
});

/** Asks the bank to verify the SMS. It answers under the request's name, and may add more beside that. */
async function askToVerify(kind: VerificationKind, readsOtp: boolean): Promise<Verification | undefined> {
  const { custDetails, UPIDetails } = Qzr;
  const { clientID, UPIRegDetails, isUPILandNav } = UPIDetails;
  const mobile = custDetails.mobNo;
  const os = fernlight.plugin.deviceType();
  const otp = readsOtp && !isIOS() && { IsAutoOTPRead: 'Y' };
  const options = { afterFailure: () => void continueSetUp() };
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
    const reply = await callBank(remapPhone, { ReMapping }, options);
    return reply && (reply.ReMapping || {});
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
  const reply = await callBank(validatePhone, { deviceValidation }, options);
  return reply && (reply.deviceValidation || {});
}

/** Begins the binding again with another SMS, as the bank has refused this one. */
export const bindAgain = (): Promise<void> => continueSetUp({ isRefused: true });

/** Asks the bank to verify the SMS. If it doesn't, takes the customer to the next step and returns undefined. */
export async function verifyPhone(
  kind: VerificationKind,
  readsOtp: boolean,
): Promise<Verification | undefined> {
  const answer = await askToVerify(kind, readsOtp);
  if (!answer) return undefined;
  if (answer.status === 'success' && ['0', '1', '2'].includes(answer.responseCode ?? '')) return answer;
  await tell('PLQ-ERROR-001', answer.status === 'success' ? '' : answer.error);
  // If the bank knows the number from another phone, checking this one again doesn't help.
  if (kind === 'validate' || answer.status !== 'success') void bindAgain();
  else if (readsOtp) chooseSimAgain();
  return undefined;
}

/** Keeps the verified SMS until it is booked, with the OTP if the bank has sent one. */
export function keepVerified(answer: Verification, otp?: string): void {
  verified = { answer, otp };
}

/** Whether a verified SMS waits to be booked. */
export const isVerified = (): boolean => Boolean(verified?.answer.lcDtl?.ServerID);

/** Lets the bank book the verified SMS. From then on this phone is bound, and UPI opens. */
export async function finishBinding(): Promise<void> {
  if (!verified) return;
  const { answer, otp } = verified;
  // It is valid for one try.
  verified = undefined;
  const { ServerID, LoginRefID, MobileNo } = answer.lcDtl ?? {};
  const afterFailure = () => void continueSetUp();
  const reply = await callBank(
    bindPhone,
    {
      ServerID,
      LoginRefID,
      MobileNo,
      ...(otp && {
        OTPValue: otp,
        IsAutoOTPRead: 'Y',
        TxnUniqueId: answer.UniqueTXNID,
        TxnModuleAlias: answer.ModuleAlias,
        SenderId: otpSender(),
      }),
    },
    { keepRequestKey: true, afterFailure },
  );
  if (!reply) return;
  const { status, message } = reply.upiBiindingDtl ?? {};
  if (status !== 'success') {
    await tell('PLQ-ERROR-001', status === 'failure' ? message : '');
    void bindAgain();
    return;
  }
  Qzr.UPIDetails.CryptoInfo = answer.cryptoInfo ?? '';
  keepUpiAccounts(answer.linkedAcc);
  await busyWhile(dropBinding());
  const hasLeft = watchScreen();
  await openWithNewToken(answer.responseCode);
  // Without a token, there is nothing more to do here: UPI asks for it again when it is opened.
  if (!hasLeft()) returnTo('LandingPage');
}
