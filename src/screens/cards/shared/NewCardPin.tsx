import type { Operation } from '../../../kit/page/actions.tsx';
import { PinBoxes } from '../../../kit/pinBoxes/PinBoxes.tsx';

/** Asks for a card's new PIN twice; `isNewCardPinReady` checks it. `complete` runs when the first row is full. */
export function NewCardPin({ complete }: { complete?: Operation }) {
  return (
    <>
      <PinBoxes
        id="Newpin"
        prefix="Pin"
        count={4}
        label="New PIN"
        error="ERRORBOX"
        complete={complete}
        autofocus
      />
      <PinBoxes id="Repin" prefix="rePin" count={4} label="Verify new PIN" error="ERRORBOX1" />
    </>
  );
}
