/*
 * Lays out the order of an account statement: a form, a view to confirm it and the sheet for the
 * one-time password. The duration, statement type and courier address call handlers in
 * `AccountStatement.ts`, which show or hide blocks by their ids and fill the read-only e-mail and
 * address fields from the bank's records. `proceed` starts the steps that read the form. The ids
 * and the `val` texts tie the two files together: a change to one here needs the same change
 * there.
 */
import { AccountChooser, product } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PeriodFields } from '../../kit/period/PeriodFields.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Consent } from '../../kit/terms/Consent.tsx';
import { View } from '../../kit/views/View.tsx';
import { AccStmt, proceed, RadioClick } from './AccountStatement.ts';

/**
 * Each line is also the `key` of its list item, so no two lines may be the same.
 */
const disclaimer = [
  'Statement will be sent based on the request and not recurring.',
  'For monthly physical statements,kindly contact home branch.',
  'Charges will be debited on the next working day.Maintain sufficient balance to avoid rejection.',
  'QZR does not take any responsibility if statement returned due to non - avaliability of customer.',
];

/**
 * The blocks for the period, the e-mail and the courier address start hidden until a choice calls
 * for them. "One" and "Two" differ by field: in `Duration_radio` they stand for 30 and 60 days, in
 * `courier_Radio` for the communication and the permanent address. `courier_Radio` needs its
 * preset "One", because `readForm` looks up the address of that choice even for an e-mail
 * statement, and a value that `addresses` lacks would make it throw.
 */
export default (
  <Screen title="Send Account Statement">
    <View name="form" front footer={<Button run={proceed}>Proceed</Button>}>
      <AccountChooser id="accountData" title="From Account" balance="none" details={product} />
      <Choice
        id="Duration_radio"
        label="Duration"
        look="row"
        error="ERROR_BOX_Duration"
        options={[
          { val: 'One', desc: '1 Month' },
          { val: 'Two', desc: '2 Month' },
          { val: 'Custom', desc: 'Custom' },
        ]}
        on={{ change: RadioClick }}
      />
      <PeriodFields id="calendar_div_sec_row_div" hidden />
      <Select
        id="statement_Type"
        label="Type"
        placeholder="Please select statement type"
        error="ERROR_BOX_STMTTYPE"
        options={[
          { val: 'Email Statement', desc: 'Email Statement' },
          { val: 'Courier Statement', desc: 'Courier Statement' },
        ]}
        on={{ change: AccStmt.sendStatement_dropdown }}
      />
      <div id="Email_DIV1_sec_row_div" class="dispnone">
        <Field id="email_Id" kind="email" label="Email Id" readonly error="ERROR_BOX_Email" />
        <Notice>
          In case of any change in Email/Address , please update the same under My Profile-&gt; Update
          Personal Details.
        </Notice>
      </div>
      <div id="Courier_DIV_sec_row_div" class="dispnone">
        <Choice
          id="courier_Radio"
          label="Courier Address"
          look="row"
          options={[
            { val: 'One', desc: 'Communication' },
            { val: 'Two', desc: 'Permanent' },
          ]}
          value="One"
          on={{ change: AccStmt.Courier }}
        />
        <Field id="address" kind="lines" label="Address" readonly error="ERROR_BOX_ADD" />
      </div>
    </View>
    <ConfirmView>
      <Section title="Disclaimer">
        <ul class="disclaimer">
          {disclaimer.map((line) => (
            <li key={line}>{line}</li>
          ))}
        </ul>
      </Section>
      <Consent id="accnt_checkbox_2" error="ERROR_BOX_CONF_ACCT">
        I hereby declare that my latest contact details (mobile number, email, communication address) are
        updated against my customer ID. This information can be treated as KYC re-verification.
      </Consent>
      <Notice>
        To view / change the current contact details registered with the bank, goto My Profile-&gt;Update
        Personal Details.
      </Notice>
    </ConfirmView>
    <OtpSheet />
  </Screen>
);
