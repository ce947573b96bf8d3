import { upi } from '../../appconfig/bank/upi.ts';
import { chooseSim, findBindingSms, type Verification } from '../../bank/upiBinding.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { defineSimBinding, tooLong } from '../../kit/simBinding/simBinding.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { chooseSimAgain, reportEvents } from '../../shell/device/appSwitch.ts';
import { type BindingSms, stopBindingSms } from '../../shell/device/bindingSms.ts';
import { isIOS } from '../../shell/device/device.ts';
import { listenForOtp } from '../../shell/device/otpReader.ts';
import { onLeaving } from '../../shell/navigation/leaving.ts';
import { openScreen, returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBank, type Notice } from '../../shell/requests/callBank.ts';
import { keepBinding } from './shared/bindingRecord.ts';
import { continueSetUp } from './shared/registration.ts';
import { bindAgain, keepVerified, type VerificationKind, verifyPhone } from './shared/verification.ts';

const binding = defineSimBinding({
  record: () => Qzr.UPIDetails,
  mobileDataOnly: 'UPIREG_SIMBIN_MOBILEDATA_ONLY',
  rules: {
    // The bank may allow more time for slow operators.
    patience: Qzr.UPIDetails.settings.UPISetTimeout === 'N' ? 120_000 : 30_000,
    judgesIos: true,
    arrival: { android10: 5000, delivered: 1000, ios: 3000 },
  },
  report: reportSim,
  verify,
  proceed: () => openScreen('UPICR_SmsVerify'),
  // An iPhone sends nothing while the customer uses another app.
  interruption: () => (isIOS() && isApplicationPaused ? leftApp : undefined),
  leave: chooseSimAgain,
  back: leaveBinding,
});

let isWatched = false;

/** The customer must stay in the app until the SMS is sent, so that nobody else can send it for them. */
function watchApp(): void {
  isWatched = true;
  onLeaving(stopWatchingApp);
  globalThis.isApplicationPaused = false;
  globalThis.gblMessageType = '';
  globalThis.apptoggleEnable = Qzr.UPIDetails.settings.UPIAppToggling ?? '';
  if (isIOS()) {
    applistnerstart();
    return;
  }
  fernlight.plugin.startSMSListenerforClassType();
  reportEvents('on');
}

function stopWatchingApp(): void {
  if (!isWatched) return;
  isWatched = false;
  reportEvents('off');
  if (isIOS()) applistnerstop();
  else fernlight.plugin.stopSMSListenerforClassType();
}

const leftApp: Notice = [
  'PLQ-INFORMATION',
  'Device Binding failed, Kindly do not toggle to other applications during device binding process.If the issue is due to Auto-Notification, Request you to Disable the Auto-Notification/Flash Messages',
];

/** Tells customers who have left the app why the binding failed, and lets them choose the SIM again. */
async function checkPresence(notice: Notice): Promise<boolean> {
  if (!isApplicationPaused) return true;
  await tell(...notice);
  chooseSimAgain();
  return false;
}

async function reportSim(): Promise<BindingSms | undefined> {
  watchApp();
  const { UPIDetails } = Qzr;
  const sim = UPIDetails.selectedSimInfo!;
  const updateSimInfo = {
    DISPLAYNAME: sim.displayName,
    SIMNO: sim.icc_id,
    IMEI: sim.imei,
    SIMSLOT: sim.slot,
    SUBSCRIPTIONID: sim.subscriptionId,
  };
  const reply = await callBank(chooseSim, { updateSimInfo });
  if (!reply || !(await checkPresence(tooLong))) return undefined;
  const subscriptionId = UPIDetails.simPermission === 'Y' ? sim.subscriptionId : undefined;
  const phoneNo = reply.updateSimInfo.randomvmn || UPIDetails.randoemVMN;
  return { message: UPIDetails.encySms, phoneNo, subscriptionId };
}

/** Runs once the SMS is sent. From here on the binding survives a restart, as bank and phone both know of it. */
async function verify(): Promise<boolean> {
  if (!(await checkPresence(leftApp))) return false;
  const hasLeft = watchScreen();
  // Without the record the customer must begin again after a restart. They needn't know that now.
  await keepBinding(Qzr.UPIDetails.commonLibAction || '1');
  stopWatchingApp();
  await new Promise((resolve) => setTimeout(resolve, upi.verificationDelay * 1000));
  if (hasLeft()) return false;
  const kind = await findSms();
  if (!kind) return false;
  listenForOtp();
  const answer = await verifyPhone(kind, true);
  if (!answer) return false;
  const otp = isIOS() ? '' : await readOtp(kind, answer);
  if (otp === undefined) return false;
  keepVerified(answer, otp);
  return true;
}

const kinds: Record<string, VerificationKind> = { '0': 'validate', '4': 'remap', '5': 'remap' };

/** Asks the bank whether the SMS has arrived, twice at most, and how to go on with it. */
async function findSms(attempt = '0'): Promise<VerificationKind | undefined> {
  const { clientID: ClientId, mobileMapDtl } = Qzr.UPIDetails;
  const request = { deviceId: fernlight.plugin.deviceId(), transId: mobileMapDtl?.TransID, ClientId };
  const options = { callId: attempt, afterFailure: () => void continueSetUp() };
  const reply = await callBank(findBindingSms, request, options);
  const answer = reply?.out_msg?.Response;
  if (!answer) return undefined;
  if (kinds[answer.ResponseCode]) return kinds[answer.ResponseCode];
  if (attempt === '0') return findSms('1');
  await tell('PLQ-ERROR-001', answer.ResponseMessage);
  void bindAgain();
  return undefined;
}

/**
 * An Android phone also proves with an OTP that the bank's SMS reach it. Returns the OTP, an empty text if the bank
 * wants none, or undefined if it wasn't read.
 */
async function readOtp(kind: VerificationKind, answer: Verification): Promise<string | undefined> {
  const { AutoOTPRead, IsOTPGenerated, OTPFailureMessage, OTPAutoReadOutTime, OTPToggleDelayTime } = answer;
  if ((kind === 'validate' ? AutoOTPRead : IsOTPGenerated) === 'N') {
    await tell('PLQ-ERROR-001', OTPFailureMessage);
    chooseSimAgain();
    return undefined;
  }
  if (AutoOTPRead !== 'Y' || IsOTPGenerated !== 'Y') return '';
  openSheet('bindingOtp');
  const hasLeft = watchScreen();
  const otp = await nextOtp(Number(OTPAutoReadOutTime) || 30_000);
  if (otp) await new Promise((resolve) => setTimeout(resolve, Number(OTPToggleDelayTime) || 0));
  if (hasLeft()) return undefined;
  closeSheet('bindingOtp');
  if (otp) return otp;
  await tell('PLQ-ERROR', 'OTP verification failed. Please try after some time.');
  chooseSimAgain();
  return undefined;
}

/** The OTP that the SMS reader writes into the field, or an empty text if it comes too late. */
function nextOtp(patience: number): Promise<string> {
  const field = document.getElementById('enter_otp') as HTMLInputElement;
  if (field.value) return Promise.resolve(field.value);
  return new Promise((resolve) => {
    const end = () => resolve(field.value);
    field.addEventListener('input', end, { once: true });
    setTimeout(end, patience);
  });
}

function leaveBinding(): void {
  stopBindingSms();
  returnTo('LandingPage');
}

export const UPICR_SimSlot_Shown = binding.open;

export const upisimslot = { onSelectSim: binding.choose };
export const backPressed = binding.back;
