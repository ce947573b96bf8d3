/*
 * Shows the bill and the choice of paying account, which CreditCardPayment.ts fills in; after a
 * successful payment, the result also offers CCMValidateCustIDAPI.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { CCMValidateCustIDAPI } from './shared/creditCard.ts';

export default (
  <OrderScreen
    title="Pay credit card"
    next={[{ label: 'To my card', run: CCMValidateCustIDAPI, after: ['success'] }]}
  >
    <Summary id="cardBill" />
    <AccountChooser id="FromAccRow" title="Pay from" />
  </OrderScreen>
);
