/*
 * Checks the typed vehicle, tag and mobile number, has the mobile number confirmed with an OTP,
 * and then goes where the bank's answer leads. nextbutton drives the steps: customerValidate, then
 * otp.ask with its send and check callbacks, then goOn. The shared visitor carries the mobile
 * number, OTP id, session id and least payment, and the module's login variable hands the bank's
 * reply from the check back to nextbutton.
 */
import { readAnswer } from '../../bank/answers.ts';
import type { ReplyOf } from '../../bank/service.ts';
import { openTagSession, sendTagOtp } from '../../bank/tollTags.ts';
import { fillField } from '../../kit/field/values.ts';
import { defineOtp } from '../../kit/otpSheet/otp.ts';
import { checkAll, checkField } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isMobileNumber } from '../../shell/formats/mobileNumber.ts';
import { otpDestination } from '../../shell/formats/texts.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { sendBySession } from './shared/authorised.ts';
import { forgetVisitor, tagCustomer, tagRequest, visitor } from './shared/channel.ts';
import { forgetTags, keepTagCustomer, openTagHome } from './shared/customer.ts';
import { newVehicle, registrationBeforeLogin } from './shared/screens.ts';

export function load_PreFASTagOTP(): void {
  store('USERID', 'REGN');
}

/** Clears everything that the previous customer left. */
export function PreFASTagOTP_Shown(): void {
  forgetVisitor();
  forgetTags();
}

/**
 * The mobile number is judged by the selected country, so a number typed for the previous country
 * isn't kept.
 */
const changeCountry = (): void => fillField('reg_mobno');

/**
 * Empty text passes, because one of the two numbers is enough; the second rule on the tag catches
 * the case where both are empty.
 */
const isCode = (text: string): boolean => text === '' || QzrPattern.alphaNumericNoSpace.test(text);

async function customerValidate(): Promise<boolean> {
  const vehicle = typedIn('reg_num');
  const tag = typedIn('reg_tagid');
  // The result is only stored here, not acted on, so that a wrong mobile number doesn't keep the
  // checks of vehicle and tag from running.
  const mobileIsRight = checkField(
    'reg_mobno',
    [Boolean, 'Please enter the Mobile Number.'],
    [
      // The issuer accepts no shorter numbers, from any country.
      (mobile) => mobile.length >= 6 && isMobileNumber(mobile, typedIn('regnFlag')),
      'Please enter the valid Mobile Number.',
    ],
  );
  const vehicleIsRight = await checkAll(
    vehicle,
    [[isCode, 'Please Enter Valid Vehicle Registration Number.']],
    'PLQ-INFORMATION',
  );
  // The second rule ignores its argument and looks at both fields: '' + '' is '' and fails, while
  // 'KA01' + '' is 'KA01' and passes without a tag ID.
  const tagIsRight = await checkAll(
    tag,
    [
      [isCode, 'Please Enter Valid Vehicle Tag ID.'],
      [() => vehicle + tag !== '', 'Please enter either Vehicle Registration Number or Vehicle Tag Id'],
    ],
    'PLQ-INFORMATION',
  );
  return mobileIsRight && vehicleIsRight && tagIsRight;
}

type Login = ReplyOf<typeof openTagSession>;
let login: Login | undefined;

const otp = defineOtp({
  about: () => visitor.mobileNo,
  async send() {
    const { mobileNo } = visitor;
    const reply = await callBank(sendTagOtp, {
      Request: { OTP_Service: 'Generation', mobileNo },
      newapp: 'Y',
      TXN_Module_Alias: 'PRE_FASTAG',
      appVersion: fernlight.plugin.getAppversion(),
    });
    if (!reply) return undefined;
    // Each successful send overwrites the id, so visitor holds that of the latest OTP.
    visitor.otpId = reply.UniqueTXNID;
    return `Please enter the One Time Password (OTP) sent to your ${otpDestination('', mobileNo, '')}`;
  },
  async check(typed) {
    reportStep('pre_login_fastag_2fa_verify_click');
    const request = {
      ...tagRequest(tagCustomer()),
      MOBILENUMBER: tagCustomer().MOBILENUMBER,
      vehicleNo: typedIn('reg_num'),
      tagId: typedIn('reg_tagid'),
      fromnewAppLogin: 'Y',
    } as const;
    const sent = await sendBySession(openTagSession, request, typed);
    // Assigned even when nothing came back, so that a failed check can't leave the reply of an
    // earlier one for nextbutton.
    login = sent?.reply;
    // The message is for a call that returned without a reply. When sent itself is missing,
    // nothing is added here.
    if (sent && !login) await tell('QZR-LOGIN-TECH');
    return login ? 'accepted' : 'ended';
  },
  // After a wrong OTP, the bank advises another one. It has a limit of its own.
  asksFreely: true,
});

async function nextbutton(): Promise<void> {
  reportStep('pre_login_fastag_next_click');
  if (!(await customerValidate())) return;
  // Has to be set before otp.ask, because about and send both take the number from visitor and not
  // from the field.
  visitor.mobileNo = typedIn('reg_mobno');
  if ((await otp.ask()) && login) await goOn(login);
}

/** The bank decides where the customer continues: with the tags, the first vehicle or the registration. */
async function goOn(answer: Login): Promise<void> {
  const { verdict, notice } = readAnswer(openTagSession, answer);
  if (verdict !== 'success') {
    // The answer's own notice comes first; the general message is used when there is none.
    await tell(...(notice ?? (['QZR-LOGIN-TECH'] as const)));
    return;
  }
  const { redirect, FastTagRes, sessionId = '', minAmtAccToTag = '' } = answer;
  // Both values are stored before the redirect is looked at, so they are in place whichever way
  // the customer continues. A missing one becomes empty text.
  visitor.sessionId = sessionId;
  visitor.leastPayment = minAmtAccToTag;
  if (redirect === 'registration') {
    registrationBeforeLogin.open(answer);
    return;
  }
  const Response = FastTagRes!.Response!;
  // Needed by both remaining ways: 'home' opens the tags, and any other redirect opens the form
  // for a new vehicle.
  keepTagCustomer(Response);
  if (redirect === 'home') await openTagHome(Response[0]);
  else {
    reportStep('pre_login_fastag_addvehicle_click');
    newVehicle().open('form');
  }
}

export const PreFASTagOTP = { nextbutton, changeCountry };

export const backPressed = wayBack(returnToStart);
