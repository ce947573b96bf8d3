import { Button } from '../../../kit/button/Button.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import type { Actions } from '../../../kit/page/actions.tsx';

interface Props extends Pick<Actions, 'on'> {
  /** Asks for the number twice, for a payee who is saved. */
  confirmed?: boolean;
}

/** A payee's account at any bank. The screen must export `searchIfsc`. */
export function AccountFields({ confirmed, on }: Props) {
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
          <Button look="quiet" run="searchIfsc">
            Find
          </Button>
        }
      />
    </>
  );
}
