/*
 * Lays out the form for a fixed deposit on the shared OpeningScreen. The fields depend on one
 * another through their change handlers: the kind decides whether months and days or a special
 * deposit is asked for, and that choice and the payout decide which maturity instructions are
 * offered. The receipt and service request buttons are passed as what the screen keeps.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import {
  DepositTypeCheck,
  downloadopenTDreceipt,
  MaturityInstChange,
  openTerms,
  SPDepositTypeChange,
  tenuremsgVal,
} from './OpenFD.ts';
import { OpeningScreen } from './shared/OpeningScreen.tsx';
import { launchForm15 } from './shared/opening.ts';

/**
 * Some option values are compared in OpenFD.ts, namely 'S' for a special deposit and '0' for
 * interest at maturity, so they must change in both places. Days has a handler because its fault
 * is shown at months: choosing days alone can mend the tenure, and the message must then go from
 * the other field.
 */
export default (
  <OpeningScreen
    title="Open fixed deposit"
    terms={openTerms}
    icon="deposit"
    deposit="TD"
    facility="N"
    rates
    keep={
      <>
        <Button look="quiet" icon="download" run={downloadopenTDreceipt}>
          Download receipt
        </Button>
        <Button look="quiet" icon="serviceRequest" run={launchForm15}>
          Service requests
        </Button>
      </>
    }
  >
    <Field id="amount" kind="amount" label="Amount" />
    <AccountChooser id="FromAccRow" title="Pay from" balance="shown" />
    <Choice
      id="kind"
      hidden
      label="Deposit"
      look="row"
      options={[
        { val: 'R', desc: 'Regular' },
        { val: 'S', desc: 'Special' },
      ]}
      value="R"
      on={{ change: DepositTypeCheck }}
    />
    <div id="regularTenure" class="field-pair">
      <Select id="months" label="Months" placeholder="0" />
      <Select id="days" label="Days" placeholder="0" on={{ change: tenuremsgVal }} />
    </div>
    <Select
      id="special"
      hidden
      label="Special deposit"
      placeholder="Please Select"
      on={{ change: SPDepositTypeChange }}
    />
    <Select
      id="payout"
      label="Interest payout"
      options={[
        { val: '0', desc: 'At Maturity' },
        { val: '4', desc: 'Monthly' },
        { val: '6', desc: 'Quarterly' },
        { val: '7', desc: 'Half Yearly' },
        { val: '8', desc: 'Yearly' },
      ]}
      on={{ change: MaturityInstChange }}
    />
    <Select id="instruction" label="Maturity instructions" placeholder="Select the maturity instructions" />
    <Field id="remarks" label="Remarks (optional)" />
  </OpeningScreen>
);
