/*
 * Asks for an account and how often its statements are to be mailed. EmailRegistration.ts offers
 * the accounts and sends the registration; changing the frequency removes the fault shown at that
 * field.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { callEmailReg, refreshFreqError } from './EmailRegistration.ts';

/**
 * The val letters are sent to the bank as they are, in frq, so change only desc to reword an
 * option.
 */
export default (
  <Screen title="Regular e-statements" footer={<Button run={callEmailReg}>Submit</Button>}>
    <AccountChooser id="FromAccRow" title="Account" balance="none" />
    <Select
      id="frequency"
      label="How often"
      placeholder="Please Select"
      options={[
        { val: 'W', desc: 'Weekly' },
        { val: 'B', desc: 'Fortnightly' },
        { val: 'M', desc: 'Monthly' },
        { val: 'D', desc: 'Daily' },
      ]}
      on={{ change: refreshFreqError }}
    />
    <p>We will send the statements to your registered e-mail address, starting today.</p>
  </Screen>
);
