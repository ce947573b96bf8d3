/*
 * Lays out the form for an adult and the one for an infant, shared by the screens that edit
 * travellers. Each screen passes in its operations as `form`, and the fields call those when
 * something is typed, chosen or tapped. The field IDs are fixed, so a page can hold each form only
 * once.
 */
import type { PassengerKind } from '../../../bank/trains.ts';
import { Button } from '../../../kit/button/Button.tsx';
import { Checkbox } from '../../../kit/field/Checkbox.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { Select } from '../../../kit/field/Select.tsx';
import { berthOptions } from './berths.ts';
import { nicknameFields } from './nickname.ts';
import type { passengerForm } from './passengerForm.ts';
import { genderOptions } from './records.ts';

interface FormProps {
  /** Every screen with such a form exports its operations under its own name. */
  form: typeof passengerForm;
}

interface NicknameProps extends FormProps {
  /**
   * Selects the ID of the field and is also handed to the operations, which serve both kinds and
   * need to know which one is meant.
   */
  kind: PassengerKind;
  label: string;
  hint: string;
}

function NicknameField({ form, kind, label, hint }: NicknameProps) {
  // The ID comes from the shared table, so that the code behind the form can find the same field.
  // The button's ID is derived from it by adding `_verify`.
  const id = nicknameFields[kind];
  return (
    <Field
      id={id}
      label={label}
      hint={hint}
      with={[kind]}
      on={{ input: form.nicknameTyped }}
      end={
        <Button id={`${id}_verify`} look="quiet" run={form.CheckNicKName} with={[kind]}>
          Verify
        </Button>
      }
    />
  );
}

/**
 * Both ends are included, hence the `+ 1`: `years(1, 4)` has a length of 4 and gives '1', '2', '3'
 * and '4'. Value and label are the same text.
 */
const years = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => String(from + index)).map((age) => ({
    val: age,
    desc: age,
  }));

/** In a booking the nickname is optional, and some passengers have more to choose. */
export function PassengerFields({ form, isBooking = false }: FormProps & { isBooking?: boolean }) {
  // Gender and age share this handler, so a change of either one runs it.
  const changed = { change: form.showBertHRequired };
  // Several parts start out hidden or empty and depend on later code: the fields for foreign
  // passengers, both checkboxes, and the choices of berth and food, which a booking supplies
  // through `offerChoices`. The checkboxes exist only in a booking, so code that runs on other
  // screens can't count on them.
  return (
    <>
      <Field id="Enter_Name11" label="Name" hint="As on the identity card" />
      <div class="field-pair">
        <Select
          id="Enter_Gender1_Type"
          label="Gender"
          placeholder="Please Select"
          options={genderOptions}
          on={changed}
        />
        <Select
          id="Enter_Age1"
          label="Age"
          placeholder="Please Select"
          hint={isBooking && 'Below 5: an infant'}
          options={years(5, 125)}
          on={changed}
        />
      </div>
      <Field id="Enter_Nationality_Type" label="Nationality" readonly run={form.CountryOpenSrch} />
      <div id="foreignPassenger" class="dispnone">
        <Field id="pass_number" kind="code" label="Passport number" maxlength={15} />
        <Field id="otherNation_DOB" kind="date" label="Date of birth" on={{ change: form.birthChosen }} />
      </div>
      <Select id="Enter_Berth_Type" label="Berth" options={berthOptions([])} />
      <Select id="Enter_Food_Type" label="Food" placeholder="Please Select" />
      {isBooking && (
        <>
          <Checkbox id="berthRequired" hidden detail="At the adult fare">
            A berth for the child
          </Checkbox>
          <Checkbox id="SRConcession" hidden>
            Concession for senior citizens
          </Checkbox>
        </>
      )}
      <NicknameField
        form={form}
        kind="Adult"
        label={isBooking ? 'Nickname (optional)' : 'Nickname'}
        hint="Saves the passenger for your next journeys"
      />
    </>
  );
}

export function InfantFields({ form }: FormProps) {
  // The value '0' is labelled "Below 1", so infants range from 0 to 4. The ages for adults start
  // at 5, so no age can be chosen in both forms.
  return (
    <>
      <Field id="InfantName" label="Name" />
      <div class="field-pair">
        <Select id="infant_Gender1_Type" label="Gender" placeholder="Please Select" options={genderOptions} />
        <Select
          id="infant_Age1"
          label="Age"
          placeholder="Please Select"
          options={[{ val: '0', desc: 'Below 1' }, ...years(1, 4)]}
        />
      </div>
      <NicknameField
        form={form}
        kind="Infant"
        label="Nickname (optional)"
        hint="Saves the infant for your next journeys"
      />
    </>
  );
}
