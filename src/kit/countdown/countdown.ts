import { setText } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { hasResends } from '../otpSheet/tries.ts';

/**
 * Ticks once a second from `seconds` down to 0, then ends. The time that the phone sleeps counts too. All countdowns
 * of the app share one handle, so a new one stops the previous one, whichever screen started it.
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

export interface OtpWaitIds {
  /** Control that asks for another OTP. */
  link: ElementId;
  timer: ElementId;
  status: ElementId;
}

interface WaitRules {
  /** Resends after which the link no longer appears. No limit unless given. */
  resends?: number;
  /** What the status line says at the end. Unless given, it says how long an OTP is valid. */
  endText?: string;
}

/** Seconds until the customer may ask for another OTP. */
const untilNext = 30;

/** Shows the wait for an OTP, and then the link to another one. */
export function waitForOtp(
  { link, timer, status }: OtpWaitIds,
  { resends = Number.POSITIVE_INFINITY, endText }: WaitRules = {},
): void {
  const showLeft = (left: number) => setText(timer, String(left));
  hide(link);
  show(timer);
  setText(status, 'Waiting for OTP..');
  showLeft(untilNext);
  countDown(untilNext, showLeft, () => {
    if (hasResends(resends)) show(link);
    hide(timer);
    setText(status, endText ?? OTPVALIDITY);
  });
}

/**
 * Like `waitForOtp`, for a button that stays visible and counts down in its caption. The countdown goes on after the
 * customer leaves the page, which has a new button with this id the next time.
 */
export function waitOnButton(buttonId: ElementId, caption: string): void {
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
