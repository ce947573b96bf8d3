/** The name of a field that some record has. `fieldsOf` gives it. */
export type FieldName = string & { readonly isField: true };

type Fields<Shown> = { readonly [Name in keyof Shown]-?: FieldName };

/**
 * The fields of a record, for a page that shows it: with `const cheque = fieldsOf<InwardCheque>()`, it shows the amount
 * of a cheque as `<Text field={cheque.amount} />`. A field that the record doesn't have is refused by the type check.
 */
export const fieldsOf = <Shown extends object>() =>
  new Proxy({}, { get: (_, name) => name }) as Fields<Shown>;
