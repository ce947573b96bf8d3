import type { ComponentChildren, JSX } from 'preact';
import type { IconName } from '../../theme/icons';
import { Icon } from '../icon/Icon';
import { type Actions, useActions } from '../page/actions';

interface Props {
  id?: string;
  hidden?: boolean;
  children: ComponentChildren;
}

/** A menu of services as a grid. */
export function Tiles({ id, hidden, children }: Props): JSX.Element {
  return (
    <div id={id} class={`tiles${hidden ? ' dispnone' : ''}`}>
      {children}
    </div>
  );
}

interface TileProps extends Actions {
  id?: string;
  hidden?: boolean;
  icon: IconName;
  children: ComponentChildren;
}

export function Tile({ id, hidden, icon, children, ...actions }: TileProps): JSX.Element {
  return (
    <button type="button" id={id} class={`tile${hidden ? ' dispnone' : ''}`} {...useActions(actions)}>
      <Icon name={icon} />
      <span>{children}</span>
    </button>
  );
}
