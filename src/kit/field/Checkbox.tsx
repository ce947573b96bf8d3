import type { ComponentChildren } from 'preact';
import type { IconName } from '../../theme/icons.ts';
import { type Binding, useInput } from '../form/binding.tsx';
import { Icon } from '../icon/Icon.tsx';
import { type Actions, useActions } from '../page/actions.tsx';
import { ErrorLine } from './FieldFrame.tsx';

interface Props extends Actions, Binding {
  /** As for other fields. */
  row?: string;
  hidden?: boolean;
  /** A tick box takes effect with the form, a switch at once. For an agreement, use `Consent`. */
  look?: 'box' | 'switch' | 'consent';
  /** On, it stops something from working. */
  blocks?: boolean;
  detail?: string;
  /** Lines it up with the rows of a list. */
  icon?: IconName;
  /** Id of an error line below a consent. */
  error?: string;
  children: ComponentChildren;
}

export function Checkbox({
  row,
  hidden,
  look = 'box',
  blocks,
  detail,
  icon,
  error,
  children,
  ...binding
}: Props) {
  const { id, ...actions } = useInput(binding);
  const looks = [`check-${look}`, blocks && 'check-blocks', icon && 'check-row', hidden && 'dispnone'];
  return (
    <div id={row} class={['check', ...looks].filter(Boolean).join(' ')}>
      <label class="check-label">
        <input
          type="checkbox"
          role={look === 'switch' ? 'switch' : undefined}
          id={id}
          name={id}
          checkedval="y"
          uncheckedval="n"
          aria-describedby={error}
          {...useActions(actions)}
        />
        <span class="check-text">
          {children}
          {detail && <small>{detail}</small>}
        </span>
        {icon && <Icon name={icon} />}
      </label>
      {error && <ErrorLine id={error} />}
    </div>
  );
}

export function Switch(props: Omit<Props, 'look'>) {
  return <Checkbox look="switch" {...props} />;
}
