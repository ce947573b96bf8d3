/*
 * Reminds customers whose e-mail address isn't verified, and lets them verify it by OTP on the
 * spot. `check` asks the bank whether it is this reminder's turn, and `say` puts the question.
 * With an address on record it starts the OTP, and without one it opens the personal details.
 * `send` and `check` serve the OTP sheet through the same bank call and share `transactionId`. The
 * functions below them turn the bank's differing error replies into a text and a decision on
 * another try.
 */
import { type EmailOtpReply, proveEmail, remindOfEmail } from '../../../bank/reminders.ts';
import { defineOtp, verifyOtp } from '../../../kit/otpSheet/otp.ts';
import { countTry, isResent, noMoreTries } from '../../../kit/otpSheet/tries.ts';
import { literal } from '../../../runtime/messages.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { personalDetails } from '../../../shell/users/profile.ts';
import { type Reminder, readTurn, remindLater } from './reminder.ts';

/** The bank only writes to an e-mail address that the customer has verified. */
export const emailReminder: Reminder = {
  // A successful verification sets this status to 'Y', so the reminder is no longer due in the
  // same session.
  isDue: () => Qzr.EmailVerifyStatus === 'N',

  async check(emailOption) {
    const { EmailVerifyStatus: verifyStatus } = Qzr;
    const EmailReq = { emailOption, verifyStatus, appVersion: fernlight.plugin.getAppversion() };
    const reply = await callBank(remindOfEmail, { EmailReq }, { silent: true });
    // Without a reply all three values are undefined, and `readTurn` decides on that basis.
    const { message, emailView: view, EmailStatus: status } = reply ?? {};
    return readTurn({ message, view, status });
  },

  async say(ask) {
    const { eMail } = Qzr.custDetails;
    // The text and the label of the button both depend on whether an address is on record: verify
    // it, or provide one.
    const [text, yes] = eMail
      ? [`Please verify the email address you have registered with us - ${eMail}`, literal('LIT_VERIFY')]
      : [
          "We don't have a registered email address for you. Please provide your email id to receive important communications.",
          literal('LIT_UPDATE'),
        ];
    if (!(await ask(text, { yes, no: remindLater() }))) {
      reportStep('email_remind_me_later', 'email_verify_remind_me_later_click');
      return 'later';
    }
    if (eMail) {
      reportStep('email_verify_now', 'email_verify_now_click');
      // Whatever comes of the OTP, the result is undefined and not 'later', because the customer
      // has taken up the reminder.
      await verifyEmail();
    } else {
      reportStep('email_update_now', 'email_verify_update_click');
      personalDetails.open('email');
    }
    return undefined;
  },
};

/**
 * The type ties the OTP to its purpose: a request to validate must carry one, a request to
 * generate has none.
 */
type Part = { type: 'OTPGEN' } | { type: 'OTPVALIDATE'; GenerateOTP: string };

function callOtp(
  request: Part & { OTP_Service: string },
  beside: object = {},
): Promise<EmailOtpReply | undefined> {
  // `beside` is spread at the top level, next to `Request`, which is where the transaction ID
  // belongs. The app version comes after it and so can't be overridden.
  return callBank(proveEmail, {
    Request: { emailId: Qzr.custDetails.eMail, ...request },
    newapp: 'Y',
    TXN_Module_Alias: 'UPDATE_PERSONAL_DETAILS_EMAIL_ID',
    ...beside,
    appVersion: fernlight.plugin.getAppversion(),
  });
}

/** The bank's number for the OTP. */
let transactionId: string | undefined;

async function verifyEmail(): Promise<void> {
  // An ID left from an earlier verification must not go out with a new OTP.
  transactionId = undefined;
  if (!(await defineOtp({ about: () => Qzr.custDetails.eMail, send, check }).ask())) return;
  await tell('PLQ-INFORMATION', 'Your email address was successfully verified.');
}

const isDone = ({ Response }: EmailOtpReply) => Response?.rc === '00';

async function send(): Promise<string | undefined> {
  // Returns the text for the sheet once an OTP is on its way, or undefined if none was sent. A
  // missing reply ends without a message here; a refusal is explained first.
  const reply = await callOtp({ type: 'OTPGEN', OTP_Service: 'Email_Generation' });
  if (!reply) return undefined;
  if (isDone(reply)) {
    // A resent OTP may come without an ID. It is checked with the first one.
    transactionId = reply.UniqueTXNID || transactionId;
    // The first OTP counts as one of the three tries.
    if (!isResent()) countTry();
    return reply.DispMessage || 'Please enter the OTP sent to your registered Email ID';
  }
  await tell('PLQ-ERROR', whyNotSent(reply));
  return undefined;
}

/** Why there is no OTP, by the bank's code. Some codes need the text of the service behind it, too. */
const notSent: Record<string, string> = {
  11: 'Maximum OTP generation exceeds. Kindly try after 30 minutes',
  12: 'OTP expired. Kindly regenerate OTP and try again.',
  13: 'Incorrect OTP. Kindly regenerate OTP and try again.',
  '14 USER_LOCKED': 'OTP generation has been locked. Kindly try later.',
  '15 USER_DISABLED': 'User has been disabled for OTP generation.',
};

/** Why no other OTP will be accepted either. */
const refused: Record<string, string> = {
  11: 'Maximum OTP generation exceeds. Kindly try later.',
  14: 'OTP generation has been locked. Kindly try later.',
  15: 'User has been disabled for OTP generation.',
};

function wordOf({ Response }: EmailOtpReply): string {
  // The inner response is either an object with a `Message` or the text itself. Both give a plain
  // string, which is empty if there is nothing.
  const inner = Response?.Response;
  return (typeof inner === 'object' ? inner.Message : inner) ?? '';
}

/** Returns the bank's own text, if it sends one. */
function ownText({ Response, ErrorMessage, status, errormessage }: EmailOtpReply): string | undefined {
  // A reply without `Response` gets a text in any case, so callers go past this function just for
  // replies that have one.
  if (!Response) return (status === 'failure' && errormessage) || 'OTP failed.';
  // The general message goes first. The message inside the response counts for code 16 alone, and
  // other codes are looked up in the tables.
  return ErrorMessage || (Response.ErrorCode === '16' ? Response.ErrorMessage : undefined);
}

function whyNotSent(reply: EmailOtpReply): string {
  const code = reply.Response?.ErrorCode ?? '';
  // The bare code is tried before the code with its text. Code 11 is found at once, while code 14
  // with the text 'USER_LOCKED' is found under '14 USER_LOCKED'. Anything else gives the general
  // text.
  return ownText(reply) || notSent[code] || notSent[`${code} ${wordOf(reply)}`] || 'OTP Failed';
}

/** After these errors the customer can enter another OTP, or request one. */
const passing = [
  'Incorrect OTP, Kindly regenerate the OTP and try again.',
  'OTP expired. Kindly regenerate OTP and try again',
  'Invalid OTP/Expired OTP',
];

async function check(GenerateOTP: string, isLast: boolean): Promise<'accepted' | 'again' | 'ended'> {
  const request = { GenerateOTP, type: 'OTPVALIDATE', OTP_Service: 'Email_Authentication' } as const;
  // The ID is left out entirely if the bank never sent one.
  const reply = await callOtp(request, transactionId ? { UniqueTXNID: transactionId } : {});
  if (reply && isDone(reply)) {
    Qzr.EmailVerifyStatus = 'Y';
    reportStep('email_verification_successful');
    return 'accepted';
  }
  reportStep('email_verification_failure');
  // Without a reply there is nothing to judge or tell, so the verification ends.
  if (!reply) return 'ended';
  const [text, next] = judge(reply, isLast);
  await tell('PLQ-ERROR', text);
  return next;
}

/** Returns why an OTP is refused, and whether the customer may try another. */
function judge(reply: EmailOtpReply, isLast: boolean): [text: string, next: 'again' | 'ended'] {
  const text = ownText(reply);
  // With a text from the bank, another try depends on the exact wording: the text must be in
  // `passing`, down to its punctuation. A reply without `Response` also allows one.
  if (text) return [text, !reply.Response || passing.includes(text) ? 'again' : 'ended'];
  const code = reply.Response?.ErrorCode ?? '';
  const isExpired = wordOf(reply) === 'ACCESS_DENIED_SESSION_EXPIRED';
  // Just a wrong OTP (code 13) or an expired one may be tried again. Code 14, for example, ends
  // here with its text from `refused`, even if tries are left.
  if (code !== '13' && !isExpired) return [refused[code] ?? 'OTP failed.', 'ended'];
  // On the last try, the same wrong OTP that would otherwise give 'again' ends the verification.
  if (isLast) return [`${noMoreTries}Operation has been cancelled.`, 'ended'];
  return code === '13'
    ? ['Incorrect OTP. Kindly regenerate OTP and try again', 'again']
    : ['OTP expired. Kindly regenerate OTP and try again.', 'again'];
}

/** The dashboard's OTP sheet reports each submitted OTP. */
export function EmailRegnOtpval(): void {
  reportStep('email_verify_submit');
  verifyOtp();
}

publish(fernlight.app, { EmailRegnOtpval });
