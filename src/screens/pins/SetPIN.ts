/*
 * Sets the first MPIN during registration, or a new one after a reset. The rows judge each entry,
 * submit stores the accepted PIN in Qzr.regn, and send lets sendNewPins pass it on before
 * finishing in one of two ways.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { isFromBranch } from '../../shell/credentials/userRegistration.ts';
import { tell } from '../../shell/question.ts';
import { askToLeave } from '../../shell/users/leaveRegistration.ts';
import { finishRegistration, finishReset, sendNewPins } from './shared/finish.ts';
import { emptyRows, type Flaw, type PinRow, readNewPin } from './shared/newPin.ts';
import { validatePin } from './shared/weakPins.ts';

const rows: [PinRow, PinRow] = [
  { field: 'NewMpin', error: 'ERRORBOX', flaw: flawOfNew },
  {
    field: 'ReMpin',
    error: 'ERRORBOX1',
    flaw(pin) {
      if (!pin) return { text: 'Please verify new MPIN.', keeps: true };
      return pin.length === 4 ? undefined : { text: 'Please enter 4 digit verify new MPIN.' };
    },
  },
];

/**
 * Checks run from empty to short to weak, so validatePin only ever gets four characters.
 */
function flawOfNew(pin: string): Flaw | undefined {
  if (!pin) return { text: 'Please enter a valid new MPIN.' };
  if (pin.length !== 4) return { text: 'Please enter 4 digit new MPIN.' };
  const isHard = validatePin(pin, 'mPin');
  return isHard ? undefined : { text: 'Please enter a valid 4 digit new MPIN' };
}

async function submit(): Promise<void> {
  const pin = readNewPin(rows, 'MPIN not matches with the verify new MPIN.');
  if (!pin) return;
  // Only PINs that validatePin accepted get this far, so this catches a repetition that it let
  // through.
  if (QzrPattern.tpinrepeat.test(pin)) {
    await tell('QZR-TPIN-REP');
    refreshCredentials();
    return;
  }
  Qzr.regn.pin = pin;
  return send();
}

/** Doesn't get the PIN itself, which must leave memory before the customer reads the outcome. */
async function send(): Promise<void> {
  const { isReset } = Qzr.regn;
  // A reset wins over the branch: a branch customer who resets still sends 'forgottenMpin'.
  const operation = isReset ? 'forgottenMpin' : isFromBranch() ? 'branchCustomer' : 'newCustomer';
  const sent = await sendNewPins(operation);
  refreshCredentials();
  await (isReset ? finishReset(sent, 'Your MPIN has been reset.') : finishRegistration(sent));
}

function refreshCredentials(): void {
  emptyRows(rows);
}

export const setPin = { setPin: submit, refreshCredentials };

export const backPressed = wayBack(askToLeave);
