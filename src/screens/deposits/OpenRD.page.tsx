import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Checkbox } from '../../kit/field/Checkbox';
import { Field } from '../../kit/field/Field';
import { Select } from '../../kit/field/Select';
import { Notice } from '../../kit/notice/Notice';
import { AfterResult } from '../../kit/result/ResultView';
import { OpeningScreen } from './shared/OpeningScreen';

export default (
  <OpeningScreen
    title="Open recurring deposit"
    icon="recurringDeposit"
    deposit="RD"
    facility="N"
    rates
    keep={
      <AfterResult looks={['success']}>
        <Button look="quiet" run="launchForm15">
          Submit Form 15G/H
        </Button>
      </AfterResult>
    }
  >
    <Notice id="senior" hidden>
      The bank knows you as a senior citizen.
    </Notice>
    <AccountChooser id="FromAccRow" title="Pay from" />
    <Field id="amount" kind="amount" label="Instalment amount" hint="Paid from this account every month" />
    <Select id="months" label="Months" placeholder="Please Select" />
    <Checkbox id="staff" row="staffRow" hidden>
      Open it as a member of the bank's staff
    </Checkbox>
  </OpeningScreen>
);
