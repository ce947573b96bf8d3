import { findFunction } from '../runtime/hooks.ts';

/** Hands a result to the function that a request or a stored value has named. */
export function executeFunByName(name: string, first?: unknown, second?: unknown): void {
  const operation = findFunction(name);
  if (!operation) throw new Error(`No function "${name}"`);
  operation(first, second);
}
