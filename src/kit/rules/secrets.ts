import { typedIn } from '../../runtime/page/text.ts';
import { checkField } from './rules.ts';

/** A field for a PIN or code: its id, what the customer calls it, and what it must look like. */
export type SecretField = [id: string, name: string, pattern: RegExp];

/** Checks all fields, and says below each what is wrong. Returns whether all of them are right. */
export function checkSecrets(fields: SecretField[]): boolean {
  const checks = fields.map(([id, name, pattern]) =>
    checkField(id, typedIn(id), [
      [(text) => text !== '', `Please enter ${name}.`],
      [(text) => pattern.test(text), `Please enter valid ${name}.`],
    ]),
  );
  return !checks.includes(false);
}
