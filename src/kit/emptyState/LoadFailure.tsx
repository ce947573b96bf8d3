import { Button } from '../button/Button.tsx';
import type { Operation } from '../page/actions.tsx';
import { EmptyState } from './EmptyState.tsx';
import { fetchAgain } from './loadFailure.ts';

interface Props {
  id?: string;
  hidden?: boolean;
  title?: string;
  /** Operation that fetches the records again. Not needed for what the script fetches with `fetchFor`. */
  run?: Operation;
  /** Replaces everything after it, buttons included: a form is useless without the records. */
  alone?: boolean;
}

/** Shown if records could not be fetched, which is not the same as having none. */
export function LoadFailure({
  title = "We couldn't load this list",
  run = fetchAgain,
  alone = false,
  ...place
}: Props) {
  return (
    <EmptyState icon="offline" title={title} alone={alone} {...place}>
      <Button look="secondary" run={run}>
        Try again
      </Button>
    </EmptyState>
  );
}
