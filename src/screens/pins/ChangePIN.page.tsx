/*
 * Lays out three rows of four PIN boxes for changing the MPIN, with a button that runs callSeMPIN.
 * The ids must stay equal to the fields of the rows in ChangePIN.ts, which reads and clears them.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { forgottenPin } from '../../kit/pinBoxes/forgottenPin.ts';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { callSeMPIN } from './ChangePIN.ts';

export default (
  <Screen title="Change MPIN" footer={<Button run={callSeMPIN}>Change MPIN</Button>}>
    <PinBoxes id="Oldpin" prefix="OldPin" count={4} label="Current MPIN" hint={forgottenPin} />
    <PinBoxes
      id="Newpin"
      prefix="MPin"
      count={4}
      label="New MPIN"
      hint="Avoid repeated digits and sequences such as 123 or 321."
    />
    <PinBoxes id="Repin" prefix="reMPin" count={4} label="Verify new MPIN" />
  </Screen>
);
