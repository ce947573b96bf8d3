/*
 * Lays out the start screen in three sections: logging in with a customer ID and PIN, registering
 * with a customer ID and mobile number, and links to pages about the bank. The buttons pass no
 * values. The handlers in `FirstLaunch` read the fields by their ids, so an id that changes here
 * must change there too.
 */
import { Button } from '../../kit/button/Button.tsx';
import { DialCode } from '../../kit/field/DialCode.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { FirstLaunch } from './FirstLaunch.ts';

/**
 * The mobile field names the dial code field by its id, so those two must stay paired.
 */
export default (
  <Screen title="Mavro" back={false} home={false}>
    <Section title="Log in">
      <Field id="first_custid" label="Customer ID" kind="code" maxlength={20} />
      <Field id="first_pin" label="Login PIN" kind="pin" maxlength={6} />
      <Button run={FirstLaunch.QzrLogin}>Log in</Button>
    </Section>
    <Section title="Register">
      <Field id="first_regn_custid" label="Customer ID" kind="code" maxlength={20} />
      <DialCode id="first_dialcode" label="Country" />
      <Field id="first_mobile" label="Mobile number" kind="mobile" dialCode="first_dialcode" />
      <Button look="secondary" run={FirstLaunch.userRegistrationCheck}>
        Register
      </Button>
    </Section>
    <Section title="About Mavro">
      <ListRow icon="video" title="See how the app works" run={FirstLaunch.viewDemo} />
      <ListRow icon="allServices" title="Products" run={FirstLaunch.viewProducts} />
      <ListRow icon="account" title="About us" run={FirstLaunch.viewAboutUs} />
      <ListRow icon="info" title="Terms & Conditions" run={FirstLaunch.viewTermsandConditions} />
    </Section>
  </Screen>
);
