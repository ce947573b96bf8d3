import { useContext } from 'preact/hooks';
import { type Binding, SurroundingsContext, useBinding, type ValueKind, valueKinds } from './binding.tsx';

interface Props extends Binding {
  kind?: ValueKind;
  /** A number that moves to the next line instead of breaking. */
  whole?: boolean;
}

/** A value of the surrounding form or list, as text. */
export function Text({ kind = 'text', whole, ...binding }: Props) {
  const bound = useBinding(binding, valueKinds[kind]);
  const { texts } = useContext(SurroundingsContext) ?? {};
  if (kind !== 'face') texts?.push(bound.id);
  return <span class={whole || kind === 'moment' ? 'whole' : undefined} {...bound} />;
}
