import type { JSX } from 'preact';
import { Button } from '../button/Button.tsx';
import { EmptyState } from './EmptyState.tsx';

interface Props {
  id?: string;
  hidden?: boolean;
  title?: string;
  /** Operation that fetches the records once more. Not needed for what the script fetches by `fetchFor`. */
  run?: string;
  /** Takes the place of all that follows it, buttons included: a form that is no use without the records. */
  alone?: boolean;
}

/** Stands where records could not be fetched, which is not the same as having none. */
export function LoadFailure({
  title = "We couldn't load this list",
  run = 'fetchAgain',
  alone = false,
  ...place
}: Props): JSX.Element {
  return (
    <EmptyState icon="offline" title={title} alone={alone} {...place}>
      <Button look="secondary" run={run}>
        Try again
      </Button>
    </EmptyState>
  );
}
