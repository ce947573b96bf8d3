/*
 * Takes a login PIN for a registration or a reset, stores it in Qzr.regn and decides what follows.
 * Resets and two kinds of registration send it at once and finish here. The others go on to the
 * SetPIN screen, with the login PIN waiting in Qzr.regn.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { whileHere } from '../../runtime/loader/watch.ts';
import { reportStep } from '../../shell/analytics.ts';
import { busyWhile, startBusy } from '../../shell/busy.ts';
import { isFromBranch, type NewPins } from '../../shell/credentials/userRegistration.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { startIdleTimer } from '../../shell/session/idleTimer.ts';
import { askToLeave } from '../../shell/users/leaveRegistration.ts';
import { finishRegistration, finishReset, relearnLoginPin, sendNewPins } from './shared/finish.ts';
import { emptyRows, type PinRow, readNewPin } from './shared/newPin.ts';

/** From here on, anybody who finds the phone could set the PINs. */
export const load_SetPassword = startIdleTimer;

const loginPinRow = (field: ElementId, error: ElementId, missing: string, short: string): PinRow => ({
  field,
  error,
  // An empty entry and a short one get different texts, and only the empty one is marked `keeps`.
  flaw(pin) {
    if (!pin) return { text: missing, keeps: true };
    return pin.length === 6 ? undefined : { text: short };
  },
});

const rows: [PinRow, PinRow] = [
  loginPinRow('NewPass', 'ERRORBOX', 'Please enter Login PIN.', 'Please enter 6 digit Login PIN'),
  loginPinRow(
    'Repass',
    'ERRORBOX1',
    'Please enter verify Login PIN.',
    'Please enter 6 digit verify Login PIN',
  ),
];

async function valSetPasswordDiv(): Promise<void> {
  const pin = readNewPin(rows, 'Verify Login PIN not matches with the Login PIN.');
  if (!pin) return;
  Qzr.regn.password = pin;
  return goOn();
}

/** Doesn't get the PIN itself, which must leave memory before the customer reads the outcome. */
async function goOn(): Promise<void> {
  // The order of the branches matters: a reset comes before everything, and a branch customer who
  // keeps the MPIN comes before the 'MIG' type. A 'MIG' customer from a branch who doesn't keep it
  // sends 'migratedCustomer'.
  const { custId, custType, isReset, keepsMpin } = Qzr.regn;
  if (isReset) {
    reportStep('pre_login_reset_loginpin_submit');
    const sent = await send('forgottenLoginPin');
    // The app relearns the PIN only if the bank took it; otherwise the note stays empty.
    const note = sent === 'taken' ? await busyWhile(relearnLoginPin(custId)) : '';
    await finishReset(sent, `Your Login PIN has been reset.${note}`);
  } else if (isFromBranch() && keepsMpin) {
    await finishRegistration(await send('retailBranchCustomer'));
  } else if (custType === 'MIG') {
    await finishRegistration(await send('migratedCustomer'));
  } else {
    setMpin(isFromBranch());
  }
}

async function send(operation: NewPins): ReturnType<typeof sendNewPins> {
  const sent = await sendNewPins(operation);
  // Empties the boxes as soon as the answer is there, before any outcome is shown.
  refreshCredentials();
  return sent;
}

/** Asks for the MPIN next, because the bank gets both PINs together. */
function setMpin(isAtOnce: boolean): void {
  refreshCredentials();
  const open = () => openScreen('SetPIN');
  if (isAtOnce) {
    open();
    return;
  }
  // Customers who aren't from a branch see the busy sign for half a second before SetPIN opens.
  startBusy();
  setTimeout(whileHere(open), 500);
}

function refreshCredentials(): void {
  emptyRows(rows);
}

export const setPassword = { valSetPasswordDiv, refreshCredentials };

export const backPressed = wayBack(askToLeave);
