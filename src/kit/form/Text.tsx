import { useContext } from 'preact/hooks';
import {
  type Binding,
  type FieldName,
  SurroundingsContext,
  useBinding,
  type ValueKind,
  valueKinds,
} from './binding.tsx';

/**
 * The fields of a record, for a page that shows it: with `const cheque = fieldsOf<InwardCheque>()`, it shows the amount
 * of a cheque as `<Text field={cheque.amount} />`. A field that the record doesn't have is refused by the type check.
 */
export const fieldsOf = <Shown extends object>() =>
  new Proxy({}, { get: (_, name) => name }) as { readonly [Name in keyof Shown]-?: FieldName };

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
