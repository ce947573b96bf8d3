/*
 * Looks up places in two ways that end in the same list. The way by city runs from `FetchCITY` to
 * `FetchBRANCH`, each letting the customer pick a name, and then to `FetchADDRESS`; the way by PIN
 * code checks the field and goes to `FetchADDRESS` directly. State between the steps lives in the
 * page's fields, not in variables: the branch lookup reads its city from `CityDrop`.
 */
import { type PlaceKind, type PlaceRecord, searches } from '../../bank/branches.ts';
import type { Service } from '../../bank/service.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { show } from '../../runtime/page/visibility.ts';
import { tell } from '../../shell/question.ts';
import { type Cause, callBank } from '../../shell/requests/callBank.ts';
import { fillField } from '../field/values.ts';
import { clearList, fillList } from '../list/list.ts';
import { pick } from '../picker/picker.ts';
import { readFields, showFault } from '../rules/rules.ts';

/** A place as the list shows it. */
export interface FoundPlace {
  NAME: string;
  CODE: string;
  ADDRESS: string;
  /**
   * Spelled with a double T here, while the bank's record has `LATITUDE`; `foundPlace` maps one to
   * the other.
   */
  LATTITUDE: string;
  LONGITUDE: string;
}

interface Options {
  /** What is looked for; branches unless given. */
  kind?: PlaceKind;
  /** Leads customers on after they have read that the bank can't be reached. Unless given, they stay. */
  unreachable?(): void;
}

/**
 * The first address that isn't empty wins, in the order branch, ATM, CDM; a record without any
 * gives an empty text.
 */
export const addressOf = ({ ATM_ADDRESS, BRANCH_ADDRESS, CDM_ADDRESS }: PlaceRecord): string =>
  BRANCH_ADDRESS || ATM_ADDRESS || CDM_ADDRESS || '';

/** The behaviour of a `PlaceSearch`: the operations of its controls, which the screen exports. */
export function placeSearch({ kind = 'BRM', unreachable }: Options = {}) {
  const { cities, branches, addresses } = searches[kind];
  const afterFailure = (cause: Cause) => {
    if (cause === 'unreachable') unreachable?.();
  };

  /** Lets the customer choose from the names that the bank has. */
  async function choose<Request extends object, Place>(
    service: Service<Request, Place[]>,
    body: NoInfer<Request>,
    nameOf: (place: Place) => string | undefined,
    { title, search, none }: { title: string; search: string; none: string },
  ): Promise<string | undefined> {
    const places = await callBank(service, body, {
      noRecords: () => tell('PLQ-ERROR', none),
      afterFailure,
    });
    // Without an answer no picker opens, and the caller stops with its fields untouched.
    if (!places) return undefined;
    // A place without a name becomes an empty array, which `flatMap` drops: names A, undefined, B
    // leave A and B.
    const names = places.flatMap((place) => nameOf(place) ?? []);
    names.sort((one, other) => one.localeCompare(other));
    return pick({ title, from: names, show: (name) => ({ title: name }), search, empty: none });
  }

  async function FetchCITY(): Promise<void> {
    const words = { title: 'City', search: 'Search cities', none: 'No city name found.' };
    const city = await choose(cities, {}, ({ CITY }) => CITY, words);
    if (!city) return;
    // Has to come before `FetchBRANCH`, which reads the city from this field. The old branch and
    // its results go too, as they belong to the previous city.
    fillField('CityDrop', city);
    fillField('BranchDrop');
    show('BranchDrop');
    clearList('detailsGrid');
    await FetchBRANCH();
  }

  async function FetchBRANCH(): Promise<void> {
    const words = { title: 'Branch', search: 'Search branches', none: 'No branch name found.' };
    const branch = await choose(
      branches,
      { CITY: typedIn('CityDrop') },
      ({ BRANCH_NAME }) => BRANCH_NAME,
      words,
    );
    if (!branch) return;
    fillField('BranchDrop', branch);
    // A search goes by branch or by PIN code; the member that isn't used is sent empty.
    await FetchADDRESS({ BRANCHNAME: branch, PINCODE: '' }, () => tell('PLQ-ERROR', words.none));
  }

  async function FetchADDRESSbyPIN(): Promise<void> {
    const place = readFields({
      PINCODE: ['PinBox', [QzrPattern.pincode, 'Please enter a valid pincode']],
    });
    const none = () => showFault('PinBox', 'No data found for the pincode, Try nearby one');
    // `place` carries the PIN code under the key `PINCODE`, so the spread completes the request.
    if (place) await FetchADDRESS({ BRANCHNAME: '', ...place }, none);
  }

  async function FetchADDRESS(
    place: { BRANCHNAME: string; PINCODE: string },
    none: () => void,
  ): Promise<void> {
    // Clears before the call, so that earlier results don't stand there while the bank answers.
    clearList('detailsGrid');
    const records = await callBank(addresses, place, { noRecords: none, afterFailure });
    // A call without records fills the list with nothing.
    fillList('detailsGrid', (records ?? []).map(foundPlace));
  }

  return { FetchCITY, FetchBRANCH, FetchADDRESSbyPIN };
}

function foundPlace(record: PlaceRecord): FoundPlace {
  const { BRANCH_NAME, BRANCH_CODE = '', LATITUDE, LONGITUDE } = record;
  return { NAME: BRANCH_NAME, CODE: BRANCH_CODE, ADDRESS: addressOf(record), LATTITUDE: LATITUDE, LONGITUDE };
}

/** Another PIN code has other places. */
export const forgetPlaces = (): void => clearList('detailsGrid');

publish(fernlight.app, { forgetPlaces });
