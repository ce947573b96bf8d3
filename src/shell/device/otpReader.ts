import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { belongsTo } from '../session/owners.ts';
import { isIOS } from './device.ts';

declare module '../../runtime/store.ts' {
  interface Stored {
    /** "Y" if the bank allows the app to read OTPs. */
    AUTOREADFUNCTION: string;
    /** The OTP that has come by SMS, until it is used. */
    AUTOREADOTPVALUE: string;
  }
}

/** Writes into the field for the OTP. Its own listeners see that as typing. */
function fillField(otp: string): void {
  const page = document.getElementById(fernlight.data.scrdiv);
  const field = page?.querySelector<HTMLInputElement>('#otpval, #enter_otp');
  if (!field) return;
  field.value = otp;
  field.dispatchEvent(new Event('input', { bubbles: true }));
}

const otpPhrase = 'The OTP is';

let sender = '';

/** Who has sent the latest OTP. */
export const otpSender = (): string => sender;

/** An SMS has arrived while a screen waits for an OTP. It may be there before the bank's reply is. */
function smsReceive(from: string, text: string): void {
  store('AUTOREADOTPVALUE', '');
  sender = '';
  if (retrieve('AUTOREADFUNCTION') !== 'Y') return;
  if (text.includes(otpPhrase)) {
    const [otp] = text
      .split(otpPhrase)[1]
      .trim()
      .match(/^\d{0,8}/)!;
    store('AUTOREADOTPVALUE', otp);
    fernlight.app.MpinOtpAuth?.setOtp?.(otp);
    fillField(otp);
    sender = from;
  } else if (!text.includes('TIMEOUT')) {
    return;
  }
  fernlight.plugin.stopSMSListener();
}

/**
 * The bank is about to send an OTP: what is left of the last one must not be taken for it. Only Android lets an app
 * read SMS.
 */
export function listenForOtp(): void {
  store('AUTOREADOTPVALUE', '');
  fillField('');
  if (!isIOS()) fernlight.plugin.startSMSListener();
}

export function stopListeningForOtp(): void {
  if (!isIOS()) fernlight.plugin.stopSMSListener();
}
belongsTo('customer', { forget: stopListeningForOtp });
belongsTo('session', { keys: ['AUTOREADFUNCTION'] });

publish(fernlight.app, { smsReceive, startsmslistener: listenForOtp });
publish(fernlight.app.common, {
  startsmslistener: listenForOtp,
  stopsmslistener: stopListeningForOtp,
});
