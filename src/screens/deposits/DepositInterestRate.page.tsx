import { Screen } from '../../kit/page/Screen';
import { InterestRates } from './shared/InterestRates';

export default (
  <Screen title="Interest rates">
    <div id="rates" class="dispnone">
      <InterestRates />
    </div>
  </Screen>
);
