/*
 * Changes the MPIN from three typed PINs: current, new and repeated. Each row judges its own PIN
 * through readPins, then callSeMPIN compares the new ones with each other and passes all three to
 * changePin, with finish as the step for success.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { startBusy } from '../../shell/busy.ts';
import { tell } from '../../shell/question.ts';
import { changePin, finishChange, leaveChange, startChange } from './shared/change.ts';
import { emptyRows, type Flaw, type PinRow, readPins } from './shared/newPin.ts';
import { validatePin } from './shared/weakPins.ts';

/**
 * Any length but 4 fails before the row's own flaw runs, so '123' gets the message about missing
 * digits. A row without its own flaw accepts any four digits.
 */
const mpinRow = (field: ElementId, name: string, flaw?: (pin: string) => Flaw | undefined): PinRow => ({
  field,
  error: `${field}_error`,
  flaw(pin) {
    return pin.length === 4 ? flaw?.(pin) : { text: `Please enter all 4 digits of ${name}.`, keeps: true };
  },
});

/**
 * callSeMPIN takes the PINs apart by position, so the order of the rows must stay.
 */
const rows = [
  mpinRow('Oldpin', 'your current MPIN'),
  mpinRow('Newpin', 'the new MPIN', (pin) => {
    // A PIN of one repeated digit has a message of its own.
    const isHard = repeats(pin) || validatePin(pin, 'mPin');
    return isHard ? undefined : { text: 'Please enter a valid 4 digit new MPIN' };
  }),
  mpinRow('Repin', 'the new MPIN'),
];

const repeats = (pin: string) => QzrPattern.tpinrepeat.test(pin);

export const load_ChangePIN = startChange;

export async function callSeMPIN(): Promise<void> {
  const pins = readPins(rows);
  if (!pins) return;
  const [, newPin, again] = pins;
  // Repetition comes first: 1111 repeated as 2222 gets the message about repetition, not the one
  // about the difference.
  if (repeats(newPin) || newPin !== again) {
    await tell(repeats(newPin) ? 'QZR-TPIN-REP' : 'PASSCHG-FLD', '');
    refreshCredentials();
    return;
  }
  startBusy();
  // Lets the keyboard close first.
  await new Promise((resolve) => setTimeout(resolve, 500));
  return changePin('mpin', pins, finish);
}

async function finish(): Promise<void> {
  await tell('PLQ-INFORMATION', 'MPIN has been Successfully Changed');
  finishChange();
}

/** Clears the PINs from the page. Every refused change ends here. */
export function refreshCredentials(): void {
  emptyRows(rows);
}

export const confFailCB = leaveChange;

export const backPressed = wayBack(leaveChange);
