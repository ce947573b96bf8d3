import type { JSX } from 'preact';
import { Field } from '../../../kit/field/Field.tsx';

/** How much, and what for. `readPayment` reads them; a page with two such forms gives each a name. */
export function PaymentFields({ of = '' }: { of?: string }): JSX.Element {
  return (
    <>
      <Field id={`amount${of}`} kind="amount" label="Amount" maxlength={12} />
      <Field id={`remarks${of}`} label="Remarks (optional)" maxlength={50} />
    </>
  );
}
