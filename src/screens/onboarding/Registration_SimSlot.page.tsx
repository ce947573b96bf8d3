import { Screen } from '../../kit/page/Screen';
import { SimBinding } from '../../kit/simBinding/SimBinding';

export default (
  <Screen title="Registration" home={false}>
    <SimBinding run="onSelectSim" />
  </Screen>
);
