/*
 * Checks the customer by the means that `Qzr.regn.deliveryMode` calls for. Loading either brings
 * the token view forward or requests an OTP. Both checks empty their fields once the text is read,
 * allow a limited number of tries, and go on to `DebitCardValidation` when they succeed. A wrong
 * entry is explained, and the last one allowed ends in `leave`.
 */
import { askTextServiceBeforeLogin } from '../../bank/textOtp.ts';
import { checkToken, isDenied, wrongToken } from '../../bank/tokens.ts';
import { fillField } from '../../kit/field/values.ts';
import { countTry } from '../../kit/otpSheet/tries.ts';
import { judgeOtp } from '../../kit/otpSheet/verdicts.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { secretField } from '../../kit/rules/secrets.ts';
import { defineTextOtp, emptyTextOtp } from '../../kit/textOtp/textOtp.ts';
import { defineViews } from '../../kit/views/views.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { openScreen, returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { type Cause, callBank } from '../../shell/requests/callBank.ts';

/** The second step of the registration that begins on `FirstLaunch`: an OTP, or a hardware token. */

const first = 'FirstLaunch';
/**
 * The views are alternatives, not steps, so going back from either leads to the start of the
 * registration.
 */
const views = defineViews({ otp: { back: { screen: first } }, token: { back: { screen: first } } });

/** Without the bank the registration can't continue. After any other failure the customer starts again. */
function leave(cause?: Cause): void {
  if (cause === 'unreachable') returnToStart();
  else returnTo(first);
}

const otp = defineTextOtp({
  service: askTextServiceBeforeLogin,
  recipient() {
    const { custId, mobileNo, eMail, deliveryMode } = Qzr.regn;
    return { custId, mobileNo, eMail, mode: deliveryMode };
  },
  failed: leave,
});

export function load_RegisterOTP(): void {
  // A token makes its own codes, so nothing is requested for it.
  if (Qzr.regn.deliveryMode === 'RSA-') views.show('token');
  else void otp.request();
}

const proceed = (): void => openScreen('DebitCardValidation');

async function RegnOtpval(): Promise<void> {
  const typed = otp.read('Please enter valid OTP.');
  if (!typed) return;
  // `typed` still holds the OTP, so the field can be emptied before the bank answers, and another
  // try starts afresh.
  emptyTextOtp();
  const judged = await otp.check(typed);
  if (!judged) return;
  // `judgeOtp` takes a reply of the bank, so the word is wrapped in that shape.
  const verdict = judgeOtp({ Response: { desc: judged.word } }, judged.isLast);
  if (verdict === 'accepted') {
    proceed();
    return;
  }
  await tell(...verdict.notice);
  // Only 'again' keeps the customer here. The notice is awaited, so it comes before the change of
  // screen.
  if (verdict.next !== 'again') leave();
}

function submitRSAVal(): Promise<void> | undefined {
  const typed = readFields({
    pin: secretField('rsa_pin', 'RSA PIN', QzrPattern.mpin),
    code: secretField('rsa_passcode', 'RSA passcode', QzrPattern.raspasscode),
  });
  if (!typed) return undefined;
  fillField('rsa_pin');
  fillField('rsa_passcode');
  // Counted before the request, so a try that gets no reply counts too.
  const isLast = countTry();
  // The PIN goes first with nothing in between: '1234' and '567890' are sent as '1234567890'.
  const process = {
    'rsa:reqConstStr': 'NORMAL_AUTH_MODE',
    'rsa:useridStr': Qzr.regn.custId,
    'rsa:passcodeStr': typed.pin + typed.code,
  } as const;
  const options = { afterFailure: leave };
  // Not awaited: a waiting function keeps its variables, and the customer may leave the answer unread.
  return callBank(checkToken, { 'rsa:process': process }, options).then(async (reply) => {
    // Nothing to judge here; `afterFailure` has `leave` deal with a failed call.
    if (!reply) return;
    if (!isDenied(reply)) {
      proceed();
      return;
    }
    const tooMany = 'Maximum number of RSA validation exceeded.Registration has been cancelled.';
    await tell('PLQ-ERROR', isLast ? tooMany : wrongToken);
    if (isLast) leave();
  });
}

/** Exported under its own name, because other screens check OTPs too. */
export const RegisterOTP = { RegnOtpval, submitRSAVal };

export const backPressed = views.back;
