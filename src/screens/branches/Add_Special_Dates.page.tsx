/*
 * Puts the date form into an order screen without proof.
 */
import { OrderScreen } from '../../kit/order/OrderScreen';
import { DateForm } from './DateForm';

export default (
  <OrderScreen title="Add special date" proof="none">
    <DateForm />
  </OrderScreen>
);
