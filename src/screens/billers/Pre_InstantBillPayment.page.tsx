import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { BillResult, BillViews } from './shared/BillViews.tsx';

export default (
  <Screen title="Instant Bill Payment" home={false}>
    <BillViews />
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    {/* Nothing of this payment goes along through the login. */}
    <BillResult add="Log in to add a biller" end={<Button run="leave">Done</Button>} />
  </Screen>
);
