import { Amount } from '../../kit/amount/Amount';
import { Button } from '../../kit/button/Button';
import { LoadFailure } from '../../kit/emptyState/LoadFailure';
import { Choice } from '../../kit/field/Choice';
import { Field } from '../../kit/field/Field';
import { Slider } from '../../kit/field/Slider';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { MpinSheet } from '../../kit/mpinSheet/MpinSheet';
import { Notice } from '../../kit/notice/Notice';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet';
import { Screen } from '../../kit/page/Screen';
import { Section } from '../../kit/section/Section';
import { Sheet } from '../../kit/sheet/Sheet';
import { Summary } from '../../kit/summary/Summary';
import { Terms } from '../../kit/terms/Terms';
import { View } from '../../kit/views/View';

export default (
  <Screen title="Transfer limits">
    <View name="limits" front>
      <Section title="Choose a limit to change">
        <List
          id="transferLimits"
          node="transferLimits"
          iface="GetTransferLimit"
          empty={<LoadFailure title="Your limits didn't arrive" run="loadScreen" />}
        >
          <ListRow
            title={<Text field="name" />}
            detail={<Text field="note" />}
            value={<Amount field="CurrentLimit" />}
            run="openLimit"
          />
        </List>
      </Section>
    </View>

    <View name="set" footer={<Button run="showNextScreen">Proceed</Button>}>
      <Summary id="limitNow" />
      <Field
        id="newLimit"
        kind="amount"
        label="New daily limit"
        hint={<span id="limitRange" />}
        maxlength={15}
        on={{ input: 'specifylimitslider' }}
      />
      <Slider id="limitSlider" label="New daily limit" on={{ input: 'limitSliderMoved' }} />
      <Terms id="limitTerms" read={{ run: 'viewTermsAndConditions' }} />
      <div id="moreLimit">
        <Button look="quiet" run="openMoreLimit">
          Ask for a higher limit
        </Button>
      </div>
      <Notice id="moreLimitPending" hidden>
        You have asked for a higher limit. The bank has yet to approve it.
      </Notice>
    </View>

    <View name="decrease" footer={<Button run="openMpin">Confirm</Button>}>
      <Summary id="decreaseRows" />
    </View>

    <View name="increase" footer={<Button run="increaseBtn">Increase</Button>}>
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
      footer={<Button run="validateMoreLimit">Submit</Button>}
    >
      <p id="moreLimitText" />
      <Field id="moreLimitAmount" kind="amount" label="Daily limit that you need" maxlength={15} autofocus />
    </Sheet>
    <MpinSheet />
    <Sheet
      id="passwordSheet"
      title="Internet banking"
      footer={<Button run="callIBpasswordservice">Submit</Button>}
    >
      <Field id="ibPassword" kind="password" label="Password" maxlength={28} autofocus />
    </Sheet>
    <OtpSheet title="Aadhaar OTP" />
  </Screen>
);
