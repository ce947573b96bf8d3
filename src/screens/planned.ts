/** Screens that are to come. Others may lead to them already; until then customers read that they aren't there. */
export const planned = [
  'AlertEnquiry',
  'EmailDeRegistration',
  'ForexRates',
  'ForgetPassword',
  'Payment',
  'Personalize',
  'RDstmt',
  'TNEBBrokenTxn',
  'TermDepositStatement',
  'UPIAuthFundRequestDetails',
  'UPI_QR',
];
