import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { loadRates } from './DepositInterestRate.ts';
import { InterestRates } from './shared/InterestRates.tsx';

export default (
  <Screen title="Interest rates">
    <div id="rates" class="dispnone">
      <InterestRates />
    </div>
    <LoadFailure id="ratesFailed" hidden title="We couldn't load the interest rates" run={loadRates} />
  </Screen>
);
