import type { JSX } from 'preact';
import { Field } from '../../kit/field/Field.tsx';
import { PaymentFields } from './shared/PaymentFields.tsx';

/** Amount, remarks and expiry of a request for money. */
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
