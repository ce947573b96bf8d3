/*
 * Sets a new TPIN for a customer who forgot it, in three views that open only in order.
 * load_ForgetPIN requests an OTP, submitOtp opens the card view when the bank accepts it, and a
 * passed card check opens the PIN view. verifyChangePIN then compares the two entries and sendTpin
 * sends the PIN. Going back from any view leaves for the settings.
 */
import { setTpin } from '../../bank/registration.ts';
import { askTextService } from '../../bank/textOtp.ts';
import { sendOnce } from '../../kit/authorise/sendOnce.ts';
import { noMoreTries } from '../../kit/otpSheet/tries.ts';
import { emptyPin } from '../../kit/pinBoxes/pinBoxes.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { secretField } from '../../kit/rules/secrets.ts';
import { defineTextOtp, emptyTextOtp } from '../../kit/textOtp/textOtp.ts';
import { defineViews } from '../../kit/views/views.ts';
import { toBase64 } from '../../runtime/base64.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { utf8 } from '../../shell/credentials/cipher.ts';
import { tell } from '../../shell/question.ts';
import { callEnvelope } from '../../shell/requests/envelope.ts';
import { askForCard, checkCard } from './shared/cardProof.ts';
import { leaveForSettings, tellNewPin } from './shared/tokenPin.ts';

const views = defineViews({
  otp: { back: leaveForSettings },
  card: { back: leaveForSettings },
  pin: { back: leaveForSettings },
});

const otp = defineTextOtp({
  service: askTextService,
  // A method, so the customer's details are read when they are needed and not when the module
  // loads.
  recipient() {
    const { custId, mobNo, eMail, otpMode } = Qzr.custDetails;
    return { custId, mobileNo: mobNo, eMail, mode: otpMode };
  },
  // Without a reply, the customer can ask for the OTP again.
  failed: (cause) => cause === 'refused' && leaveForSettings(),
});

export function load_ForgetPIN(): void {
  void otp.request();
}

/** After these replies the customer can try another OTP. */
const passing: Record<string, string> = {
  ACCESS_DENIED_OTT_INVALID: 'Incorrect OTP.',
  ACCESS_DENIED_SESSION_EXPIRED: 'OTP has expired.',
};

export async function submitOtp(): Promise<void> {
  const typed = otp.read('please enter valid OTP.');
  if (!typed) return;
  // Emptied before the bank judges the OTP, so another try starts with an empty field.
  emptyTextOtp();
  const judged = await otp.check(typed);
  if (!judged) return;
  const { word, isLast } = judged;
  if (word === 'ACCESS_OK') {
    views.show('card');
    return;
  }
  const reason = passing[word];
  // A wrong OTP with tries left gives 'Incorrect OTP.' and stays here. The same word on the last
  // try gives noMoreTries and leaves, as does any word that `passing` doesn't list, with its own
  // text.
  if (reason && !isLast) {
    await tell('PLQ-ERROR', reason);
    return;
  }
  const final = word === 'OTT_MAX_REGEN' ? 'Maximum limit exceeded.' : 'OTP failed.';
  await tell('PLQ-ERROR', reason ? noMoreTries : final);
  leaveForSettings();
}

export const proveWithCard = (): void =>
  askForCard({
    number: 'Please enter valid debit card No.',
    expiry: 'Please enter valid expiry date.',
  });
export const atmPinTyped = (): void => void checkCard(() => views.show('pin'));

export async function verifyChangePIN(): Promise<void> {
  const { mpin, tpinrepeat } = QzrPattern;
  const typed = readFields({
    pin: secretField('FornewPass', 'new TPIN', mpin),
    again: secretField('ForrePass', 'confirm TPIN', mpin),
  });
  if (!typed) return;
  // Both rows are emptied before the comparisons, so after either message the customer types both
  // PINs again.
  emptyPin('FornewPass');
  emptyPin('ForrePass');
  if (tpinrepeat.test(typed.pin)) return tell('QZR-TPIN-REP');
  if (typed.pin !== typed.again) return tell('PLQ-ERROR-001', 'New TPIN and confirm TPIN are not same.');
  return sendTpin(typed.pin);
}

function sendTpin(pin: string): Promise<void> {
  const request = callEnvelope('0062', {
    SERVICE_TYPE: 'AUTHENTICATION',
    SERVICE_DESCRIPTION: 'AUTHENTICATION',
    DATETIMESTAMP: writeDate(bankNow(), 'dd/MM/yyyyTHH:mm:ss'),
    USERID: Qzr.custDetails.userId,
    PINNO: toBase64(utf8(pin)),
    MODULE: '1',
  });
  // Begins before the request is sent, so that leaving during the wait counts too.
  const hasLeft = watchScreen();
  // Not awaited: a waiting function keeps its variables, and the customer may leave the answer unread.
  return sendOnce(setTpin, request).then(
    (sent) => sent && tellNewPin(sent.reply && 'Your TPIN has been set successfully.', hasLeft),
  );
}

export const backPressed = views.back;
