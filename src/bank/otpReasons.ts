/*
 * Why the bank refuses an OTP, or to send one, in the words of its OTP service.
 */

/** After these another OTP may be right. */
export const passing: Record<string, string> = {
  ACCESS_DENIED_OTT_INVALID: 'Incorrect OTP. Kindly regenerate OTP and try again',
  ACCESS_DENIED_SESSION_EXPIRED: 'OTP expired. Kindly regenerate OTP and try again.',
};

/** There is nothing more to try for now. */
export const final: Record<string, string> = {
  ACCESS_DENIED: 'OTP failed.',
  OTT_MAX_REGEN: 'Maximum OTP generation exceeds. Kindly try later.',
  USER_DISABLED: 'User has been disabled for OTP generation.',
  USER_LOCKED: 'OTP generation has been locked. Kindly try later.',
};

/** Why an OTP was refused, as the customer reads it. Returns undefined for an unknown reason. */
export const otpRefusal = (reason: string): string | undefined => passing[reason] ?? final[reason];
