/*
 * Renders a menu as a grid, with Tiles as the container and each Tile as a button whose icon
 * stands before its text.
 */
import type { ComponentChildren } from 'preact';
import type { IconName } from '../../theme/icons.ts';
import { Icon } from '../icon/Icon.tsx';
import { type Actions, useActions } from '../page/actions.tsx';

interface Props {
  id?: string;
  children?: ComponentChildren;
}

/** A menu of services as a grid. */
export function Tiles({ id, children }: Props) {
  return (
    <div id={id} class="tiles">
      {children}
    </div>
  );
}

interface TileProps extends Actions {
  icon: IconName;
  children?: ComponentChildren;
}

/**
 * Props other than icon and children go through useActions, so none reaches the button directly.
 */
export function Tile({ icon, children, ...actions }: TileProps) {
  return (
    <button type="button" class="tile" {...useActions(actions)}>
      <Icon name={icon} />
      <span>{children}</span>
    </button>
  );
}
