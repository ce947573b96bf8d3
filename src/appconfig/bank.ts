/** Facts of the bank that the app says until a reply of the bank says otherwise. */
export const bank = {
  customerCareNumber: '1800 425 0426',
  /** Whether the app reads OTPs from incoming SMS. */
  readsOtp: 'Y',
  videoKycText: 'Complete your KYC with a short video call.',
};
