/*
 * Shows an order's result and offers 'New transfer' only after success.
 */
import { OrderResult } from '../../../kit/order/OrderScreen.tsx';

export function PaidView() {
  return <OrderResult next={[{ label: 'New transfer', run: 'restart', after: ['success'] }]} />;
}
