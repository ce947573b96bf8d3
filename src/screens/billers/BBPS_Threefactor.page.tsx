/*
 * Shows the confirmation and the result of a scheduled payment's change.
 */
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Scheduled payment">
    <ConfirmView />
    <OrderResult />
  </Screen>
);
