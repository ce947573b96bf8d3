/*
 * Takes a new e-mail address from the EmailId field, has the customer prove it with an OTP, and
 * orders the change from the bank. verifyEmail runs the OTP and hands the proved address to
 * `proved`, which later compares it with what the field contains. readEmail gives out a draft only
 * while the two still agree, and orderEmail turns that draft into the request.
 */
import { newEmailOtp } from '../../bank/personalDetails.ts';
import { requestEmail } from '../../bank/serviceRequests.ts';
import { emptyField, fillField } from '../../kit/field/values.ts';
import { order } from '../../kit/order/order.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { forClerks } from '../../kit/serviceRequest/request.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { reportTap } from '../../shell/analytics.ts';
import { homeBranchCode } from '../../shell/users/demographics.ts';
import { defineContactOtp } from './shared/contactOtp.ts';
import { defineProved } from './shared/proved.ts';

/* A new e-mail address has no screen of its own: customers enter, verify and confirm it among the other details. */

export interface NewEmail {
  email: string;
}

const typedEmail = () => typedIn('EmailId');
export const proved = defineProved(typedEmail);

const alias = 'UPDATE_PERSONAL_DETAILS_EMAIL_ID';
const otp = defineContactOtp({
  ServiceName: 'EMAIL_UPDATE',
  steps: newEmailOtp,
  send: { OTP_Service: 'Email_Generation', alias },
  check: { OTP_Service: 'Email_Authentication', alias },
  // Read at each call, so the OTP request and its check both carry what the field contains at that
  // moment.
  contact: () => ({ emailId: typedEmail() }),
  prompt: 'Please enter the OTP sent to your new e-mail address',
});

export const orderEmail = order(requestEmail, {
  ...forClerks,
  // Takes the address from the draft that readEmail returned, not from the page.
  request: ({ email }: NewEmail) => ({
    ServiceName: 'EMAILID_UPDATE',
    srxfnxds: 'SXE_RXT_EXL_UXE',
    TransactionBranch: homeBranchCode(),
    EmailId: email,
  }),
});

export function emptyEmailForm(): void {
  paintRows('oldEmail', [['Registered e-mail', Qzr.custDemographics.CUST_EMAIL]]);
  fillField('EmailId');
  // Forgets an address verified earlier and repaints, since an empty value never counts as proved.
  proved.accept('');
}

function checkEmail(): boolean {
  const isValid = QzrPattern.email.test(typedEmail());
  const isRight = checkField(
    'EmailId',
    [() => isValid, 'Please enter a valid Email.'],
    [
      (typed) => typed !== Qzr.custDemographics.CUST_EMAIL,
      'You have entered the old email address. please enter new email address.',
    ],
  );
  // Only a malformed address is cleared. The old address fails as well but stays in the field.
  if (!isValid) emptyField('EmailId');
  return isRight;
}

export async function verifyEmail(): Promise<void> {
  reportTap('update_email_verify');
  if (!checkEmail()) return;
  // Kept from before the wait: if the field changes during the OTP, the accepted address no longer
  // equals it and counts as unverified.
  const email = typedEmail();
  if (await otp.ask()) proved.accept(email);
}

export function readEmail(): NewEmail | undefined {
  // Checked again, because the field can have been edited since verifyEmail.
  if (!checkEmail()) return undefined;
  if (proved.check('EmailId', 'Please click on verify to verify Email id.')) return { email: typedEmail() };
  emptyField('EmailId');
  return undefined;
}
