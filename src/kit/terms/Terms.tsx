import { Button } from '../button/Button.tsx';
import type { Actions } from '../page/actions.tsx';
import { Consent } from './Consent.tsx';

interface Props extends Pick<Actions, 'on' | 'with'> {
  id: string;
  /** Id of the line that says that they aren't accepted. */
  error?: string;
  read?: Pick<Actions, 'run' | 'with'> & { id?: string };
}

/** What the customer accepts, and the way to read it. `checkTerms` returns whether they have. */
export function Terms({ read, ...consent }: Props) {
  return (
    <>
      <Consent {...consent}>I accept the terms and conditions</Consent>
      {read && (
        <Button look="quiet" {...read}>
          Read the terms and conditions
        </Button>
      )}
    </>
  );
}
