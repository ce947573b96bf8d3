import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/BillerFields';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { BillResult, BillViews } from './shared/BillViews';

export default (
  <Screen title="Instant Bill Payment">
    <BillViews />
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AuthoriseView />
    <BillResult />
  </Screen>
);
