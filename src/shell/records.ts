import type { RecordName, Said } from '../bank/service.ts';
import type { CallOptions } from './callBank.ts';
import { ofPage } from './leaving.ts';
import { belongsTo } from './session/owners.ts';

/*
 * What the app keeps of the bank's records, until an order changes them: its row names which. Then they are forgotten,
 * and the open page shows them again.
 */

/**
 * What the bank knows about the customer, kept once for all screens. `fetch` returns undefined if the answer is lost.
 */
export function bankRecord<Found, Options extends object = CallOptions>(
  name: RecordName,
  fetch: (options?: Options) => Promise<Found | undefined>,
) {
  let known: Found | undefined;
  let changes = 0;

  /** Asks the bank, whatever is known. */
  async function renew(options?: Options): Promise<Found | undefined> {
    const before = changes;
    const found = await fetch(options);
    // An order has changed it since the bank was asked.
    if (changes !== before) return renew(options);
    known = found ?? known;
    return found;
  }
  function forget(): void {
    known = undefined;
    changes += 1;
  }
  whenChanged(name, forget);
  belongsTo('customer', { forget });
  return {
    known: () => known,
    /** Some records also come along with other answers of the bank. Without one, the bank is asked when it is needed. */
    keep(found: Found | undefined): void {
      known = found;
    },
    renew,
    /** Asks the bank only if nothing is known. */
    latest: async (options?: Options) => known ?? renew(options),
  };
}

const forgetting: [RecordName, forget: () => void][] = [];

/** For what is kept in another way: `forget` runs when an order changes the record. */
export function whenChanged(name: RecordName, forget: () => void): void {
  forgetting.push([name, forget]);
}

const painters = ofPage<Map<RecordName, () => unknown>>();

/** Runs `show` if an order changes the record while the open page shows it. */
export function showAgain(name: RecordName, show: () => unknown): void {
  painters.value = (painters.value ?? new Map()).set(name, show);
}

const outdated = ofPage<true>();

/** An order has been answered while the page was open, so what it shows may be outdated. */
export const isOutdated = (): boolean => outdated.value === true;

/** Call this when an order is answered, or its answer is lost. Only a refusal changes nothing. */
export function noteChanges(changes: RecordName[] = [], outcome?: Pick<Said, 'verdict'>): void {
  if (outcome?.verdict === 'failure') return;
  outdated.value = true;
  for (const [name, forget] of forgetting) if (changes.includes(name)) forget();
  for (const name of changes) painters.value?.get(name)?.();
}
