import { Amount } from '../../kit/amount/Amount.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Slider } from '../../kit/field/Slider.tsx';
import type { Operation } from '../../kit/page/actions.tsx';

interface Props {
  /** The ID for `paintLimit`. */
  id: string;
  label: string;
  /** Operation that gets the slider while it moves, or the field while the customer types a limit. */
  moved: Operation;
}

/** A limit that the customer types, or sets with the slider below it. */
export function LimitSlider({ id, label, moved }: Props) {
  return (
    <div class="card-limit">
      <Field
        id={`${id}_value`}
        kind="amount"
        label={label}
        hint={
          <>
            Up to <Amount id={`${id}_max`} />
          </>
        }
        on={{ input: moved }}
      />
      <Slider id={id} label={label} on={{ input: moved }} />
    </div>
  );
}
