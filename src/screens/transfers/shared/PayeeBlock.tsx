/*
 * Shows the payee of a transfer as a row of empty elements, to be filled by their ids. The address
 * part depends on how the payee is identified: by mobile number, by account and IFSC, or by
 * account alone.
 */
import type { ComponentChildren } from 'preact';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';

interface Props {
  /** What identifies the payee, besides the account or instead of it. */
  by?: 'ifsc' | 'mobile';
  children?: ComponentChildren;
}

export function PayeeBlock({ by, children }: Props) {
  return (
    <>
      <h2 class="field-label">Pay to</h2>
      <ListRow
        mark={<span id="BEN_MARK" />}
        title={<span id="BEN_NAME" />}
        detail={by === 'mobile' ? <MobileAddress /> : <AccountAddress isOfOtherBank={by === 'ifsc'} />}
        tools={children}
      />
    </>
  );
}

function MobileAddress() {
  return (
    <>
      <span id="BEN_MOBILE" /> · <span id="BEN_MMID" />
      <br />
      <span id="BEN_BANK" />
    </>
  );
}

function AccountAddress({ isOfOtherBank }: { isOfOtherBank: boolean }) {
  // BEN_BANK also occurs in the mobile address, but a block renders just one of the two, so the id
  // stays unique within it.
  return (
    <>
      <span id="BEN_ACC" />
      {isOfOtherBank && (
        <>
          <br />
          <span id="BEN_BANK" /> · <span id="BEN_IFSC" />
          <output id="benefNameRow_sec_row_div" class="payee-found dispnone">
            In the name of <b id="BenefName" />
          </output>
        </>
      )}
    </>
  );
}
