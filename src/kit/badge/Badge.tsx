import type { ComponentChildren } from 'preact';

interface Props {
  id?: string;
  hidden?: boolean;
  look?: 'plain' | 'good' | 'waiting' | 'bad';
  children?: ComponentChildren;
}

/** A status in a word or two. */
export function Badge({ id, hidden, look = 'plain', children }: Props) {
  // The dot belongs to the words, which some rows don't have.
  const bound = children ? ' badge-bound' : '';
  return (
    <span id={id} class={`badge badge-${look}${bound}${hidden ? ' dispnone' : ''}`}>
      {children}
    </span>
  );
}
