/**
 * Ids of the two forms in TpinView; withTpin shows one.
 */
export const otpForm = 'otp_form';
export const tokenForm = 'token_form';
