import { PinBoxes } from '../../../kit/pinBoxes/PinBoxes.tsx';

/** Asks for a card's new PIN twice; `isNewCardPinReady` checks it. */
export function NewCardPin() {
  return (
    <>
      <PinBoxes id="Newpin" prefix="Pin" count={4} label="New PIN" error="ERRORBOX" autofocus />
      <PinBoxes id="Repin" prefix="rePin" count={4} label="Verify new PIN" error="ERRORBOX1" />
    </>
  );
}
