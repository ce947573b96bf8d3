import type { JSX } from 'preact';
import { NetworkMark } from '../../../kit/billers/NetworkMark';
import { OrderScreen } from '../../../kit/order/OrderScreen';
import { RegisteredBillers } from './RegisteredBillers';

/** The page of something that can be done to a registered biller. `changeRoad` leads through it. */
export function ChangePage({ title }: { title: string }): JSX.Element {
  return (
    <OrderScreen title={title} footer={null} terms={<NetworkMark />} keep={<NetworkMark />}>
      <RegisteredBillers run="chooseRegistration" />
    </OrderScreen>
  );
}
