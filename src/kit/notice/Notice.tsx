import type { ComponentChildren } from 'preact';
import { Icon } from '../icon/Icon.tsx';

interface Props {
  id?: string;
  /** Id of its text, if the screen sets it. */
  textId?: string;
  hidden?: boolean;
  look?: 'info' | 'warning' | 'error' | 'success';
  children?: ComponentChildren;
}

/**
 * How a screen reader announces the notice: at once if it appears or changes later, and errors before anything else.
 */
function roleOf({ hidden, textId, look }: Props): 'alert' | 'status' | 'note' {
  if (look === 'error') return 'alert';
  if (!hidden && !textId) return 'note';
  return look === 'warning' ? 'alert' : 'status';
}

/** Something worth knowing, shown where it matters without stopping the customer. */
export function Notice(props: Props) {
  const { id, textId, hidden, look = 'info', children } = props;
  return (
    <div id={id} class={`notice notice-${look}${hidden ? ' dispnone' : ''}`} role={roleOf(props)}>
      <Icon name={look} />
      <div id={textId} class="notice-text">
        {children}
      </div>
    </div>
  );
}
