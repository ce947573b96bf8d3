import type { JSX } from 'preact';
import { Amount } from '../../kit/amount/Amount.tsx';
import { Slider } from '../../kit/field/Slider.tsx';

interface Props {
  /** What `paintLimit` is given. */
  id: string;
  label: string;
  /** Operation that gets the slider while it moves. */
  moved: string;
}

/** A limit, and the slider that sets it. */
export function LimitSlider({ id, label, moved }: Props): JSX.Element {
  return (
    <div class="card-limit">
      <p>
        {label} <Amount id={`${id}_value`} size="lead" />
      </p>
      <Slider id={id} label={label} on={{ input: moved }} />
      <p class="field-hint">
        Up to <Amount id={`${id}_max`} />
      </p>
    </div>
  );
}
