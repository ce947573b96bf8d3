/*
 * Publishes the panel's operations under `fernlight.app`, and a few global variables beside them.
 * Digits are handled by entry.ts and requests for an OTP by request.ts; the functions here join
 * the two. There is one way to ask for an OTP after login and another before it, and they differ
 * in how they check the customer and where they lead on failure.
 */
import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { tell } from '../../shell/question.ts';
import {
  areDigitsHidden,
  chooseRow,
  deleteDigit,
  enteredDigits,
  hideDigits,
  isEntryWrong,
  typeDigit,
  writeDigits,
} from './entry.ts';
import { afterLogin, askOtp, beforeLogin, resendOtp } from './request.ts';

/** Takes over the panel of the screen that is being shown. */
function initializeMPINOTPAUTH(): void {
  // Ends in a space, so a selector appended to it matches inside the panel.
  globalThis.scrManEleId = `#${fernlight.data.scrdiv} `;
  initializeVariables();
  writeDigits('otp', '');
  writeDigits('mpin', '');
  hideDigits('otp', true);
  hideDigits('mpin', true);
}

function initializeVariables(): void {
  Object.assign(globalThis, { isMPIN: true, gboxid: 0, gboxOtpId: 0 });
}

/** With a keyboard, customers can type the digits too, and submit them with Enter. On a button, Enter presses it. */
function typeByKeyboard(panel: HTMLElement, { key, target }: KeyboardEvent): void {
  // Only a key that is a single digit counts: "7" is typed, while "F7" is ignored.
  if (/^\d$/.test(key)) typeDigit(key);
  if (key === 'Backspace') deleteDigit();
  if (key === 'Enter' && target === panel) fernlight.app.submitAuthorisation();
}

/**
 * A failed request doesn't reject: the customer gets a message, and then the home screen opens.
 */
async function GenOTP(callId: string, request?: object, open?: () => void): Promise<void> {
  try {
    await askOtp(afterLogin, callId, request, open);
  } catch {
    await tell('QZR-ERR-MPINOTP');
    fernlight.app.gCommonHome();
  }
}

/**
 * Without a customer id no OTP is asked for. Unlike in `GenOTP`, an error of the request reaches
 * the caller.
 */
async function PreLoginGenOTP(callId: string, request?: object, open?: () => void): Promise<void> {
  if (Qzr.prelogin.custId) {
    await askOtp(beforeLogin, callId, request, open);
    return;
  }
  await tell('QZR-LOGIN-TECH');
  fernlight.app.timeoutlaunchscreen();
}

/** Another try begins with the MPIN. */
function clearFieldMPIN(): void {
  writeDigits('mpin', '');
  chooseRow('mpin');
}
const clearFieldOTP = (): void => writeDigits('otp', '');

const MpinOtpAuth = {
  initializeMPINOTPAUTH,
  initializeVariables,
  keyPadPressAuth: (key: HTMLElement): void => typeDigit(key.textContent!.trim()),
  backInputAuth: deleteDigit,
  typeByKeyboard,
  handleFocusAuth: (): void => chooseRow('mpin'),
  handleFocusOTPAuth: (): void => chooseRow('otp'),
  // Reads the current state from the eye icon in the page, so there is no flag to keep in step.
  togglempinVisibility: (): void => hideDigits('mpin', !areDigitsHidden('mpin')),
  toggleotpVisibility: (): void => hideDigits('otp', !areDigitsHidden('otp')),
  validateAuthOtpMpin: isEntryWrong,
  getAuthMpinFieldValue: (): string => enteredDigits('mpin'),
  getAuthOtpFieldValue: (): string => enteredDigits('otp'),
  clearFieldMPIN,
  clearFieldOTP,
  /** An OTP that was read from an SMS. */
  setOtp: (otp: string): void => writeDigits('otp', otp),
  GenOTP,
  PreLoginGenOTP,
  // Passed as a function, so that nothing is requested until `resendOtp` calls it.
  TOOtpRegen: () => resendOtp(() => GenOTP('')),
  TOOtpPreLoginRegen: () => resendOtp(() => PreLoginGenOTP('')),
};

const app = { MpinOtpAuth };
publish(fernlight.app, app);
publishGlobals({
  scrManEleId: '',
  isMPIN: true,
  gboxid: 0,
  gboxOtpId: 0,
});
type Published = typeof app;
/**
 * Merges the type of `app` into `App`, so a member added above is known to callers of
 * `fernlight.app` without a second declaration.
 */
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
