/*
 * Lays out three rows of six PIN boxes for changing the login PIN, with a button that runs
 * verifyPassword. The ids are the fields by which ChangePassword.ts reads, marks and clears the
 * rows.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { forgottenPin } from '../../kit/pinBoxes/forgottenPin.ts';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { verifyPassword } from './ChangePassword.ts';

export default (
  <Screen title="Change login PIN" footer={<Button run={verifyPassword}>Change login PIN</Button>}>
    <PinBoxes id="Oldpass" prefix="oldPass" count={6} label="Current login PIN" hint={forgottenPin} />
    <PinBoxes id="Newpass" prefix="newPass" count={6} label="New login PIN" />
    <PinBoxes id="Repass" prefix="rePass" count={6} label="Verify new login PIN" />
  </Screen>
);
