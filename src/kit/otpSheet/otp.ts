import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight, loader, publish } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { listenForOtp } from '../../shell/device/otpReader.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';
import { startIdleTimer } from '../../shell/session/idleTimer.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { waitForOtp } from '../countdown/countdown.ts';
import { showFault } from '../rules/rules.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';
import { otpField, otpSheet, otpText, otpWait } from './ids.ts';
import { askForResend, countTry, keepFormerOtp, startTries } from './tries.ts';

export interface OtpPurpose {
  /**
   * Identifies the request among all others on the screen, for instance by the number that the OTP goes to. Each
   * request has its own tries, resends and OTP.
   */
  about(): string;
  /**
   * Has the bank send an OTP. Returns what the customer reads about it, or undefined after telling them why there is
   * none. Returns null if an earlier OTP is void too.
   */
  send(): Promise<string | undefined | null>;
  /**
   * Has the bank check an OTP. If it isn't accepted, the customer has read why: they may type "again", or the OTP has
   * "ended".
   */
  check(otp: string, isLastTry: boolean): Promise<'accepted' | 'again' | 'ended'>;
  /** The fewest digits that it can have. */
  digits?: number;
  /** How often the customer may ask for another one. */
  resends?: number;
  /** True if only the link in the sheet has that limit, and not asking again on the page. */
  asksFreely?: boolean;
  /** What the customer reads once they may. Unless given, how long the bank's own OTPs are valid. */
  expiry?: string;
  /** True if a further proof must follow. Until then, nothing is open that somebody else could use. */
  opensNothing?: boolean;
}

export interface Otp {
  /**
   * Asks the customer for an OTP. One that they already have is used as long as it can be right. Returns whether one
   * was accepted.
   */
  ask(): Promise<boolean>;
  resend(): Promise<void>;
  verify(): Promise<void>;
}

/** What the sheet's controls do. The sheet belongs to the purpose that opened it last. */
const current = ofPage<Otp>();

/** Milliseconds for which the bank accepts an OTP. */
const validity = 120_000;

/** The OTP that was sent last. */
interface Sent {
  about: string;
  /** The opening of the screen in which it was asked for. */
  opening: number;
  resends: number;
  end: number;
  /** False once the bank has said that the OTP is no longer valid. */
  isOpen: boolean;
}
let last: Sent | undefined;
belongsTo('customer', {
  forget() {
    last = undefined;
  },
});

/** Makes an `OtpSheet` work. */
export function defineOtp(purpose: OtpPurpose): Otp {
  const { about, send, check, digits = 8, resends = 2, asksFreely, expiry, opensNothing = false } = purpose;
  let asked = '';
  let settle: (isAccepted: boolean) => void = () => {};
  let hasLeft = () => false;

  async function ask(): Promise<boolean> {
    asked = `${fernlight.data.scrid} ${about()}`;
    const isKnown = last?.about === asked && last.opening === loader.launchid && Date.now() < last.end;
    const known = isKnown ? last : undefined;
    if (known?.isOpen) {
      // The customer has closed its sheet, perhaps to read the SMS.
      const end = begin();
      open();
      return end;
    }
    startTries();
    // Before login, asking again on the same page sends no further OTPs. After login, the bank knows the customer.
    if (known && !isLoggedIn()) {
      globalThis.gOTPRetry = known.resends;
      if (!asksFreely && !(await askForResend('tell', resends))) return false;
    }
    const end = begin();
    if (!(await request())) settle(false);
    return end;
  }

  function begin(): Promise<boolean> {
    settle(false);
    current.value = otp;
    hasLeft = watchScreen();
    return new Promise((resolve) => {
      settle = resolve;
    });
  }

  /** Returns false if none was sent, so that only an earlier one can be typed. */
  async function request(): Promise<boolean> {
    listenForOtp();
    const text = await send();
    if (text === undefined) return false;
    if (text === null) {
      settle(false);
      return true;
    }
    last = {
      about: asked,
      opening: loader.launchid,
      resends: gOTPRetry,
      end: Date.now() + validity,
      isOpen: true,
    };
    setText(otpText, text);
    fillFromSms();
    waitForOtp(otpWait, { resends, endText: expiry });
    open();
    return true;
  }

  function open(): void {
    showFault(otpField);
    const sheet = document.getElementById(otpSheet) as HTMLDialogElement;
    // Only the customer's own closing counts: `closeMeanwhile` is for a flow that goes on. The browser reports that
    // so late that a quick reply of the bank may have opened the sheet again.
    sheet.onclose = () => {
      if (!sheet.open) settle(false);
    };
    openSheet(otpSheet);
  }

  async function resend(): Promise<void> {
    if (!(await askForResend('silent', resends))) return;
    closeMeanwhile();
    if (await request()) return;
    // The previous OTP may still arrive, and stays valid.
    emptyField();
    keepFormerOtp(otpWait.status);
    open();
  }

  async function verify(): Promise<void> {
    const typed = typedIn(otpField);
    emptyField();
    if (typed.length < digits || !QzrPattern.otp.test(typed)) {
      showFault(otpField, 'Please enter a valid OTP.');
      return;
    }
    closeMeanwhile();
    // The answer to an order comes wherever the customer is by then, and that page may ask for another OTP.
    const judged = last;
    const hasGone = hasLeft;
    const tellAsker = settle;
    const verdict = await check(typed, countTry());
    if (judged && verdict === 'ended') judged.isOpen = false;
    if (last === judged && verdict === 'accepted') last = undefined;
    // If the phone was put down, nobody may find open what an OTP unlocks before login.
    if (verdict === 'accepted' && !opensNothing && !isLoggedIn()) startIdleTimer();
    if (verdict === 'again' && !hasGone()) open();
    else tellAsker(verdict === 'accepted' && !hasGone());
  }

  const otp = { ask, resend, verify };
  return otp;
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

/** The customer has typed an OTP into the sheet. */
export const verifyOtp = (): void => void current.value?.verify();

export const resendOtp = (): void => void current.value?.resend();

publish(fernlight.app, { verifyOtp, resendOtp });
