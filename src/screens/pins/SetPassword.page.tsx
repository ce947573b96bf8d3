/*
 * Lays out the login PIN and its repetition, six boxes each, with a button that runs
 * valSetPasswordDiv. The error ids must match those in SetPassword.ts.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { setPassword } from './SetPassword.ts';

export default (
  <Screen
    title="Set login PIN"
    home={false}
    footer={<Button run={setPassword.valSetPasswordDiv}>Continue</Button>}
  >
    <p>You will log in to the app with this PIN.</p>
    <PinBoxes id="NewPass" prefix="newPass" count={6} label="Login PIN" error="ERRORBOX" autofocus />
    <PinBoxes id="Repass" prefix="rePass" count={6} label="Verify login PIN" error="ERRORBOX1" />
  </Screen>
);
