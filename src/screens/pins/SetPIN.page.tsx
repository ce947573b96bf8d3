/*
 * Lays out the new MPIN and its repetition, with no way home from the title. Both the ids and the
 * error ids must match the rows in SetPIN.ts.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { setPin } from './SetPIN.ts';

export default (
  <Screen title="Set MPIN" home={false} footer={<Button run={setPin.setPin}>Set MPIN</Button>}>
    <p>
      You will confirm your payments with this PIN. Avoid repeated digits and sequences such as 123 or 321.
    </p>
    <PinBoxes id="NewMpin" prefix="MPin" count={4} label="New MPIN" error="ERRORBOX" autofocus />
    <PinBoxes id="ReMpin" prefix="reMPin" count={4} label="Verify new MPIN" error="ERRORBOX1" />
  </Screen>
);
