import { Field } from '../field/Field.tsx';
import type { Operation } from '../page/actions.tsx';
import { PinBoxes } from '../pinBoxes/PinBoxes.tsx';
import { Sheet } from '../sheet/Sheet.tsx';
import { debitCardTyped } from './debitCard.ts';
import { atmPinSheet } from './ids.ts';

interface Props {
  /** Operation that runs when the last digit of the ATM PIN is in. It gets the field with all digits. */
  complete: Operation;
}

/** Customers prove who they are with their debit card and its PIN. `readDebitCard` checks the card. */
export function DebitCardForm({ complete }: Props) {
  const digits = { input: debitCardTyped };
  return (
    <>
      <Field
        id="cardNo"
        kind="number"
        inFours
        label="Debit card number"
        maxlength={19}
        on={digits}
        autofocus
      />
      <div class="field-pair">
        <Field
          id="expDateMon"
          kind="number"
          label="Expiry month"
          placeholder="MM"
          maxlength={2}
          on={digits}
        />
        <Field
          id="expDateYear"
          kind="number"
          label="Expiry year"
          placeholder="YY"
          maxlength={2}
          on={digits}
        />
      </div>
      <Sheet id={atmPinSheet} title="Enter your ATM PIN">
        <PinBoxes id="Single_Mpin" prefix="atmPin" count={4} label="ATM PIN" complete={complete} autofocus />
      </Sheet>
    </>
  );
}
