import { Button } from '../button/Button.tsx';
import { Choice } from '../field/Choice.tsx';
import { Notice } from '../notice/Notice.tsx';
import type { Operation } from '../page/actions.tsx';
import { Steps } from '../steps/Steps.tsx';
import { View } from '../views/View.tsx';
import { simSteps } from './steps.ts';

/** The page's body on a screen that binds a SIM. `run` starts the binding with the chosen SIM. */
export function SimBinding({ run }: { run: Operation }) {
  return (
    <>
      <View name="choice" front footer={<Button run={run}>Next</Button>}>
        <p>We verify your mobile number with an SMS from this phone.</p>
        <Choice
          id="sim"
          label="SIM with your registered number"
          value="0"
          options={[
            { val: '0', desc: 'SIM' },
            { val: '1', desc: 'SIM 2' },
          ]}
        />
        <Notice id="sim_ios" hidden>
          Your phone will show you the message. Please send it as it is.
        </Notice>
        <Notice>Your mobile operator may charge you for the SMS.</Notice>
      </View>
      <View name="progress">
        <p>Please stay in the app until we have verified your number. This can take a minute.</p>
        <Steps label="Verification" steps={simSteps} />
      </View>
    </>
  );
}
