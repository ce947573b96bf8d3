import { Section } from '../section/Section.tsx';
import { Summary } from '../summary/Summary.tsx';

/** A registered nominee, and the guardian of a minor. `showNominee` fills it. */
export function NomineeDetails() {
  return (
    <>
      <Summary id="nomineeRows" />
      <Section id="guardian_details" hidden title="Guardian">
        <Summary id="guardianRows" />
      </Section>
    </>
  );
}
