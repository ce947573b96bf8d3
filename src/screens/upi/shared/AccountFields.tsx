import { Button } from '../../../kit/button/Button.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import type { Actions, Operation } from '../../../kit/page/actions.tsx';

interface Props extends Pick<Actions, 'on'> {
  /** Asks for the number twice, for a payee who is saved. */
  confirmed?: boolean;
  /** Helps the customer find the IFSC. */
  find: Operation;
}

/** A payee's account at any bank. */
export function AccountFields({ confirmed, find, on }: Props) {
  const number = { kind: 'code', maxlength: 35, on } as const;
  return (
    <>
      <Field id="accountNumber" label="Account number" {...number} />
      {confirmed && <Field id="accountNumberAgain" label="Confirm account number" {...number} />}
      <Field
        id="ifsc"
        kind="code"
        label="IFSC"
        maxlength={11}
        on={on}
        end={
          <Button look="quiet" run={find}>
            Find
          </Button>
        }
      />
    </>
  );
}
