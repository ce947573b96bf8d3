/*
 * Lays out the form for the alerts of an account: balance, money received and money spent, each by
 * SMS, by e-mail or both. `AlertEnquiry` fills the form when an account is chosen and again on a
 * retry, and `AlertRegister` submits it. The two sides meet in the element ids alone.
 */
import type { ComponentChildren } from 'preact';
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { AlertEnquiry, AlertRegister } from './AlertDeRegistration.ts';
import { alertFrequencies } from './shared/alerts.ts';

interface Props {
  title: string;
  /**
   * Becomes part of the checkbox ids: "Bal" gives `smsBal1` and `emailBal1`, which the script
   * reads with the suffix "Bal1". A change here must be made there too.
   */
  kind: 'Bal' | 'Cred' | 'Deb';
  children: ComponentChildren;
}

function Alert({ title, kind, children }: Props) {
  return (
    <Section title={title}>
      <Checkbox id={`sms${kind}1`}>By SMS</Checkbox>
      <Checkbox id={`email${kind}1`}>By e-mail</Checkbox>
      {children}
    </Section>
  );
}

/**
 * The `alerts` block starts hidden and appears together with the footer once the settings are
 * known, so nobody can submit a form that hasn't been filled.
 */
export default (
  <Screen title="Change alerts" footer={<Button run={AlertRegister}>Submit</Button>}>
    <AccountChooser id="FromAccRow" title="Account" balance="shown" />
    <LoadFailure id="alertsFailed" hidden title="We couldn't load your alerts" run={AlertEnquiry} />
    <div id="alerts" class="dispnone">
      <Alert title="Balance" kind="Bal">
        <Select id="paramBal" label="How often" options={alertFrequencies} />
      </Alert>
      <Alert title="Money received" kind="Cred">
        <Field id="paramCred" kind="amount" label="Minimum amount received" />
      </Alert>
      <Alert title="Money spent" kind="Deb">
        <Field id="paramDeb" kind="amount" label="Minimum amount spent" />
      </Alert>
    </div>
  </Screen>
);
