import { fernlight, publish } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { correct } from '../../shell/fields/inputFilters.ts';
import { fillChosen, fillField, fillKnown } from '../field/values.ts';
import { pick } from '../picker/picker.ts';
import { checkField, ifAny, type Rule, showFault } from '../rules/rules.ts';
import { fetchCities, fetchCountries, fetchStates, india, isSameName, type Named } from './places.ts';

/** A state or city that was typed has only a name. */
export interface Address {
  lines: string[];
  country: Named;
  state: Named;
  city: Named;
  pin: string;
}

/** Error texts, for a form that has its own. */
export interface AddressTexts {
  lines?: string[];
  /** For a state and a city that aren't chosen. */
  state?: string;
  city?: string;
}

/** Returns the address in these fields, or undefined after telling the customer what is wrong. */
export function readAddress(id: string, texts: AddressTexts = {}): Address | undefined {
  const { lines: lineTexts = [], state, city } = texts;
  const address = typedAddress(id);
  const isIndian = address.country.code === india.code;
  const place = (name: 'City' | 'State', own?: string): Rule => {
    const text = `Please enter valid ${name}.`;
    return isIndian ? [Boolean, own ?? text] : [QzrPattern.alphabeticWithSpace, text];
  };
  const lineRule = (index: number): Rule => {
    const text = lineTexts[index] ?? 'Please enter valid Address.';
    return index === 0 ? [QzrPattern.address, text] : ifAny(QzrPattern.address, text);
  };
  const areRight = [
    ...linesOf(id).map((field, index) => checkField(field.id, lineRule(index))),
    checkField(`${id}City`, place('City', city)),
    checkField(`${id}State`, place('State', state)),
    checkField(`${id}Pin`, [
      () => (isIndian ? QzrPattern.pincode.test(address.pin) : address.pin !== ''),
      'Please enter valid pin code.',
    ]),
  ];
  return areRight.every(Boolean) ? address : undefined;
}

/** Writes an address into its fields, or empties them. */
export function fillAddress(id: string, address: Partial<Address> = {}): void {
  const { lines = [], state, city, pin = '' } = address;
  // The bank's records have several codes for India, or none.
  const country = address.country && address.country.name !== india.name ? address.country : india;
  takeCountry(id, country);
  for (const [index, field] of linesOf(id).entries()) fillKnown(field.id, lines[index]);
  fillPlace(`${id}State`, state);
  fillPlace(`${id}City`, city);
  fillPin(id, country.code === india.code ? pin.slice(0, 3) : '', pin);
}

function typedAddress(id: string): Address {
  return {
    lines: linesOf(id).map((field) => typedIn(field.id)),
    country: countryOf(id),
    state: placeIn(`${id}State`),
    city: placeIn(`${id}City`),
    pin: pinStart(id) + typedIn(`${id}Pin`),
  };
}

const linesOf = (id: string) => [...document.querySelectorAll(`input[id^="${id}Line"]`)];
const countryOf = (id: string): Named => chosenRecord<Named>(`${id}Country`) ?? india;
const pinStart = (id: string): string => document.getElementById(`${id}PinStart`)?.textContent ?? '';

function placeIn(fieldId: ElementId): Named {
  const name = typedIn(fieldId);
  const chosen = chosenRecord<Named>(fieldId);
  return { name, code: chosen?.name === name ? chosen.code : '' };
}

const fillPlace = (fieldId: ElementId, place?: Named): void => fillChosen(fieldId, place?.name, place);

function fillPin(id: string, start = '', pin = start): void {
  setText(`${id}PinStart`, start);
  fillField(`${id}Pin`, pin.slice(start.length));
}

/** If the customer types the whole code, the city's digits count only once. Large cities have others too. */
export function pinCodeTyped(id: string, field: HTMLInputElement): void {
  if (!QzrPattern.pincode.test(field.value)) return;
  const start = pinStart(id);
  if (field.value.startsWith(start)) correct(field, field.value.slice(start.length));
  else setText(`${id}PinStart`, '');
}

/** Another country has other states, and letters in its codes. */
function takeCountry(id: string, country: Named): void {
  const isSame = countryOf(id).code === country.code;
  fillPlace(`${id}Country`, country);
  if (isSame) return;
  for (const part of ['State', 'City']) {
    fillPlace(id + part);
    const field = document.getElementById(id + part) as HTMLInputElement;
    field.readOnly = country.code === india.code;
    field.placeholder = field.readOnly ? 'Please Select' : '';
  }
  (document.getElementById(`${id}Pin`) as HTMLInputElement).inputMode =
    country.code === india.code ? 'numeric' : 'text';
  fillPin(id);
}

export async function chooseCountry(id: string): Promise<void> {
  const country = await choose('Select Country', 'Search countries', await fetchCountries());
  if (country) takeCountry(id, country);
}

export async function chooseState(id: string, field: HTMLInputElement): Promise<void> {
  if (!field.readOnly) return;
  const state = await choose('Select State', 'Search states', await fetchStates());
  if (!state) return;
  const isSame = isSameName(state.name, field.value);
  fillPlace(field.id, state);
  if (isSame) return;
  fillPlace(`${id}City`);
  fillPin(id);
}

export async function chooseCity(id: string, field: HTMLInputElement): Promise<void> {
  if (!field.readOnly) return;
  const state = placeIn(`${id}State`);
  if (!checkField(`${id}State`, [Boolean, 'Please enter a valid State.'])) return;
  const code = state.code || (await findState(id, state.name));
  const city =
    code &&
    (await choose('Select City', 'Search cities', await fetchCities(code), ({ pinStart }) => pinStart));
  if (!city) return;
  fillPlace(field.id, city);
  fillPin(id, city.pinStart);
}

/** The code of a state that the bank sends by name only, perhaps spelled differently than in its list. */
async function findState(id: string, name: string): Promise<string | undefined> {
  const states = await fetchStates();
  const code = states?.find((state) => isSameName(state.name, name))?.code;
  if (states) showFault(`${id}State`, !code && 'Please Select State.');
  return code;
}

/** Returns undefined if there is no list, or the customer closes it without a choice. */
export async function choose<Place extends Named>(
  title: string,
  search: string | undefined,
  from: Place[] | undefined,
  also?: (place: Place) => string,
): Promise<Place | undefined> {
  return from && pick({ title, from, show: ({ name }) => ({ title: name }), search, also, searchFrom: 3 });
}

publish(fernlight.app, { chooseCountry, chooseState, chooseCity, pinCodeTyped });
