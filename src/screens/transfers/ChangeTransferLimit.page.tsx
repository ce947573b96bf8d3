/*
 * Lays out the page for changing a daily transfer limit: a list of limits, a form for the new
 * value, and one confirmation view each for a decrease and an increase. A tap on a row goes to
 * openLimit, and Proceed leads to the confirmation that fits the direction of the change. The
 * handlers in ChangeTransferLimit.ts find views, fields and rows by name, so the IDs and view
 * names here have to match the strings used there. The sheets for a higher limit, the password and
 * the OTP stand outside the views.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Slider } from '../../kit/field/Slider.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  callIBpasswordservice,
  decreaseLimit,
  increaseBtn,
  limitSliderMoved,
  loadScreen,
  openLimit,
  openMoreLimit,
  showNextScreen,
  specifylimitslider,
  type TransferLimit,
  validateMoreLimit,
  viewTermsAndConditions,
} from './ChangeTransferLimit.ts';

/**
 * The type argument ties the row template to TransferLimit, so a field renamed there shows up here
 * as a type error.
 */
const limit = fieldsOf<TransferLimit>();

/**
 * The values of `limitProof` steer increaseBtn: it compares 'debitCard' and 'internetBanking' and
 * treats anything else as the Aadhaar OTP, so a further option needs its own branch there.
 * `moreLimit` and `moreLimitPending` are alternatives, and fillSetLimit shows one or the other.
 * `newLimit` and `limitSlider` hold the same value in two forms, and the input handler of each
 * updates the other.
 */
export default (
  <Screen title="Transfer limits">
    <View name="limits" front>
      <Section title="Choose a limit to change">
        <List
          id="transferLimits"
          node="transferLimits"
          iface="GetTransferLimit"
          empty={<LoadFailure title="We couldn't load your limits" run={loadScreen} />}
        >
          <ListRow
            title={<Text field={limit.name} />}
            detail={<Text field={limit.note} />}
            value={<Amount field={limit.CurrentLimit} />}
            run={openLimit}
          />
        </List>
      </Section>
    </View>

    <View name="set" footer={<Button run={showNextScreen}>Proceed</Button>}>
      <Summary id="limitNow" />
      <Field
        id="newLimit"
        kind="amount"
        label="New daily limit"
        hint={<span id="limitRange" />}
        maxlength={15}
        on={{ input: specifylimitslider }}
      />
      <Slider id="limitSlider" label="New daily limit" on={{ input: limitSliderMoved }} />
      <Terms id="limitTerms" read={{ run: viewTermsAndConditions }} />
      <div id="moreLimit">
        <Button look="quiet" run={openMoreLimit}>
          Ask for a higher limit
        </Button>
      </div>
      <Notice id="moreLimitPending" hidden>
        You have asked for a higher limit. The bank has yet to approve it.
      </Notice>
    </View>

    <View name="decrease" footer={<Button run={decreaseLimit}>Confirm</Button>}>
      <Summary id="decreaseRows" />
    </View>

    <View name="increase" footer={<Button run={increaseBtn}>Increase</Button>}>
      <Summary id="increaseRows" />
      <Choice
        id="limitProof"
        label="Confirm with"
        options={[
          { val: 'debitCard', desc: 'Debit card', detail: 'With its ATM PIN' },
          { val: 'internetBanking', desc: 'Internet banking password' },
          { val: 'aadhaar', desc: 'Aadhaar OTP', detail: 'Sent to the mobile number in your Aadhaar' },
        ]}
        value="debitCard"
      />
    </View>

    <Sheet
      id="moreLimitSheet"
      title="A higher limit"
      footer={<Button run={validateMoreLimit}>Submit</Button>}
    >
      <p id="moreLimitText" />
      <Field id="moreLimitAmount" kind="amount" label="Daily limit you need" maxlength={15} autofocus />
    </Sheet>
    <Sheet
      id="passwordSheet"
      title="Internet banking"
      footer={<Button run={callIBpasswordservice}>Submit</Button>}
    >
      <Field id="ibPassword" kind="password" label="Password" maxlength={28} autofocus />
    </Sheet>
    <OtpSheet title="Aadhaar OTP" />
  </Screen>
);
