import type { FormField } from './rules.ts';

/** A field for a PIN or code: its id, what the customer calls it, and what it must look like. */
export const secretField = (id: ElementId, name: string, pattern: RegExp): FormField => [
  id,
  [Boolean, `Please enter ${name}.`],
  [pattern, `Please enter valid ${name}.`],
];
