/*
 * Runs the first step of a registration. Loading starts with an empty `Qzr.regn` and refills what
 * was typed earlier; Continue checks the form, keeps its text and requests an OTP. The reply to
 * that request gives the kind of customer, which picks the workflow step for checking the OTP and,
 * once it is accepted, the way on: keep the PINs, ask about the SIM, or bind it. So a request has
 * to succeed before a check makes sense.
 */
import { bank } from '../../appconfig/bank.ts';
import { fillField } from '../../kit/field/values.ts';
import { defineOtpSheet } from '../../kit/otpSheet/otpSheet.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isMobileNumber } from '../../shell/formats/mobileNumber.ts';
import { screenWith } from '../../shell/navigation/given.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { stopIdleTimer } from '../../shell/session/idleTimer.ts';
import { noRegistration } from '../../shell/session/state.ts';
import { askForBiometrics, keepExistingUser } from '../../shell/users/registration.ts';
import { bindSim } from './shared/phoneBinding.ts';

/** What the customer has entered, for a registration that begins again. */
const entered = screenWith<Record<string, string>>('RegisterNew');

export function load_RegisterNew(): void {
  store('USERID', 'REGN');
  // Replaced as a whole, so the type and flags of an abandoned registration don't carry over into
  // this one.
  Qzr.regn = noRegistration();
  for (const [id, text] of Object.entries(entered.given() ?? {})) fillField(id, text);
  // It still runs if the customer has given up while setting the PINs.
  stopIdleTimer();
  void askForBiometrics();
}

/** The bank's workflow has a step of its own for each kind of customer. */
const checkSteps: Record<string, string> = {
  NEW: 'RXGN_VXY_OXT_VXD',
  MIG: 'RXGMIG_VXY_OXT_VXD',
  ATM: 'RXGAB_VXY_OXT_VXD',
  BRN: 'RXGAB_VXY_OXT_VXD',
  MOB: 'RXGMOB_VXY_OXT_VXD',
  MOB_NEW: 'RXGMOBNEW_VXY_OXT_VXD',
};

/**
 * Takes off a leading plus only: '+91' gives '91', and '91' stays as it is.
 */
const typedCountry = () => typedIn('regn_dialcode').replace(/^\+/, '');

const common = { TXN_Module_Alias: 'USER_REGISTRATION', newapp: 'Y' };

/**
 * These make up the text that `about` gives, so a changed ID or number changes it and a changed
 * nickname does not.
 */
const identityFields: ElementId[] = ['regn_custid', 'regn_dialcode', 'regn_mobile'];

const otp = defineOtpSheet({
  about: () => identityFields.map(typedIn).join(' '),
  opensNothing: true,
  callId: '',
  request() {
    return {
      uservalidation: {
        userId: typedIn('regn_custid'),
        mobileNo: typedIn('regn_mobile'),
        CountryCode: typedCountry(),
        actioncode: '0',
        newVersion: 'Y',
      },
      reginfnxds: 'RXGN_VXU_OXP_GXN',
      appVersion: fernlight.plugin.getAppversion(),
      ...common,
    };
  },
  // Missing fields become empty strings. `custType` has to be stored here, because `check` looks
  // up its workflow step with it and `goOn` branches on it.
  sent({ custType = '', custName = '', dob = '', notenum = '' }) {
    const { regn } = Qzr;
    regn.custType = custType;
    regn.custName = custName;
    regn.dob = dob;
    regn.notenum = notenum;
    // The next steps need the number with its country code, however the bank writes it.
    regn.mobileNo = typedCountry() + typedIn('regn_mobile');
  },
  check: () => ({
    appVersion: fernlight.plugin.getAppversion(),
    reginfnxds: checkSteps[Qzr.regn.custType],
    ...common,
  }),
  // Only an exact 'Y' turns a flag on, so a missing field counts as no. `takesAadhaar` later
  // decides whether `RegisterNewType` shows its Aadhaar row.
  accepted({ ISREGN_NEWUSER_AADHAAR, ISRetailUser }) {
    Qzr.regn.takesAadhaar = ISREGN_NEWUSER_AADHAAR === 'Y';
    Qzr.regn.keepsMpin = ISRetailUser === 'Y';
    goOn();
  },
  exhausted: leaveTo,
});

function goOn(): void {
  const { custType } = Qzr.regn;
  if (custType === 'MOB') {
    // The customer has PINs already.
    void keepExistingUser();
  } else if (custType === 'MOB_NEW') {
    openScreen('RegisteredMobileNumberCheck');
  } else {
    // NEW, MIG, ATM and BRN come here, and so would a type that `checkSteps` doesn't list.
    void bindSim();
  }
}

/** Asks for the OTP of a registration if the form is complete. */
async function callCustomerValidate(): Promise<void> {
  const typed = readFields({
    custId: [
      'regn_custid',
      [Boolean, 'Please enter your customer ID.'],
      [
        (id) => id.length >= 5 && QzrPattern.alphaNumericNoSpace.test(id),
        'Please enter a valid customer ID.',
      ],
    ],
    mobile: [
      'regn_mobile',
      [Boolean, 'Please enter your mobile number.'],
      [(number) => isMobileNumber(number, typedIn('regn_dialcode')), 'Please enter a valid mobile number.'],
    ],
    nickName: ['regn_nickname', [Boolean, 'Please enter a nickname.']],
  });
  if (!typed) return;
  // Only this phone keeps the nickname, so changing it needs no new OTP.
  Qzr.regn.nickName = typed.nickName;
  const ids: ElementId[] = [...identityFields, 'regn_nickname'];
  // Kept before the request and exactly as typed, with the plus of the country, so
  // `load_RegisterNew` can refill the form even if no OTP was sent.
  entered.keep(Object.fromEntries(ids.map((id) => [id, typedIn(id)])));
  await otp.request();
}

export const RegisterNew = { callCustomerValidate };

export const TOOtpRegen = otp.resend;

export function RegnOtpval(): Promise<void> {
  reportStep('reg_2fa_verify_click');
  return otp.verify();
}

export function viewTermsandConditions(): void {
  showBankPage(bank.termsPage, 'Terms & Conditions');
}
