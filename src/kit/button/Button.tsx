import type { ComponentChildren, JSX } from 'preact';
import { type Actions, useActions } from '../page/actions';

interface Props extends Actions {
  id?: string;
  /** The one main action of a view, an action beside it, or a text link. */
  look?: 'primary' | 'secondary' | 'quiet';
  hidden?: boolean;
  children: ComponentChildren;
}

export function Button({ id, look = 'primary', hidden, children, ...actions }: Props): JSX.Element {
  return (
    <button
      type="button"
      id={id}
      class={`button button-${look}${hidden ? ' dispnone' : ''}`}
      {...useActions(actions)}
    >
      {children}
    </button>
  );
}
