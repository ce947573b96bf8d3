import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import { Sheet } from '../../../kit/sheet/Sheet.tsx';
import { setPinByAadhaar, setPinByCard } from './pinWays.ts';

/** The proofs of identity with which the customer can set a UPI PIN. `offerPinWays` opens the sheet. */
export function PinWays() {
  return (
    <Sheet id="pinWays" title="Set UPI PIN">
      <p id="pinWaysNote" />
      <ListRow icon="card" title="With your debit card" run={setPinByCard} />
      <ListRow id="pinByAadhaar" icon="identity" title="With your Aadhaar" run={setPinByAadhaar} />
    </Sheet>
  );
}
