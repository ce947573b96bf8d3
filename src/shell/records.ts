import type { ChangeService, RecordName } from '../bank/service.ts';
import type { CallOptions } from './callBank.ts';
import { belongsTo } from './session/owners.ts';

/** How often each record has changed at the bank. */
const changes = new Map<RecordName, number>();

/**
 * What the bank has of the customer, kept once for all screens. `fetch` returns undefined if the answer is lost: then what is
 * known stays, but nobody takes it for the latest.
 */
export function bankRecord<Found>(
  name: RecordName,
  fetch: (options?: CallOptions) => Promise<Found | undefined>,
) {
  let known: Found | undefined;
  /** The number of changes that `known` includes. */
  let isOf: number | undefined;

  /** Asks the bank. Returns undefined if its answer is lost. */
  async function renew(options?: CallOptions): Promise<Found | undefined> {
    const before = changes.get(name);
    const found = await fetch(options);
    if (found !== undefined) [known, isOf] = [found, before ?? 0];
    return found;
  }
  const isLatest = () => isOf === (changes.get(name) ?? 0);

  belongsTo('customer', { forget: () => ([known, isOf] = [undefined, undefined]) });
  return {
    renew,
    /** Asks the bank only if it may have something else by now. */
    latest: async (options?: CallOptions) => (isLatest() ? known : renew(options)),
    /** What the app has heard last, for a list that is still on show. */
    known: () => known,
  };
}

/** The bank has answered a change, or its answer is lost: what is kept may be outdated. */
export function noteChanges({ changes: changed = [] }: Partial<Pick<ChangeService, 'changes'>>): void {
  for (const name of changed) changes.set(name, (changes.get(name) ?? 0) + 1);
}
