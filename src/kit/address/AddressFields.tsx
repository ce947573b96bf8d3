import { Field } from '../field/Field.tsx';
import { chooseCity, chooseCountry, chooseState, pinCodeTyped } from './address.ts';

interface Props {
  /** What `readAddress` and `fillAddress` are given. The fields' ids begin with it. */
  id: string;
  lines?: 2 | 3;
}

/**
 * An address. In India, customers select state and city from the bank's lists, and the city supplies the first digits
 * of the PIN code. Elsewhere, they type them.
 */
export function AddressFields({ id, lines = 3 }: Props) {
  return (
    <>
      {Array.from({ length: lines }, (_, index) => (
        <Field
          key={index}
          id={`${id}Line${index + 1}`}
          label={index === 0 ? 'Address' : `Address, line ${index + 1} (optional)`}
        />
      ))}
      <Field id={`${id}Country`} label="Country" value="India" readonly run={chooseCountry} with={[id]} />
      <Field id={`${id}State`} label="State" readonly run={chooseState} with={[id]} />
      <Field id={`${id}City`} label="City" readonly run={chooseCity} with={[id]} />
      <Field
        id={`${id}Pin`}
        kind="number"
        label="PIN code"
        on={{ input: pinCodeTyped }}
        with={[id]}
        start={<span id={`${id}PinStart`} class="address-pin" />}
      />
    </>
  );
}
