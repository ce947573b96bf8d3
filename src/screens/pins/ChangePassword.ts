import { markPin } from '../../kit/pinBoxes/pinBoxes.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { tell } from '../../shell/question.ts';
import { biometricKind, loadLoginRecords } from '../../shell/users/loginRecords.ts';
import { askForBiometrics } from '../../shell/users/registration.ts';
import { changePin, leaveChange, startChange } from './shared/change.ts';
import { relearnLoginPin } from './shared/finish.ts';
import { emptyRows, type PinRow, readPins } from './shared/newPin.ts';

const loginPinRow = (field: ElementId, missing: string): PinRow => ({
  field,
  error: `${field}_error`,
  flaw: (pin) => (pin ? undefined : { text: missing, keeps: true }),
});

const rows = [
  loginPinRow('Oldpass', 'Please enter your current Login PIN.'),
  loginPinRow('Newpass', 'Please enter a new Login PIN.'),
  loginPinRow('Repass', 'Please enter the new Login PIN again.'),
];

export function load_ChangePassword(): void {
  void askForBiometrics();
  startChange();
}

export async function verifyPassword(): Promise<void> {
  const pins = readPins(rows);
  if (!pins) return;
  const objection = objectionTo(pins);
  if (objection) {
    await tell('PLQ-ERROR', objection);
    refreshCredentials();
    return;
  }
  return changePin('loginPin', pins, finish);
}

function objectionTo(pins: string[]): string | undefined {
  const [oldPin, newPin, again] = pins;
  if (newPin === oldPin) return 'New Login PIN should not match with the old Login PIN.';
  const short = pins.findIndex((pin) => pin.length < 6);
  if (short >= 0) {
    markPin(rows[short].field);
    return `Please enter a valid 6 digit Login PIN.${short === 2 ? '.' : ''}`;
  }
  return newPin === again ? undefined : 'Verify Login PIN not matches with the new Login PIN.';
}

async function finish(): Promise<void> {
  const hint = await relearnLoginPin(Qzr.custDetails.userId);
  await tell('PLQ-INFORMATION', `Your login PIN has been changed successfully${hint && `.${hint}`}`);
  await loadLoginRecords('voice');
  await loadLoginRecords(biometricKind());
  leaveChange();
}

/** Clears the PINs from the page. Every refused change ends here. */
export function refreshCredentials(): void {
  emptyRows(rows);
}

export const backPressed = wayBack(leaveChange);
