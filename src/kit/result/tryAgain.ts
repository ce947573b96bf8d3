import { fernlight, publish } from '../../runtime/namespace.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';

/** Leads from the result of the last order back to its beginning. */
const again = ofPage<() => void>();

/**
 * What "Try again" does on the result of a refused order, the only one that shows it. A flow offers it automatically.
 * Without `act`, the offer is gone.
 */
export function offerAgain(act?: () => void): void {
  again.value = act;
}

export const isAgainOffered = (): boolean => again.value !== undefined;

export const tryAgain = (): void => again.value?.();

publish(fernlight.app, { tryAgain });
