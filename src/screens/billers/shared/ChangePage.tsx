import { NetworkMark } from '../../../kit/billers/NetworkMark.tsx';
import { OrderScreen } from '../../../kit/order/OrderScreen.tsx';
import { RegisteredBillers } from './RegisteredBillers.tsx';

/** The page for a change to a registered biller. `changeFlow` leads through it. */
export function ChangePage({ title, automatic }: { title: string; automatic?: boolean }) {
  return (
    <OrderScreen title={title} footer={null} terms={<NetworkMark />} keep={<NetworkMark />}>
      <RegisteredBillers automatic={automatic} run="chooseRegistration" />
    </OrderScreen>
  );
}
