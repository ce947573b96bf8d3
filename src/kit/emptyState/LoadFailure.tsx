import type { JSX } from 'preact';
import { Button } from '../button/Button';
import { EmptyState } from './EmptyState';

interface Props {
  id?: string;
  hidden?: boolean;
  title?: string;
  /** Operation that fetches the records once more. */
  run: string;
}

/** Stands where records could not be fetched, which is not the same as having none. */
export function LoadFailure({ title = "This list didn't arrive", run, ...place }: Props): JSX.Element {
  return (
    <EmptyState icon="offline" title={title} {...place}>
      <Button look="secondary" run={run}>
        Try again
      </Button>
    </EmptyState>
  );
}
