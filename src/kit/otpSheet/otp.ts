import { fernlight, loader, publish } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { markField } from '../../runtime/validation/marks.ts';
import { ofPage } from '../../shell/leaving.ts';
import { showErrorBox } from '../../shell/patterns.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { waitForOtp } from '../countdown/countdown.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';
import { otpField, otpSheet, otpText, otpWait } from './ids.ts';
import { mayResend, startTries } from './tries.ts';

/** What an OTP is for: who sends it, and who judges it. */
export interface OtpPurpose {
  /** Has the bank send one. Answers what the customer reads of it; nothing once he knows why there is none. */
  send(): Promise<string | undefined>;
  /**
   * Has the bank judge one. Where it isn't accepted, the customer has read why: then he may type "again", or it has
   * "ended".
   */
  check(otp: string): Promise<'accepted' | 'again' | 'ended'>;
  /** The fewest digits that it can have. */
  digits?: number;
  /** How often the customer may ask for another one. */
  resends?: number;
  /** What he reads once he may; how long the bank's own OTPs are valid unless given. */
  expiry?: string;
}

export interface Otp {
  /** Asks the customer for an OTP. Answers whether one was accepted. */
  ask(): Promise<boolean>;
  /** Brings the sheet back for the OTP that the customer has closed it on; nothing when there is none. */
  reopen(): Promise<boolean> | undefined;
  /** Another one, for the control of the sheet. */
  resend(): Promise<void>;
  verify(): Promise<void>;
}

/** What the sheet's own controls do: it belongs to the purpose that has opened it last. */
const current = ofPage<Otp>();

/** Milliseconds for which the bank takes an OTP. */
const validity = 120_000;

/** The last OTP of a screen, by the screen's id: which opening and how many resends it was, and its end. */
const sentOn = new Map<string, { opening: number; resends: number; end: number }>();
belongsTo('customer', { forget: () => sentOn.clear() });

/** Makes an `OtpSheet` work. */
export function defineOtp({ send, check, digits = 8, resends = 2, expiry }: OtpPurpose): Otp {
  /** The opening of the screen in which the customer has had an OTP. A cancelled try counts as one. */
  let sentIn: number | undefined;
  let screenId = '';
  /** It can still be typed. */
  let isSent = false;
  let settle: (isAccepted: boolean) => void = () => {};

  async function ask(): Promise<boolean> {
    screenId = fernlight.data.scrid;
    const isFirst = hasExpired(screenId) || (sentIn !== loader.launchid && !resumeCount(screenId));
    if (isFirst) startTries();
    else if (!(await mayResend('tell', resends))) return false;
    const end = begin();
    await request();
    return end;
  }

  function reopen(): Promise<boolean> | undefined {
    if (!isSent) return undefined;
    const end = begin();
    open();
    return end;
  }

  function begin(): Promise<boolean> {
    settle(false);
    current.value = otp;
    return new Promise((resolve) => {
      settle = resolve;
    });
  }

  async function request(): Promise<void> {
    store('TRANSACTIONUNIQUEID', '');
    fernlight.app.startsmslistener();
    isSent = false;
    const text = await send();
    if (text === undefined) {
      settle(false);
      return;
    }
    sentIn = loader.launchid;
    sentOn.set(screenId, { opening: sentIn, resends: gOTPRetry, end: Date.now() + validity });
    isSent = true;
    setText(otpText, text);
    fillFromSms();
    waitForOtp(otpWait, { isHere: () => typedIn(otpField).length >= digits, resends, endText: expiry });
    open();
  }

  function open(): void {
    showErrorBox(`${otpField}_error`, 'HIDE');
    const sheet = document.getElementById(otpSheet) as HTMLDialogElement;
    // Only the customer's own closing is heard: `closeMeanwhile` is for what goes on. The browser tells of that so late
    // that a quick reply of the bank has opened the sheet again.
    sheet.onclose = () => {
      if (!sheet.open) settle(false);
    };
    openSheet(otpSheet);
  }

  async function resend(): Promise<void> {
    if (!(await mayResend('silent', resends))) return;
    closeMeanwhile();
    await request();
  }

  async function verify(): Promise<void> {
    const typed = typedIn(otpField);
    emptyField();
    if (typed.length < digits || !QzrPattern.otp.test(typed)) {
      markField(document.getElementById(otpField), true);
      showErrorBox(`${otpField}_error`, 'SHOW', 'Please enter a valid OTP.');
      return;
    }
    closeMeanwhile();
    const verdict = await check(typed);
    if (verdict === 'again') {
      open();
      return;
    }
    isSent = false;
    if (verdict === 'accepted') {
      sentIn = undefined;
      sentOn.delete(screenId);
      startTries();
    }
    // Who asked goes on with it, but not from a screen that the customer has left.
    settle(verdict === 'accepted');
  }

  const otp = { ask, reopen, resend, verify };
  return otp;
}

/** Before login the count begins anew once the last OTP has expired: who has locked his PIN mustn't be stuck. */
const hasExpired = (screenId: string): boolean =>
  !isLoggedIn() && Date.now() > (sentOn.get(screenId)?.end ?? Number.POSITIVE_INFINITY);

/**
 * Until then, leaving a screen and coming back brings no further OTPs. Answers whether the count of an earlier opening
 * goes on.
 */
function resumeCount(screenId: string): boolean {
  const last = sentOn.get(screenId);
  // Who is logged in is known to the bank, and begins anew with every opening.
  if (!last || isLoggedIn()) return false;
  if (last.opening === loader.launchid) return false;
  startTries();
  globalThis.gOTPRetry = last.resends;
  return true;
}

function closeMeanwhile(): void {
  document.getElementById(otpSheet)!.onclose = null;
  closeSheet(otpSheet);
}

function emptyField(): void {
  store('AUTOREADOTPVALUE', '');
  const field = document.getElementById(otpField) as HTMLInputElement;
  field.value = '';
  field.blur();
}

/** The SMS may have been faster than the bank's reply. */
function fillFromSms(): void {
  const otp = retrieve('AUTOREADOTPVALUE');
  const field = document.getElementById(otpField) as HTMLInputElement;
  if (otp && retrieve('AUTOREADFUNCTION') === 'Y' && !field.value) field.value = otp;
}

const app = {
  verifyOtp: (): void => void current.value?.verify(),
  resendOtp: (): void => void current.value?.resend(),
};
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
