import type { JSX } from 'preact';
import { Section } from '../section/Section';
import { Summary } from '../summary/Summary';

/** A registered nominee, and the guardian of a minor. `showNominee` fills it. */
export function NomineeDetails(): JSX.Element {
  return (
    <>
      <Summary id="nomineeRows" />
      <Section id="guardian_details" hidden title="Guardian">
        <Summary id="guardianRows" />
      </Section>
    </>
  );
}
