import { Field } from '../field/Field.tsx';
import type { Operation } from '../page/actions.tsx';

interface Props {
  id: string;
  /** Ids of the fields that show what was found. */
  state: string;
  city: string;
  /** Operation of the screen that `definePinCode` has made. */
  run: Operation;
}

/** A PIN code that brings its state and city, which the customer doesn't type. */
export function PinCodeFields({ id, state, city, run }: Props) {
  return (
    <>
      <Field id={id} kind="number" label="PIN code" maxlength={6} on={{ input: run }} />
      <div id={`${id}_place`} class="field-pair dispnone">
        <Field id={state} label="State" readonly />
        <Field id={city} label="City" readonly />
      </div>
    </>
  );
}
