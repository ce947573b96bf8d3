/*
 * Holds the fields that adding and changing a date have in common. `fillDate` fills them, and
 * shows the frequency and the amount just for bills and payments. `readDate` reads them by the
 * same ids, so a renamed id must change there too.
 */
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { DisplayNameUpper } from './dateForm.ts';
import { frequencies } from './frequencies.ts';

/** The details of a reminder. Its category and kind are selected before. */
export function DateForm() {
  return (
    <>
      <Summary id="dateKind" />
      <Field id="dateName" label="Name" on={{ focusout: DisplayNameUpper }} />
      <Field id="dateDay" kind="date" label="Date" />
      <Select id="dateFrequency" label="Remind me" placeholder="Please Select" options={frequencies} />
      <Field id="dateAmount" kind="amount" label="Amount (optional)" maxlength={15} />
      <Field id="dateRemarks" label="Remarks (optional)" />
    </>
  );
}
