import type { JSX } from 'preact';
import { Button } from '../../../kit/button/Button';
import { Checkbox } from '../../../kit/field/Checkbox';
import { Choice } from '../../../kit/field/Choice';
import { Field } from '../../../kit/field/Field';
import { Select } from '../../../kit/field/Select';
import { Notice } from '../../../kit/notice/Notice';

/** Pay now, or have the transfer repeated. The choice appears once the bank allows both. */
export function InstructionFields(): JSX.Element {
  return (
    <>
      <Choice
        id="fund_Tansfer_Type"
        row="transferKind"
        hidden
        label="When"
        options={[
          { val: '1', desc: 'Pay Now' },
          { val: '2', desc: 'Setup Standing Instruction' },
        ]}
        value="1"
        on={{ change: 'checkfundTransferType' }}
      />
      <div id="instruction" class="dispnone">
        <Select id="SI_frequency" label="Frequency" placeholder="Please select" />
        <Field id="SI_firrst_exec" kind="date" label="First execution date" />
        <Field id="SI_expiry" kind="date" label="Expiry date" />
      </div>
    </>
  );
}

/** What the customer agrees to before an instruction is set up. */
export function InstructionTerms(): JSX.Element {
  return (
    <div id="instructionTerms" class="dispnone">
      <Notice>The bank makes each transfer on its date if the account holds enough money.</Notice>
      <Checkbox id="TnC" error="TnC_error">
        I accept the terms and conditions
      </Checkbox>
      <Button look="quiet" run="common.opentermsandcondiSI">
        Read the terms and conditions
      </Button>
    </div>
  );
}
