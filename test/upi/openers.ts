/*
 * Builds sample data for opening UPI screens, keyed by name. Each entry is a function that makes a
 * new object at each call, so a change after one opening can't leak into the next.
 */
import type { Openers } from '../areas.ts';

const payment = () => ({
  TRANSACTIONID: 'QZR1',
  TRANSACTIONDATE: '24.12.2026',
  PAYERADDR: 'asha@qzr',
  PAYEEADDR: 'ravi@qzr',
  PAYERAMOUNT: '100',
  REMARKS: 'Lunch',
  TRANSACTIONTYPE: 'PAY',
  STATUSDESC: 'SUCCESS',
  TICKETREFID: '0',
});
const account = () => ({ BANKNAME: 'Mavro Bank', PAYERADDR: 'asha@qzr' });

export const openers: Openers = {
  UPIAR_AccountDetails: account,
  UPICollectMoneyApprove: () => ({ request: { PAYEEADDR: 'ravi@qzr', MINAMOUNT: '100' } }),
  UPIGetQueryDetails: () => ({ TICKETREFID: '1' }),
  UPIRaiseYourQuery: payment,
  UPISetResetVPADebitCardDtl: account,
  UPITransferHistoryDetails: payment,
};
