/*
 * Asks whether the registered SIM is in this phone. Yes starts the verification by SMS, and No the
 * way through another phone or an access code; the handlers open the screen that follows.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { callSimPlugin, withoutSimFlow } from './RegisteredMobileNumberCheck.ts';

export default (
  <Screen
    title="Registration"
    home={false}
    footer={
      <>
        <Button run={withoutSimFlow} look="secondary">
          No, it is not
        </Button>
        <Button run={callSimPlugin}>Yes, it is</Button>
      </>
    }
  >
    <h2>Is the SIM of your registered mobile number in this phone?</h2>
    <p>If it is, we will verify your number with an SMS from this phone.</p>
    <p>
      If not, you need another phone on which you already use the app, or an access code from your branch or
      customer care.
    </p>
  </Screen>
);
