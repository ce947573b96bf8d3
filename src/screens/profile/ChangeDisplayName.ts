/*
 * Fills the profile screen and handles its taps. Loading paints twice: first with what the session
 * already holds, then again after the bank's records have been asked for. When the screen is
 * shown, the login switches are painted separately, because they depend on the phone and on the
 * voice status. Taps on links are matched to `entries` by title, while number and switch handlers
 * mostly pass on to numbers.ts, loginSwitches.ts and voiceSwitch.ts.
 */
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { runLauncher } from '../../kit/menu/launcher.ts';
import { withBreaks } from '../../kit/rows/rows.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportTap } from '../../shell/analytics.ts';
import { voiceStatus } from '../../shell/credentials/voice.ts';
import { askForDigitalReKyc, isKycDue } from '../../shell/documents/digitalReKyc.ts';
import { whyBarred } from '../../shell/documents/serviceRequests.ts';
import { maskIdentity } from '../../shell/formats/masks.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { customer } from '../../shell/users/demographics.ts';
import { isFirstUser } from '../../shell/users/profile.ts';
import { changeBiometrics, paintBiometrics } from './loginSwitches.ts';
import { closetoggle, opentoggle, paintNumbers, validateOTP } from './numbers.ts';
import { entries } from './profileEntries.ts';
import { paintHead } from './shared/head.ts';
import { paintNickname } from './shared/nickname.ts';
import { paintVoice, switchVoice } from './voiceSwitch.ts';

export async function load_ChangeDisplayName(): Promise<void> {
  paintHead();
  const { custId, mobNo } = Qzr.custDetails;
  setText('cust_id', maskIdentity(custId));
  // Only a text of exactly 12 characters gets a hyphen after its first two: 910000000000 becomes
  // 91-0000000000. Any other length is shown unchanged.
  setText('cust_mobile', mobNo.replace(/^(..)(.{10})$/, '$1-$2'));
  paintDetails();
  void paintNickname();
  // Other screens do without the Aadhaar number.
  const lacksAadhaar = Qzr.custDetails.aadhaarNumber && !Qzr.custDemographics.MASKED_AADHAR_NUMBER;
  // A record without the masked number, although the session has an Aadhaar number, has to be
  // renewed; otherwise the latest one will do.
  const ask = lacksAadhaar ? customer.renew : customer.latest;
  await fetchFor('detailsMissing', () => ask({ withAadhaar: true }));
  // Repeated because the first painting may have had no record to show, leaving its rows hidden.
  paintDetails();
}

export async function ChangeDisplayName_Shown(): Promise<void> {
  const hasBiometrics = await paintBiometrics();
  // `paintVoice` must stand before `hasBiometrics`: the other way round, `||` would skip it
  // whenever biometrics are offered, and the voice switch would stay unpainted.
  showIf(paintVoice() || hasBiometrics, 'withoutPin');
  // The side menu has already asked the bank about the voice. Customers who came another way have no answer yet.
  if (isFirstUser() && (await voiceStatus.latest({ background: true }))) {
    // The voice answer may have changed what is offered, so the section is judged again; the
    // biometrics result from above still holds.
    showIf(paintVoice() || hasBiometrics, 'withoutPin');
  }
}

/** Shows the details from the bank's records, if they have arrived. */
function paintDetails(): void {
  // A field absent from the record becomes an empty text, which hides its row below.
  const { CUST_IT_NUM = '', CUST_TEMPORARYADDRESS = '', CUST_PERMANENTADDRESS = '' } = Qzr.custDemographics;
  document.getElementById('cust_email')?.replaceChildren(...withBreaks(Qzr.custDetails.eMail));
  setText('CUST_IT_NUM', CUST_IT_NUM);
  showIf(Boolean(CUST_IT_NUM), 'panRow');
  setText('CUST_TEMPORARYADDRESS', CUST_TEMPORARYADDRESS);
  showIf(Boolean(CUST_TEMPORARYADDRESS), 'communicationRow');
  setText('CUST_PERMANENTADDRESS', CUST_PERMANENTADDRESS);
  showIf(Boolean(CUST_PERMANENTADDRESS), 'permanentRow');
  paintNumbers();
}

function rowClicked(row: Element): void {
  const title = row.querySelector('.list-row-title')?.textContent.trim().toUpperCase();
  // Labels are compared in upper case and the first match wins, so two entries with the same label
  // would both open the first one. A title without an entry does nothing.
  const entry = Object.values(entries)
    .flat()
    .find(({ label }) => label.toUpperCase() === title);
  if (entry) runLauncher(entry);
}

const openUpdates = (): void => openScreen('UpdatePersonalDetails_Dashboard');

async function UpdatePersonalDetails(): Promise<void> {
  reportTap('update_pesonal_details');
  const refusals = {
    KYC: 'Profile updation is allowed only for KYC verified customers',
    AGE: 'Minor customers are not allowed for Profile updation',
  };
  const barred = whyBarred();
  // `barred.bar` picks the text, so each bar that `whyBarred` can return needs a key in
  // `refusals`.
  if (barred) await tell('PLQ-ERROR', refusals[barred.bar]);
  else openUpdates();
}

async function OnclickOfUpdateRekyc(): Promise<void> {
  if (await isKycDue()) openUpdates();
}

const OnclickOfDigitalRekyc = (): Promise<void> =>
  askForDigitalReKyc(
    Qzr.digital_rekyc_msg ||
      'You are not eligible for digital Re KYC since your Aadhaar number is not linked with bank account. Kindly link your Aadhaar in following path. Menu -> My Profiles -> Update Re-KYC',
  );

/**
 * `changeBiometrics` sets the switch back to its stored state at once and moves it only after the
 * customer has agreed.
 */
export const verifyFPTStatus = (box: HTMLInputElement): void => {
  reportTap('fingerprint_toggle');
  void changeBiometrics('fingerprint', box);
};
export const verifyFaceIDStatus = (box: HTMLInputElement): void => void changeBiometrics('face', box);
export const verifyVoiceStatus = (box: HTMLInputElement): void => {
  reportTap('voice_authentication_toggle');
  void switchVoice(box);
};

export const ChangeDisplayName = {
  rowClicked,
  UpdatePersonalDetails,
  OnclickOfUpdateRekyc,
  OnclickOfDigitalRekyc,
  opentoggle,
  closetoggle,
  validateOTP,
};
