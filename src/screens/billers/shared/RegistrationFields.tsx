/*
 * Renders the form for registering a biller: the biller's own fields, a nickname and, as the props
 * decide, sections for autopay and a schedule. The props settle which controls exist at all, while
 * `hidden` and `dispnone` only settle what shows at first. The page's code has to reveal the rest.
 */
import { AccountChooser } from '../../../kit/accounts/AccountChooser.tsx';
import { Switch } from '../../../kit/field/Checkbox.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { Select } from '../../../kit/field/Select.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import { Section } from '../../../kit/section/Section.tsx';
import { toUpperCase } from '../../../shell/fields/inputFilters.ts';
import { BillerFields } from './BillerFields.tsx';
import { registrationIds as ids } from './ids.ts';

/**
 * `switched` has an effect only while `autopay` is 'asked', since the switch isn't rendered
 * otherwise.
 */
interface Props {
  /** Whether bills are paid automatically: as the customer decides, always, or never. */
  autopay?: 'asked' | 'always' | 'never';
  /** Runs when the customer turns autopay on or off. */
  switched?: Operation;
  /** Payees without bills are paid by dates. */
  schedule?: boolean;
}

/**
 * Each name is both the option's value and its text, so rewording what the customer reads would
 * also change the value.
 */
const frequencies = ['Monthly', 'Quarterly', 'HalfYearly'].map((name) => ({ val: name, desc: name }));

/** Asks for a biller, the values by which it knows the customer, and the terms of autopay. */
export function RegistrationFields({ autopay = 'asked', switched, schedule = false }: Props) {
  // With 'asked', the autopay section and its terms both start out of sight. With 'always', they
  // show at once, without a switch. With 'never', the limit and account don't exist, so code that
  // looks them up by id must allow for that.
  return (
    <>
      <BillerFields />
      <Field id={ids.billerId} label="Biller Id" disabled hidden />
      <Field
        id={ids.nickname}
        label="Nick Name"
        hint="A name that helps you find this biller"
        maxlength={15}
        on={{ focusout: toUpperCase }}
      />
      {autopay !== 'never' && (
        <Section id={ids.autopay} title="Auto pay" hidden={autopay === 'asked'}>
          <p>
            Automatically pay presented bills from this biller if the amount is less than specified limit.
          </p>
          {autopay === 'asked' && (
            <Switch id={ids.isAutomatic} on={{ change: switched }}>
              Enable Auto Payment
            </Switch>
          )}
          <div id={ids.terms} class={autopay === 'asked' ? 'dispnone' : ''}>
            <Field kind="amount" id={ids.limit} label="Amount Limit" maxlength={15} />
            <AccountChooser id={ids.account} title="From Account" balance="shown" />
          </div>
        </Section>
      )}
      {schedule && (
        <Section id={ids.schedule} title="Schedule" hidden>
          <Field kind="date" id={ids.start} label="Start Date" />
          <Field kind="date" id={ids.end} label="End Date" />
          <Select id={ids.frequency} label="Frequency" placeholder="Please Select" options={frequencies} />
        </Section>
      )}
    </>
  );
}
