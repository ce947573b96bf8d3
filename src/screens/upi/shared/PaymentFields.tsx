import { Field } from '../../../kit/field/Field.tsx';

/** Amount and remarks. `readUpiPayment` reads them. If a page has two such forms, `of` tells them apart. */
export function PaymentFields({ of = '' }: { of?: string }) {
  return (
    <>
      <Field id={`amount${of}`} kind="amount" label="Amount" maxlength={12} />
      <Field id={`remarks${of}`} label="Remarks (optional)" />
    </>
  );
}
