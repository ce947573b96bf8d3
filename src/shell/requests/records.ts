import type { RecordName, Said } from '../../bank/service.ts';
import { ofPage } from '../navigation/leaving.ts';
import { belongsTo } from '../session/owners.ts';
import type { CallOptions } from './callBank.ts';

/*
 * What the app keeps of the bank's records, until an order changes them: its row names which. Then they are forgotten,
 * and the open page shows them again.
 */

/**
 * What the bank knows about the customer, kept once for all screens. `fetch` returns undefined if the answer is lost.
 * If screens read the record elsewhere at any time, such as in `Qzr`, `share` writes it there. It stays until a newer one
 * comes, which the open page then shows.
 */
export function bankRecord<Found, Options extends object = CallOptions>(
  name: RecordName,
  fetch: (options?: Options) => Promise<Found | undefined>,
  share?: (found: Found) => void,
) {
  let known: Found | undefined;
  /** Requests by number: the latest, the one that has brought the record, and the last that may miss a change. */
  let asked = 0;
  let taken = 0;
  let missed = 0;

  /** Asks the bank only if nothing is known. */
  const latest = async (options?: Options) => known ?? renew(options);

  /** Asks the bank, whatever is known. */
  async function renew(options?: Options): Promise<Found | undefined> {
    asked += 1;
    const turn = asked;
    const found = await fetch(options);
    // An order has changed it since the bank was asked. A shared record is still newer than what screens show.
    if (turn <= missed && !share) return latest(options);
    // The answer to a later request has come first.
    if (turn < taken) return known ?? found;
    if (found === undefined) return undefined;
    taken = turn;
    keep(found);
    if (turn <= missed) known = undefined;
    return found;
  }
  function keep(found: Found | undefined): void {
    known = found;
    if (found === undefined || !share) return;
    share(found);
    paintAgain([name]);
  }
  function forget(): void {
    known = undefined;
    missed = asked;
  }
  whenChanged(name, forget);
  belongsTo('customer', { forget });
  return {
    known: () => known,
    /** Some records also come along with other answers of the bank. Without one, the bank is asked when it is needed. */
    keep,
    /** Something may have changed it: the bank is asked when it is needed again. */
    forget,
    renew,
    latest,
  };
}

const forgetting: [RecordName, forget: () => void][] = [];

/** For what is kept in another way: `forget` runs when an order changes the record. */
export function whenChanged(name: RecordName, forget: () => void): void {
  forgetting.push([name, forget]);
}

const painters = ofPage<Map<string, [RecordName, show: () => unknown]>>();

/** Runs `show` if the record changes while the open page shows it. Several parts of a page can show the same one. */
export function showAgain(name: RecordName, show: () => unknown, part = ''): void {
  painters.value = (painters.value ?? new Map()).set(`${name} ${part}`, [name, show]);
}

function paintAgain(changed: RecordName[]): void {
  for (const [name, show] of painters.value?.values() ?? []) if (changed.includes(name)) show();
}

const outdated = ofPage<true>();

/** An order has been answered while the page was open, so what it shows may be outdated. */
export const isOutdated = (): boolean => outdated.value === true;

/** Call this when an order is answered, or its answer is lost. Only a refusal changes nothing. */
export function noteChanges(changes: RecordName[] = [], order?: Pick<Said, 'verdict'>): void {
  if (order?.verdict === 'failure') return;
  outdated.value = true;
  refresh(changes);
}

function refresh(changes: RecordName[]): void {
  for (const [name, forget] of forgetting) if (changes.includes(name)) forget();
  paintAgain(changes);
}

/** Fetches those of the records again that the open page shows. */
export function renewShown(names: RecordName[]): void {
  const shown = [...(painters.value?.values() ?? [])].map(([name]) => name);
  refresh(names.filter((name) => shown.includes(name)));
}
