/**
 * Element ids shared by TextOtp and textOtp.ts; tpinProof.ts repeats 'otpval' as a literal.
 */
export const field = 'otpval';
export const note = 'otp_note';
export const resend = 'otp_regenerate';
