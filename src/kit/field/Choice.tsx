import type { ComponentChildren } from 'preact';
import type { Option } from '../../runtime/page/options.ts';
import { useInput } from '../form/binding.tsx';
import { type Actions, useActions } from '../page/actions.tsx';
import { describedBy, FieldFrame, type FieldProps } from './FieldFrame.tsx';

interface Props extends FieldProps, Actions {
  options: (Option & { detail?: ComponentChildren })[];
  value?: string;
  /** Side by side suits two or three short answers; a list suits the rest. */
  look?: 'list' | 'row';
}

/** One answer of a few, all of them visible. Its actions run on the selected radio button. */
export function Choice({ options, value, look = 'list', run, with: values, on, ...binding }: Props) {
  const frame = useInput(binding);
  const { id } = frame;
  const actions = useActions({ run, with: values, on });
  return (
    <FieldFrame group {...frame}>
      <div
        id={id}
        class={`choice choice-${look}`}
        vyltype="radiogroup"
        role="radiogroup"
        aria-labelledby={`${id}_lbl`}
        aria-describedby={describedBy(frame)}
      >
        {options.map(({ val, desc, detail }, index) => (
          <label key={val} class="choice-option">
            <input
              type="radio"
              id={`${id}${index}`}
              name={id}
              value={val}
              checked={val === value}
              {...actions}
            />
            <span class="choice-text">
              {desc}
              {detail && <small>{detail}</small>}
            </span>
          </label>
        ))}
      </div>
    </FieldFrame>
  );
}
