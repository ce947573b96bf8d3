import type { ComponentChildren } from 'preact';
import { type Actions, useActions } from '../page/actions.tsx';

interface Props extends Actions {
  id?: string;
  hidden?: boolean;
  /** The customer's own accounts and cards have the brand colour. */
  look?: 'plain' | 'brand';
  children: ComponentChildren;
}

/** Something that exists as one thing: an account, a debit card, a ticket. For lists, use rows. */
export function Card({ id, hidden, look = 'plain', children, ...actions }: Props) {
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
