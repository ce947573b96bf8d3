import type { ComponentChildren, JSX } from 'preact';
import type { IconName } from '../../theme/icons.ts';
import { Icon } from '../icon/Icon.tsx';

interface Props {
  id?: string;
  hidden?: boolean;
  icon: IconName;
  title: string;
  /** Id of the title, where the screen changes its text. */
  titleId?: string;
  /** Takes the place of all that follows it, buttons included. */
  alone?: boolean;
  /** What the customer can do about it, with a button where there is one. */
  children?: ComponentChildren;
}

/** Stands where a list has nothing to show. */
export function EmptyState({
  id,
  hidden,
  icon,
  title,
  titleId,
  alone = false,
  children,
}: Props): JSX.Element {
  return (
    <div id={id} class={`empty-state${alone ? ' empty-state-alone' : ''}${hidden ? ' dispnone' : ''}`}>
      <Icon name={icon} />
      <h2 id={titleId}>{title}</h2>
      {children}
    </div>
  );
}
