/*
 * Changes the mobile number after an OTP to the new number has proved that the customer holds it.
 * Verify checks both entries, asks for the OTP and records the number as proved; readForm then
 * accepts the form only while that proof holds. The proof covers the dial code as well as the
 * digits, so each edit repaints its state. After confirmation and declaration, the request goes to
 * the bank with dial code and number apart.
 */
import { newMobileOtp } from '../../bank/personalDetails.ts';
import { requestMobile } from '../../bank/serviceRequests.ts';
import { checkTerms, fillField } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { isDeclared } from '../../kit/serviceRequest/proof.ts';
import { forClerks } from '../../kit/serviceRequest/request.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { reportTap } from '../../shell/analytics.ts';
import { isMobileNumber } from '../../shell/formats/mobileNumber.ts';
import { homeBranchCode } from '../../shell/users/demographics.ts';
import { defineContactOtp } from './shared/contactOtp.ts';
import { defineProved } from './shared/proved.ts';
import { cancelUpdate, tellOfUpdate } from './shared/update.ts';

interface NewNumber {
  /** Without the plus sign. */
  dialCode: string;
  number: string;
}

const dialCode = (id: ElementId) => (document.getElementById(id) as HTMLSelectElement).value;
/**
 * Dial code and number with a space between, such as +91 9876543210. The proof, the OTP call and
 * the comparison of the two entries all use this form, so they must keep sharing it.
 */
const typedNumber = () => `${dialCode('regnFlag')} ${typedIn('up_mobno')}`;
const typedAgain = () => `${dialCode('regnFlag_reenter')} ${typedIn('up_reenter')}`;
/**
 * Gives a number only while both entries agree, country included. Changing either of them after
 * the OTP therefore undoes the match with the proved number.
 */
const proved = defineProved(() => (typedNumber() === typedAgain() ? typedNumber() : ''));

/**
 * The OTP calls name the service MOB_NUM_UPDATE, while the request below names it MOBILENO_UPDATE.
 */
const otp = defineContactOtp({
  ServiceName: 'MOB_NUM_UPDATE',
  steps: newMobileOtp,
  send: {
    OTP_Service: 'Generation',
    alias: 'UPDATE_PERSONAL_DETAILS_NEW_MOBILE_NUMBER',
  },
  check: {
    OTP_Service: 'Authentication',
    alias: 'UPDATE_PERSONAL_DETAILS_MOBILE_NUMBER',
  },
  // A function, so the number is read from the page when it is needed and not when the module is
  // evaluated.
  contact: () => ({ mobileNo: typedNumber() }),
  prompt: 'Please enter the OTP sent to your new mobile number',
});

export const { proceed, leave, backPressed } = orderFlow<NewNumber>({
  steps: [
    'form',
    readForm,
    'confirm',
    () => reportTap('update_mob_no_confirm') && isDeclared(),
    order(requestMobile, {
      ...forClerks,
      // Stands after the spread of forClerks, so it takes precedence over an entry of the same
      // name there.
      request: ({ dialCode: CountryCode, number: CustMobile }) => ({
        ServiceName: 'MOBILENO_UPDATE',
        BranchCode: homeBranchCode(),
        CustMobile,
        CountryCode,
        srxfnxds: 'SXE_RXT_MXO_UXE',
      }),
    }),
    tellOfUpdate('Mobile Number'),
  ],
  // Renamed to code here to keep it apart from the dialCode function above.
  rows: ({ dialCode: code, number }) => [
    ['Current number', Qzr.custDemographics.CUST_MOB_PHONE],
    ['New number', `${code} ${number}`],
  ],
  exit: cancelUpdate,
});

export function load_UpdatePersonalDetails_MobileNumber(): void {
  setText('mob_Num', Qzr.custDemographics.CUST_MOB_PHONE || '-');
}

export const UpdatePersonalDetails_MobileNumber_Shown = offerLogout;

/** The number that gets the OTP must be the one that is saved. */
function readNumber(): Record<'number' | 'again', string> | undefined {
  // Returns a check that looks up the country when it runs, so the number is judged by the country
  // selected at that moment.
  const isNumber = (id: ElementId) => (typed: string) => isMobileNumber(typed, dialCode(id));
  const wrong = 'Please enter a valid mobile number.';
  // Compares digits only: +91 9876543210 becomes 919876543210. This matches a registered number
  // that is stored with its dial code and without plus sign or spaces.
  const isNew = () => typedNumber().replace(/\D/g, '') !== Qzr.custDemographics.CUST_MOB_PHONE;
  return readFields({
    number: [
      'up_mobno',
      [isNumber('regnFlag'), wrong],
      [isNew, 'This number is already registered with the bank.'],
    ],
    again: [
      'up_reenter',
      [isNumber('regnFlag_reenter'), wrong],
      [() => typedNumber() === typedAgain(), 'Please enter the same mobile number.'],
    ],
  });
}

async function verify(): Promise<void> {
  if (!readNumber()) return;
  // Read before the OTP is asked for. The number recorded as proved is then the one that was
  // checked, even if the fields change during the wait.
  const number = typedNumber();
  if (await otp.ask()) proved.accept(number);
}

function readForm(): NewNumber | undefined {
  reportTap('update_mob_no_submit');
  const typed = readNumber();
  // The hint to verify appears only once both entries are valid, since an invalid number can't be
  // verified anyway.
  const isProved = typed && proved.check('up_reenter', 'Please click on verify to verify Mobile Number.');
  // Checked before the return below, so a missing consent shows up along with a wrong number.
  const isAgreed = checkTerms('Mobile_checkbox_1');
  if (!isProved || !isAgreed) return undefined;
  // The first pair of fields is enough, because readNumber has made sure that the second equals
  // it. Cutting the first character turns +91 into 91.
  return { dialCode: dialCode('regnFlag').slice(1), number: typed.number };
}

function changeCountry(field: ElementId): void {
  fillField(field);
  // The dial code is part of what was proved, so a new country can end the proof without any digit
  // being typed.
  proved.paint();
}

export const UpdtPrsnlDtl_MobNum = { verify, changeCountry, edited: proved.paint };
