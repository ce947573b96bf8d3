import type { ComponentChildren } from 'preact';
import { Button } from '../../../kit/button/Button.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';

/** The footer of a form that asks the bank before it continues. `showFetched` changes its button. */
export function FetchFirst({ run, children }: { run: Operation; children: ComponentChildren }) {
  return (
    <>
      <Button id="fetch" run={run}>
        {children}
      </Button>
      <Button id="goOn" hidden run="proceed">
        Proceed
      </Button>
    </>
  );
}
