/*
 * Lays out the views for joining a government scheme: the choice, the form, the confirmation and
 * the result, with one more for a scheme that is already held. The ids set here are the ones that
 * the handlers fill, read and show, so a renamed id has to change on both sides. The row about a
 * minor and the guardian's field start hidden, and the handler of the date of birth decides when
 * they appear.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { AddressFields } from '../../kit/address/AddressFields.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { RelationField } from '../../kit/nominee/NomineeFields.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  GovernmentScheme,
  listClickOpen,
  listClickSocial,
  proceed,
  termsandcondiProceed,
} from './GovernmentScheme.ts';
import { socialSchemes } from './socialSchemes.ts';

/**
 * Makes a row for each scheme and passes the scheme's code to the handler: the PMJJBY row of the
 * first section runs `listClickOpen('PMJJBY')`. Without `hasDetail` the detail is `false` instead
 * of the description.
 */
const rows = (run: Operation, icon: 'add' | 'certificate', hasDetail: boolean) =>
  Object.entries(socialSchemes).map(([code, { name, detail }]) => (
    <ListRow key={code} icon={icon} title={name} detail={hasDetail && detail} run={run} with={[code]} />
  ));

/**
 * The same rows appear twice with different handlers: the first section starts an application, the
 * second looks up a scheme.
 */
export default (
  <Screen title="Government Schemes" menu>
    <View name="options" front>
      <Section title="Join a scheme">{rows(listClickOpen, 'add', true)}</Section>
      <Section title="Your schemes">{rows(listClickSocial, 'certificate', false)}</Section>
    </View>
    <View name="form" footer={<Button run={proceed}>Proceed</Button>}>
      <Summary id="schemeData" />
      <Button look="quiet" icon="info" run={termsandcondiProceed} with={['Proceed']}>
        What the scheme offers
      </Button>
      <AccountChooser id="FromAccRow" title="Pay the premium from" />
      <Section title="Nominee">
        <Field id="nomineeName" label="Name" />
        <Field
          id="nomineeBirth"
          kind="date"
          label="Date of birth"
          on={{ change: GovernmentScheme.AgeValidtion }}
        />
        <Summary id="nomineeMinor" hidden live />
        <Field
          id="guardianName"
          hidden
          label="Guardian"
          hint="A guardian receives the money until the nominee turns 18."
        />
        <RelationField id="nomineeRelation" label="Relation to you" />
        <AddressFields id="nominee" />
      </Section>
    </View>
    <ConfirmView>
      <Terms id="schemeTerms" read={{ run: termsandcondiProceed, with: ['Terms'] }} />
    </ConfirmView>
    <OrderResult />
    <View name="enrolment">
      <Summary id="enrolmentRows" />
    </View>
  </Screen>
);
