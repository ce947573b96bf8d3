import type { JSX } from 'preact';
import { Button } from '../button/Button.tsx';
import { Checkbox } from '../field/Checkbox.tsx';
import type { Actions } from '../page/actions.tsx';

interface Props extends Pick<Actions, 'on' | 'with'> {
  id: string;
  /** Id of the line that says so when they are not accepted. */
  error?: string;
  /** Shows them. */
  read?: Pick<Actions, 'run' | 'with'>;
}

/** What the customer accepts, and the way to read it. `checkTerms` answers whether he has. */
export function Terms({ id, error = `${id}_error`, read, ...actions }: Props): JSX.Element {
  return (
    <>
      <Checkbox id={id} error={error} {...actions}>
        I accept the terms and conditions
      </Checkbox>
      {read && (
        <Button look="quiet" {...read}>
          Read the terms and conditions
        </Button>
      )}
    </>
  );
}
