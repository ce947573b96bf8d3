import { Field } from '../../../kit/field/Field.tsx';
import { Select } from '../../../kit/field/Select.tsx';
import { Sheet } from '../../../kit/sheet/Sheet.tsx';
import { Summary } from '../../../kit/summary/Summary.tsx';
import { consumerIds, statusIds } from './ids.ts';
import { regions } from './regions.ts';

/** Asks for a consumer of the electricity board. `readConsumer` reads the fields. */
export function ConsumerFields() {
  return (
    <>
      <Select
        id={consumerIds.region}
        label="Region"
        options={regions.map((name) => ({ val: name, desc: name }))}
      />
      <Field
        kind="number"
        id={consumerIds.number}
        label="Consumer number"
        hint="As printed on the bill, without the region code"
      />
    </>
  );
}

/** The outcome of a payment to the board. `showPaymentStatus` fills and opens it. */
export function PaymentStatus() {
  return (
    <Sheet id={statusIds.sheet} title="TNEB Txn Status">
      <Summary id={statusIds.rows} />
    </Sheet>
  );
}
