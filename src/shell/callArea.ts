import { findFunction } from '../runtime/hooks';
import { fernlight } from '../runtime/namespace';
import { endBusy } from './busy';

/**
 * Calls an operation that another area publishes, by its name. One that this app doesn't have is said to
 * the customer like a screen that it doesn't have.
 */
// biome-ignore lint/suspicious/noExplicitAny: the area knows what its operation answers.
export function callArea(name: string, ...args: unknown[]): any {
  const operation = findFunction(name);
  if (operation) return operation(...args);
  endBusy();
  fernlight.util.displayMessage('E-001');
  return undefined;
}
