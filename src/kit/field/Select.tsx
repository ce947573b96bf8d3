import type { Option } from '../../runtime/page/options.ts';
import { useInput } from '../form/binding.tsx';
import { Icon } from '../icon/Icon.tsx';
import { type Actions, useActions } from '../page/actions.tsx';
import { describedBy, FieldFrame, type FieldProps } from './FieldFrame.tsx';

interface Choice extends Option {
  /** What the shell needs to know about it besides its value. */
  facts?: Record<`data-${string}`, string | number | null>;
}

interface Props extends FieldProps, Actions {
  /** Left out if the screen fills the list. */
  options?: Choice[];
  /** First entry, which stands for no choice. */
  placeholder?: string;
  value?: string;
}

export function Select({ options = [], placeholder, value, run, with: values, on, ...binding }: Props) {
  const frame = useInput(binding);
  return (
    <FieldFrame {...frame}>
      <div class="field-box field-select">
        <select
          id={frame.id}
          name={frame.id}
          aria-describedby={describedBy(frame)}
          {...useActions({ run, with: values, on })}
        >
          {placeholder !== undefined && (
            <option value="" class="field-prompt">
              {placeholder}
            </option>
          )}
          {options.map(({ val, desc, facts }) => (
            <option key={val} value={val} selected={val === value} {...facts}>
              {desc}
            </option>
          ))}
        </select>
        <Icon name="down" />
      </div>
    </FieldFrame>
  );
}
