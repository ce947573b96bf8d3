import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { markField } from '../../runtime/validation/marks.ts';
import { showErrorBox } from '../../shell/patterns.ts';
import { tell } from '../../shell/question.ts';
import {
  areDigitsHidden,
  chooseRow,
  deleteDigit,
  hideDigits,
  isEntryWrong,
  markError,
  type RowName,
  readDigits,
  typeDigit,
  writeDigits,
} from './entry.ts';
import {
  afterLogin,
  askOtp,
  beforeLogin,
  countToResend,
  holdSubmit,
  resendOtp,
  sendAuthorised,
} from './request.ts';

/** Takes over the panel of the screen that is being shown. */
function initializeMPINOTPAUTH(): void {
  globalThis.scrManEleId = `#${fernlight.data.scrdiv} `;
  globalThis.isOTPGeneCallInProgress = false;
  initializeVariables();
  holdSubmit(false);
  writeDigits('otp', '');
  writeDigits('mpin', '');
  hideDigits('otp', true);
  hideDigits('mpin', true);
}

function initializeVariables(): void {
  Object.assign(globalThis, { isMPIN: true, gboxid: 0, gboxOtpId: 0 });
}

/** On a desk, and with a keyboard at the phone, digits are typed as well. */
function typeByKeyboard(_panel: HTMLElement, { key }: KeyboardEvent): void {
  if (/^\d$/.test(key)) typeDigit(key);
  if (key === 'Backspace') deleteDigit();
}

const rowOf: Record<string, RowName> = { auth_mpin: 'mpin', auth_otp: 'otp' };

function handleErrorBox(elementId: string, errorId: string, action: 'SHOW' | 'HIDE', text = ''): void {
  if (rowOf[elementId]) markError(rowOf[elementId], action === 'SHOW');
  else markField(document.getElementById(elementId), action === 'SHOW');
  showErrorBox(errorId, action, text);
}

async function GenOTP(opened: string, request?: object, isResend = false): Promise<void> {
  if (isOTPGeneCallInProgress) return;
  globalThis.isOTPGeneCallInProgress = true;
  try {
    await askOtp(afterLogin, opened, request, isResend);
  } catch {
    await tell('QZR-ERR-MPINOTP');
    fernlight.app.gCommonHome();
  } finally {
    globalThis.isOTPGeneCallInProgress = false;
  }
}

async function PreLoginGenOTP(opened: string, request?: object, isResend = false): Promise<void> {
  if (Qzr.prelogin.custId) {
    await askOtp(beforeLogin, opened, request, isResend);
    return;
  }
  await tell('QZR-LOGIN-TECH');
  fernlight.app.timeoutlaunchscreen();
}

async function ValidateAuth(
  mpin: string,
  otp: string,
  request: object,
  taken: string,
  service: string,
  isBeforeLogin = false,
): Promise<void> {
  if (isServerCallInProgress) return;
  const session = isBeforeLogin ? beforeLogin : afterLogin;
  await sendAuthorised(session, [mpin, otp], request, taken, service);
}

const clearFieldMPIN = (): void => writeDigits('mpin', '');
const clearFieldOTP = (): void => writeDigits('otp', '');

const MpinOtpAuth = {
  initializeMPINOTPAUTH,
  initializeVariables,
  keyPadPressAuth: (key: HTMLElement): void => typeDigit(key.textContent!.trim()),
  backInputAuth: deleteDigit,
  typeByKeyboard,
  handleFocusAuth: (): void => chooseRow('mpin'),
  handleFocusOTPAuth: (): void => chooseRow('otp'),
  togglempinVisibility: (): void => hideDigits('mpin', !areDigitsHidden('mpin')),
  toggleotpVisibility: (): void => hideDigits('otp', !areDigitsHidden('otp')),
  handleErrorBox,
  validateAuthOtpMpin: isEntryWrong,
  getAuthMpinFieldValue: (): string => readDigits('mpin'),
  getAuthOtpFieldValue: (): string => readDigits('otp'),
  clearFieldMPIN,
  clearFieldOTP,
  /** An OTP that was read from an SMS. */
  setOtp: (otp: string): void => writeDigits('otp', otp),
  GenOTP,
  PreLoginGenOTP,
  ValidateAuth,
  startCountDownTimer: (): void => countToResend(afterLogin),
  preStartCountDownTimer: (): void => countToResend(beforeLogin),
  TOOtpRegen: () => resendOtp(() => GenOTP('', undefined, true)),
  TOOtpPreLoginRegen: () => resendOtp(() => PreLoginGenOTP('', undefined, true)),
};

const app = { MpinOtpAuth, refreshAuthDivMPIN: clearFieldMPIN, refreshAuthDivOTP: clearFieldOTP };
publish(fernlight.app, app);
publishGlobals({
  scrManEleId: '',
  isMPIN: true,
  gboxid: 0,
  gboxOtpId: 0,
  isOTPGeneCallInProgress: false,
  isServerCallInProgress: false,
});
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
