export const otpSheet = 'otpSheet';
export const otpText = 'otp_text';
export const otpField = 'otpval';
export const otpWait = { link: 'otp_resend', timer: 'auth_otp_timer', status: 'otp_status' } as const;
