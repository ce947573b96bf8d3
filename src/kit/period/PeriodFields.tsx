import { Field } from '../field/Field.tsx';
import { periodIds } from './ids.ts';

interface Props {
  id?: string;
  hidden?: boolean;
  /** Ids of the two fields, if a screen has its own. */
  fields?: [from: string, to: string];
}

export function PeriodFields({ id, hidden, fields: [from, to] = periodIds }: Props) {
  return (
    <div id={id} class={`field-pair${hidden ? ' dispnone' : ''}`}>
      <Field kind="date" id={from} label="From" />
      <Field kind="date" id={to} label="To" />
    </div>
  );
}
