/*
 * Draws the field for a UPI ID, with a default id and label, and removes blanks as the customer
 * types.
 */
import { Field } from '../../kit/field/Field.tsx';
import type { Actions } from '../../kit/page/actions.tsx';
import { removeBlanks } from './shared/fields.ts';

interface Props extends Pick<Actions, 'on'> {
  id?: string;
  label?: string;
}

/** The payment address of another person. */
export function UpiIdField({ id = 'address', label = 'UPI ID', on }: Props) {
  // The caller's events come last, so an `input` handler of its own would replace removeBlanks.
  const events = { input: removeBlanks, ...on };
  return <Field id={id} kind="email" label={label} placeholder="name@bank" on={events} />;
}
