import type { JSX } from 'preact';
import { AddressFields } from '../address/AddressFields.tsx';
import { Field } from '../field/Field.tsx';
import { Section } from '../section/Section.tsx';

/** What somebody is to somebody, from the bank's list. `chosenRelation` answers it. */
export function RelationField({ id, label }: { id: string; label: string }): JSX.Element {
  return <Field id={id} label={label} readonly run="chooseRelation" />;
}

interface Props {
  /** Whether the guardian has to prove his age too. */
  guardianBirth?: boolean;
}

/** Who is to get the money after the customer, and the guardian of a minor. `readNominee` answers them. */
export function NomineeFields({ guardianBirth = false }: Props): JSX.Element {
  return (
    <>
      <Section title="Nominee">
        <Field id="nomineeName" label="Name" maxlength={40} />
        <Field id="nomineeBirth" kind="date" label="Date of birth" on={{ change: 'askForGuardian' }} />
        <RelationField id="nomineeRelation" label="Relation to you" />
        <AddressFields id="nominee" />
      </Section>
      <Section id="guardianFields" hidden title="Guardian">
        <p class="field-hint">The nominee is a minor. An adult guardian receives the money until then.</p>
        <Field id="guardianName" label="Name" maxlength={40} />
        {guardianBirth && (
          <Field id="guardianBirth" kind="date" label="Date of birth" on={{ change: 'checkGuardianAge' }} />
        )}
        <RelationField id="guardianRelation" label="Relation to the nominee" />
        <AddressFields id="guardian" />
      </Section>
    </>
  );
}
