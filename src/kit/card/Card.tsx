import type { ComponentChildren, JSX } from 'preact';
import { type Actions, useActions } from '../page/actions.tsx';

interface Props extends Actions {
  id?: string;
  hidden?: boolean;
  /** An account or a card of the customer's own wears the brand colour. */
  look?: 'plain' | 'brand';
  children: ComponentChildren;
}

/** Something that exists as one thing: an account, a debit card, a ticket. Lists are rows, not cards. */
export function Card({ id, hidden, look = 'plain', children, ...actions }: Props): JSX.Element {
  const Frame = actions.run ? 'button' : 'div';
  return (
    <Frame
      type={actions.run ? 'button' : undefined}
      id={id}
      class={`card${look === 'brand' ? ' on-brand' : ''}${hidden ? ' dispnone' : ''}`}
      {...useActions(actions)}
    >
      {children}
    </Frame>
  );
}
