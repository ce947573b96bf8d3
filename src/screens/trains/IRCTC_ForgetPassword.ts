/*
 * Recovers a forgotten IRCTC password or user ID through the bank. One flow serves both:
 * validateDetail collects the entries, isKnown checks the user ID if a password is wanted, and
 * after the confirmation the order that matches the choice runs. The change handlers keep the
 * visible fields and the header in step with the choices.
 */
import { recoverPassword, recoverUserId } from '../../bank/railwayUsers.ts';
import { checkRailwayUser } from '../../bank/trains.ts';
import type { Outcome } from '../../kit/authorise/outcome.ts';
import { clearFields, fillField } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { type Rule, readFields } from '../../kit/rules/rules.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { birthLimits } from '../../shell/formats/births.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { seenInMails } from './seenInMails.ts';

/** What identifies the customer to the railway. */
type Details = Record<'userid' | 'email' | 'mob' | 'dob', string>;

/** The railway sends the password ("FP") or the user ID ("UI"). */
interface Recovery extends Details {
  forgotten: 'FP' | 'UI';
}

/**
 * Anything other than 'UI' counts as a forgotten password.
 */
const forgotten = () => (typedIn('forgotten') === 'UI' ? 'UI' : 'FP');
/**
 * A function, because the title depends on the current choice. UserIDCheck also writes it to the
 * header itself, as the form is already open when the choice changes.
 */
const title = () => (forgotten() === 'UI' ? 'Forgot UserID' : 'Forgot Password');

export const { proceed, leave, backPressed } = orderFlow<Recovery>({
  steps: [
    'form',
    validateDetail,
    isKnown,
    'confirm',
    order(recoverPassword, {
      ...recovery('FP', 'Password'),
      // The mobile number decides the way of contact: if it is filled, the request carries it with
      // otpType 'M' and leaves the e-mail out; if it is '', the e-mail goes with 'E'.
      request: ({ userid: userLoginId, email, mob: mobile }) => ({
        Type: 'FORGOTPASSWORD' as const,
        Request: mobile
          ? { userLoginId, mobile, otpType: 'M' as const }
          : { userLoginId, email, otpType: 'E' as const },
      }),
    }),
    order(recoverUserId, {
      ...recovery('UI', 'User ID'),
      request: ({ email, dob }) => ({ Type: 'FORGOTPASSWORD' as const, Request: { email, dob } }),
    }),
    'result',
  ],
  // Entries that weren't asked for are '' and give false in place of a row. For a user ID
  // recovery, that leaves the e-mail address and the date of birth.
  rows: ({ userid, email, mob, dob }) => [
    userid !== '' && ['IRCTC user ID', userid],
    email !== '' && ['E-mail address', email],
    mob !== '' && ['Mobile number', mob],
    dob !== '' && ['Date of birth', momentText(dob)],
  ],
  exit: { screen: 'IRCTC_Booking' },
  views: { form: { title } },
  panelBack: 'close',
});

export function IRCTC_ForgetPassword_Shown(): void {
  guiutils.initCalendar('', 'Enter_DOB', birthLimits(18));
}

function UserIDCheck(): void {
  const isUserId = forgotten() === 'UI';
  clearFields('Enter_Email2', 'Enter_Email', 'Enter_DOB', 'Enter_UserId');
  showIf(isUserId, 'Frget_Pass_main_div');
  showIf(!isUserId, 'Frget_Pass1_main_div');
  setText('header_title', title());
}

const isByMobile = () => typedIn('otpType') === 'M';

/**
 * Clears both contacts, because the request goes by whether a mobile number is present: a number
 * left over after a change back to e-mail could win over the address.
 */
function OTPCheck(): void {
  clearFields('Enter_Email', 'Enter_PhoneNumber');
  // The user ID stays, without its error message.
  fillField('Enter_UserId', typedIn('Enter_UserId'));
  showIf(isByMobile(), 'Enter_PhoneNumber');
  showIf(!isByMobile(), 'Enter_Email');
}

/** Returns the entries of the form, or undefined after telling the customer what is wrong. */
function validateDetail(): Recovery | undefined {
  // One rule for both e-mail fields, so the two blocks accept the same addresses.
  const email: Rule = [QzrPattern.email, 'Please enter a valid e-mail address.'];
  const typed = readFields({
    userid: ['Enter_UserId', [Boolean, 'Please enter IRCTC user ID']],
    email: ['Enter_Email', email],
    mob: ['Enter_PhoneNumber', [QzrPattern.phone, 'Please enter a valid mobile number.']],
    emailForId: ['Enter_Email2', email],
    dob: ['Enter_DOB', [Boolean, 'Please select the date of birth.']],
  });
  // An undefined result of readFields is passed on. Otherwise the two e-mail entries become one:
  // if the password block's is '', the one from the user ID block is used.
  return typed && { forgotten: forgotten(), ...typed, email: typed.email || typed.emailForId };
}

/** There is no password without a user. */
async function isKnown({ forgotten, userid: UserID }: Recovery): Promise<boolean> {
  // Here the user ID is the very thing the customer lacks, so there is nothing to look up.
  if (forgotten === 'UI') return true;
  const UserStatusEnquiryReq = { Type: 'STATUSCHECK' as const, UserID };
  // Only the arrival of a reply counts; its content isn't read.
  return (await callBank(checkRailwayUser, { UserStatusEnquiryReq })) !== undefined;
}

/** The common part of both orders. Only one of them runs. */
function recovery(kind: Recovery['forgotten'], what: string) {
  // The only test keeps the orders apart. With forgotten set to 'FP', recovery('FP', …) gives true
  // and recovery('UI', …) gives false, so the second order is passed over.
  return {
    only: ({ forgotten }: Recovery) => forgotten === kind,
    titles: { success: `${what} Retrieved Successfully`, failure: `${what} Retrieve Failed` },
    // Passes on just the reason, so the result has no rows of its own.
    result: ({ reason }: Outcome) => ({ reason }),
    kind: 'change' as const,
    seenIn: seenInMails,
  };
}

export const IRCTC_ForgetPassword = { UserIDCheck, OTPCheck };
