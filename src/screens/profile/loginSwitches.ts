import { showIf } from '../../runtime/page/visibility.ts';
import { busyWhile } from '../../shell/busy.ts';
import { isIOS } from '../../shell/device/device.ts';
import { ask, tell } from '../../shell/question.ts';
import { reportAndLogOut } from '../../shell/session/logout.ts';
import {
  type Biometric,
  biometricKind,
  loadLoginRecords,
  loginState,
  setLoginState,
} from '../../shell/users/loginRecords.ts';
import { reportLoginState } from '../../shell/users/loginReport.ts';
import { isFirstUser } from '../../shell/users/profile.ts';
import { askForBiometrics } from '../../shell/users/registration.ts';

const toEnable = (name: string, method: string) =>
  `To enable the ${name} you will be logged out now. Kindly enter the login pin once to enable the ${method} for your login. Do you want to proceed?`;
const reinstall = 'Kindly clear the application cache or reinstall the application for the same.';

const kinds = {
  fingerprint: {
    box: 'fingurePrintToggle',
    enable: toEnable('Fingerprint', 'Fingerprint'),
    notEnabled: `Failed to enable Fingerprint. ${reinstall}`,
    disable: 'Do you want to disable the Fingerprint Login?',
    disabled: 'Fingerprint authentication disabled successfully.',
    notDisabled: 'Failed to Disable FingerPrint.',
  },
  face: {
    box: 'FaceIDToggle',
    enable: toEnable('Face ID', 'face ID'),
    notEnabled: `Failed to enable Face ID. ${reinstall}`,
    disable: 'Do you want to disable the Face ID Login?',
    disabled: 'Face ID Disabled Successfully',
    notDisabled: 'Failed to disable Face ID.',
  },
};

export function setSwitch(id: ElementId, isOn: boolean): void {
  const box = document.getElementById(id) as HTMLInputElement | null;
  if (box) box.checked = isOn;
}

/** The switch is on only if the phone has learned the finger or the face. */
const paint = (kind: Biometric) => setSwitch(kinds[kind].box, loginState(kind) === 'R');

/** Offers the biometrics by which this phone can recognise its first user. Returns whether there are any. */
export async function paintBiometrics(): Promise<boolean> {
  await askForBiometrics();
  const offered = biometricKind();
  // Login by face isn't available on Android.
  const isAble = !['', 'NOTSUPPORTED'].includes(biometricStatus) && (biometricStatus !== 'FACEID' || isIOS());
  const isOffered = isAble && isFirstUser();
  if (isOffered) await loadLoginRecords(offered);
  for (const kind of ['fingerprint', 'face'] as const) {
    paint(kind);
    showIf(isOffered && kind === offered, kinds[kind].box);
  }
  return isOffered;
}

/** The switch stays as it was until the customer has answered. */
export async function changeBiometrics(kind: Biometric, { checked }: HTMLInputElement): Promise<void> {
  paint(kind);
  const words = kinds[kind];
  if (!(await ask(checked ? words.enable : words.disable))) return;
  if (checked) await enable(kind);
  else await disable(kind);
}

/** The phone learns the finger or the face with the next login by PIN, so the customer must log in again now. */
async function enable(kind: Biometric): Promise<void> {
  if (!(await setLoginState(kind, 'Y'))) {
    await tell('PLQ-INFORMATION', kinds[kind].notEnabled);
    return;
  }
  await reportLoginState(kind, 'Y');
  reportAndLogOut();
}

async function disable(kind: Biometric): Promise<void> {
  const isDone = await busyWhile(setLoginState(kind, 'N'));
  paint(kind);
  if (isDone) void reportLoginState(kind, 'N', { background: true });
  await tell('PLQ-INFORMATION', isDone ? kinds[kind].disabled : kinds[kind].notDisabled);
}
