/*
 * Lays out the form for e-statements: an account, a frequency and a submit button. Each frequency
 * pairs a one-letter value with its label, such as B with Fortnightly, and a new choice runs
 * refreshFreqError.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Select } from '../../kit/field/Select';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Regular e-statements" footer={<Button run="callEmailReg">Submit</Button>}>
    <AccountChooser id="FromAccRow" title="Account" />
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
      on={{ change: 'refreshFreqError' }}
    />
    <p>Sent to your registered e-mail address, from today.</p>
  </Screen>
);
