/*
 * Keeps the adults and infants of a booking in two shared arrays and lets the customer add, change
 * and remove them. `party` holds the logic that both kinds share and is called once for each, with
 * options that say where the people are stored, how many may be added and how the form is filled
 * and read. Opening a form remembers whom it changes; saving then replaces that person or appends
 * a new one, and the list is painted again from the array.
 */
import type { Infant, Passenger, SavedPassenger } from '../../bank/trains.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { pick } from '../../kit/picker/picker.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { ask, tell } from '../../shell/question.ts';
import { views } from './searchViews.ts';
import {
  fillInfant,
  fillPassenger,
  offerChoices,
  readInfant,
  readPassenger,
} from './shared/passengerForm.ts';
import { genderCode, genderName } from './shared/records.ts';
import { railway } from './shared/state.ts';
import { aboutInfant, aboutPassenger } from './shared/travellers.ts';

/** A passenger or an infant, as the list shows them. */
export interface ShownPassenger {
  name: string;
  about: string;
}

interface PartyOptions<Person> {
  view: 'adult' | 'infant';
  list: ElementId;
  /**
   * Must return the stored array itself, because saving and removing splice it in place. Changes
   * to a copy would be lost.
   */
  people: () => Person[];
  most: number;
  /** Shown if nobody else can be added. */
  full: string;
  deletes: string;
  show: (person: Person) => ShownPassenger;
  /**
   * Gets no person if somebody new is being added.
   */
  fill: (person?: Person) => void;
  /**
   * Undefined means that there is nothing to store, and `save` then stops with the form still
   * open.
   */
  read: () => Promise<Person | undefined>;
  saved: () => SavedPassenger[];
  choose: (saved: SavedPassenger) => void;
}

/**
 * Adults and infants keep their nickname under different keys, so the key that is present decides
 * which one is read.
 */
const nicknameOf = (one: Passenger | Infant): string =>
  'NickName' in one ? one.NickName : one.passengerNickName;

/** The passengers, each with a row in the list, and one form to add and change them. */
function party<Person extends Passenger | Infant>(options: PartyOptions<Person>) {
  const { view, list, people, fill, saved } = options;
  // The person whom the open form changes, or undefined while somebody new is added. It must be
  // the very object in the array, because it is found there by identity.
  let changed: Person | undefined;

  // Relies on `paint`, which puts the person itself into the record of each row.
  const personOf = (control: Element) => recordOf<{ person: Person }>(control).person;

  function paint(): void {
    fillList(
      list,
      people().map((person) => ({ person, ...options.show(person) })),
    );
  }

  function open(person?: Person): void {
    // Set at every opening, also to undefined. Otherwise a new passenger could replace the one who
    // was edited before.
    changed = person;
    fill(person);
    // Saved passengers are offered only while somebody new is added, and only if there are any.
    showIf(!person && saved().length > 0, `${view}_saved`);
    views.show(view);
  }

  async function save(): Promise<void> {
    const person = await options.read();
    if (!person) return;
    // The bank compares the nickname only with those of saved passengers. A passenger who is added twice would also
    // be paid for twice.
    const others = [...passenger_details_arr, ...Infant_details_arr].filter((one) => one !== changed);
    // People without a nickname are not compared, so several can go without one. Adults and
    // infants are checked together: an infant "Ria" is refused if an adult is already "Ria". The
    // person being changed was filtered out above, so keeping one's own nickname is accepted.
    if (nicknameOf(person) && others.some((one) => nicknameOf(one) === nicknameOf(person))) {
      await tell('PLQ-INFORMATION', 'This nickname is already used in this booking.');
      return;
    }
    // Replacing at the same index keeps the order of the list. For the second of three people this
    // is `splice(1, 1, person)`.
    if (changed) people().splice(people().indexOf(changed), 1, person);
    else people().push(person);
    paint();
    views.show('passengers');
  }

  return {
    paint,
    save,
    async add(): Promise<void> {
      // With `most` at 6, the form still opens for five people, and six bring the message instead.
      if (people().length < options.most) open();
      else await tell('PLQ-INFORMATION', options.full);
    },
    edit: (control: Element) => open(personOf(control)),
    async remove(control: Element): Promise<void> {
      const person = personOf(control);
      if (!(await ask(options.deletes, { title: options.show(person).name }))) return;
      people().splice(people().indexOf(person), 1);
      paint();
    },
    async pickSaved(): Promise<void> {
      const one = await pick({
        title: 'Saved passengers',
        from: saved(),
        show: ({ NAME, NICKNAME, GENDER, AGE }) => ({
          title: NAME,
          detail: `${NICKNAME} · ${genderName(GENDER)} · ${AGE} Yrs`,
        }),
      });
      if (one) options.choose(one);
    },
  };
}

const adults = party<Passenger>({
  view: 'adult',
  list: 'savedetails_list',
  people: () => passenger_details_arr,
  most: 6,
  full: 'Maximum number of passengers already added',
  deletes: 'Are you sure you want to Delete the passenger?',
  show: (one) => ({ name: one.passengerName, about: aboutPassenger(one) }),
  fill(passenger) {
    // The choices come from the availability of the selected train, and are offered before the
    // passenger's own values are filled in. The food flag is the text 'true' and not a boolean, so
    // it is compared: a plain truth test would also accept the text 'false'.
    const { applicableBerthTypes, foodChoiceEnabled, foodDetails } = railway().TrainAvailStatus?.bkgCfg ?? {};
    offerChoices({
      berths: applicableBerthTypes,
      foods: foodChoiceEnabled === 'true' ? foodDetails : undefined,
    });
    fillPassenger(passenger);
  },
  read: () => readPassenger({ needsNickname: false }),
  saved: () => railway().AdultPassDetails ?? [],
  // The customer can still choose berth and food.
  choose: fillPassenger,
});

const infants = party<Infant>({
  view: 'infant',
  list: 'saveInfantdetails_list',
  people: () => Infant_details_arr,
  most: 2,
  full: 'Maximum number of infant already added',
  deletes: 'Are you sure you want to Delete the Infant?',
  show: (one) => ({ name: one.name, about: aboutInfant(one) }),
  fill: fillInfant,
  read: readInfant,
  saved: () => railway().InfantPassDetails ?? [],
  // A saved infant leaves nothing more to choose, so it is saved at once. It still goes through
  // the form, because `save` reads the fields and checks the nickname there.
  choose({ NAME, AGE, GENDER, NICKNAME }) {
    fillInfant({ name: NAME, age: AGE, gender: genderCode(GENDER), NickName: NICKNAME });
    void infants.save();
  },
});

export function showPassengers(): void {
  adults.paint();
  infants.paint();
  views.show('passengers');
}

export const passengerOperations = {
  AddNewPassenger: adults.add,
  EditPassengerDetails: adults.edit,
  RemoveUserDetails: adults.remove,
  SavePassengerDetails: adults.save,
  paintExistingAdultPassengerDetails: adults.pickSaved,
  AddNewInfantPassenger: infants.add,
  EditInfantPassengerDetails: infants.edit,
  RemoveInfantUserDetails: infants.remove,
  SaveInfantDetails: infants.save,
  paintExistingInfantPassengerDetails: infants.pickSaved,
};
