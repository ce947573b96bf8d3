/*
 * Takes a new Aadhaar number, or a VID that stands for one, through the update order. An Aadhaar
 * number is checked with the bank by verifyAadhaar before the form can be sent, and `proved`
 * remembers which number passed. A VID is exchanged for its number only in readForm, by OTP, and
 * that number is then checked with the bank. `entry` decides between the two ways, and `found`
 * carries the number from the OTP's answer back to readForm.
 */
import type { Documents } from '../../bank/serviceRequests.ts';
import { defineAadhaarOtp } from '../../kit/aadhaarOtp/aadhaarOtp.ts';
import { checkTerms, clearFields } from '../../kit/field/values.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { defineProof } from '../../kit/serviceRequest/proof.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { hide } from '../../runtime/page/visibility.ts';
import { reportTap } from '../../shell/analytics.ts';
import { maskIdentity } from '../../shell/formats/masks.ts';
import { tell } from '../../shell/question.ts';
import { askDeDupe } from './shared/deDupe.ts';
import { checkTwice, lockFields } from './shared/numberFields.ts';
import { defineProved } from './shared/proved.ts';
import { showUpdates, updateFlow } from './shared/update.ts';

interface NewAadhaar {
  /** The Aadhaar number, even if the customer has entered a Virtual ID. */
  number: string;
  /**
   * Empty if the customer entered the Aadhaar number itself; the rows depend on that.
   */
  virtualId: string;
  documents?: Documents;
}

const fields = ['Enter_Aadhaar', 'ReEnter_Aadhaar'] as const;
const proof = defineProof({ service: 'AADHAAR_UPDATE', type: 'AADHAAR' });
/**
 * One field is enough, since isNumberRight requires both to be the same.
 */
const typedNumber = () => typedIn('ReEnter_Aadhaar');
const proved = defineProved(typedNumber);

/** The two numbers that the customer can enter, with the link to the other one. */
const entries = {
  number: { label: 'Aadhaar Number', digits: 12, other: 'or you can Enter VID' },
  virtualId: { label: 'VID', digits: 16, other: 'or you can Enter Aadhaar Number' },
};
/**
 * Compared by identity in isVirtualId, so it must be one of the two objects in `entries`, not a
 * copy.
 */
let entry = entries.number;
const isVirtualId = () => entry === entries.virtualId;

export const { proceed, leave, backPressed } = updateFlow<NewAadhaar>({
  name: 'Aadhaar',
  readForm,
  proof,
  rows: ({ number, virtualId }) => [
    virtualId ? ['VID Number', virtualId] : ['Aadhaar Number', maskIdentity(number)],
    ['Document', 'AADHAAR'],
  ],
  confirmed: 'update_aadhaar_confirm',
  service: 'AADHAAR_UPDATE',
  step: 'SXE_RXT_AXO_UXE',
  // Even after a VID, the bank is sent the number behind it.
  parameters: ({ number }) => ({ Aadhaar: number }),
  customer: () => Qzr.custDemographics.CUST_ID,
});

/** The number behind a Virtual ID. The Aadhaar system reveals it in exchange for its OTP. */
let found = '';
const otp = defineAadhaarOtp({
  identity: () => ({
    userId: Qzr.custDetails.userId,
    ServiceName: 'UPDATE_AADHAAR',
    adharNo: typedNumber(),
  }),
  isVirtualId,
  beside: () => ({ appVersion: fernlight.plugin.getAppversion() }),
  accepted({ aadharNo }) {
    // An answer without a number leaves this empty, which readForm treats as a failure.
    found = aadharNo ?? '';
  },
});

export const UpdatePersonalDetails_Aadhaar_Shown = offerLogout;

/**
 * The length follows `entry`: 12 digits pass as an Aadhaar number, but are refused as a VID, which
 * needs 16.
 */
function isNumberRight(): boolean {
  const { label, digits } = entry;
  return checkTwice(fields, {
    isRight: (typed) => QzrPattern.number.test(typed) && typed.length === digits,
    wrong: `Please enter the ${digits} digits of your ${label}.`,
    different: `Please enter the same ${label}.`,
  });
}

async function readForm(): Promise<NewAadhaar | undefined> {
  reportTap('update_aadhaar_submit');
  const isVerified = () =>
    isVirtualId() || proved.check('ReEnter_Aadhaar', 'Please click on verify to verify Aadhaar number.');
  // An array rather than a chain of &&, so that the proof and the consent are checked even if the
  // number is wrong. Only the verification waits for a right number.
  const areRight = [isNumberRight() && isVerified(), proof.isComplete(), checkTerms('Aadhaar_checkbox_1')];
  if (!areRight.every(Boolean)) return undefined;
  const typed = typedNumber();
  if (!isVirtualId()) return { number: typed, virtualId: '' };
  // Emptied first, so that a number from an earlier OTP can't be taken for the one behind this
  // VID.
  found = '';
  if (!(await otp.ask())) return undefined;
  if (!found) await tell('QZR-LOGIN-TECH');
  if (!found || !(await checkWithBank(found))) return undefined;
  return { number: found, virtualId: typed };
}

/** Returns whether no other customer has the number. After some refusals the form closes. */
async function checkWithBank(adharNo: string): Promise<boolean> {
  const { CUST_MOB_PHONE: MobileNo } = Qzr.custDemographics;
  const answer = await askDeDupe({ adharNo, MobileNo }, 'AADHAAR_UPDATE', 'SXE_RXT_AXO_DXE');
  if (!answer) return false;
  const { code, text } = answer;
  if (answer.isFree) return true;
  if (code === 'MW9999') await tell('QZR-LOGIN-TECH');
  else if (code === 'AOS003') {
    await tell(
      'PLQ-ERROR',
      'Entered Aadhaar already mapped with another customer id. Kindly contact Home branch for more information.',
    );
  } else await tell('PLQ-ERROR', text || 'Something went wrong while fetching the details');
  // These two codes close the form once the message is done with. After others, such as AOS003, it
  // stays open for another number.
  if (['MW9999', 'AOS009'].includes(code)) showUpdates();
  return false;
}

async function verifyAadhaar(): Promise<void> {
  if (!isNumberRight()) return;
  // Kept before the wait, so that the number accepted is the one that the bank was asked about.
  const number = typedNumber();
  if (!(await checkWithBank(number))) return;
  proved.accept(number);
  // The link is locked too, because switching would clear the verified number.
  lockFields([...fields, 'AadhaarVID_Link']);
}

/** Switches between the Aadhaar number and a Virtual ID, which the Aadhaar system checks when the form is sent. */
function AadhaarVID(): void {
  entry = isVirtualId() ? entries.number : entries.virtualId;
  const { label, other } = entry;
  setText('Enter_Aadhaar_lbl', `Enter ${label}`);
  setText('ReEnter_Aadhaar_lbl', `Re- Enter ${label}`);
  setText('AadhaarVID_Link', other);
  clearFields(...fields);
  // The earlier proof belonged to the number that has just been cleared.
  proved.accept('');
  if (isVirtualId()) hide('verify');
}

export const UpdtPrsnlDtl_Aadhaar = { verifyAadhaar, AadhaarVID };
