import type { JSX } from 'preact';
import { type Binding, useBinding, type ValueKind, valueKinds } from './binding.tsx';

interface Props extends Binding {
  kind?: ValueKind;
  /** A number that goes to the next line rather than break. */
  whole?: boolean;
}

/** A value of the surrounding form or list, as text. */
export function Text({ kind = 'text', whole, ...binding }: Props): JSX.Element {
  return (
    <span
      class={whole || kind === 'moment' ? 'whole' : undefined}
      {...useBinding(binding, valueKinds[kind])}
    />
  );
}
