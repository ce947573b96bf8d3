import { setText } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { hasResends } from '../otpSheet/tries.ts';

/**
 * Ticks once a second from `seconds` down to 0, then ends. While the phone sleeps the seconds pass all the same. All
 * countdowns of the app share one handle: a new one stops the one before, whichever screen started it.
 */
export function countDown(seconds: number, tick: (left: number) => void, ended?: () => void): void {
  stopCountDown();
  let left = seconds + 1;
  const end = Date.now() + left * 1000;
  const handle = setInterval(() => {
    left = Math.max(0, Math.min(left - 1, Math.round((end - Date.now()) / 1000)));
    tick(left);
    if (left > 0) return;
    clearInterval(handle);
    ended?.();
  }, 1000);
  Qzr.otpinterval = handle;
}

export function stopCountDown(): void {
  clearInterval(Qzr.otpinterval);
}

belongsTo('customer', { forget: stopCountDown });

/** The elements around an OTP that is on its way, as `OtpWait` writes them into the page. */
export interface OtpWaitIds {
  /** Control that asks for another OTP. */
  link: string;
  /** Shows the seconds left. */
  timer: string;
  /** Says how the OTP stands. */
  status: string;
}

interface WaitRules {
  /** Whether the OTP stands in its field, typed or read from the SMS. */
  isHere?: () => boolean;
  /** Resends of this flow after which the link stays away; left out, it always comes back. */
  resends?: number;
  /** What the status line says at the end; how long an OTP is valid unless given. */
  endText?: string;
}

/** Seconds until the customer may ask for another OTP. */
const untilNext = 30;

/** Shows how the customer waits for an OTP, and brings up the link to another one in its time. */
export function waitForOtp(
  { link, timer, status }: OtpWaitIds,
  { isHere = () => false, resends = Number.POSITIVE_INFINITY, endText }: WaitRules = {},
): void {
  // A wrong one is taken out of its field, and no other is on its way.
  let hasCome = false;
  const showLeft = (left: number) => {
    hasCome ||= isHere();
    setText(status, hasCome ? 'OTP received' : 'Waiting for OTP..');
    setText(timer, String(left));
    showIf(!hasCome, timer);
  };
  hide(link);
  showLeft(untilNext);
  countDown(untilNext, showLeft, () => {
    if (hasResends(resends)) show(link);
    hide(timer);
    setText(status, endText ?? OTPVALIDITY);
  });
}

/**
 * As `waitForOtp`, for a button that stays in its place and counts in its own caption. It goes on when the page is
 * left, whose next opening has another button of that name.
 */
export function waitOnButton(buttonId: string, caption: string): void {
  const button = document.getElementById(buttonId) as HTMLButtonElement;
  button.disabled = true;
  countDown(
    untilNext,
    (left) => {
      button.textContent = `${caption} (${left})`;
    },
    () => {
      button.textContent = caption;
      button.disabled = false;
    },
  );
}
