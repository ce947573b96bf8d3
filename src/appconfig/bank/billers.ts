/** Whether a payer who hasn't logged in unlocks his accounts with his MPIN alone. Other banks want an OTP too. */
export const mpinUnlocksBills = process.env.MAVRO_MPIN_UNLOCKS_BILLS === 'Y';
