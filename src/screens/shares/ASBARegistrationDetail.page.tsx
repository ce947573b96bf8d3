/*
 * Shows one registration with up to three holders, and the button that deletes it. The joint
 * sections start hidden and count one behind their rows: `joint1` contains `holderRows2`, and
 * `joint2` contains `holderRows3`. ASBARegistrationDetail.ts relies on this when it paints and
 * shows them.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { deleteDetailConf } from './ASBARegistrationDetail.ts';

export default (
  <Screen title="Client Details">
    <View
      name="details"
      front
      footer={
        <Button look="secondary" icon="delete" run={deleteDetailConf}>
          Delete
        </Button>
      }
    >
      <Summary id="registrationRows" />
      <Section title="Primary Applicant" titleId="primaryTitle">
        <Summary id="holderRows1" />
      </Section>
      {[1, 2].map((place) => (
        <Section key={place} id={`joint${place}`} hidden title={`Joint Applicant ${place}`}>
          <Summary id={`holderRows${place + 1}`} />
        </Section>
      ))}
    </View>
  </Screen>
);
