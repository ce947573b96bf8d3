import type { ComponentChildren } from 'preact';
import { Button } from '../button/Button.tsx';
import { EmptyState } from '../emptyState/EmptyState.tsx';
import type { Operation } from '../page/actions.tsx';
import { scanAgain } from './codeScanner.ts';

interface Props {
  /** Operation that reads a code from a picture of the gallery. */
  pick: Operation;
  /** What the customer holds the phone over. */
  children: ComponentChildren;
}

/** What the customer sees while the camera looks for a code. `defineCodeScanner` starts it. */
export function CodeScanner({ pick, children }: Props) {
  return (
    <div class="code-scanner">
      <div id="codeCamera" class="code-scanner">
        <p>{children}</p>
        <div class="code-scanner-view" aria-hidden="true" />
      </div>
      <div role="status">
        <EmptyState id="noCamera" hidden icon="camera" title="We couldn't scan a code">
          <p id="noCameraReason" />
          <Button look="quiet" run={scanAgain}>
            Try again
          </Button>
        </EmptyState>
      </div>
      <Button look="secondary" icon="gallery" run={pick}>
        Choose a picture
      </Button>
    </div>
  );
}
