/*
 * Fills and reads the form for a passenger or an infant. The page's fields hold the state:
 * nationality, age and gender are read back from them to decide which parts are shown, so a field
 * must be filled before the step that depends on it. `offerChoices` sets the options that
 * `fillPassenger` then selects from, and `readPassenger` checks the fields before the railway is
 * asked about the nickname. Only the list of countries is kept outside the page, in `railway()`.
 */
import {
  type Country,
  type Infant,
  listRailwayCountries,
  type Passenger,
  type PassengerKind,
  type SavedPassenger,
} from '../../../bank/trains.ts';
import {
  clearFields,
  fillChosen,
  fillField,
  fillKnown,
  fillSelect,
  isTicked,
} from '../../../kit/field/values.ts';
import { pick } from '../../../kit/picker/picker.ts';
import { readFields } from '../../../kit/rules/rules.ts';
import { guiutils } from '../../../runtime/namespace.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { chosenRecord } from '../../../shell/chosenRecord.ts';
import { ageOf, birthLimits } from '../../../shell/formats/births.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { allBerths, berthOptions } from './berths.ts';
import { isNicknameRight, markVerified, nicknameTyped, verifyNickname } from './nickname.ts';
import { foodName, foods, genderCode } from './records.ts';
import { railway } from './state.ts';

const india: Country = { DESCRIPTION: 'India', COUNTRY_CODE: 'IN' };
/**
 * Until a country is chosen, the passenger counts as Indian.
 */
const nationality = () => chosenRecord<Country>('Enter_Nationality_Type') ?? india;
const isForeign = () => nationality().COUNTRY_CODE !== india.COUNTRY_CODE;

function takeCountry(country: Country): void {
  const field = document.getElementById('Enter_Nationality_Type');
  if (!field) return;
  // This comes before `isForeign`, which looks up the country chosen in this field.
  fillChosen(field.id, country.DESCRIPTION, country);
  showIf(isForeign(), 'foreignPassenger');
  // If a foreign passenger is only being saved, the date of birth sets the age.
  const isBooking = document.getElementById('berthRequired') !== null;
  (document.getElementById('Enter_Age1') as HTMLSelectElement).disabled = isForeign() && !isBooking;
}

/**
 * Asks the bank only while no countries are kept. An empty answer is therefore asked for again
 * next time, and a failed call gives undefined.
 */
async function countries(): Promise<Country[] | undefined> {
  const { countryList = [] } = railway();
  if (countryList.length > 0) return countryList;
  const reply = await callBank(listRailwayCountries, {});
  if (!reply) return undefined;
  const fetched = reply.response?.CountryRecordData ?? [];
  railway().countryList = fetched;
  return fetched;
}

async function CountryOpenSrch(): Promise<void> {
  const from = await countries();
  const country =
    from &&
    (await pick({
      title: 'Select Country',
      from,
      show: ({ DESCRIPTION }) => ({ title: DESCRIPTION }),
      search: 'Search countries',
      searchFrom: 3,
    }));
  if (!country) return;
  takeCountry(country);
  if (!isForeign()) return;
  // The age, passport number and date of birth must be given anew for a foreign passenger.
  // `offerBerth` follows because it depends on the age: an empty one counts as 0, which hides both
  // boxes.
  clearFields('Enter_Age1', 'pass_number', 'otherNation_DOB');
  offerBerth();
  await tell('PLQ-INFORMATION', 'Citizen of foreign contries are not eligible for travel insurance.');
}

/** Children can have a berth of their own, and older people pay less. */
function offerBerth(): void {
  const age = Number(typedIn('Enter_Age1'));
  // Any other gender gets an age that nobody reaches, so no concession is offered. At 58 a woman
  // is offered it and a man isn't.
  const senior = { M: 60, F: 58 }[typedIn('Enter_Gender1_Type')] ?? Number.POSITIVE_INFINITY;
  const hasConcession = railway().TrainAvailStatus?.bkgCfg?.seniorCitizenApplicable === 'true';
  // Offered from 5 to 11 years.
  showIf(age > 4 && age < 12, 'berthRequired');
  showIf(hasConcession && age >= senior, 'SRConcession');
}

/**
 * The age follows from the date of birth and is written first, since `offerBerth` reads it from
 * its field. Without a usable date the form stays as it is.
 */
function birthChosen(): void {
  const age = ageOf(typedIn('otherNation_DOB'));
  if (age === undefined) return;
  fillField('Enter_Age1', String(age));
  offerBerth();
}

/** What the controls of the form run. */
export const passengerForm = {
  CountryOpenSrch,
  showBertHRequired: offerBerth,
  birthChosen,
  nicknameTyped,
  // Passes on the kind alone, so a nickname is required here and an empty one is refused.
  CheckNicKName: (kind: PassengerKind) => verifyNickname(kind),
};

interface Choices {
  berths?: string[];
  /** Undefined if no meals are served. */
  foods?: string[];
}

/** Offers the berths and meals of the train that is being booked, or all there are. */
export function offerChoices(
  { berths, foods: served = [] }: Choices = { berths: allBerths, foods: Object.keys(foods) },
) {
  // The defaults apply only if no argument is given at all. Choices without `berths` leave just
  // "No Preference".
  fillSelect('Enter_Berth_Type', berthOptions(berths));
  const list = document.getElementById('Enter_Berth_Type') as HTMLSelectElement | null;
  // With fewer than two options there is nothing to choose.
  if (list) list.disabled = list.options.length < 2;
  fillSelect(
    'Enter_Food_Type',
    served.map((val) => ({ val, desc: foodName(val) })),
  );
  showIf(served.length > 0, 'Enter_Food_Type');
  guiutils.initCalendar('', 'otherNation_DOB', birthLimits(5));
}

/**
 * A saved passenger has no wish for a child's berth or a concession, so `fillPassenger` clears
 * both ticks.
 */
const known = (saved: SavedPassenger): Partial<Passenger> => ({
  passengerName: saved.NAME,
  passengerNickName: saved.NICKNAME,
  passengerGender: genderCode(saved.GENDER),
  passengerAge: saved.AGE,
  passengerNationality: saved.NATIONALITY,
  passengerNationalityDesc: saved.NATIONALITY_DESC,
  passengerBerthChoice: saved.BERTH,
  passengerFoodChoice: saved.FOOD_CHOICE,
  passengerCardNumber: saved.CARD_NUMBER,
  passengerDOB: saved.DOB,
});

/** A train may not have what a saved passenger likes. */
function fillChoice(id: ElementId, value: string | undefined, otherwise = ''): void {
  // An empty value gives way to `otherwise` too, not just a missing one.
  fillField(id, value || otherwise);
  // A select has the index -1 if none of its options has the value. A saved "SU" on a train
  // without side berths thus becomes "NP".
  if ((document.getElementById(id) as HTMLSelectElement).selectedIndex < 0) fillField(id, otherwise);
}

/** A train that serves one meal leaves nothing to choose. */
function onlyMeal(): string | undefined {
  // The first option is skipped. With one more, its value is returned; with none or several, the
  // result is undefined and `fillChoice` falls back to an empty choice.
  const [, meal, another] = (document.getElementById('Enter_Food_Type') as HTMLSelectElement).options;
  return another ? undefined : meal?.value;
}

/** Shows a passenger in the form, or an empty form. */
export function fillPassenger(passenger: Partial<Passenger> | SavedPassenger = {}): void {
  // Only a saved record has `NAME`, which tells the two shapes apart.
  const one = 'NAME' in passenger ? known(passenger) : passenger;
  const { passengerNationality, passengerNationalityDesc, passengerNickName } = one;
  fillKnown('Enter_Name11', one.passengerName);
  fillField('Enter_Gender1_Type', one.passengerGender);
  fillChoice('Enter_Age1', one.passengerAge);
  fillField('pass_number', one.passengerCardNumber);
  fillField('otherNation_DOB', one.passengerDOB);
  fillChoice('Enter_Berth_Type', one.passengerBerthChoice, 'NP');
  fillChoice('Enter_Food_Type', one.passengerFoodChoice, onlyMeal());
  fillField('Enter_nickName', passengerNickName);
  // A nickname that comes with the passenger counts as accepted. The field is filled first because
  // `markVerified` remembers the text it finds there.
  markVerified('Enter_nickName', Boolean(passengerNickName));
  takeCountry(
    passengerNationality
      ? { COUNTRY_CODE: passengerNationality, DESCRIPTION: passengerNationalityDesc ?? '' }
      : india,
  );
  for (const [id, isChosen] of [
    ['berthRequired', one.passengerBerthRequired],
    ['SRConcession', one.passengerConcession],
  ] as const) {
    const box = document.getElementById(id) as HTMLInputElement | null;
    // Without a value the tick is removed, or that of the passenger shown before would remain.
    if (box) box.checked = isChosen ?? false;
  }
  // Needs the age and gender filled in above.
  offerBerth();
}

/** Returns the passenger in the form, or undefined after telling the customer what is wrong. */
export async function readPassenger({
  needsNickname,
}: {
  /**
   * If false, an empty nickname passes, but one that is typed must still be long enough and
   * accepted.
   */
  needsNickname: boolean;
}): Promise<Passenger | undefined> {
  const passenger = readFields({
    passengerName: ['Enter_Name11', [QzrPattern.nameWithSpace, 'Please enter the name.']],
    passengerGender: ['Enter_Gender1_Type', [Boolean, 'Please select the gender.']],
    passengerAge: ['Enter_Age1', [Boolean, 'Please select the age.']],
    passengerBerthChoice: ['Enter_Berth_Type'],
    passengerCardNumber: [
      'pass_number',
      [QzrPattern.alphaNumericNoSpace, 'Please enter the passport number.'],
    ],
    passengerDOB: ['otherNation_DOB', [Boolean, 'Please select the date of birth.']],
    passengerFoodChoice: ['Enter_Food_Type'],
  });
  // The nickname is checked even if another field is wrong, but the railway is asked only once all
  // of them are right.
  if (!isNicknameRight('Adult', needsNickname) || !passenger) return undefined;
  if (!(await verifyNickname('Adult', needsNickname))) return undefined;
  const { COUNTRY_CODE, DESCRIPTION } = nationality();
  // A box can stay ticked after it is hidden, for example if the age changes from 8 to 30, so a
  // tick counts only while its box is shown.
  const isShown = (id: ElementId) => !document.getElementById(id)?.closest('.check.dispnone');
  return {
    ...passenger,
    passengerNickName: typedIn('Enter_nickName'),
    passengerNationality: COUNTRY_CODE,
    passengerNationalityDesc: DESCRIPTION,
    passengerCardType: isForeign() ? 'PASSPORT' : '',
    passengerBerthRequired: isShown('berthRequired') && isTicked('berthRequired'),
    passengerConcession: isShown('SRConcession') && isTicked('SRConcession'),
  };
}

export function fillInfant({ name, age, gender, NickName }: Partial<Infant> = {}): void {
  fillKnown('InfantName', name);
  fillField('infant_Age1', age);
  fillField('infant_Gender1_Type', gender);
  fillField('InfantNickName', NickName);
  // As for an adult, this must follow the filling of the nickname.
  markVerified('InfantNickName', Boolean(NickName));
}

/**
 * An infant's nickname is optional: left empty, it passes without a call to the railway.
 */
export async function readInfant(): Promise<Infant | undefined> {
  const infant = readFields({
    name: ['InfantName', [QzrPattern.nameWithSpace, 'Please enter the name.']],
    gender: ['infant_Gender1_Type', [Boolean, 'Please select the gender.']],
    age: ['infant_Age1', [Boolean, 'Please select the age.']],
  });
  if (!isNicknameRight('Infant', false) || !infant) return undefined;
  if (!(await verifyNickname('Infant', false))) return undefined;
  return { ...infant, NickName: typedIn('InfantNickName') };
}
