import type { ComponentChildren, JSX } from 'preact';
import { ListRow } from '../../../kit/listRow/ListRow';

interface Props {
  isOfOtherBank?: boolean;
  /** Beside the payee. */
  children?: ComponentChildren;
}

/** Whom the customer pays. */
export function PayeeBlock({ isOfOtherBank, children }: Props): JSX.Element {
  return (
    <>
      <h2 class="field-label">Pay to</h2>
      <ListRow
        mark={<span id="BEN_MARK" />}
        title={<span id="BEN_NAME" />}
        detail={
          <>
            <span id="BEN_ACC" />
            {isOfOtherBank && (
              <>
                <br />
                <span id="BEN_BANK" /> · <span id="BEN_IFSC" />
                <span id="benefNameRow_sec_row_div" class="payee-found dispnone">
                  In the name of <b id="BenefName" />
                </span>
              </>
            )}
          </>
        }
        tools={children}
      />
    </>
  );
}
