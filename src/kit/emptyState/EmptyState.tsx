import type { ComponentChildren } from 'preact';
import type { IconName } from '../../theme/icons.ts';
import { Icon } from '../icon/Icon.tsx';

interface Props {
  id?: string;
  hidden?: boolean;
  icon: IconName;
  title: string;
  /** Id of the title, if the screen changes its text. */
  titleId?: string;
  /** Replaces everything after it, buttons included. */
  alone?: boolean;
  /** What the customer can do about it, perhaps with a button. */
  children?: ComponentChildren;
}

export function EmptyState({ id, hidden, icon, title, titleId, alone = false, children }: Props) {
  return (
    <div id={id} class={`empty-state${alone ? ' empty-state-alone' : ''}${hidden ? ' dispnone' : ''}`}>
      <Icon name={icon} />
      <h2 id={titleId}>{title}</h2>
      {children}
    </div>
  );
}
