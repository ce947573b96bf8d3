import { typedIn } from '../../runtime/page/text.ts';
import { show } from '../../runtime/page/visibility.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { fillField } from '../field/values.ts';
import { clearList, fillList } from '../list/list.ts';
import { pick } from '../picker/picker.ts';
import { checkField, type Rule } from '../rules/rules.ts';

/** Cash machines, branches, and machines that take cash. */
export type PlaceKind = 'ATM' | 'BRM' | 'CDM';

/** A place as the list shows it. */
export interface FoundPlace {
  NAME: string;
  CODE: string;
  ADDRESS: string;
  LATTITUDE: string;
  LONGITUDE: string;
}

/** A place as the bank describes it; each kind has an address field of its own. */
export interface PlaceRecord {
  BRANCH_NAME: string;
  BRANCH_CODE?: string;
  CITY?: string;
  PINCODE?: string;
  ATM_ADDRESS?: string;
  BRANCH_ADDRESS?: string;
  CDM_ADDRESS?: string;
  LATITUDE: string;
  LONGITUDE: string;
}

/** The bank has three services for each kind, which go by this part of their names. */
const stems: Record<PlaceKind, string> = { ATM: 'atm', BRM: 'brn', CDM: 'cdm' };

interface Options {
  /** What is looked for; branches unless given. */
  kind?: PlaceKind;
  /** Where the customer is led once he has read that the bank can't be reached. He stays unless given. */
  unreachable?(): void;
}

export const addressOf = ({ ATM_ADDRESS, BRANCH_ADDRESS, CDM_ADDRESS }: PlaceRecord): string =>
  BRANCH_ADDRESS ?? ATM_ADDRESS ?? CDM_ADDRESS ?? '';

/** The behaviour of a `PlaceSearch`: the operations of its controls, which the screen exports. */
export function placeSearch({ kind = 'BRM', unreachable }: Options = {}) {
  async function ask(what: string, body: object, noRecords: () => void): Promise<PlaceRecord[] | undefined> {
    const callId = `Fetch${stems[kind]}${what}`;
    const reply = await callBank<PlaceRecord[]>(`${callId}_Req`, body, {
      callId,
      noRecords,
      afterFailure: (code) => {
        if (code === 'PLQ-NETWORKERROR') unreachable?.();
      },
    });
    return reply === undefined ? undefined : asList(reply);
  }

  /** Lets the customer choose from the names that the bank has. */
  async function choose(
    what: string,
    body: object,
    field: 'CITY' | 'BRANCH_NAME',
    { title, search, none }: { title: string; search: string; none: string },
  ): Promise<string | undefined> {
    const records = await ask(what, body, () => tell('PLQ-ERROR', none));
    if (!records) return undefined;
    const names = records
      .flatMap((record) => record[field] ?? [])
      .sort((one, other) => one.localeCompare(other));
    return pick({ title, from: names, show: (name) => ({ title: name }), search, empty: none });
  }

  async function FetchCITY(): Promise<void> {
    const words = { title: 'City', search: 'Search cities', none: 'No city name found.' };
    const city = await choose('city', {}, 'CITY', words);
    if (!city) return;
    fillField('CityDrop', city);
    fillField('BranchDrop');
    show('BranchDropDiv');
    clearList('detailsGrid');
    await FetchBRANCH();
  }

  async function FetchBRANCH(): Promise<void> {
    const words = { title: 'Branch', search: 'Search branches', none: 'No branch name found.' };
    const branch = await choose('branch', { CITY: typedIn('CityDrop') }, 'BRANCH_NAME', words);
    if (!branch) return;
    fillField('BranchDrop', branch);
    await FetchADDRESS({ BRANCHNAME: branch, PINCODE: '' }, () => tell('PLQ-ERROR', words.none));
  }

  async function FetchADDRESSbyPIN(): Promise<void> {
    const PINCODE = typedIn('PinBox');
    if (!checkPin(PINCODE, [[QzrPattern.pincode, 'Please enter a valid pincode']])) return;
    await FetchADDRESS({ BRANCHNAME: '', PINCODE }, () =>
      checkPin(PINCODE, [[() => false, 'No data found for the pincode, Try nearby one']]),
    );
  }

  async function FetchADDRESS(
    place: { BRANCHNAME: string; PINCODE: string },
    none: () => void,
  ): Promise<void> {
    clearList('detailsGrid');
    const records = await ask('address', place, none);
    if (records?.length === 0) none();
    fillList('detailsGrid', (records ?? []).map(foundPlace));
  }

  return { FetchCITY, FetchBRANCH, FetchADDRESSbyPIN };
}

const checkPin = (pin: string, rules: Rule[]) => checkField('PinBox', pin, rules, 'ERRORBOX');

function foundPlace(record: PlaceRecord): FoundPlace {
  const { BRANCH_NAME, BRANCH_CODE = '', LATITUDE, LONGITUDE } = record;
  return { NAME: BRANCH_NAME, CODE: BRANCH_CODE, ADDRESS: addressOf(record), LATTITUDE: LATITUDE, LONGITUDE };
}
