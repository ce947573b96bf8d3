/*
 * Asks for an account, a period and, for a custom period, a type of transfer. Filter starts hidden
 * because the script reveals it only for the custom period, which also makes the two date fields
 * editable. The date fields are checked on every change, and again when the customer asks for the
 * transfers.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PeriodChoice } from '../../kit/period/PeriodChoice.tsx';
import { fromDateCheck, launchTarnsferStatement, RadioClick, toDateCheck } from './TransferHistory.ts';

export default (
  <Screen title="Transfer history" footer={<Button run={launchTarnsferStatement}>Show transfers</Button>}>
    <AccountChooser id="acc_savingss_row" title="Transfers from" balance="none" />
    <PeriodChoice id="period" run={RadioClick} />
    <div class="field-pair">
      <Field id="FromDate" kind="date" label="From" on={{ change: fromDateCheck }} />
      <Field id="ToDate" kind="date" label="To" on={{ change: toDateCheck }} />
    </div>
    <Select
      id="Filter"
      hidden
      label="Type of transfer"
      options={[
        { val: '', desc: 'All' },
        { val: 'OWN', desc: 'Between your accounts' },
        { val: 'WITHIN', desc: 'To payees at this bank' },
        { val: 'IMPS', desc: 'IMPS' },
        { val: 'NEFT', desc: 'NEFT' },
        { val: 'RTGS', desc: 'RTGS' },
      ]}
    />
  </Screen>
);
