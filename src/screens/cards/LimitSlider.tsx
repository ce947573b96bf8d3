import type { JSX } from 'preact';
import { Amount } from '../../kit/amount/Amount.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Slider } from '../../kit/field/Slider.tsx';

interface Props {
  /** What `paintLimit` is given. */
  id: string;
  label: string;
  /** Operation that gets the slider while it moves, or the field while a limit is typed there. */
  moved: string;
}

/** A limit, to be typed or set by the slider below it. */
export function LimitSlider({ id, label, moved }: Props): JSX.Element {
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
