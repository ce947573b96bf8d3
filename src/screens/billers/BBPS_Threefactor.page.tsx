import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';

export default (
  <Screen title="Scheduled payment">
    <ConfirmView />
    <AuthoriseView />
    <ResultView buttons={[{ label: 'Done', run: 'leave' }]} />
  </Screen>
);
