/** "Y" if the MPIN alone unlocks the accounts of a customer who hasn't logged in. Other banks want an OTP too. */
export const mpinUnlocksBills = process.env.MAVRO_MPIN_UNLOCKS_BILLS === 'Y';
