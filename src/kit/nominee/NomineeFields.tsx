import { AddressFields } from '../address/AddressFields.tsx';
import { Field } from '../field/Field.tsx';
import { Section } from '../section/Section.tsx';
import { askForGuardian, checkGuardianAge } from './nominee.ts';
import { chooseRelation } from './relations.ts';

/** The relation between two people, from the bank's list. `chosenRelation` returns it. */
export function RelationField({ id, label }: { id: string; label: string }) {
  return <Field id={id} label={label} readonly run={chooseRelation} />;
}

interface Props {
  /** Whether the guardian's date of birth is needed too. */
  guardianBirth?: boolean;
  /** How many lines an address has. */
  lines?: 2 | 3;
}

/** Who gets the money after the customer's death, and the guardian of a minor. `readNominee` returns them. */
export function NomineeFields({ guardianBirth = false, lines }: Props) {
  return (
    <>
      <Section title="Nominee">
        <Field id="nomineeName" label="Name" />
        <Field id="nomineeBirth" kind="date" label="Date of birth" on={{ change: askForGuardian }} />
        <RelationField id="nomineeRelation" label="Relation to you" />
        <AddressFields id="nominee" lines={lines} />
      </Section>
      <Section id="guardianFields" hidden title="Guardian">
        <p class="field-hint">
          The nominee is a minor. A guardian receives the money until the nominee turns 18.
        </p>
        <Field id="guardianName" label="Name" />
        {guardianBirth && (
          <Field id="guardianBirth" kind="date" label="Date of birth" on={{ change: checkGuardianAge }} />
        )}
        <RelationField id="guardianRelation" label="Relation to the nominee" />
        <AddressFields id="guardian" lines={lines} />
      </Section>
    </>
  );
}
