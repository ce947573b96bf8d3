import { Button } from '../../kit/button/Button.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { prove, proved } from './shared/provedIds.ts';

/** The button below a field that the bank must verify before the form is sent. */
export function Verify({ run }: { run: Operation }) {
  return (
    <div class="verify">
      <Button id={prove} look="quiet" run={run}>
        Verify
      </Button>
      <span id={proved} class="verified dispnone" role="status">
        <Icon name="check" />
        Verified
      </span>
    </div>
  );
}
