import type { ComponentChildren, JSX } from 'preact';

interface Props {
  id?: string;
  hidden?: boolean;
  look?: 'plain' | 'good' | 'waiting' | 'bad';
  children?: ComponentChildren;
}

/** How something stands, in a word or two. */
export function Badge({ id, hidden, look = 'plain', children }: Props): JSX.Element {
  // The dot stands with the words: those of a row may be missing.
  const bound = children ? ' badge-bound' : '';
  return (
    <span id={id} class={`badge badge-${look}${bound}${hidden ? ' dispnone' : ''}`}>
      {children}
    </span>
  );
}
