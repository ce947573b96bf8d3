export const simSteps = [
  { id: 'smsSendingFlow_ul', label: 'SMS Sending' },
  { id: 'smsVerificationFlow_ul', label: 'SMS Verification' },
];

export const [sending, verification] = simSteps.map(({ id }) => id);
