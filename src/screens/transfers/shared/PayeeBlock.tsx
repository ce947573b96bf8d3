import type { ComponentChildren, JSX } from 'preact';
import { ListRow } from '../../../kit/listRow/ListRow';

/** Whom the customer pays. Children stand below his account. */
export function PayeeBlock({ children }: { children?: ComponentChildren }): JSX.Element {
  return (
    <>
      <h2 class="field-label">Pay to</h2>
      <ListRow
        mark={<span id="BEN_MARK" />}
        title={<span id="BEN_NAME" />}
        detail={
          <>
            <span id="BEN_ACC" />
            {children}
          </>
        }
      />
    </>
  );
}
