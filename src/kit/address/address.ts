import { fernlight, publish } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { chosenRecord, setChosen } from '../../shell/chosen.ts';
import { fillField } from '../field/values.ts';
import { pick } from '../picker/picker.ts';
import { checkField } from '../rules/rules.ts';
import { type City, fetchCities, fetchCountries, fetchStates, type Named } from './places.ts';

/** Of a state or city that was typed there is only the name. */
export interface Address {
  lines: string[];
  country: Named;
  state: Named;
  city: Named;
  pin: string;
}

/** What the customer reads about a field that is wrong, where a form has words of its own. */
export interface AddressTexts {
  lines?: string[];
  /** For a state and a city that aren't chosen. */
  state?: string;
  city?: string;
  /** The digits that must follow those of the city; any number unless given. */
  pinDigits?: number;
}

const india: Named = { name: 'India', code: 'IN' };

/** The address in these fields; nothing once the customer has been told what is wrong. */
export function readAddress(id: string, texts: AddressTexts = {}): Address | undefined {
  const { lines: lineTexts = [], state, city, pinDigits } = texts;
  const address = typedAddress(id);
  const isIndian = address.country.code === india.code;
  const isPlace = (name: string) => (isIndian ? name !== '' : QzrPattern.alphabeticWithSpace.test(name));
  const start = pinStart(id);
  const isPin = (digits: string) =>
    QzrPattern.number.test(digits) &&
    (!isIndian || (start !== '' && digits.length === (pinDigits ?? digits.length)));
  const areRight = [
    ...address.lines.map((line, index) =>
      checkField(`${id}Line${index + 1}`, line, [
        [
          (typed) => (typed === '' ? index > 0 : QzrPattern.alphaNumeric.test(typed)),
          lineTexts[index] ?? 'Please enter valid Address.',
        ],
      ]),
    ),
    checkField(`${id}City`, address.city.name, [[isPlace, (isIndian && city) || 'Please enter valid City.']]),
    checkField(`${id}State`, address.state.name, [
      [isPlace, (isIndian && state) || 'Please enter valid State.'],
    ]),
    checkField(`${id}Pin`, typedIn(`${id}Pin`), [[isPin, 'Please enter valid pin code.']]),
  ];
  return areRight.every(Boolean) ? address : undefined;
}

/** Writes an address into its fields, or empties them. */
export function fillAddress(id: string, address: Partial<Address> = {}): void {
  const { lines = [], state, city, pin = '' } = address;
  const country = countryIn(address);
  takeCountry(id, country);
  for (const [index, field] of linesOf(id).entries()) fillField(field.id, lines[index]);
  fillPlace(`${id}State`, state);
  fillPlace(`${id}City`, city);
  fillPin(id, country.code === india.code ? pin.slice(0, 3) : '', pin);
}

/** The bank's records call India by its code or by its name, or leave it out. */
const countryIn = ({ country }: Partial<Address>): Named =>
  country?.name && country.name !== india.name ? country : india;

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

function placeIn(fieldId: string): Named {
  const name = typedIn(fieldId);
  const chosen = chosenRecord<Named>(fieldId);
  return { name, code: chosen?.name === name ? chosen.code : '' };
}

function fillPlace(fieldId: string, place?: Named): void {
  const field = document.getElementById(fieldId);
  if (field) setChosen(field, place);
  fillField(fieldId, place?.name);
}

function fillPin(id: string, start = '', pin = start): void {
  setText(`${id}PinStart`, start);
  fillField(`${id}Pin`, pin.slice(start.length));
}

/** Another country has other states. */
function takeCountry(id: string, country: Named): void {
  const isSame = countryOf(id).code === country.code;
  fillPlace(`${id}Country`, country);
  if (isSame) return;
  for (const part of ['State', 'City']) {
    fillPlace(id + part);
    (document.getElementById(id + part) as HTMLInputElement).readOnly = country.code === india.code;
  }
  fillPin(id);
}

async function chooseCountry(id: string): Promise<void> {
  const country = await choose('Select Country', 'Search countries', await fetchCountries());
  if (country) takeCountry(id, country);
}

async function chooseState(id: string, field: HTMLInputElement): Promise<void> {
  if (!field.readOnly) return;
  const state = await choose('Select State', 'Search states', await fetchStates());
  if (!state || state.name === field.value) return;
  fillPlace(field.id, state);
  fillPlace(`${id}City`);
  fillPin(id);
}

async function chooseCity(id: string, field: HTMLInputElement): Promise<void> {
  if (!field.readOnly) return;
  const state = placeIn(`${id}State`);
  if (!checkField(`${id}State`, state.name, [[Boolean, 'Please enter a valid State.']])) return;
  // An address that the bank has sent names its state without the code.
  const code = state.code || (await fetchStates())?.find(({ name }) => name === state.name)?.code;
  const city = code && (await choose('Select City', 'Search cities', await fetchCities(code)));
  if (!city) return;
  fillPlace(field.id, city);
  fillPin(id, city.pinStart);
}

/** Answers nothing when there is no list, or the customer leaves it as he came. */
export async function choose<Place extends Named>(
  title: string,
  search: string | undefined,
  from: Place[] | undefined,
): Promise<Place | undefined> {
  const show = ({ name, pinStart: start }: Place & Partial<City>) => ({ title: name, detail: start });
  return from && pick({ title, from, show, search, searchFrom: 3 });
}

const app = { chooseCountry, chooseState, chooseCity };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
