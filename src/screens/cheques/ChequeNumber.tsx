import { Field } from '../../kit/field/Field.tsx';
import type { Actions } from '../../kit/page/actions.tsx';

/** Asks for the number of a cheque. `chequeNumber` has its rules. */
export function ChequeNumber({ on }: Pick<Actions, 'on'>) {
  return (
    <Field
      id="chequeNumber"
      kind="number"
      maxlength={6}
      label="Cheque number"
      hint="The six digits at the bottom left of the cheque"
      on={on}
    />
  );
}
