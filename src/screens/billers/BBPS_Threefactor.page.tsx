import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { ResultView } from '../../kit/result/ResultView.tsx';

export default (
  <Screen title="Scheduled payment">
    <ConfirmView />
    <ResultView buttons={[{ label: 'Done', run: 'leave' }]} />
  </Screen>
);
