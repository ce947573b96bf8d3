import type { ComponentChildren } from 'preact';
import type { IconName } from '../../theme/icons.ts';
import { Icon } from '../icon/Icon.tsx';
import { type Actions, useActions } from '../page/actions.tsx';

interface Props extends Actions {
  id?: string;
  /** The one main action of a view, an action beside it, or a text link. */
  look?: 'primary' | 'secondary' | 'quiet';
  icon?: IconName;
  hidden?: boolean;
  disabled?: boolean;
  /** IDs of what a screen reader says after its name. */
  describedBy?: string;
  children: ComponentChildren;
}

export function Button({
  id,
  look = 'primary',
  icon,
  hidden,
  disabled,
  describedBy,
  children,
  ...actions
}: Props) {
  return (
    <button
      type="button"
      id={id}
      class={`button button-${look}${hidden ? ' dispnone' : ''}`}
      disabled={disabled}
      aria-describedby={describedBy}
      {...useActions(actions)}
    >
      {icon && <Icon name={icon} />}
      {children}
    </button>
  );
}
