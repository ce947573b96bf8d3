import type { TextOtpService } from '../../bank/textOtp.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { otpDestination } from '../../shell/formats/texts.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';
import { tell } from '../../shell/question.ts';
import { type Cause, callBank } from '../../shell/requests/callBank.ts';
import { waitOnButton } from '../countdown/countdown.ts';
import { emptyField } from '../field/values.ts';
import {
  askForResend,
  countTry,
  hasResends,
  isResent,
  startTries,
  takeResendBack,
} from '../otpSheet/tries.ts';
import { refusalToSend } from '../otpSheet/verdicts.ts';
import { showFault } from '../rules/rules.ts';
import { field, note, resend as resendButton } from './ids.ts';

/** Who gets the OTP, and how: "OTP-SMS" for a mobile number, anything else for an email address. */
interface Recipient {
  custId: string;
  mobileNo: string;
  eMail: string;
  mode: string;
}

interface Purpose {
  service: TextOtpService;
  recipient(): Recipient;
  /** An OTP is on its way. */
  sent?(): void;
  /** There is none, and the customer has read why. */
  failed(cause: Cause): void;
}

interface TextOtp {
  /** Asks for the first OTP. */
  request(): Promise<void>;
  /** The OTP in the field, if it can be one. Otherwise the customer reads `wrong`. */
  read(wrong: string): string | undefined;
  /**
   * Has the service check an OTP. Returns its word, and whether the customer has no further try. Returns undefined if
   * there is no word, and the customer knows why.
   */
  check(otp: string): Promise<{ word: string; isLast: boolean } | undefined>;
}

/** The page's control for another OTP belongs to the flow that asked for the last one. */
const resendForCurrent = ofPage<() => void>();

/**
 * OTPs of the bank's text service, which reads requests as if they were SMS. A screen defines one at every
 * opening.
 */
export function defineTextOtp({ service, recipient, sent, failed }: Purpose): TextOtp {
  startTries();

  async function call(address: string, message: string, afterFailure: (cause: Cause) => void) {
    // The characters that separate the parts of the request can't be part of them.
    if (/[&=]/.test(address + message)) {
      await tell('QZR-LOGIN-TECH');
      afterFailure('technical');
      return undefined;
    }
    const data = `MobNo=${address}&message=${message}`;
    const reply = await callBank(service, { data }, { afterFailure });
    return reply && (reply.response ?? '');
  }

  /** Returns whether an OTP is on its way. */
  async function send(): Promise<boolean> {
    resendForCurrent.value = again;
    const { custId, mobileNo, eMail, mode } = recipient();
    const isSms = mode === 'OTP-SMS';
    const response = await call(
      isSms ? mobileNo : eMail,
      `${isSms ? 'QZRCUSTOTP' : 'QZRCUSTOTPE'} ${custId}`,
      failed,
    );
    if (response === undefined) return false;
    const refusal = refusalToSend(response);
    if (refusal) {
      await tell('PLQ-ERROR', refusal);
      failed('refused');
      return false;
    }
    const destination = otpDestination(isSms ? mode : 'OTP-EMAIL', mobileNo, eMail);
    const text = `OTP has been sent to your registered ${destination}`;
    setText(note, isResent() ? '' : text);
    sent?.();
    waitOnButton(resendButton, 'Re-Generate');
    showIf(hasResends(), resendButton);
    if (isResent()) await tell('PLQ-INFO-001', text);
    return true;
  }

  async function again(): Promise<void> {
    if (!(await askForResend('silent'))) return;
    emptyTextOtp();
    if (!(await send())) takeResendBack();
  }

  function read(wrong: string): string | undefined {
    const otp = typedIn(field);
    const isRight = otp.length >= 8 && QzrPattern.otp.test(otp);
    showFault(field, !isRight && wrong);
    if (isRight) return otp;
    emptyTextOtp();
    return undefined;
  }

  async function check(otp: string) {
    const { mobileNo, custId } = recipient();
    const isLast = countTry();
    const word = await call(mobileNo, `QZRCUSTOTP ${custId} ${otp}`, failed);
    return word === undefined ? undefined : { word, isLast };
  }

  async function request(): Promise<void> {
    await send();
  }

  return { request, read, check };
}

export const emptyTextOtp = (): void => emptyField(field);

export const resendTextOtp = (): void => resendForCurrent.value?.();

publish(fernlight.app, { resendTextOtp });
