import { findFunction } from '../runtime/hooks.ts';
import { loadShared } from '../runtime/loader/scripts.ts';
import { fernlight } from '../runtime/namespace.ts';
import { busyWhile, endBusy } from './busy.ts';

/**
 * Calls an operation that another area publishes, by its name, and waits until it is done. If this app doesn't have
 * it, the customer reads the same as for a missing screen.
 */
export async function callArea(name: string, ...args: unknown[]): Promise<void> {
  if (!findFunction(name)) {
    // Before the login it may still be on its way.
    await busyWhile(loadShared());
  }
  const operation = findFunction(name);
  if (operation) {
    await operation(...args);
    return;
  }
  endBusy();
  fernlight.util.displayMessage('E-001');
}
