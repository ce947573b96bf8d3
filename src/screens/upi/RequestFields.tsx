import type { JSX } from 'preact';
import { Field } from '../../kit/field/Field.tsx';
import { PaymentFields } from './shared/PaymentFields.tsx';

/** How much the customer asks for, what for, and until when. */
export function RequestFields(): JSX.Element {
  return (
    <>
      <PaymentFields />
      <div class="field-pair">
        <Field id="untilDay" kind="date" label="Valid until" />
        <Field id="untilTime" kind="time" label="Time" />
      </div>
    </>
  );
}
