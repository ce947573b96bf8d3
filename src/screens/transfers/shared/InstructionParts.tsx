/*
 * Supplies the form parts for repeating a transfer and the terms that go with it. The field ids
 * come from the standing instruction module, which also handles a change of the choice, so markup
 * and behaviour share one set of names. Parts that don't apply at first are rendered hidden, not
 * left out, so that code can find them by id.
 */
import { Choice } from '../../../kit/field/Choice.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { Select } from '../../../kit/field/Select.tsx';
import { Notice } from '../../../kit/notice/Notice.tsx';
import { Terms } from '../../../kit/terms/Terms.tsx';
import { checkfundTransferType, opentermsandcondiSI, repetitionFields } from './standingInstruction.ts';

/** Lets the customer pay now, or have the transfer repeated. The choice appears once the bank allows both. */
export function InstructionFields() {
  // The starting value 1, Pay Now, matches the hidden block below; change both together, or the
  // form opens with the two in disagreement.
  return (
    <>
      <Choice
        id="fund_Tansfer_Type"
        hidden
        label="Payment"
        options={[
          { val: '1', desc: 'Pay Now' },
          { val: '2', desc: 'Setup Standing Instruction' },
        ]}
        value="1"
        on={{ change: checkfundTransferType }}
      />
      <div id="instruction" class="dispnone">
        <RepetitionFields />
      </div>
    </>
  );
}

export function RepetitionFields() {
  return (
    <>
      <Select id={repetitionFields.frequency} label="Frequency" placeholder="Please Select" />
      <Field id={repetitionFields.firstexecdate} kind="date" label="First execution date" />
      <Field id={repetitionFields.expirydate} kind="date" label="Expiry date" />
    </>
  );
}

/** What the customer agrees to before an instruction is set up. */
export function InstructionTerms({ hidden = true }: { hidden?: boolean }) {
  return (
    <div id="instructionTerms" class={hidden ? 'dispnone' : undefined}>
      <Notice>The bank makes each transfer on its date if the account has enough balance.</Notice>
      <Terms id="TnC" read={{ run: opentermsandcondiSI }} />
    </div>
  );
}
