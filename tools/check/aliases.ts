import type { Source } from '../build/sources.ts';

/** A copied row still has the alias of the other order: the SMS with the OTP would name that one to the customer. */
export function copiedAliases(scripts: Source[]): string[] {
  const owners = new Map<string, string>();
  return scripts.flatMap(({ path, text }) =>
    [...text.matchAll(/^ {2}alias: '(\w+)'/gm)].flatMap(([, alias]) => {
      const owner = owners.get(alias);
      owners.set(alias, path);
      return owner
        ? `${path}: an order in ${owner} has the alias "${alias}" too, and the OTP's SMS would name that one. Ask the bank for this order's own`
        : [];
    }),
  );
}
