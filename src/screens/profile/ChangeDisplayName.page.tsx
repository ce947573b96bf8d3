/*
 * Lays out the profile screen as markup without customer data, which ChangeDisplayName.ts later
 * writes into the elements by id. Rows that may have nothing to show start hidden, as does the
 * section with the login switches, and are uncovered once there is a value or an offer. The groups
 * of links further down are drawn from `entries`, and their rows share one handler that finds the
 * entry again by its title.
 */
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Switch } from '../../kit/field/Checkbox.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { HiddenNumberRow } from '../../kit/summary/HiddenNumberRow.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';
import { VoiceSheet } from '../../kit/voice/VoiceSheet.tsx';
import {
  ChangeDisplayName,
  verifyFaceIDStatus,
  verifyFPTStatus,
  verifyVoiceStatus,
} from './ChangeDisplayName.ts';
import { type HiddenNumber, hiddenNumbers } from './numberIds.ts';
import { ProfileHead } from './ProfileHead.tsx';
import { entries } from './profileEntries.ts';

/**
 * Serves both the Aadhaar and the CKYC number: `kind` picks the element ids from `hiddenNumbers`.
 */
function NumberRow({ kind, label }: { kind: HiddenNumber; label: string }) {
  // The same two handlers work for either number because `kind` is handed along in `with`.
  const operations = { show: ChangeDisplayName.opentoggle, hide: ChangeDisplayName.closetoggle };
  return <HiddenNumberRow ids={hiddenNumbers[kind]} label={label} {...operations} with={[kind]} />;
}

/**
 * This is an element, not a component, so ids such as `panRow` and `withoutPin` are fixed here and
 * must stay equal to those that the painting functions use. A renamed id would leave its row
 * hidden.
 */
export default (
  <Screen title="My profile">
    <ProfileHead />
    <Section title="Your details">
      <Summary>
        <SummaryRow id="cust_id" label="Customer ID" />
        <SummaryRow id="cust_mobile" label="Mobile number" />
        <SummaryRow id="cust_email" label="E-mail" />
        <SummaryRow row="panRow" id="CUST_IT_NUM" label="PAN" hidden />
        <NumberRow kind="Aadhar" label="Aadhaar number" />
        <NumberRow kind="CKYC" label="CKYC number" />
        <SummaryRow row="communicationRow" id="CUST_TEMPORARYADDRESS" label="Communication address" hidden />
        <SummaryRow row="permanentRow" id="CUST_PERMANENTADDRESS" label="Permanent address" hidden />
      </Summary>
      <LoadFailure id="detailsMissing" hidden title="We couldn't load some of your details" />
      <ListRow icon="edit" title="Update personal details" run={ChangeDisplayName.UpdatePersonalDetails} />
    </Section>
    <Section id="withoutPin" title="Log in without your PIN" hidden>
      <Switch
        id="fingurePrintToggle"
        row="FPTSection_ul"
        hidden
        on={{ change: verifyFPTStatus }}
        detail="Lets any fingerprint saved on this phone open your accounts"
      >
        Fingerprint
      </Switch>
      <Switch
        id="FaceIDToggle"
        row="FaceIDSection_ul"
        hidden
        on={{ change: verifyFaceIDStatus }}
        detail="Lets any face saved on this phone open your accounts"
      >
        Face ID
      </Switch>
      <Switch
        id="voiceToggle"
        row="voiceSection_ul"
        hidden
        on={{ change: verifyVoiceStatus }}
        detail="By reading a text aloud"
      >
        Voice
      </Switch>
    </Section>
    {Object.entries(entries).map(([heading, group]) => (
      <Section key={heading} title={heading}>
        {group.map(({ label, icon, detail }) => (
          <ListRow key={label} icon={icon} title={label} detail={detail} run={ChangeDisplayName.rowClicked} />
        ))}
      </Section>
    ))}
    <OtpSheet verify={ChangeDisplayName.validateOTP} />
    <VoiceSheet />
  </Screen>
);
