/*
 * Lays out the form for stopping a cheque: its account, its number and the reason.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { ChequeNumber } from './ChequeNumber.tsx';

/**
 * Value and description are the same text, so "Lost" is what the customer picks, sees when
 * confirming, and what the bank receives.
 */
const reasons = ['Lost', 'Stolen', 'Wrong amount or payee', 'Paid in another way', 'Other reason'].map(
  (reason) => ({ val: reason, desc: reason }),
);

export default (
  <OrderScreen title="Stop a cheque">
    <AccountChooser id="account" title="Account" balance="none" />
    <ChequeNumber />
    <Select id="reason" label="Reason" placeholder="Please Select" options={reasons} />
    <Notice>A cheque that has already been paid can't be stopped.</Notice>
  </OrderScreen>
);
