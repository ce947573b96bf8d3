import { setText } from '../../runtime/page/text.ts';
import { stopListeningForOtp } from '../../shell/device/otpReader.ts';
import { tell } from '../../shell/question.ts';

/*
 * How often customers may mistype an OTP, and how often they may get another one. Both counts begin with the request
 * that the OTP is for. A registration by hardware token counts its tries here too.
 */

export function startTries(): void {
  globalThis.gOTPRetry = 0;
  globalThis.gOTPConfirm = 0;
}

/** Counts a try. Returns whether it is the last one. */
export function countTry(): boolean {
  gOTPConfirm += 1;
  return gOTPConfirm >= gNoOTPConfirm;
}

export const noMoreTries = 'Maximum number of OTP validation exceeded.';

export const isResent = (): boolean => gOTPRetry > 0;

const usual = () => gNoOTPRetry - 1;

export const hasResends = (most = usual()): boolean => gOTPRetry < most;

/** A resend that fails doesn't count. */
export function takeResendBack(): void {
  gOTPRetry -= 1;
}

/**
 * Like `takeResendBack`, for OTPs that the bank's answer ties to a request. If only that answer is lost, an OTP
 * arrives that fits nothing: it isn't read from the SMS, and the line `status` warns about it.
 */
export function keepFormerOtp(status: ElementId): void {
  takeResendBack();
  stopListeningForOtp();
  setText(status, "If a newer OTP arrives now, it can't be used.");
}

/** Counts one more resend. Returns whether the customer may have it. */
export async function askForResend(overLimit: 'tell' | 'silent' = 'tell', most = usual()): Promise<boolean> {
  const isAllowed = hasResends(most);
  gOTPRetry += 1;
  if (!isAllowed && overLimit === 'tell') {
    await tell('PLQ-ERROR', 'Maximum limit to generate OTP per session exceeded.');
  }
  return isAllowed;
}
