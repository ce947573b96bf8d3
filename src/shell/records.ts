import type { ChangeService, RecordName } from '../bank/service.ts';
import type { CallOptions } from './callBank.ts';
import { belongsTo } from './session/owners.ts';

const outdate = new Map<RecordName, () => void>();

/**
 * What the bank has of the customer, kept once for all screens, until an order changes it. `fetch` returns undefined if the
 * answer is lost.
 */
export function bankRecord<Found>(
  name: RecordName,
  fetch: (options?: CallOptions) => Promise<Found | undefined>,
) {
  let known: Found | undefined;
  let changes = 0;

  /** Asks the bank, whatever is known. */
  async function renew(options?: CallOptions): Promise<Found | undefined> {
    const before = changes;
    const found = await fetch(options);
    // An order may have changed it since the bank was asked.
    if (changes === before) known = found ?? known;
    return found;
  }
  function forget(): void {
    known = undefined;
    changes += 1;
  }
  outdate.set(name, forget);
  belongsTo('customer', { forget });
  return {
    known: () => known,
    renew,
    /** Asks the bank only if nothing is known. */
    latest: async (options?: CallOptions) => known ?? renew(options),
  };
}

/** The bank has answered a change, or its answer is lost: nobody relies any longer on what was kept. */
export function noteChanges({ changes = [] }: Partial<Pick<ChangeService, 'changes'>>): void {
  for (const name of changes) outdate.get(name)?.();
}
