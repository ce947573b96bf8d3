import { Choice } from '../field/Choice.tsx';
import type { Operation } from '../page/actions.tsx';

interface Props {
  id: string;
  /** Runs when the customer selects another period. */
  run: Operation;
}

/** The last days, or others: then the page asks for the dates. */
export function PeriodChoice({ id, run }: Props) {
  return (
    <Choice
      id={id}
      label="Period"
      look="row"
      options={[
        { val: 'One', desc: '30 days' },
        { val: 'Two', desc: '60 days' },
        { val: 'Custom', desc: 'Other dates' },
      ]}
      value="One"
      on={{ change: run }}
    />
  );
}
