import type { ComponentChildren, JSX } from 'preact';
import { Icon } from '../icon/Icon.tsx';

interface Props {
  /** Id of the whole notice. */
  id?: string;
  /** Id of its text, where the screen sets it. */
  textId?: string;
  hidden?: boolean;
  look?: 'info' | 'warning' | 'error' | 'success';
  children?: ComponentChildren;
}

/** Something to know where it matters, without stopping the customer. */
export function Notice({ id, textId, hidden, look = 'info', children }: Props): JSX.Element {
  return (
    <div
      id={id}
      class={`notice notice-${look}${hidden ? ' dispnone' : ''}`}
      role={look === 'error' ? 'alert' : 'note'}
    >
      <Icon name={look} />
      <div id={textId} class="notice-text">
        {children}
      </div>
    </div>
  );
}
