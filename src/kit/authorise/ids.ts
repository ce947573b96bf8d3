/** What the customer types into the panel. The ids of a row's boxes are its `prefix` and a number, from 1. */
export const rows = {
  mpin: {
    prefix: 'auth_mpin',
    length: 4,
    eye: 'auth_visibilility_icon1',
    error: 'ERROR_TEXT_MPIN',
    wrong: 'Please enter valid MPIN',
    missing: 'Please enter 4 digit MPIN',
  },
  otp: {
    prefix: 'auth_otp',
    length: 8,
    eye: 'auth_visibilility_icon2',
    error: 'ERROR_TEXT_OTP1',
    wrong: 'Please enter valid 8 digit OTP',
    missing: 'Please enter 8 digit OTP',
  },
};

export type RowName = keyof typeof rows;

export const wait = { link: 'auth_resend_otp', timer: 'auth_otp_timer', status: 'auth_otp_lbl' } as const;
