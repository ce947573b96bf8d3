import type { JSX } from 'preact';
import { type Binding, useBinding, type ValueKind, valueKinds } from './binding';

interface Props extends Binding {
  kind?: ValueKind;
}

/** A value of the surrounding form or list, as text. */
export function Text({ kind = 'text', ...binding }: Props): JSX.Element {
  return <span {...useBinding(binding, valueKinds[kind])} />;
}
