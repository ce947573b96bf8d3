import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { Button } from '../../kit/button/Button';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { BillResult, BillViews } from './shared/BillViews';

export default (
  <Screen title="Instant Bill Payment" home={false}>
    <BillViews />
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AuthoriseView />
    <BillResult end={<Button run="leave">Done</Button>} />
  </Screen>
);
