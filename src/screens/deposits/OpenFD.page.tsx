import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Choice } from '../../kit/field/Choice';
import { Field } from '../../kit/field/Field';
import { Select } from '../../kit/field/Select';
import { AfterResult } from '../../kit/result/ResultView';
import { OpeningScreen } from './shared/OpeningScreen';

export default (
  <OpeningScreen
    title="Open term deposit"
    icon="deposit"
    deposit="TD"
    facility="N"
    rates
    keep={
      <AfterResult looks={['success']}>
        <Button look="secondary" icon="download" run="downloadopenTDreceipt">
          Download receipt
        </Button>
        <Button look="quiet" run="launchForm15">
          Submit Form 15G/H
        </Button>
      </AfterResult>
    }
  >
    <AccountChooser id="FromAccRow" title="Pay from" />
    <Field id="amount" kind="amount" label="Amount" />
    <Choice
      id="kind"
      row="kindRow"
      hidden
      label="Deposit"
      look="row"
      options={[
        { val: 'R', desc: 'Regular' },
        { val: 'S', desc: 'Special' },
      ]}
      value="R"
      on={{ change: 'DepositTypeCheck' }}
    />
    <div id="regularTenure" class="field-pair">
      <Select id="months" label="Months" placeholder="0" />
      <Select id="days" label="Days" placeholder="0" on={{ change: 'tenuremsgVal' }} />
    </div>
    <Select
      id="special"
      row="specialTenure"
      hidden
      label="Special deposit"
      placeholder="Please Select"
      on={{ change: 'SPDepositTypeChange' }}
    />
    <Select
      id="payout"
      label="Interest is paid"
      options={[
        { val: '0', desc: 'At Maturity' },
        { val: '4', desc: 'Monthly' },
        { val: '6', desc: 'Quarterly' },
        { val: '7', desc: 'Half Yearly' },
        { val: '8', desc: 'Yearly' },
      ]}
      on={{ change: 'MaturityInstChange' }}
    />
    <Select id="instruction" label="When the deposit ends" placeholder="Select the maturity instructions" />
    <Field id="remarks" label="Remarks (optional)" maxlength={40} />
  </OpeningScreen>
);
