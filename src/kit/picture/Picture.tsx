import type { IconName } from '../../theme/icons.ts';
import { type Binding, useBinding } from '../form/binding.tsx';
import { Icon } from '../icon/Icon.tsx';

interface Props extends Binding {
  /** Shown while there is no picture, or if it can't be loaded. */
  icon: IconName;
}

/** A logo or a face that the record of the row names, for the `mark` of a `ListRow`. */
export function Picture({ icon, ...binding }: Props) {
  return (
    <span class="picture">
      <img alt="" {...useBinding(binding, { dtyp: 'STRING' })} />
      <Icon name={icon} />
    </span>
  );
}
