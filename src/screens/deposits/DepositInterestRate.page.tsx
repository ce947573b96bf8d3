import { LoadFailure } from '../../kit/emptyState/LoadFailure';
import { Screen } from '../../kit/page/Screen';
import { InterestRates } from './shared/InterestRates';

export default (
  <Screen title="Interest rates">
    <div id="rates" class="dispnone">
      <InterestRates />
    </div>
    <LoadFailure id="ratesFailed" hidden title="The interest rates didn't arrive" run="loadRates" />
  </Screen>
);
