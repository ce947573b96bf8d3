import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Checkbox } from '../../kit/field/Checkbox';
import { Field } from '../../kit/field/Field';
import { Select } from '../../kit/field/Select';
import { OpeningScreen } from './shared/OpeningScreen';

export default (
  <OpeningScreen title="Open recurring deposit" icon="recurringDeposit" deposit="RD" facility="N" rates>
    <AccountChooser id="FromAccRow" title="Pay from" />
    <Field id="amount" kind="amount" label="Instalment amount" hint="Paid from this account every month" />
    <Select id="months" label="Months" placeholder="Please Select" />
    <Checkbox id="staff" row="staffRow" hidden>
      Open it as a member of the bank's staff
    </Checkbox>
  </OpeningScreen>
);
