/*
 * Shows the fields for a new date within an order's screen.
 */
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { DateForm } from './DateForm.tsx';

export default (
  <OrderScreen title="Add special date">
    <DateForm />
  </OrderScreen>
);
