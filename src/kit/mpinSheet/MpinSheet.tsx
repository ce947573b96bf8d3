/*
 * Lays out the sheet that asks for the four-digit MPIN. The last digit calls `mpinTyped`, which
 * hands the entry to the promise that `askMpin` returned, then empties the boxes and closes the
 * sheet.
 */
import { forgottenPin } from '../pinBoxes/forgottenPin.ts';
import { PinBoxes } from '../pinBoxes/PinBoxes.tsx';
import { Sheet } from '../sheet/Sheet.tsx';
import { mpinField, mpinSheet } from './ids.ts';
import { mpinTyped } from './mpinSheet.ts';

/** Asks for the MPIN alone. `askMpin` puts it into the page. */
export function MpinSheet() {
  return (
    <Sheet id={mpinSheet} title="Enter MPIN">
      <PinBoxes
        id={mpinField}
        prefix="mpinVAL"
        count={4}
        label="Please enter your 4 digit MPIN"
        hint={forgottenPin}
        complete={mpinTyped}
        autofocus
      />
    </Sheet>
  );
}
