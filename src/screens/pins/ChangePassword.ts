/*
 * Changes the login PIN from the current one, the new one and its repetition. The rows refuse only
 * empty entries; objectionsTo then compares the PINs and checks their length. Without objections
 * the PINs go to changePin, and finish updates what the app keeps about the login before it
 * leaves.
 */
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
  // Not awaited, so startChange doesn't wait for the answer about biometrics.
  void askForBiometrics();
  startChange();
}

export async function verifyPassword(): Promise<void> {
  const pins = readPins(rows);
  if (!pins) return;
  const objections = objectionsTo(pins);
  if (objections.length === 0) return changePin('loginPin', pins, finish);
  // Messages appear one after another, each waiting for the customer, and the boxes are emptied
  // after each.
  for (const [text, row] of objections) {
    if (row) markPin(row);
    await tell('PLQ-ERROR', text);
    refreshCredentials();
  }
}

type Objection = [text: string, row?: ElementId];

function objectionsTo(pins: string[]): Objection[] {
  const [oldPin, newPin, again] = pins;
  const objections: Objection[] = [];
  if (newPin !== again) objections.push(['Verify Login PIN not matches with the new Login PIN.']);
  // The index points into rows, because the PINs come in the same order.
  const short = pins.findIndex((pin) => pin.length < 6);
  // A new PIN equal to the old one hides the message about length. Old 123456, new 12345 and again
  // 123456 gives two objections: the PINs differ, then Newpass is too short.
  if (newPin === oldPin) objections.push(['New Login PIN should not match with the old Login PIN.']);
  else if (short >= 0) {
    objections.push([`Please enter a valid 6 digit Login PIN.${short === 2 ? '.' : ''}`, rows[short].field]);
  }
  return objections;
}

async function finish(): Promise<void> {
  // Awaited first, because its hint becomes part of the message. An empty hint adds nothing, not
  // even the full stop.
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
