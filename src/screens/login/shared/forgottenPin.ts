import { type OtpVerdict, sendResetOtp } from '../../../bank/registration.ts';
import { defineOtpSheet } from '../../../kit/otpSheet/otpSheet.ts';
import { emptyPin, markPin } from '../../../kit/pinBoxes/pinBoxes.ts';
import { closeSheet, openSheet } from '../../../kit/sheet/sheet.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { store } from '../../../runtime/store.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { explainRefusedPin } from '../../../shell/credentials/failures.ts';
import { onLeaving } from '../../../shell/navigation/leaving.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { activeUser } from '../../../shell/users/activeUser.ts';
import { throughGate } from './gate.ts';
import { emptyLoginPin } from './pinEntry.ts';
import { knownMpin, pinSheets } from './pinSheets.ts';
import { dropWaitingPayments } from './removal.ts';

/*
 * A customer with a forgotten or locked PIN sets a new one, and proves their identity with an OTP. A new login PIN
 * also takes the MPIN; for a new MPIN the next screen asks for another proof.
 */

interface Reset {
  /** The bank's names for the PIN to reset, and for the two steps of its workflow. */
  functionId: string;
  alias: string;
  steps: { send: string; check: string };
}

const loginPinReset: Reset = {
  functionId: 'VALIDATETPINOTP',
  alias: 'USER_RESET_LOGIN_PIN',
  steps: { send: 'RXT_VXY_MXY_PXN', check: 'RXT_VXY_OXT_VXD' },
};
const mpinReset: Reset = {
  functionId: 'VALIDATEUSEROTP',
  alias: 'USER_RESET_MPIN',
  steps: { send: 'RXT_VXY_OXP_GXN', check: 'RXT_VXY_MXN_OXT_VXD' },
};
let reset = loginPinReset;

/** Every request for an OTP carries the MPIN, so it is kept until no other request can follow. */
let mpin = '';

const common = () => ({ appVersion: fernlight.plugin.getAppversion(), newapp: 'Y' });

export const otp = defineOtpSheet({
  // The bank must see every MPIN that is typed.
  about: () => `${reset.alias} ${activeUser()?.custId} ${mpin && Date.now()}`,
  service: sendResetOtp,
  request: () => ({
    userRegnReq: {
      userID: activeUser()?.custId,
      ...(reset === loginPinReset && { pin: mpin }),
      functionId: reset.functionId,
    },
    infnxds: reset.steps.send,
    TXN_Module_Alias: reset.alias,
    ...common(),
  }),
  check: () => ({ ...common(), infnxds: reset.steps.check, TXN_Module_Alias: reset.alias }),
  async wrongPin(refusal) {
    mpin = '';
    await explainRefusedPin('mpin', refusal, askMpinAgain);
  },
  notSent: askMpinAgain,
  ended() {
    mpin = '';
  },
  accepted: setNewPin,
});

function setNewPin({ MPIN_ISREGN_NEWUSER_AADHAAR }: OtpVerdict): void {
  Qzr.regn.isReset = true;
  Qzr.regn.takesAadhaar = MPIN_ISREGN_NEWUSER_AADHAAR === 'Y';
  if (reset === mpinReset) {
    openScreen('RegisterNewType');
    return;
  }
  reportStep('pre_login_reset_loginpin_2fa_success');
  openScreen('SetPassword');
}

/** The link under the login PIN. */
export function offerNewPins(): void {
  reportStep('pre_login_forgot_pin_click');
  void throughGate(() => openSheet(pinSheets.choice));
}

/** Opens for a screen that found a PIN locked: 1 for the MPIN, 2 for the login PIN. */
export function openUnlockPanel(unlockType: number): void {
  openSheet(unlockType === 1 ? pinSheets.unlockMpin : pinSheets.unlockLoginPin);
}

export function resetLoginPin(): void {
  begin(loginPinReset, 'RESETLOGINPIN');
  askMpin();
}

export function resetMPin(): void {
  begin(mpinReset, 'RESETMPIN');
  Qzr.regn.custId = activeUser()?.custId ?? '';
  void otp.request();
}

function begin(wanted: Reset, requestUser: string): void {
  reset = wanted;
  store('USERID', requestUser);
  dropWaitingPayments();
  for (const sheet of Object.values(pinSheets)) closeSheet(sheet);
  forgetPins();
}

function forgetPins(): void {
  mpin = '';
  emptyPin(knownMpin);
  emptyLoginPin();
}

function askMpin(): void {
  openSheet(pinSheets.knownMpin);
  document.getElementById(pinSheets.knownMpin)!.onclose = () => emptyPin(knownMpin);
  document.getElementById(`${knownMpin}_1`)?.focus();
}

/** The fourth digit of the MPIN asks for the OTP. */
export function takeMpin(entry: HTMLInputElement): void {
  mpin = entry.value;
  // A link can open another screen before the OTP arrives.
  onLeaving(() => {
    mpin = '';
  });
  closeSheet(pinSheets.knownMpin);
  void otp.request();
}

/** Without an OTP, the MPIN may be the reason: the customer can enter it again. */
function askMpinAgain(): void {
  forgetPins();
  if (reset !== loginPinReset) return;
  askMpin();
  markPin(knownMpin);
}

publish(fernlight.app, {
  Login: { forgotBtn: offerNewPins, resetLoginPin, resetMPin, togglefpmpin: askMpinAgain },
  focusnNextTpin: takeMpin,
});
