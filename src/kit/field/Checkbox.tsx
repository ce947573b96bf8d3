import type { ComponentChildren, JSX } from 'preact';
import { type Binding, useInput } from '../form/binding.tsx';
import { type Actions, useActions } from '../page/actions.tsx';
import { ErrorLine } from './FieldFrame.tsx';

interface Props extends Actions, Binding {
  row?: string;
  hidden?: boolean;
  /** A tick box waits for what comes after it; a switch takes effect at once. For an agreement there is `Consent`. */
  look?: 'box' | 'switch' | 'consent';
  detail?: string;
  /** Id of an error line below a consent. */
  error?: string;
  children: ComponentChildren;
}

export function Checkbox({
  row,
  hidden,
  look = 'box',
  detail,
  error,
  children,
  ...binding
}: Props): JSX.Element {
  const { id, ...actions } = useInput(binding);
  return (
    <div id={row} class={`check check-${look}${hidden ? ' dispnone' : ''}`}>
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
      </label>
      {error && <ErrorLine id={error} />}
    </div>
  );
}

export function Switch(props: Omit<Props, 'look'>): JSX.Element {
  return <Checkbox look="switch" {...props} />;
}
