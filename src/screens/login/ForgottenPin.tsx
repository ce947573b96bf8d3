/*
 * Holds the sheets through which a customer replaces a forgotten or locked PIN. One sheet offers
 * the choice between login PIN and MPIN, two explain how a locked one is unlocked, one takes the
 * known MPIN, and the last takes the OTP. The sheets only start the steps: the order lies in
 * forgottenPin.ts, which the handlers come from, directly or through Login.ts.
 */
import { Button } from '../../kit/button/Button.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { RegnOtpval, TOOtpRegen } from './Login.ts';
import { resetLoginPin, resetMPin, takeMpin } from './shared/forgottenPin.ts';
import { knownMpin, pinSheets } from './shared/pinSheets.ts';

/** The ways to a new PIN, which open over the login screen. */
export function ForgottenPin() {
  // Choosing a PIN and unlocking it run the same function, so a change to resetLoginPin or
  // resetMPin affects two sheets. Take care with the two ids called knownMpin: pinSheets.knownMpin
  // is the sheet, while the imported knownMpin is the entry inside it. The four boxes hand a
  // complete MPIN to takeMpin.
  return (
    <>
      <Sheet id={pinSheets.choice} title="Which PIN do you need?">
        <ListRow
          icon="device"
          title="Login PIN"
          detail="Six digits to log in to the app"
          run={resetLoginPin}
        />
        <ListRow icon="pin" title="MPIN" detail="Four digits to confirm payments" run={resetMPin} />
      </Sheet>
      <Sheet
        id={pinSheets.unlockLoginPin}
        title="Unlock your login PIN"
        footer={<Button run={resetLoginPin}>Set a new login PIN</Button>}
      >
        <p>A new login PIN unlocks it right away. You need your MPIN and the OTP we send you.</p>
      </Sheet>
      <Sheet
        id={pinSheets.unlockMpin}
        title="Unlock your MPIN"
        footer={<Button run={resetMPin}>Set a new MPIN</Button>}
      >
        <p>A new MPIN unlocks it right away. You need the OTP we send you, and another proof of identity.</p>
      </Sheet>
      <Sheet id={pinSheets.knownMpin} title="Enter your MPIN">
        <p>It confirms that you are the one asking for a new login PIN.</p>
        <PinBoxes
          id={knownMpin}
          prefix="knownMpin_"
          count={4}
          label="MPIN"
          hint="Forgotten too? Set a new MPIN first."
          complete={takeMpin}
        />
      </Sheet>
      <OtpSheet verify={RegnOtpval} resend={TOOtpRegen} />
    </>
  );
}
